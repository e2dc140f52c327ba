/*
 * Runs the setup from pha_btl_ini2, whose steps build on the results of earlier ones. EnterMember
 * works out a member's values and hands them to btl_chr_make; once the enemies have their places,
 * CompareStrength settles btl_short_cut_num, and only then do the enemies enter. SetFirstOrder
 * needs the filled rows, because it draws up the queue by them and decides on the first strike. At
 * the end SkipFight may finish the fight at once, or a party that strikes first may be
 * strengthened, and gamPha hands control to the next phase.
 */
namespace Velmoria;

// Builds a battle in one step: the party with its equipment, the enemies with their variants and places, the first order
// of the queue, and who strikes first. A battle fought again keeps what chance gave the first time.
public sealed partial class gameSystem
{
    /// <summary>The fight is skipped when the party is that much stronger.</summary>
    const int OutclassedFrom = 16;

    /// <summary>Images from here on are drawn facing the other way.</summary>
    const int FirstMirroredImage = 49;

    public void pha_btl_ini2(GameLib app)
    {
        narabi_chk(app);
        app.battle_flg = false;
        app.nor_atk_num = 1;
        for (var slot = 0; slot < Math.Min((int)app.player_max, 4); slot++) EnterMember(app, slot);
        btl_brain_set(app);
        app.battle_flg = true;

        // Only a first attempt picks the group; a repeated battle keeps the one it has. A number
        // beyond the table falls back to the last group.
        if (app.btl_retry_flg == 0) now_monster_set(app, Math.Min((int)app.scr_hensu[SV_EVENT_ARG], monster_group_tbl.Length - 1));
        monster_set(app);
        btl_mon_name_get(app, 0);
        area_data_del(app, -1);
        var (placed, highestLevel) = PlaceEnemies(app);
        // Must stand before EnterEnemies: btl_chr_make reads btl_short_cut_num to leave out the
        // models of a fight that will be skipped.
        CompareStrength(app, placed, highestLevel);
        EnterEnemies(app);
        SpreadLeaderEffect(app);
        btl_chr_pos_set(app);
        btl_cam_alpha_tra_reset(app, 0);
        SetFirstOrder(app);
        btl_que_chr_pos_ini_chk(app);
        act_tbl_copy(app);
        PrepareStances(app);

        app.result_start_flg = false;
        app.btl_menu_move_time = 0;
        // Set before the choice below, because SkipFight replaces it with BTLPHA_TURN_END.
        app.btl_pha = BTLPHA_START;
        if (app.btl_short_cut_num >= OutclassedFrom) SkipFight(app);
        else if (app.sensei_flg) RaiseFirstStrikers(app);
        app.sync_time = 80;
        app.command_ini_wait_time = 4;
        GSYS.res_unload_req_flg = 1;
        app.gamPha = GAMPHA_BTL_INI3;
        ShowBattleLoading(app);
    }

    void EnterMember(GameLib app, int slot)
    {
        var v = app.scr_hensu;
        int character = v[SV_PARTY + slot];
        int strength = StatSum(app, character, StatStr) + v[SV_CHR_BONUS2_ATTACK + character],
            vitality = StatSum(app, character, StatVit) + v[SV_CHR_BONUS2_DEFENCE + character];
        int mind = StatSum(app, character, StatInt), agility = StatSum(app, character, StatSpd);
        // The formation adds a tenth in whole numbers: 57 becomes 57 + 5 = 62, and a value below
        // 10 gains nothing.
        switch (app.btl_jinkei_type)
        {
            case 4: vitality += vitality / 10; break;
            case 3: strength += strength / 10; break;
            case 1: agility += agility / 10; break;
        }
        int attack = Math.Min(strength, StatCap), defence = Math.Min(vitality, StatCap), magic = Math.Min(mind, StatCap), magicDefence = mind;
        var vital = vitality;
        // Half of the vitality moves into attack: 100 leaves 50 for defence and adds 50 to attack.
        if (ace_soubi_chk(app, slot, Gear.ToughFistStone) != 0)
        {
            vital = defence = vitality / 2;
            attack += vital;
        }
        // Halves what the first stone left, so with both stones a vitality of 100 goes to 50 and
        // then 25: attack gains 50, magic and magic defence gain 25 each.
        if (ace_soubi_chk(app, slot, Gear.ToughMindStone) != 0)
        {
            vital = defence = vital / 2;
            magicDefence += vital;
            magic = mind + vital;
        }
        // Weapon and armour are added after the stones, so their points are neither halved nor
        // moved.
        if (v[SV_EQ_WEAPON + character] >= FirstWeapon) attack += get_equ_wep_atk(app, character, 3);
        defence += get_soubi_dat(v[SV_EQ_ARMOUR + character]);
        btl_chr_make(app, 0, chr_para_get(app, character, ParaMaxHp), chr_para_get(app, character, ParaHp), StatSum(app, character, StatMp), v[SV_CHR_MP + character],
            attack, strength, defence, vital, magic, magicDefence, agility, ~character, btl_ptn_start[character], v[SV_CHR_STATUS + character], 1, slot,
            v[SV_CHR_LEVEL + character], 0);
        jskill_chk(app, slot);
        if (chr_wep_chk(app, slot, Gear.YggdrasilTwig) != 0)
        {
            // Possible only after btl_chr_make, which sets the maxima. The full HP and MP go into
            // the saved values too, so the two stay equal.
            app.btl_chr_hp[slot] = app.btl_chr_hp_write[slot] = app.btl_chr_hp_max[slot];
            app.btl_chr_sp[slot] = app.btl_chr_sp_write[slot] = app.btl_chr_sp_max[slot];
            SetCurrentHp(app, character, app.btl_chr_hp[slot]);
            v[SV_CHR_MP + character] = (short)app.btl_chr_sp[slot];
            para_all_up_set(app, slot, 50, 24);
        }
        // Later slots are drawn larger: slot 0 gets 1.5 - 0.225 = 1.275 and slot 3 the full 1.5.
        // The kept copy holds the size to return to.
        for (var axis = 0; axis < 3; axis++) app.btl_chr_scale[slot, axis] = app.btl_chr_scale_kp[slot, axis] = 1.5f - 0.075f * (3 - slot);
        if (app.scr_flg[SF_ARENA_BATTLE] != 0) Handicap(app, slot);
    }

    /// <summary>Some bouts of the arena begin with the party weakened.</summary>
    void Handicap(GameLib app, int slot)
    {
        switch (ArenaBout(app))
        {
            case 1: Inflict(StatusSleep); break;
            case 2: para_all_down_set(app, slot, 50, 100, 0, 0); break;
            case 4: Inflict(StatusIdle); break;
            case 5: Inflict(StatusConfusion); break;
            case 8: Inflict(StatusVirus); break;
        }

        void Inflict(int status) => kyoutuu_stat_set(app, slot, status, 0, 100, 0, 0);
    }

    /// <summary>Battles skipped on request give no fight at all: only in the open, and only when the party is much stronger.</summary>
    void CompareStrength(GameLib app, int placed, int highestLevel)
    {
        app.takara_num = 0;
        app.cam_fuyuu_flg = false;
        // Counts the party's surplus in heads and, further down, in levels. From 0, four members
        // against two enemies give 2; an average level of 40 against 26 adds 14, and the 16 skips
        // the fight.
        app.btl_short_cut_num += app.btl_ply_max - placed;
        var levels = 0;
        for (var idx = 0; idx < app.btl_ply_max; idx++) levels += app.scr_hensu[SV_CHR_LEVEL + CharacterOf(app, idx)];
        app.btl_chr_lv_ave = Div(levels, app.btl_ply_max);
        app.btl_emy_max_lv = highestLevel * slv_late[app.scr_flg[SF_DIFFICULTY] & 3] / 100;
        if (app.btl_esc_flg && (app.sys_save[SYS_BATTLE_SHORTCUT] & 1) != 0) app.btl_short_cut_num += app.btl_chr_lv_ave - app.btl_emy_max_lv;
        else app.btl_short_cut_num = 0;
    }

    /// <summary>Some leaders madden, tire or lull their own.</summary>
    void SpreadLeaderEffect(GameLib app)
    {
        var status = app.leader_kouka switch { 16 => StatusRage, 15 => StatusIdle, 14 => StatusSleep, _ => -1 };
        if (status == -1) return;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            // The leader is spared its own effect.
            if ((app.btl_chr_flg2[idx] & LeadingActor) != 0) continue;
            kyoutuu_stat_set(app, idx, status, 0, 200, 0, 0);
            if (status == StatusSleep) app.btl_chr_flg[idx] &= ~StaysAsleep;
        }
    }

    void SetFirstOrder(GameLib app)
    {
        app.btl_act_que_tbl[0] = 0;
        que_tbl_fset(app, 0, 0, app.btl_chr_max);
        // Needs the queue filled by the call above. With agility 120 at its head and 60 at its end
        // the result is 90.
        app.btl_act_stn_time = (short)((app.btl_chr_agl[app.btl_act_que_tbl[0]] + app.btl_chr_agl[app.btl_act_que_tbl[app.btl_chr_max - 1]]) / 2);
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            srnd(app);
            app.btl_act_que_time_cnt[idx] = TurnTime(app);
        }

        var roll = srnd(app) % 100;
        // So low that no roll from 0 up meets either condition below, which leaves events and
        // repeated battles without a surprise by chance.
        var limit = -200;
        if (app.btl_esc_flg && app.btl_short_cut_num < OutclassedFrom && app.btl_retry_flg == 0)
            limit = Rolls(app, 30 * Worn(Gear.WhisperRod)) || Rolls(app, 15 * Worn(Gear.EarlyBird)) || Rolls(app, 15 * Worn(Gear.FirstWordRing)) ? roll + 1
                : get_have_item_num(app, Gear.LullabyOrb) > 0 ? 20 : 10;
        // With the limit at -200 the roll becomes -199: not under the limit, but under limit + 2,
        // so the enemies get their surprise again.
        if (app.btl_retry_flg != 0 && app.fuiuchi_flg) roll = limit + 1;

        // A limit of 10 gives the party rolls 0 to 9 and the enemies 10 and 11; the orb moves this
        // to 0 to 19 and 20 and 21. Gear that succeeds sets the limit just above the roll, which
        // makes the strike certain.
        if (roll < limit || app.btl_retry_flg != 0 && app.sensei_flg)
        {
            btl_que_tbl_set(app, 1);
            btl_msg_log_set(app, "", Say("battle.preemptive-strike"), 20);
            app.sensei_flg = true;
        }
        else if (roll < limit + 2 && !app.big_emy_flg)
        {
            btl_que_tbl_set(app, 2);
            btl_msg_log_set(app, "", Say("battle.caught-off-guard"), 20);
            app.fuiuchi_flg = true;
        }
        else btl_que_tbl_set(app, 0);

        int Worn(int item) => all_chr_soubi_chk(app, item, 1);
    }

    void PrepareStances(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            // Has to follow SetFirstOrder, which would overwrite the 0 with a usual turn time.
            if (ace_soubi_chk(app, idx, Gear.EarlyRing) != 0) app.btl_act_que_time_cnt[idx] = 0;
            if (!IsHealthy(app, idx)) btl_animation_req(CharacterOf(app, idx), ClipWeak, 0, 0);
        }
    }

    void SkipFight(GameLib app)
    {
        btl_data_ini(app);
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            btl_death_set(app, idx, 1);
            // btl_death_set runs for each enemy as in a real fight, but the dying state is taken
            // away at once.
            app.btl_chr_flg[idx] &= ~DyingActor;
        }
        app.btldeathTime = 0;
        shared_data.btl_scr_ofs_x = shared_data.btl_scr_ofs_x_sub = shared_data.btl_scr_ofs_spd = 0;
        app.btl_pha = BTLPHA_TURN_END;
        btl_msg_log_clear(app);
        app.kibako_set_flg = app.kibako_open_flg = false;
        app.takara_num = 0;
        app.sftKeyChg2 = 0;
    }

    void RaiseFirstStrikers(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (chr_wep_chk(app, idx, Gear.FanfareRod) != 0)
            {
                para_all_up_set(app, idx, 50, 5);
                item_kouka_msg_set(app, Gear.FanfareRod, 1);
                // Ends with the first wielder by slot, so a second rod brings no further raise or
                // message.
                return;
            }
    }
}
