/*
 * Sets up the enemy side of a battle in two passes over now_monster_group_tbl. PlaceEnemies gives
 * each monster an area and a scale and may turn it into a variant. EnterEnemies then creates the
 * actors, and StrengthOf turns the variant bits in btl_chr_flg2 into percentages. The order
 * matters, because mon_set_area_tbl, btl_chr_scale and those bits carry the results of the first
 * pass to the second. Enemy n is actor btl_ply_max + n. On a retry the kp_ flags decide the
 * variants again, so the same ones come back.
 */
namespace Velmoria;

// The enemies of a new battle: where they stand, which of them are titans, dwarfs, leaders or of metal, and their strength
// by difficulty.
public sealed partial class gameSystem
{
    /// <summary>Battles with a fixed party of enemies.</summary>
    const int FirstStoryBattle = 150, OpeningFight = 150;

    /// <summary>
    /// Ends the random search for an area; when the draws run out, the area stays -1. With a single
    /// free area among nine, 199 draws miss it with a chance of (8/9)^199, less than one in a
    /// billion.
    /// </summary>
    const int MostDraws = 199;

    /// <summary>
    /// One area per slot, front row first, in lanes 0 and 1 only, the same lanes the random choice
    /// allows.
    /// </summary>
    static readonly int[] StoryAreas = [4, 5, 7, 8, 10, 11];

    /// <summary>Finds a place for each monster of the group; one without a place stays away. How many stand, and the highest level among them.</summary>
    (int Placed, int HighestLevel) PlaceEnemies(GameLib app)
    {
        app.leader_kouka = -1;
        app.emy_heni_flg = app.emy_taru_iwa_flg = app.leader_emy_flg = app.big_emy_flg = false;
        int members = 0, placed = 0, highest = 0;
        foreach (var monster in app.now_monster_group_tbl)
            if (monster >= 0) members++;
        // Declared outside the loop, so one titan or dwarf, or one leader, rules out a second for
        // the whole group.
        var (sized, led) = (false, false);
        for (var slot = 0; slot < Enemies; slot++)
        {
            // An empty slot doesn't advance placed: with slots 0 and 2 filled, the enemies become
            // 0 and 1.
            if (app.now_monster_group_tbl[slot] < 0) continue;
            var record = app.monster_dat_tbl[placed];
            var area = ChooseArea(app, slot, placed, record[MonsterSize], slot == 0 && members < 2);
            if (area < 0) continue;

            app.big_emy_flg = false;
            app.mon_set_area_tbl[placed] = (short)area;
            var idx = app.btl_ply_max + placed;
            SetScale(app, idx, placed, app.now_monster_group_tbl[slot]);
            area_emy_idx_set(app, area, idx, record[MonsterSize]);
            // A retry keeps these flags, since MakeVariants reads them to repeat its earlier
            // choices.
            if (app.btl_retry_flg == 0)
                app.kp_big_emy_flg[placed] = app.kp_small_emy_flg[placed] = app.kp_leader_emy_flg[placed] = app.kp_kachin_emy_flg[placed] = false;
            if (app.btl_esc_flg && player_num_get(app) >= 4) MakeVariants(app, idx, placed, record, ref sized, ref led);
            for (var axis = 0; axis < 3; axis++) app.btl_chr_scale_kp[idx, axis] = app.btl_chr_scale[idx, axis];
            highest = Math.Max(highest, app.btl_emy_lv[placed]);
            placed++;
        }
        return (placed, highest);
    }

    /// <summary>The area for the next enemy, -1 for none.</summary>
    int ChooseArea(GameLib app, int slot, int placed, int size, bool alone)
    {
        // Story battles have fixed places and skip the check for room, on a retry as well.
        if (app.scr_hensu[SV_EVENT_ARG] >= FirstStoryBattle) return StoryAreas[slot];
        if (app.btl_retry_flg != 0) return app.mon_set_area_tbl[placed];
        if (area_free_chk(app, size) == 0) return -1;
        var area = -1;
        if (size == SizeTall)
        {
            // A tall enemy needs two free areas, so only the first two rows are drawn: place 3
            // means area 7 with 10 behind it. Places 2 and 5 lie in the third lane and are drawn
            // again.
            for (var draw = 0; draw < MostDraws && area < 0; draw++)
                if (srnd(app) % 6 is var place && place % 3 != 2 && area_chr_chk(app, place + 4) == 0 && area_chr_chk(app, place + 7) == 0) area = place + 4;
        }
        else if (placed == 0) area = srnd(app) % 2 + 4;
        else
            for (var draw = 0; draw < MostDraws && area < 0; draw++)
                if (srnd(app) % 9 + 4 is var place && LaneOf(place) != 2 && area_chr_chk(app, place) == 0) area = place;
        // Area 8 is the second lane of the middle row; a lone enemy gets it whatever was drawn.
        return alone ? 8 : area;
    }

    /// <summary>
    /// Works from a percentage: 100 gives 1.5 for width and height and 0.3 for depth. It assigns,
    /// so it must run before Grow, which multiplies.
    /// </summary>
    static void SetScale(GameLib app, int idx, int placed, int monster)
    {
        const int emperor = 7, emperorGrows = 2;
        var scale = app.monster_dat_tbl[placed][MonsterScale] / 100f * (monster == emperor ? emperorGrows : 1);
        var final = app.scr_hensu[SV_EVENT_ARG] == FinalFight;
        // The last boss is one body; its other parts have no model.
        var (width, depth) = final ? (placed == BodyOfFinalFight ? scale : 0, 1f) : (scale * 1.5f, 0.3f);
        app.btl_chr_scale[idx, 0] = app.btl_chr_scale[idx, 1] = width;
        app.btl_chr_scale[idx, 2] = depth;
    }

    /// <summary>At most one titan or dwarf and one leader, and any number of metal enemies.</summary>
    void MakeVariants(GameLib app, int idx, int placed, int[] record, ref bool sized, ref bool led)
    {
        // A retry still makes the rolls below, but the kept flags decide instead of their results.
        var again = app.btl_retry_flg != 0;
        bool titan = app.kp_big_emy_flg[placed], dwarf = app.kp_small_emy_flg[placed];
        if (!sized)
        {
            var rare = srnd(app) % 30 == 0;
            var found = Rolls(app, 10 * Worn(Gear.TitanStone));
            if (again ? titan || dwarf : rare || found)
            {
                var roll = srnd(app) % 100;
                sized = true;
                // On a first try both kept flags are false: a find by the stone is always a titan,
                // and the rare case alone is a titan for rolls 0 to 69 and a dwarf for 70 to 99.
                // On a retry a kept dwarf fails all three conditions and stays a dwarf, whatever
                // the roll.
                if (roll <= 69 && !dwarf || titan || found && !again) BecomeTitan(app, idx, placed, record[MonsterSize]);
                else BecomeDwarf(app, idx, placed);
            }
        }
        if (!led)
        {
            var found = Rolls(app, 10 * Worn(Gear.LeaderStone)) || srnd(app) % 40 == 0;
            if (again ? app.kp_leader_emy_flg[placed] : found)
            {
                led = app.leader_emy_flg = app.kp_leader_emy_flg[placed] = true;
                Become(app, idx, 3, LeadingActor, 1f, 1f, 0f);
                Grow(app, idx, 1.1f, 1.1f);
                app.leader_kouka = (sbyte)record[MonsterLeaderEffect];
            }
        }
        // A defence of -1 on the record is already what StrengthOf gives metal enemies, so such a
        // monster isn't made metal again.
        if (record[MonsterDefence] == -1) return;
        var metal = Rolls(app, 5 * Worn(Gear.MetalStone)) || srnd(app) % 50 == 0;
        if (!(again ? app.kp_kachin_emy_flg[placed] : metal)) return;
        app.kp_kachin_emy_flg[placed] = app.emy_heni_flg = true;
        app.btl_short_cut_num -= 10;
        app.btl_chr_flg2[idx] |= MetalActor;

        int Worn(int item) => all_chr_soubi_chk(app, item, 0);
    }

    /// <summary>
    /// Growth depends on the size on the record, which StrengthOf raises from 0 to 1 only later. At
    /// a scale of 100, size 0 goes from 1.5 to 1.8 in width and keeps its depth.
    /// </summary>
    static void BecomeTitan(GameLib app, int idx, int placed, int size)
    {
        app.big_emy_flg = app.kp_big_emy_flg[placed] = true;
        Become(app, idx, 5, BigActor, 1f, 0.42f, 0.36f);
        if (size is SizeTall or 1) Grow(app, idx, 1.1f, 1.1f);
        else Grow(app, idx, size == SizeGiant ? 1.1f : 1.2f, 1f);
    }

    static void BecomeDwarf(GameLib app, int idx, int placed)
    {
        app.kp_small_emy_flg[placed] = true;
        Become(app, idx, 0, SmallActor, 0.6f, 0.68f, 1f);
        Grow(app, idx, 0.75f, 1f);
    }

    /// <summary>
    /// Variants add up: the bits are combined and the strengths both subtracted, so a titan that
    /// leads lowers btl_short_cut_num by 8. The colour is assigned, so the leader's replaces the
    /// titan's. A lower number keeps the battle below OutclassedFrom, where entrances are shown.
    /// </summary>
    static void Become(GameLib app, int idx, int strength, int variant, float red, float green, float blue)
    {
        app.btl_short_cut_num -= strength;
        app.btl_chr_flg2[idx] |= variant;
        (app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2]) = (red, green, blue);
        app.emy_heni_flg = true;
    }

    static void Grow(GameLib app, int idx, float width, float depth)
    {
        app.btl_chr_scale[idx, 0] *= width;
        app.btl_chr_scale[idx, 1] *= width;
        app.btl_chr_scale[idx, 2] *= depth;
    }

    /// <summary>Percentages on a monster's record.</summary>
    record struct Strength(int Hp, int Mp, int Power, int Defence, int Agility);

    /// <summary>
    /// The party must have its actors already: the next enemy's number is btl_chr_max less
    /// btl_ply_max, so it moves on only as actors are added. Enemies without a noted area are
    /// passed over.
    /// </summary>
    void EnterEnemies(GameLib app)
    {
        app.fast_emy_num = 0;
        var members = 0;
        foreach (var monster in app.now_monster_group_tbl)
            if (monster >= 0) members++;
        for (var slot = 0; slot < Enemies; slot++)
        {
            int monster = app.now_monster_group_tbl[slot], enemy = app.btl_chr_max - app.btl_ply_max;
            if (monster < 0 || enemy >= Enemies || app.mon_set_area_tbl[enemy] < 0) continue;
            EnterEnemy(app, enemy, monster, slot == 0 && members < 2 ? 8 : app.mon_set_area_tbl[enemy]);
        }
    }

    /// <summary>
    /// Reads the record only after StrengthOf, which may change its size and defence as well as hp.
    /// </summary>
    void EnterEnemy(GameLib app, int enemy, int monster, int area)
    {
        var record = app.monster_dat_tbl[enemy];
        var idx = app.btl_ply_max + enemy;
        var traits = record[MonsterFlags];
        // Held as long, because the two factors below can multiply to 1000: 3,000,000 would become
        // 3,000,000,000, too much for an int.
        long hp = record[MonsterHp], mp = record[MonsterMp];
        if (monster < 30) (hp, mp) = (100 * hp, 100 * mp);
        if ((traits & TraitTenfold) != 0) (hp, mp) = (10 * hp, 10 * mp);
        var percent = StrengthOf(app, idx, record, ref hp);
        mon_zukan_set(app, monster, (int)Math.Min(hp, MostHp));

        var image = record[MonsterLooks];
        // A negative width mirrors the picture. PlaceEnemies saved the scale before this, so it is
        // saved once more below.
        if (image >= 0 && (image & 0xFF) >= FirstMirroredImage) app.btl_chr_scale[idx, 0] = -app.btl_chr_scale[idx, 0];
        for (var axis = 0; axis < 3; axis++) app.btl_chr_scale_kp[idx, axis] = app.btl_chr_scale[idx, axis];
        int most = Of(hp, percent.Hp), points = Of(mp, percent.Mp), power = Of(record[MonsterStrength], percent.Power);
        // The percentage for MP also scales both mind values.
        btl_chr_make(app, 1, most, most, points, points, power, power, Of(record[MonsterDefence], percent.Defence), 0, Of(record[MonsterMind], percent.Mp),
            Of(record[MonsterMindDefence], percent.Mp), Of(record[MonsterAgility], percent.Agility), image, 0, 0, record[MonsterSize], area, 0, traits);
        if (app.scr_hensu[SV_EVENT_ARG] == FinalFight && enemy != 2 && enemy < lboss_parts_mon_no2.Length) app.btl_chr_img_no[idx] = lboss_parts_mon_no2[enemy];
        area_emy_idx_set(app, area, idx, record[MonsterSize]);
        app.btl_emy_no[enemy] = (short)monster;
        // The record counts skill sets from 1, with 0 for none, hence the step down by one.
        if (record[MonsterSkills] != 0) monster_skill_tbl_set(app, enemy, record[MonsterSkills] - 1, 5);
        if ((traits & TraitTreasure) != 0) EnterThing(app, enemy, monster);
        else if ((traits & TraitAppears) != 0 && app.btl_short_cut_num < OutclassedFrom) ShowPose(app, enemy, 2, 0);

        app.btl_mst_thk[enemy] = (short)record[MonsterRoutine];
        app.btl_mst_tag_thk[enemy] = ChooseAim(app, btl_mon_tag_thk_tbl[btl_mon_thk_tbl[record[MonsterRoutine]][0]]);
        app.btl_mst_zoku[enemy] = (sbyte)record[MonsterElement];
        jskill_chk(app, idx);
        app.btl_mst_max++;
        app.fast_emy_num++;

        // Story opponents would leave the range of 32 bits.
        static int Of(long value, int percent) => (int)Math.Min(value * percent / 100, MostHp);
    }

    /// <summary>
    /// Later steps build on or replace earlier ones, so their order decides the result. A titan
    /// drops the difficulty's percentages altogether, while a dwarf replaces only defence and
    /// agility.
    /// </summary>
    Strength StrengthOf(GameLib app, int idx, int[] record, ref long hp)
    {
        var difficulty = app.scr_flg[SF_DIFFICULTY] & 3;
        int battle = app.scr_hensu[SV_EVENT_ARG], variant = app.btl_chr_flg2[idx];
        var of = new Strength(game_lv_late[difficulty], game_lv_late[difficulty], game_lv_def_late[difficulty], game_lv_def_late[difficulty],
            game_lv_spd_late[difficulty]);
        if ((variant & BigActor) != 0)
        {
            of = new Strength(300, 200, 200, 135, 75);
            if (record[MonsterSize] == 0) record[MonsterSize] = 1;
        }
        else if ((variant & SmallActor) != 0) of = of with { Defence = 75, Agility = 200 };
        // Multiplies what stands so far, in whole numbers: a leading titan has 300 * 150 / 100 =
        // 450 % HP and 135 * 125 / 100 = 168 % defence.
        if ((variant & LeadingActor) != 0)
            of = new Strength(of.Hp * 150 / 100, of.Mp * 125 / 100, of.Power * 125 / 100, of.Defence * 125 / 100, of.Agility * 125 / 100);
        if (app.scr_flg[SF_ARENA_BATTLE] != 0)
        {
            // Adds points, not a factor: level 5 raises each percentage by 40.
            var more = app.scr_hensu[SV_ARENA_LEVEL] * 8;
            of = new Strength(of.Hp + more, of.Mp + more, of.Power + more, of.Defence + more, of.Agility + more);
        }
        if ((variant & MetalActor) != 0)
        {
            record[MonsterDefence] = -1;
            // Ten percent of less than 10 HP would round down to 0, so such an enemy keeps its
            // percentage.
            if (hp >= 10) of.Hp = 10;
        }
        if (battle is EndlessTrial or EndlessFight)
        {
            if (hp == 0) hp = 9_999_999;
            // Power is left out and keeps the percentage worked out above.
            of = of with { Hp = 100, Mp = 100, Defence = 100, Agility = 100 };
        }
        if (battle == OpeningFight && app.scr_flg[SF_HOPELESS_OPENING] != 0) of = new Strength(2_000_000, 1_000_000, 100_000, 10_000, 1_000_000);
        // Keeps the mark of -1 intact: at a dwarf's 75 %, -75 / 100 would round to 0, and at 200 %
        // it would become -2.
        if (record[MonsterDefence] == -1) of.Defence = 100;
        return of;
    }

    /// <summary>Crates and rocks hold something and never act; barrels sleep until they are hit.</summary>
    void EnterThing(GameLib app, int enemy, int monster)
    {
        var idx = app.btl_ply_max + enemy;
        if (app.btl_retry_flg != 0) ShowPose(app, enemy, 0, 1);
        if (!IsBarrel(monster)) get_kibako_item_set(app, enemy);
        // The agility is set aside before it is cleared, so btl_chr_make must have run first.
        app.takara_spd[enemy] = app.btl_chr_agl[idx];
        app.btl_chr_agl[idx] = 0;
        app.takara_num++;
        app.emy_taru_iwa_flg = true;
    }

    void ShowPose(GameLib app, int enemy, int clip, int instead)
    {
        btl_obj_animation_req(COBJ_EMY_TOP + enemy, emy_anime_name_tbl[clip], 0, 0);
        obj_ani_end_set(app, COBJ_EMY_TOP + enemy, emy_anime_name_tbl[instead]);
    }

    /// <summary>How an enemy picks its targets: the first of the pairs (percent, way) whose chance comes up.</summary>
    sbyte ChooseAim(GameLib app, sbyte[] ways)
    {
        // The last pair is taken without a roll, so its percentage is never read. With 30, 1, 50,
        // 2, 0, 3 the ways 1, 2 and 3 come up in 30, 35 and 35 % of cases. At least one pair must
        // be there.
        var way = 0;
        while (way + 2 < ways.Length && !Rolls(app, ways[way])) way += 2;
        return ways[way + 1];
    }
}
