/*
 * Brings a new enemy into a running battle, either as a copy of the caller or as another monster
 * chosen for it. CallEnemy leads the work: it checks for room, a slot and an area, then lets
 * TakeSlot, Dress, EnterCalled and SettleCalled build the actor, and finally announces and shows
 * it. The order matters, because TakeSlot sets btl_chr_max to the slot being filled and
 * SettleCalled puts the real end of the range back. If room, slot or area is lacking, NobodyComes
 * reports it before those counts are touched.
 */
using System.Numerics;

namespace Velmoria;

// An enemy calls another into the battle: a copy of itself, or a monster that listens to it.
public sealed partial class gameSystem
{
    const int CallsOther = 2, LastEnemyArea = 12;

    /// <summary>Percentages on a called monster's record.</summary>
    record struct CalledStrength(int Hp, int Mp, int Power, int Defence, int Agility);

    /// <summary>
    /// The skill row decides the kind of call: SkillPower equal to CallsOther picks another
    /// monster, and SkillEffect equal to CallOnce marks a call whose failure counts as a failed
    /// skill.
    /// </summary>
    void CallEnemy(GameLib app, int caller, short[] row)
    {
        var other = row[SkillPower] == CallsOther;
        var once = row[SkillEffect] == Does.CallOnce;
        var slot = FreeSlot(app);
        if (!HasRoom(app) || slot < 0)
        {
            NobodyComes(app, once || other);
            return;
        }
        var callerEnemy = caller - app.btl_ply_max;
        var monster = other ? ChooseCalled(app, callerEnemy) : app.btl_emy_no[callerEnemy];
        if (other) shoukan_mon_set(app, monster);
        var record = other ? app.monster_dat_tbl_uni : app.monster_dat_tbl[callerEnemy];
        var size = other ? record[MonsterSize] : app.btl_chr_size[caller];
        // Other monsters search from area 5, copies from FirstEnemyArea. The search comes before
        // TakeSlot because the counts changed there would not be put back if no area were free.
        var area = FreeArea(app, size, other ? 5 : FirstEnemyArea);
        if (area < 0)
        {
            NobodyComes(app, once);
            return;
        }

        var place = TakeSlot(app, slot);
        var strength = Dress(app, caller, slot, other, record, area, ref size);
        EnterCalled(app, slot, monster, other, record, strength, size, area);
        app.ncall_flg = false;
        SettleCalled(app, caller, slot, monster, other, record, place);
        AnnounceCalled(app, slot, once || other);
        ShowCalled(app, caller, slot, other || once, PosesOnArrival(app, callerEnemy, other));
    }

    /// <summary>
    /// With fails set, a second message follows, NobodyCame is taken back, the hit flag is cleared
    /// and the phase goes to the aftermath. Otherwise NobodyCame stays set and btl_pha is left as
    /// it was.
    /// </summary>
    void NobodyComes(GameLib app, bool fails)
    {
        app.btl_moji_flg |= NobodyCame;
        btl_msg_log_set2(app, Say("battle.but-no-one-came"), 30);
        if (fails)
        {
            app.btl_moji_flg &= ~NobodyCame;
            app.attack_hit_flg = false;
            app.btl_pha = BTLPHA_AFTERMATH;
            btl_msg_log_set2(app, Say("battle.but-it-didnt-work"), 30);
        }
        app.moji_time = 30;
    }

    /// <summary>Four enemies at most, where a large one counts for two.</summary>
    static bool HasRoom(GameLib app)
    {
        // Sizes 2, 4 and 6 are the large ones. With one of them alive the limit is 4 - 1 = 3, so a
        // btl_mst_max of 2 still leaves room and 3 does not.
        var large = 0;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && app.btl_chr_size[idx] is 2 or 4 or 6) large++;
        return app.btl_mst_max < 4 - large && app.btl_emy_max >= 2;
    }

    static int FreeSlot(GameLib app)
    {
        // The search covers the whole enemy range, not just up to btl_chr_max, so it finds unused
        // slots as well as those of the fallen. -1 means none is left.
        for (var idx = (int)app.btl_ply_max; idx < app.btl_ply_max + Enemies; idx++)
            if (!IsAlive(app, idx)) return idx;
        return -1;
    }

    /// <summary>
    /// Picks the monster's number and, as a side effect, raises btl_toppa_klv, which ByDifficulty
    /// turns into extra strength. A second call for the same newcomer would therefore strengthen it
    /// again.
    /// </summary>
    public int ChooseCalled(GameLib app, int caller)
    {
        const int monsters = 361;
        var endless = app.scr_hensu[SV_EVENT_ARG] == EndlessFight;
        // Each step is worth 10 percentage points in ByDifficulty. In the endless fight, a party
        // wearing the gear adds 10 steps at once, which is 100 points; otherwise it is one step.
        app.btl_toppa_klv += (short)(endless && all_chr_soubi_chk(app, Gear.DoNotDisturb, 1) != 0 ? 10 : 1);
        if (!endless)
        {
            // Outside the endless fight the first pair that starts with the caller's number names
            // its follower, and a caller without a pair gets SpareMonster.
            foreach (var pair in y_mon_idx_tbl)
                if (pair[0] == app.btl_emy_no[caller]) return pair[1];
            return SpareMonster;
        }
        int monster;
        // Draws numbers from 0 to 360 until one passes. Sizes 2 and 8, numbers 211 to 230, the
        // listed exclusions and monsters whose first skill is DozesOff are drawn again, so at
        // least one monster must remain allowed or the loop would not end.
        do monster = srnd(app) % monsters;
        while (monster_dat_tbl2[monster][MonsterSize] is 2 or 8 || monster is >= 211 and <= 230 || Array.IndexOf(non_syutugen_mon_no, monster) >= 0
            || monster_skill_tbl[monster][0] == DozesOff); // nobody leaves that fight, so nobody dozes there
        return monster;
    }

    /// <summary>
    /// Returns the first area from first to LastEnemyArea that is open, or -1. A tall monster also
    /// needs the area three further on.
    /// </summary>
    int FreeArea(GameLib app, int size, int first)
    {
        for (var area = first; area <= LastEnemyArea; area++)
        {
            // Lane 2 is skipped. A tall monster can't start at 10 or later, since 10 + 3 = 13 lies
            // past the last area; 9 with 12 is its last possible pair.
            if (LaneOf(area) == 2 || size == SizeTall && area >= 10 || !IsFree(area) || StandsIn(area)) continue;
            if (size != SizeTall || IsFree(area + 3)) return area;
        }
        return -1;

        // A negative entry means nobody holds the area, and an entry left by a fallen actor counts
        // as free too.
        bool IsFree(int area) => app.area_emy_idx_tbl[area - FirstEnemyArea] is var idx && (idx < 0 || !IsAlive(app, idx));

        // Checks the areas recorded on the living enemies themselves, so an area is refused even
        // when the table does not list its occupant.
        bool StandsIn(int area)
        {
            for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
                if (IsAlive(app, idx) && app.btl_chr_area[idx] == area) return true;
            return false;
        }
    }

    /// <summary>Clears the slot for a new actor; gives the newcomer's place in the queue.</summary>
    static int TakeSlot(GameLib app, int slot)
    {
        // btl_chr_death counts both sides, so the fallen members have to come out of it. With 4
        // members, 3 of them alive, and 2 deaths, 2 - 4 + 3 leaves 1 fallen enemy.
        app.btl_mst_max++;
        var fallenEnemies = app.btl_chr_death - app.btl_ply_max;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (IsAlive(app, member)) fallenEnemies++;
        // The newcomer replaces a fallen enemy where there is one, so that enemy leaves the counts
        // first. A btl_chr_max of 7 becomes 6, and 6 is the place returned.
        if (fallenEnemies > 0)
        {
            app.btl_chr_death--;
            app.btl_emy_max--;
            app.btl_chr_max--;
        }
        var place = app.btl_chr_max;
        app.ncall_flg = true;
        // btl_chr_make is given no slot, and btl_chr_max names it while the newcomer is built. The
        // old value must be kept in place, because SettleCalled needs it.
        app.btl_chr_max = (short)slot;
        return place;
    }

    /// <summary>Gives the newcomer its size, colour and variant, and the strength that goes with them.</summary>
    CalledStrength Dress(GameLib app, int caller, int slot, bool other, int[] record, int area, ref int size)
    {
        const int variants = BigActor | SmallActor | LeadingActor | MetalActor;
        var of = new CalledStrength(100, 100, 100, 100, 100);
        if (other)
        {
            // The last term varies the size by area. A MonsterScale of 100 gives 1.5, less 0.15
            // where area % 3 is 0 and plus 0.15 where it is 2: area 6 gives 1.35 and area 5 gives
            // 1.65.
            var scale = record[MonsterScale] * 1.5f / 100 + (1 - area % 3) * -0.15f;
            // Negative looks are ruled out first, as masking them would still give a low byte: -1
            // would read as 255.
            var mirrored = record[MonsterLooks] >= 0 && (record[MonsterLooks] & 0xFF) >= FirstMirroredImage;
            (app.btl_chr_scale[slot, 0], app.btl_chr_scale[slot, 1], app.btl_chr_scale[slot, 2]) = (mirrored ? -scale : scale, scale, 0.3f);
            app.btl_chr_flg2[slot] &= ~variants;
        }
        else
        {
            var variant = app.btl_chr_flg2[caller];
            // A copy inherits one variant, big before small before metal. LeadingActor is cleared
            // and not passed on.
            var kept = (variant & BigActor) != 0 ? BigActor : (variant & SmallActor) != 0 ? SmallActor : variant & MetalActor;
            app.btl_chr_flg2[slot] = app.btl_chr_flg2[slot] & ~variants | kept;
            if (kept == BigActor)
            {
                of = new CalledStrength(300, 200, 200, 135, 75);
                // size is passed by reference, so this change reaches EnterCalled and the area
                // table.
                if (size == 0) size = 1;
            }
            else if (kept == SmallActor) of = of with { Defence = 75, Agility = 200 };
            // Copies the kept scale, the base that GrowOnce also works from, not the caller's
            // present one.
            for (var axis = 0; axis < 3; axis++) app.btl_chr_scale[slot, axis] = app.btl_chr_scale_kp[caller, axis];
        }
        for (var i = 0; i < 3; i++)
        {
            app.btl_chr_col[slot, i] = other ? 1f : app.btl_chr_col[caller, i];
            app.btl_chr_scale_kp[slot, i] = app.btl_chr_scale[slot, i];
        }
        return ByDifficulty(app, of, record, other);
    }

    CalledStrength ByDifficulty(GameLib app, CalledStrength of, int[] record, bool other)
    {
        // The mask keeps the level between 0 and 3.
        var level = app.scr_flg[SF_DIFFICULTY] & 3;
        var arena = app.scr_flg[SF_ARENA_BATTLE] != 0;
        // Power is worked out before the branch because both outcomes use it. In the arena an
        // SV_ARENA_LEVEL of 5 adds 40 points.
        var power = of.Power * game_lv_def_late[level] / 100 + (arena ? 8 * app.scr_hensu[SV_ARENA_LEVEL] : 0);
        // The arena and the endless modes replace the HP, MP, defence and agility percentages with
        // fixed ones, so a big or small variant keeps its effect there in power alone. Elsewhere
        // the variant's percentages are scaled by level, except that a record defence of -1 is
        // taken at 100.
        if (arena || app.scr_hensu[SV_EVENT_ARG] is EndlessFight or EndlessTrial) of = new CalledStrength(150, 100, power, 100, 100);
        else
            of = new CalledStrength(of.Hp * game_lv_late[level] / 100, of.Mp * game_lv_late[level] / 100, power,
                record[MonsterDefence] == -1 ? 100 : of.Defence * game_lv_def_late[level] / 100, of.Agility * game_lv_spd_late[level] / 100);
        if (!other) return of;
        // Three steps of btl_toppa_klv add 30 points to the percentages, but 15 to agility.
        var more = 10 * app.btl_toppa_klv;
        return new CalledStrength(of.Hp + more, of.Mp + more, of.Power + more, of.Defence + more, of.Agility + more / 2);
    }

    void EnterCalled(GameLib app, int slot, int monster, bool other, int[] record, CalledStrength of, int size, int area)
    {
        // The two multipliers below stack, giving a factor of 1000 for a called monster under 30
        // with TraitTenfold. long leaves room for that and for the percentage before the cap
        // brings the result back to int.
        long hp = record[MonsterHp], mp = record[MonsterMp];
        if (other && monster < 30) (hp, mp) = (100 * hp, 100 * mp);
        if ((record[MonsterFlags] & TraitTenfold) != 0) (hp, mp) = (10 * hp, 10 * mp);
        // The MP percentage also scales both mind values, as CalledStrength has none of its own
        // for them.
        int most = Of(hp, of.Hp), points = Of(mp, of.Mp), power = Of(record[MonsterStrength], of.Power);
        btl_chr_make(app, 1, most, most, points, points, power, power, Of(record[MonsterDefence], of.Defence), 0, Of(record[MonsterMind], of.Mp),
            Of(record[MonsterMindDefence], of.Mp), Of(record[MonsterAgility], of.Agility), record[MonsterLooks], 0, 0, size, area, 0, record[MonsterFlags]);
        area_emy_idx_set(app, area, slot, size);

        // Multiplies before dividing so that the fraction is lost just once: 25 at 150 percent
        // gives 3750 / 100 = 37. MostHp caps the other values as well as HP.
        static int Of(long value, int percent) => (int)Math.Min(value * percent / 100, MostHp);
    }

    void SettleCalled(GameLib app, int caller, int slot, int monster, bool other, int[] record, int place)
    {
        // Per-enemy arrays start at 0 behind the party, so both the slot and the caller need their
        // own enemy index. The resets below keep the newcomer from inheriting the state of the
        // slot's former holder.
        int enemy = slot - app.btl_ply_max, from = caller - app.btl_ply_max;
        (app.btl_emy_no[enemy], app.btl_emy_lv[enemy]) = ((short)monster, (short)record[MonsterLevel]);
        app.btl_mon_name[enemy] = other ? MonsterName(monster) : app.btl_mon_name[from];
        mon_zukan_set(app, monster, 1);
        app.btl_chr_flg2[slot] &= ~(FloatingActor | ShelledActor);
        app.btl_chr_vector[slot] = 0;
        app.btl_chr_turn[slot] = 0;
        app.btl_chr_death_turn[enemy] = 0;
        app.btl_mst_skl_tbl_no[enemy] = app.skill_fore_use_flg[enemy] = 0;
        app.emy_req_use_item[enemy] = -1;
        Array.Clear(app.steal_end_chk[enemy]);
        app.kibako_open_chr_flg[enemy] = IsBarrel(monster); // a tenant comes with its lid open
        app.btl_act_que_time_cnt[slot] = TurnTime(app);
        app.btl_chr_pos[slot] = (short)DepthOf(app.btl_chr_area[slot]);
        // The queue leaves out the dead, so the place is moved forward by their number: place 6
        // with 1 dead gives entry 5.
        app.btl_act_que_tbl[place - app.btl_chr_death] = (short)slot;

        // A copy thinks as its caller does at this moment. The routine must be set before the next
        // line, which chooses the aim from it.
        app.btl_mst_thk[enemy] = other ? (short)record[MonsterRoutine] : app.btl_mst_thk[from];
        app.btl_mst_tag_thk[enemy] = ChooseAim(app, btl_mon_tag_thk_tbl[btl_mon_thk_tbl[app.btl_mst_thk[enemy]][0]]);
        Array.Clear(app.btl_mon_ev_cnt[enemy]);
        Array.Clear(app.btl_mon_ev_chk[enemy]);
        app.btl_mst_zoku[enemy] = (sbyte)record[MonsterElement];
        // The record stores the skill set plus one, so 0 means it has none and 1 means set 0.
        if (record[MonsterSkills] != 0) monster_skill_tbl_set(app, enemy, record[MonsterSkills] - 1, 5);
        monster_data_copy(app, enemy, other ? 0 : from, other ? 1 : 0);
        jskill_chk(app, slot);
        // Ends the time in which btl_chr_max named the slot: a place of 6 makes the end of the
        // range 7.
        app.btl_chr_max = (short)(place + 1);
    }

    void AnnounceCalled(GameLib app, int slot, bool waits)
    {
        app.btl_pha = BTLPHA_RUN;
        app.btlaniTime = 60;
        app.btl_moji_flg |= SomebodyCame;
        btl_msg_log_clear(app);
        btl_msg_log_set2(app, emy_name_get(app, slot) + Say("battle.appeared"), 60);
        // A call that waits swaps SomebodyCame for NewcomerStands and sets startbtlaniTime as
        // well, so the two ways of going on are not both flagged.
        if (waits)
        {
            app.btl_moji_flg &= ~SomebodyCame;
            app.other_flg |= NewcomerStands;
            app.startbtlaniTime = 60;
        }
        app.moji_time = 60;
    }

    static bool PosesOnArrival(GameLib app, int caller, bool other)
    {
        // Another monster needs just TraitAppears to pose, while a copy needs both traits at once.
        const int posesToo = TraitAppears | TraitTreasure;
        return other ? (app.monster_dat_tbl_uni[MonsterFlags] & TraitAppears) != 0 : (app.monster_dat_tbl[caller][MonsterFlags] & posesToo) == posesToo;
    }

    /// <summary>The newcomer walks from its caller to its place, or steps out of the background.</summary>
    void ShowCalled(GameLib app, int caller, int slot, bool fromCaller, bool poses)
    {
        const int steps = 8;
        var enemy = slot - app.btl_ply_max;
        g3d_col_set_chr(app, slot, app.btl_chr_col[slot, 0], app.btl_chr_col[slot, 1], app.btl_chr_col[slot, 2], 1f, 0);
        app.btl_chr_alpha[slot] = 100;
        if (GSYS.cobj_data_obj[COBJ_EMY_TOP + enemy] is { } model)
        {
            PutEnemy(app, slot, 0);
            // PutEnemy has set the model at its final place, which must be read before the model
            // is moved to its starting point. The request below then brings it back in 8 steps.
            var place = model.WorldPosition;
            model.WorldPosition = !fromCaller ? place - new Vector3(0, 0, 5)
                : PlaceOfEnemy(app, caller, app.btl_chr_area[caller] - FirstEnemyArea) + new Vector3(0, 0, app.btl_chr_pos_ofsz[caller]);
            btl_chr_trans_req_set(app, slot, place, field_of_view, steps, 0);
        }
        obj_size_set(app);
        act_tbl_copy(app);
        if (poses) ShowPose(app, enemy, 2, 0);
    }
}
