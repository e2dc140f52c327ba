namespace Velmoria;

// The time queue on the screen: icons slide to the left as turns come nearer, the party on the upper lane, the enemies below.
public sealed partial class gameSystem
{
    const int MemberLane = 565, EnemyLane = 601;

    /// <summary>Markers blink: six steps on, six off.</summary>
    static bool BlinksOn(GameLib app) => app.sysTim % 12 <= 5;

    /// <summary>Where a turn lies on the gauge that comes after so many ticks of the clock.</summary>
    int GaugeX(int ticks)
    {
        var length = screen_ofx + GaugeWidth;
        return -screen_ofx + Math.Clamp(ticks, 0, GaugeTimes) * length / GaugeTimes;
    }

    /// <summary>Where each actor's icon lies on the gauge.</summary>
    readonly int[] gauge_places = new int[12];

    /// <summary>The living in the order in which they will act.</summary>
    public readonly int[] gauge_order = new int[12];

    /// <summary>
    /// Ticks of the clock until a count has run down. Counts themselves run down at different speeds: shown as they are, the quick
    /// would overtake those before them.
    /// </summary>
    int TicksLeft(GameLib app, int actor, int count)
    {
        if (count <= 0) return 0;
        var speed = SpeedOf(app, actor);
        return speed <= 0 || (app.btl_chr_flg[actor] & FrozenActor) != 0 ? int.MaxValue : (count - 1) / speed + 1;
    }

    /// <summary>Ticks until an actor's turn; the two of a unison wait for each other.</summary>
    int TicksLeft(GameLib app, int actor)
    {
        if (app.act_chr_flg && actor == app.btl_act_que_tbl[0]) return -1;
        var own = TicksLeft(app, actor, app.btl_act_que_time_cnt[actor]);
        var other = (app.btl_chr_flg2[actor] & UnisonLeader) != 0 ? app.brave_target_idx[actor]
            : (app.btl_chr_flg2[actor] & UnisonPartner) != 0 ? brave_hatudou_chr_get(app, actor) : -1;
        return other < 0 ? own : Math.Max(own, TicksLeft(app, other, app.btl_act_que_time_cnt[other]));
    }

    /// <summary>Lists the living, who acts next first; gives their number.</summary>
    int OrderIcons(GameLib app)
    {
        var living = 0;
        for (var place = 0; place < app.btl_chr_max - app.btl_chr_death; place++)
        {
            int idx = app.btl_act_que_tbl[place];
            if (!IsAlive(app, idx)) continue;
            var at = living++;
            for (; at > 0 && !OrderIsGiven(app) && ActsBefore(app, idx, gauge_order[at - 1]); at--) gauge_order[at] = gauge_order[at - 1];
            gauge_order[at] = idx;
        }
        return living;
    }

    /// <summary>Of those whose counts end with the same tick the one with the lower number begins.</summary>
    bool ActsBefore(GameLib app, int actor, int other) => (TicksLeft(app, actor), actor).CompareTo((TicksLeft(app, other), other)) < 0;

    /// <summary>Faces stand side by side, however close the turns are, and none beyond the end of the gauge.</summary>
    void PlaceIcons(GameLib app, int living)
    {
        const int apart = 41, ofFirst = 52;
        int member = int.MinValue / 2, enemy = member;
        for (var place = 0; place < living; place++)
        {
            var actor = gauge_order[place];
            ref var last = ref IsParty(app, actor) ? ref member : ref enemy;
            last = gauge_places[actor] = Math.Max(GaugeX(TicksLeft(app, actor)), last + apart);
            if (place == 0) last += ofFirst - apart;
        }
        member = enemy = GaugeWidth;
        for (var place = living - 1; place > 0; place--)
        {
            var actor = gauge_order[place];
            ref var end = ref IsParty(app, actor) ? ref member : ref enemy;
            gauge_places[actor] = Math.Min(gauge_places[actor], end);
            end = gauge_places[actor] - apart;
        }
    }

    public void que_tbl_move_draw(GameLib app)
    {
        DrawGaugeFrame(app);
        var living = OrderIcons(app);
        PlaceIcons(app, living);
        for (var place = living - 1; place >= 0; place--)
            DrawOnGauge(app, gauge_order[place], (place > 0 || !app.act_chr_flg) && (app.btl_chr_flg[gauge_order[place]] & PreparedActor) != 0 ? 192 : 0);
        for (var member = 0; member < app.btl_ply_max && ChoosesCommand(app); member++)
            for (var foe = (int)app.btl_ply_max; foe < app.btl_chr_max; foe++)
                if (IsAlive(app, member) && Threatens(app, foe, member)) DrawOnGauge(app, member, 193);
        if (app.btl_pha is BTLPHA_RUN or BTLPHA_ALLY_TARGET or BTLPHA_ENEMY_TARGET && app.Attack_Target != -1)
            for (var place = living - 1; place >= 0; place--)
                if (tag_sel_chk(app, gauge_order[place]) != 0) DrawOnGauge(app, gauge_order[place], BlinksOn(app) ? 193 : 0);
        DrawChargeEnd(app);
    }

    /// <summary>Whether an enemy prepares something that is meant for a member: he may still guard.</summary>
    bool Threatens(GameLib app, int foe, int member)
    {
        if (!IsAlive(app, foe) || !IsCharging(app, foe)) return false;
        var row = skill_data_tbl[app.btl_chr_skill[foe]];
        int range = row[SkillRange], target = StillMeant(app, app.btl_chr_skill_tag[foe], range);
        return row[SkillType] <= TypeWeaken
            && (range is 4 or 6 or 10 or 11 ? IsParty(app, target) && InRange(app, target, member, range) : target == member || range >= RangeSide);
    }

    void DrawGaugeFrame(GameLib app)
    {
        const int left = 285, body = 286, cap = 287;
        int ox = screen_ofx, y = screen_ofy + 562;
        var colour = shared_data.now_col;
        setColor(0);
        fillRect_half(6 - ox, y + 6, ox + 572, 68, 50);
        setColor(colour);
        draw_ptn_sub(app, body, 10 - ox, y, (100 * ox + 56_400) / 20, 100, 0);
        draw_ptn_sub(app, left, -ox, y, 100, 100, 0);
        draw_ptn_sub(app, cap, 48 - ox, y, 100, 100, 0);
        draw_ptn_sub(app, body, 56 - ox, y, 100, 100, 0);
        draw_ptn_sub(app, cap, 574, y, 100, 100, 0);
    }

    /// <summary>Draws an actor's icon, with a marker on it unless that is 0. Whoever is next is larger.</summary>
    void DrawOnGauge(GameLib app, int actor, int marker)
    {
        const int firstFace = 184, elementPlate = 187, plainPlate = 190, larger = 126, grows = 6;
        int x = gauge_places[actor], oy = screen_ofy;
        var party = IsParty(app, actor);
        var next = actor == gauge_order[0];
        int scale = next ? larger : 100, up = next ? 2 * grows : 0;
        var character = party ? CharacterOf(app, actor) : -1;
        if (character > 3)
        {
            draw_ptn_sub(app, plainPlate, x + 5, oy + 566 - up, scale, scale, 0);
            GuestPortrait(app, x + 8, oy + 568 - up, 40 * scale / 100, 28 * scale / 100, character, 100);
        }
        else if (party) draw_ptn_sub(app, firstFace + character, x + 5, oy + 566 - up, scale, scale, 0);
        else
        {
            int element = app.btl_mst_zoku[actor - app.btl_ply_max], plate = element == 0 ? plainPlate : elementPlate + element;
            draw_ptn_sub(app, plate, x + 5, oy + 602 - up, scale, scale, 0);
            DrawEnemyIcon(app, actor, x + (next ? 14 : 12), oy + 603 - up, 0.0055f * scale, 100);
            // Not everybody can tell the plates apart.
            if (plate != plainPlate) draw_ptn_sub(app, ElementIcon(element), x + 5, oy + 602 - up, 28 * scale / 100, 28 * scale / 100, 0);
        }
        if (marker != 0) draw_ptn_sub(app, marker, x + 4, oy + (party ? MemberLane : EnemyLane) - up, scale, scale, 0);
    }

    /// <summary>Where the skill that a member prepares will be cast.</summary>
    void DrawChargeEnd(GameLib app)
    {
        const int marker = 199;
        int actor = app.btl_act_que_tbl[0], skill = app.skillIdxSta;
        if (!IsParty(app, actor) || (app.btl_chr_flg[actor] & PreparedActor) == 0 || app.btl_pha == BTLPHA_RUN || !BlinksOn(app)) return;
        var charge = skill >= skill_data_tbl.Length || ace_soubi_chk(app, actor, Gear.CastingStone) != 0 ? 0
            : (skill_data_tbl[skill][SkillCharge] - 10) * TurnTime(app) / 10;
        var ticks = TicksLeft(app, actor, charge);
        if (app.brave_target_idx[actor] is >= 0 and var partner && (app.btl_chr_flg2[actor] & PartnerFollowsAtOnce) == 0)
            ticks = Math.Max(ticks, TicksLeft(app, partner, app.btl_act_que_time_cnt[partner])); // they wait for each other
        var x = Math.Min(GaugeX(ticks), GaugeWidth - 12);
        draw_ptn_sub(app, marker, x, screen_ofy + 561, 100, 100, 0);
    }

    /// <summary>The gauge's order follows the queue at once.</summary>
    public void act_tbl_copy(GameLib app)
    {
        for (var place = 0; place < app.btl_act_que_tbl.Length; place++)
            (app.keep_act_que_tbl[place, 0], app.keep_act_que_tbl[place, 1]) = (app.btl_act_que_tbl[place], 0);
    }
}
