namespace Velmoria;

// Whoever speaks and whoever he speaks to turn to each other, unless the scene itself has just turned them. The leader
// stays as he turned; everybody else turns back when the player is free again, as after a plain talk.
public sealed partial class GameLib
{
    /// <summary>Slot of who speaks on the map, and of whom he speaks to; -1 none.</summary>
    public int speaks = -1, hears = -1;

    /// <summary>How often somebody else has begun to speak.</summary>
    public int speeches;

    /// <summary>The last speech during which each slot stays as a scene has turned it.</summary>
    public int[] gchr_turned = new int[FieldSlots];
}

public sealed partial class gameSystem
{
    /// <summary>Says who speaks a page: one of some slots or, from 210 on, a hero. He answers whoever spoke before him, else the leader.</summary>
    void Speaks(GameLib app, ReadOnlySpan<int> speakers)
    {
        var who = FindSpeaker(app, speakers);
        if (who == -1) return;
        if (who != app.speaks)
        {
            app.hears = IsSeen(app, app.speaks) && !FarApart(app, who, app.speaks) ? app.speaks : app.plyIdx;
            app.speaks = who;
            app.speeches++;
        }
        if (app.hears == who || !IsSeen(app, app.hears) || FarApart(app, who, app.hears)) return;
        TurnTo(app, who, app.hears);
        TurnTo(app, app.hears, who);
    }

    /// <summary>The one who stands nearest to the leader, -1 when none is there. A hero of the party who has no place near him is with him.</summary>
    int FindSpeaker(GameLib app, ReadOnlySpan<int> speakers)
    {
        var (leader, found) = (app.plyIdx, -1);
        foreach (var one in speakers)
        {
            if (one < FirstPartyCode)
            {
                if (IsSeen(app, one) && (found == -1 || chr_dis_get(app, one, leader, 0) < chr_dis_get(app, found, leader, 0))) found = one;
            }
            else if ((found == -1 || IsSeen(app, leader) && FarApart(app, found, leader)) && get_party_idx(app, one - FirstPartyCode) >= 0) found = leader;
        }
        return found;
    }

    /// <summary>No picture shows both: they only hear each other.</summary>
    bool FarApart(GameLib app, int one, int other) => chr_dis_get(app, one, other, 0) > 480;

    bool IsSeen(GameLib app, int num) => IsFieldCharacter(num) && gchr_chk_life(app, num) && (app.gchr_flg[num] & ChrFlag.NotDrawn) == 0 && app.gchr_alpha[num] != 0;

    void TurnTo(GameLib app, int num, int other)
    {
        var leader = num == app.plyIdx;
        if (app.gchr_turned[num] >= app.speeches || app.gchr_form[num] != 0 || !Turns(app, num) || !HasFront(app, num)
            || !Rests(app, num) || move_chr_chk(app, num) >= 0 || leader && app.scr_flg[SF_VEHICLE] != 0) return;
        var (x, y) = (app.gchr_x[num], app.gchr_y[num]);
        var (left, top) = (app.gchr_x[other], app.gchr_y[other]);
        var (dx, dy) = (Math.Clamp(x, left, left + app.gchr_atr_size_x[other] - 60) - x, Math.Clamp(y, top, top + app.gchr_atr_size_y[other] - 60) - y);
        var (aheadX, aheadY) = Toward[SeenFacing(app, num) & 3];
        if (dx * aheadX + dy * aheadY >= Math.Abs(dx * aheadY) + Math.Abs(dy * aheadX)) return; // between two facings the present one will do
        var facing = (sbyte)(Math.Abs(dx) > Math.Abs(dy) ? dx > 0 ? 0 : 2 : dy > 0 ? 3 : 1);
        if (leader) app.gchr_muki[num] = app.gchr_move_muki[num] = facing;
        else app.gchr_talk_flg[num] = facing;
    }

    /// <summary>Everybody looks where he did before the talk.</summary>
    static void EndTalk(GameLib app)
    {
        Array.Fill(app.gchr_talk_flg, (sbyte)-1);
        Array.Clear(app.gchr_turned);
        app.gchr_talk_id = app.speaks = app.hears = -1;
    }
}
