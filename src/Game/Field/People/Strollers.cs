namespace Velmoria;

// People, cats and carts that walk to and fro, and wait for the party: whoever comes to talk finds them where he saw them.
public sealed partial class GameLib
{
    /// <summary>Steps in which the party has walked on beside somebody who waits for it.</summary>
    public sbyte[] gchr_waits = new sbyte[FieldSlots];

    /// <summary>The stroller against whom the party has pushed: it may squeeze past him. -1 none.</summary>
    public int lets_by = -1;
}

public sealed partial class gameSystem
{
    /// <summary>Two cells; and the second after which a stroller goes on, so that he bars no passage.</summary>
    const int MeetsParty = 120, LetsPass = 30;

    static bool SqueezePast(GameLib app, int one, int other) => app.lets_by >= 0 && (one, other) is var pair && (pair == (app.plyIdx, app.lets_by) || pair == (app.lets_by, app.plyIdx));

    /// <summary>Once they have parted, each is in the other's way again.</summary>
    void EndSqueeze(GameLib app)
    {
        const int everySide = 8, apart = 16;
        if (app.lets_by >= 0 && (app.lets_by >= app.eveChrCnt || chr_wid_range_chk(app, app.plyIdx, app.lets_by, everySide, apart) == 0)) app.lets_by = -1;
    }

    /// <summary>Waits on a whole cell, for only there can the leader stand right beside him: for who comes to him, and for who stands near.</summary>
    bool WaitForParty(GameLib app, int num)
    {
        if (app.gchr_move_type[num] != MoveKind.TurnsBack || !ClickedWalk.IsOnCell(app, num)) return false;
        if (app.walk.GoesTo(num)) return true;
        var leader = app.plyIdx;
        if (StandsInside(app, num, leader)) return false; // the party has come out of a door right there
        var near = Math.Abs(app.gchr_x[leader] - app.gchr_x[num]) <= MeetsParty && Math.Abs(app.gchr_y[leader] - app.gchr_y[num]) <= MeetsParty;
        var passes = (app.joy & DEF_KEY_MOVE) != 0;
        app.gchr_waits[num] = (sbyte)(near && passes ? Math.Min(app.gchr_waits[num] + 1, LetsPass) : 0);
        return near && !app.walk.IsOn && app.gchr_waits[num] < LetsPass;
    }
}
