using Velmoria.Engine;

namespace Velmoria;

// The materials of 2D drawing: one for each way of drawing and texture slot, made once and kept.
public sealed partial class gameSystem
{
    /// <summary>All materials made so far; none where no drawing rule of that name exists.</summary>
    public Material?[] mtl_tbl = new Material?[RunLimit];

    /// <summary>Where in mtl_tbl a material stands, by its key.</summary>
    public Dictionary<long, int> mtl_dict = [];

    /// <summary>The next free entry of mtl_tbl.</summary>
    public int mtl_idx;

    /// <summary>What the numbers of a material's key stand for.</summary>
    public string[] zwrite_tbl = ["ZWrite On", "ZWrite Off"];
    public string[] blend_tbl = ["Blend SrcAlpha OneMinusSrcAlpha", "Blend SrcAlpha One", "Blend SrcAlpha One BlendOp Sub"];
    public string[] cull_tbl = ["Cull Front", "Cull Back", "Cull Off"];
    public string[] bind_tbl = ["", "Bind \"Texcoord\", texcoord"];
    public string[] combine_tbl =
    [
        "Combine texture * primary, texture * primary", "Combine primary, texture * primary",
        "constantColor [_Color] Combine texture * constant, texture * constant",
    ];
    public string[] lighting_tbl = ["Lighting Off", "Lighting On"];
    public string[] properties_tbl = ["", "_Color (\"Main Color\", Color) = (1,1,1,1)"];

    void clear_materials()
    {
        Array.Clear(mtl_tbl);
        mtl_dict.Clear();
        mtl_idx = 0;
    }

    /// <summary>The material for a way of drawing and a texture slot; reset_mode makes it anew.</summary>
    public Material? makeMaterial(int properties, int zwrite, int dblend, int cull, int bind, int combine, int light, int tno, int reset_mode)
    {
        var key = (zwrite * 10L + properties + dblend * 100L + cull * 1000L + bind * 10000L + combine * 100000L + light * 1000000L) * 1000 + tno;
        var known = mtl_dict.TryGetValue(key, out var index);
        if (!known || reset_mode != 0)
        {
            if (!known)
            {
                // A full table still draws: the last entry is used over and over.
                index = Math.Min(mtl_idx, mtl_tbl.Length - 1);
                if (mtl_idx < mtl_tbl.Length)
                {
                    mtl_idx++;
                    mtl_dict[key] = index;
                }
            }
            mtl_tbl[index] = loadMaterial(properties, zwrite, dblend, cull, bind, combine, light);
        }
        var material = mtl_tbl[index];
        if (bind == 1 && material != null) material.Texture = tex_tbl[tno];
        return material;
    }

    /// <summary>A new material by the name of its drawing rule, or none.</summary>
    public Material? loadMaterial(int properties, int zwrite, int dblend, int cull, int bind, int combine, int light)
    {
        if (cull != 1 || light != 0) return null;
        return Material.Find((zwrite == 0 ? "zw0" : "") + "db" + dblend + "bi" + bind + (bind == 1 ? "co" + combine : ""));
    }
}
