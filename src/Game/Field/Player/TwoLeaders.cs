namespace Velmoria;

// A party in two halves: a scene parts it, each half walks on its own, and the player changes between them until a
// scene brings them together. Whoever enters a map afresh, also after a fall, arrives together.
public sealed partial class gameSystem
{
    /// <summary>Is the party in two halves, or does one leader carry the other?</summary>
    public static bool PartyIsApart(GameLib app) => app.scr_flg[SF_APART] != 0;

    /// <summary>Izayoi stays where the leader is, Ratona goes to a cell; each of them leads a half from now on.</summary>
    void PartParty(GameLib app, int x, int y)
    {
        var s = app.scr_hensu;
        if (PartyIsApart(app) || app.plyIdx != 0 || s[SV_MAP_NO] <= 3) return;
        for (short hero = 0; hero < 2; hero++)
        {
            var at = s.AsSpan(SV_PARTY, 6).IndexOf(hero);
            if (at < 0) return;
            (s[SV_PARTY + at], s[SV_PARTY + hero]) = (s[SV_PARTY + hero], hero);
            s[SV_PARTED_FROM + hero] = (short)(at + 1);
        }
        app.image_ptn[1] = 53;
        // Whoever falls comes back to where the whole party came in.
        (s[SV_LEADER_X + 1], s[SV_LEADER_Y + 1]) = (s[SV_LEADER_X], s[SV_LEADER_Y]);
        ply_act_init(app, 0, LeaderAct.Split);
        (s[SV_LEADER_STAY_X + 1], s[SV_LEADER_STAY_Y + 1]) = ((short)(60 * x), (short)(60 * y));
        app.scr_flg[SF_APART] = 1;
        app.chrMakChk = true;
    }

    /// <summary>The other half comes to where the player is.</summary>
    void MeetAgain(GameLib app)
    {
        if (!PartyIsApart(app)) return;
        app.scr_hensu[SV_PLY_STATE] = 0;
        if (app.ply_act_num == 1) app.ply_act_num = -1;
        // Leaders who are together change places when they change.
        if (app.plyIdx == 1) ply_main_chg(app);
        app.ply_sub_num = GameLib.Nobody;
        JoinHalves(app);
        app.chrMakChk = true;
    }

    /// <summary>The halves are one party again, in the order in which it parted.</summary>
    static void JoinHalves(GameLib app)
    {
        if (!PartyIsApart(app)) return;
        app.scr_flg[SF_APART] = 0;
        var party = app.scr_hensu.AsSpan(SV_PARTY, 6);
        for (var hero = 1; hero >= 0; hero--)
            if (app.scr_hensu[SV_PARTED_FROM + hero] - 1 is >= 0 and < 6 and var from && party[from] >= 0) (party[from], party[hero]) = (party[hero], party[from]);
        leader_walks(app);
    }

    /// <summary>Before a map is built: only a saved game may go on with two halves.</summary>
    public void ArrangeLeaders(GameLib app, bool goesOn)
    {
        var s = app.scr_hensu;
        if (goesOn && PartyIsApart(app) && s[SV_MAP_NO] > 3 && s[SV_PARTY] == 0 && s[SV_PARTY + 1] == 1)
        {
            // Whoever was carried still is.
            var carried = (s[SV_PLY_STATE] & LeaderState.CarriesPartner) != 0;
            if (carried) app.ply_act_num = 1;
            s[SV_PLY_STATE] = (short)(carried ? LeaderState.CarriesPartner : LeaderState.Apart);
        }
        else
        {
            s[SV_PLY_STATE] = s[SV_CTRL_LEADER] = 0;
            JoinHalves(app);
        }
        app.plyIdx = s[SV_CTRL_LEADER];
    }

    /// <summary>Puts the leader who waits where it was left.</summary>
    void PlaceWaitingLeader(GameLib app, int num)
    {
        var s = app.scr_hensu;
        SetSpawn(app, num, s[SV_LEADER_STAY_X + num], s[SV_LEADER_STAY_Y + num], 3, 0);
        SetFinePosition(app, num);
        s[SV_LEADER_MAP + num] = MapCode(app);
        app.gchr_flg[num] |= ChrFlag.AlwaysActs | ChrFlag.ActsAlive;
        app.ply_sub_num = num;
    }

    /// <summary>Can Izayoi pick Ratona up from where he stands?</summary>
    bool PartnerIsNear(GameLib app) =>
        PartyIsApart(app) && app.plyIdx == 0 && app.ply_sub_num == 1 && (app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) == 0 &&
        chr_dis_get(app, 0, 1, 0) <= PartnerReach && Math.Abs(app.gchr_x[0] - app.gchr_x[1]) < 60;

    const int PartnerReach = 68;
}
