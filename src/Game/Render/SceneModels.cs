using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// 3D objects in numbered slots, the models they are copies of, and their textures and tints. What stands in which slot is
// decided by the battle.
public sealed partial class GSYS
{
    /// <summary>3D objects: 0 to 7 party by character, 8 to 13 enemies, 36 up and 44 up their shadows.</summary>
    public static Node?[] cobj_data_obj = new Node?[153];

    /// <summary>Loaded models; an entry's name stands in keep_read_fbx_name.</summary>
    public static Model?[] gobj3d_tbl = new Model?[52];

    /// <summary>Name of the model in each entry, or <see cref="Forgotten"/>.</summary>
    public static string[] keep_read_fbx_name = Rows.Texts(153);

    /// <summary>Clip started last on each object.</summary>
    public static string[] cobj_ply_motion_name = Rows.Texts(153);

    const string Forgotten = "\0";

    /// <summary>Nothing is loaded yet.</summary>
    internal static void clear_objects()
    {
        Array.Clear(cobj_data_obj);
        Array.Clear(gobj3d_tbl);
        Array.Fill(keep_read_fbx_name, "");
        Array.Fill(cobj_ply_motion_name, "");
    }

    /// <summary>Puts a new copy of a model into a slot. One that isn't loaded yet can only go to the slots 0 to 51.</summary>
    public static void fbx_data_read(int obj_idx, string fname)
    {
        var game = Wk.game_system!;
        var entry = fbx_read_chk(fname);
        if (entry == -1 && obj_idx < gobj3d_tbl.Length)
        {
            entry = obj_idx;
            makeSceneObject(entry, fname);
            if (gobj3d_tbl[entry] != null) keep_read_fbx_name[entry] = fname;
        }
        if ((uint)entry < (uint)gobj3d_tbl.Length && gobj3d_tbl[entry] is { } model)
        {
            // What was in the slot goes: nobody could reach it any more.
            if (cobj_data_obj[obj_idx] is { } old) destroy(old);
            Wk.platform.Stage.Nodes.Add(cobj_data_obj[obj_idx] = model.Copy());
        }
        game.cobj_data_del_flg[obj_idx] = false;
        game.cobj_ani_tim[obj_idx] = game.cobj_ani_st[obj_idx] = game.cobj_ani_stop[obj_idx] = 0;
        game.cobj_ani_loop_flg[obj_idx] = false;
    }

    /// <summary>The entry that holds a model, or -1.</summary>
    public static int fbx_read_chk(string fname) => Array.IndexOf(keep_read_fbx_name, fname);

    /// <summary>Loads a model into an entry; a missing one leaves it empty.</summary>
    public static void makeSceneObject(int no, string name)
    {
        deleteSceneObject(no, 0);
        gobj3d_tbl[no] = Wk.platform.Stage.Models.Load(name);
    }

    /// <summary>mode -1, at the start of each step: destroys the objects marked in the step before. mode 0: forgets one model.</summary>
    public static void deleteSceneObject(int no, int mode)
    {
        if (Wk.game_system is not { } game) return;
        if (mode == 0)
        {
            if (gobj3d_tbl[no] != null) forget(game, no);
            return;
        }
        for (var slot = 0; slot < gobj3d_tbl.Length; slot++)
        {
            if (!game.cobj_data_del_flg[slot]) continue;
            forget(game, slot);
            if (cobj_data_obj[slot] is { } node) destroy(node);
            emy_tex_png_flg = 0;
        }
    }

    /// <summary>Whatever hangs on the object goes with it, so its slots are empty too.</summary>
    static void destroy(Node node)
    {
        for (var slot = 0; slot < cobj_data_obj.Length; slot++)
            if (cobj_data_obj[slot]?.IsBelow(node) == true) cobj_data_obj[slot] = null;
        Wk.platform.Stage.Remove(node);
    }

    /// <summary>Destroys an object at once, with its model.</summary>
    internal static void RemoveNow(int no)
    {
        deleteSceneObject(no, 0);
        if (cobj_data_obj[no] is { } node) destroy(node);
    }

    static void forget(gameSystem game, int no)
    {
        gobj3d_tbl[no] = null;
        res_unload_req_flg = 1;
        game.cobj_data_del_flg[no] = false;
        keep_read_fbx_name[no] = Forgotten;
        cobj_ply_motion_name[no] = "";
    }

    /// <summary>Hangs an object under the part pname of another one.</summary>
    public static void obj_parent_set(int chr_obj_idx, int wep_obj_idx, string pname)
    {
        if (cobj_data_obj[wep_obj_idx] is not { } child || cobj_data_obj[chr_obj_idx]?.Find(pname) is not { } part) return;
        Wk.platform.Stage.Nodes.Remove(child);
        part.Attach(child);
        child.Rotation = Quaternion.Identity;
        child.Position = Vector3.Zero;
        child.Scale = Vector3.One;
    }

    /// <summary>Gives all parts of an object the texture of a texture slot.</summary>
    public static void set_material(int cobj_num, int tex_num, int dblend, int flg, int reset_mode)
    {
        if ((uint)tex_num >= (uint)Wk.game_system!.tex_tbl.Length || Wk.game_system.tex_tbl[tex_num] is not { } texture)
        {
            Wk.platform.Log.Write($"### set_material= cobj_num={cobj_num} tex_num={tex_num} dblend={dblend}");
            return;
        }
        cobj_data_obj[cobj_num]?.ForAll(texture, static (node, texture) =>
        {
            if (node.Sheet is { } sheet) sheet.Texture = texture;
        });
    }

    /// <summary>Set while the textures of enemies are loaded.</summary>
    public static int emy_tex_png_flg;

    /// <summary>The battle's textures were released; a battle is shown.</summary>
    public static bool btl_release_tex_flg, btl_release_tex_flg2, game_btl_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Clip state of each 3D object: time, first and last step, stopped.</summary>
    public short[] cobj_ani_tim = new short[153], cobj_ani_st = new short[153], cobj_ani_ed = new short[153], cobj_ani_stop = new short[153];

    /// <summary>The looping clip to which each 3D object returns.</summary>
    public byte[] cobj_ani_type = new byte[153];
    public bool[] cobj_ani_loop_flg = new bool[153];

    /// <summary>3D objects to destroy at the start of the next step; only 0 to 51 are.</summary>
    public bool[] cobj_data_del_flg = new bool[153];

    /// <summary>Name of the texture that makeTexture_png_sub loaded into each texture slot.</summary>
    public string[] keep_read_tex_name = Rows.Texts(200);

    /// <summary>Marks a 3D object: it is destroyed at the start of the next step.</summary>
    public void deleteSceneObjectRec(int no)
    {
        if (GSYS.cobj_data_obj[no] != null) cobj_data_del_flg[no] = true;
    }

    /// <summary>Marks a texture slot as no longer needed.</summary>
    public void deleteTexRec(int no)
    {
        if (no >= 0 && tex_tbl[no] != null) cobj_tex_del_flg[no] = true;
    }

    public void obj_del_flg_ini()
    {
        Array.Clear(cobj_data_del_flg, 0, 35);
        Array.Clear(cobj_tex_del_flg);
        GSYS.btl_release_tex_flg = GSYS.btl_release_tex_flg2 = GSYS.game_btl_flg = false;
    }

    /// <summary>Puts a 3D object to a place of the world.</summary>
    public void M_postTranslate2(int cobj_num, float x, float y, float z)
    {
        if (GSYS.cobj_data_obj[cobj_num] is { } node) node.WorldPosition = new(x, y, z);
    }

    /// <summary>Scale of a 3D object; a negative x mirrors it.</summary>
    public void M_postScale(int cobj_num, float x, float y, float z)
    {
        if (GSYS.cobj_data_obj[cobj_num] is { } node) node.Scale = new(x, y, z);
    }

    /// <summary>Turns a 3D object further, in degrees about its own axes.</summary>
    public void M_postRotate2(int cobj_num, float x, float y, float z)
    {
        if (GSYS.cobj_data_obj[cobj_num] is { } node) node.Rotation *= Node.Euler(x, y, z);
    }

    /// <summary>Sets the time of the default clip in steps.</summary>
    public void M_animate2_sub(int cobj_num, int time, bool loop) => g3d_animation(GSYS.cobj_data_obj[cobj_num], (float)time / Def.FPS, loop);

    /// <summary>Sets the time of the default clip in seconds.</summary>
    public void g3d_animation(Node? gobj, float time, bool loop)
    {
        if (gobj?.Clips is not { } clips) return;
        var length = clips.Length(clips.DefaultClip);
        clips.SetTime(clips.DefaultClip, loop && length > 0 ? time % length : time);
    }

    /// <summary>Gives a 3D object a texture by name; one that some slot holds already is shared, else it goes to tex_idx.</summary>
    public void makeTexture_png_sub(int obj_idx, int tex_idx, string tex_name, int dblend, int flg, int reset_mode)
    {
        var slot = Array.IndexOf(keep_read_tex_name, tex_name);
        if (slot == -1)
        {
            slot = tex_idx;
            makeTexture_png(slot, tex_name, 1);
            keep_read_tex_name[slot] = tex_name;
        }
        GSYS.set_material(obj_idx, slot, dblend, flg, reset_mode);
    }

    public void keep_read_tex_name_reset() => Array.Fill(keep_read_tex_name, "");

    /// <summary>Tints a 3D object with all its parts.</summary>
    public void g3d_col_set(int gobj_idx, Colour col) => GSYS.cobj_data_obj[gobj_idx]?.ForAll(col, static (node, col) =>
    {
        if (node.Sheet is { } sheet) sheet.Colour = col;
    });

    /// <summary>Tints only the parts of that name.</summary>
    public void g3d_col_set2(int gobj_idx, Colour col, string ren_name) => GSYS.cobj_data_obj[gobj_idx]?.ForAll((col, ren_name), static (node, to) =>
    {
        if (node.Name == to.ren_name && node.Sheet is { } sheet) sheet.Colour = to.col;
    });
}
