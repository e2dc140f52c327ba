namespace Velmoria;

// Where enemies stand: areas 4 to 12, three in each of three rows, the front row first.
// A giant fills them all; a tall enemy also holds the area behind its own.
public sealed partial class gameSystem
{
    public const int FirstEnemyArea = 4, SizeGiant = 2, SizeTall = 4;

    /// <summary>How far back an enemy area lies, 0 to 2.</summary>
    public static int DepthOf(int area) => (area - FirstEnemyArea) / 3;

    /// <summary>Which of the three lanes runs through an enemy area.</summary>
    public static int LaneOf(int area) => (area - FirstEnemyArea) % 3;

    public void area_emy_idx_set(GameLib app, int area, int idx, int size)
    {
        var areas = app.area_emy_idx_tbl;
        if (size == SizeGiant)
        {
            Array.Fill(areas, (sbyte)idx);
            return;
        }
        areas[area - FirstEnemyArea] = (sbyte)idx;
        if (size == SizeTall && area - 1 < areas.Length) areas[area - 1] = (sbyte)idx;
    }

    /// <summary>Frees what an enemy holds; -1 frees everything.</summary>
    public void area_data_del(GameLib app, int idx)
    {
        var areas = app.area_emy_idx_tbl;
        for (var i = 0; i < areas.Length; i++)
            if (idx == -1 || areas[i] == idx) areas[i] = -1;
    }

    /// <summary>1 when an enemy of this size has room in the first two lanes.</summary>
    public int area_free_chk(GameLib app, int size)
    {
        var areas = app.area_emy_idx_tbl;
        var count = size is SizeGiant or SizeTall ? 6 : 9;
        for (var i = 0; i < count; i++)
        {
            if (i % 3 == 2 || areas[i] != -1) continue;
            if (size == SizeTall ? areas[i + 3] == -1 : size != 1 || i != 7) return 1;
        }
        return 0;
    }

    /// <summary>1 unless an enemy could be put there.</summary>
    public int area_chr_chk(GameLib app, int area) => area < FirstEnemyArea || app.area_emy_idx_tbl[area - FirstEnemyArea] != -1 ? 1 : 0;

    /// <summary>The actor in an area, -1 for none.</summary>
    public int area_chr_idx_get(GameLib app, int area)
    {
        if (area >= FirstEnemyArea) return area - FirstEnemyArea < app.area_emy_idx_tbl.Length ? app.area_emy_idx_tbl[area - FirstEnemyArea] : -1;
        return Array.IndexOf(app.btl_chr_area, (short)area, 0, app.btl_ply_max);
    }

    /// <summary>The actor in an area as touches name it: btl_ply_max where there can be nobody.</summary>
    public int area_emy_idx_get(GameLib app, int area) => area switch
    {
        >= 4 and <= 12 => app.area_emy_idx_tbl[area - FirstEnemyArea],
        < 4 when area < app.btl_ply_max => area,
        _ => app.btl_ply_max,
    };
}
