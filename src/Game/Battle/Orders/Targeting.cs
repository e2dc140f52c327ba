namespace Velmoria;

// From one chosen target and a range to everybody who is hit. Ranges come in pairs; the second of a pair spreads random hits.
public sealed partial class gameSystem
{
    const int RangeOne = 0, RangeSelf = 2, RangeReached = 5, RangeLane = 7, RangeRow = 10, RangeSide = 12, RangeEverybody = 14;

    static bool HitsFront(int range) => range is 4 or 6;

    static bool SpreadsHits(int range) => range is 6 or 8 or 11 or 13 or 15;

    /// <summary>Hits that are worked out when the skill begins, not when its effect has played.</summary>
    static bool StrikesAtOnce(short[] skill) => SpreadsHits(skill[SkillRange]) || skill[SkillType] is 1 or 2;

    /// <summary>Weapons whose normal attacks hit a lane, a whole side, a row.</summary>
    static readonly int[] laneWeapons = [Gear.CrystalSaber, Gear.ClotheslineRod, Gear.ScreenKatana, Gear.DachshundDoll],
        sideWeapons = [Gear.GardenShears, Gear.SprinklerRod, Gear.ScytheKatana, Gear.OctopusDoll],
        rowWeapons = [Gear.ScholarsFoil, Gear.SpyglassRod, Gear.SkewerKatana, Gear.TotemDoll, Gear.FilthyTeddy];

    /// <summary>Appends everybody whom range tag around idx reaches to the target list.</summary>
    public void skl_target_set(GameLib app, int idx, int tag)
    {
        int actor = app.btl_act_que_tbl[0];
        if (app.btl_com_dat == CommandAttack && IsParty(app, actor)) tag = RangeOfWeapon(app, actor);
        var (first, end) = SideOf(app, idx);
        switch (tag)
        {
            case 0 or 1 or 2 or 5:
            case 7 or 8 when IsParty(app, idx):
                btl_target_set(app, idx);
                break;
            case 14 or 15:
                AddValid(app, 0, app.btl_chr_max);
                break;
            case >= 12:
                AddValid(app, first, end);
                break;
            case 4 or 6 or 7 or 8 or 10 or 11:
                for (var other = first; other < end; other++)
                    if (InRange(app, idx, other, tag) && IsAlive(app, other) && (app.btl_chr_flg[other] & (HiddenActor | FrozenActor)) == 0 && !IsOpening(app, other))
                        btl_target_set(app, other);
                break;
        }
    }

    /// <summary>First actor of the side of idx, and the one after its last.</summary>
    static (int First, int End) SideOf(GameLib app, int idx) => IsParty(app, idx) ? (0, app.btl_ply_max) : (app.btl_ply_max, app.btl_chr_max);

    int RangeOfWeapon(GameLib app, int member) =>
        atk_hani_chg_soubi_chk(app, member, 1) != 0 ? RangeSide
        : atk_hani_chg_soubi_chk(app, member, 0) != 0 ? RangeLane
        : atk_hani_chg_soubi_chk(app, member, 2) != 0 ? RangeRow : RangeOne;

    void AddValid(GameLib app, int first, int end)
    {
        for (var idx = first; idx < end; idx++)
            if (zen_tag_chk(app, idx) != 0) btl_target_set(app, idx);
    }

    /// <summary>Wide and deep bodies are also hit where they reach beside and behind their own place.</summary>
    static bool InRange(GameLib app, int idx, int other, int range)
    {
        const int sizeWide = 3;
        int size = app.btl_chr_size[other], area = app.btl_chr_area[idx], otherArea = app.btl_chr_area[other];
        if (HitsFront(range)) return app.btl_chr_pos[other] == 0 || size == SizeGiant;
        if (range is 7 or 8) return LaneOf(otherArea) == LaneOf(area) || size == sizeWide && LaneOf(area) != 0 && LaneOf(otherArea) == LaneOf(area) - 1;
        return app.btl_chr_pos[other] == app.btl_chr_pos[idx] || size == SizeGiant || size == SizeTall && (otherArea - 1) / 3 == (area - 4) / 3;
    }

    static bool IsOpening(GameLib app, int idx) => app.kibako_open_flg && idx - app.btl_ply_max == app.kibako_idx;

    /// <summary>The item that the list cursor points at; 0 when it points at none.</summary>
    static int ChosenItem(GameLib app) =>
        app.itemIdx >= 0 && app.itemIdx < app.have_item_list.Length && app.have_item_list[app.itemIdx] is >= 0 and < 60 and var item ? item : 0;

    /// <summary>What the item of the running command does, -1 when it is no item.</summary>
    int ItemUseOf(GameLib app) => app.btl_com_dat == CommandItem ? item_dat_tbl[ChosenItem(app)][ItemUse] : -1;

    /// <summary>Uses of items (item_dat_tbl) that the choice of a target asks for.</summary>
    const int UseRevives = 27, UseRevivesToo = 28, UseAttacks = 29, UseOnAnybody = 39;

    /// <summary>Skills for others than their user, or than the pair of a unison.</summary>
    const int NotSelf = -6, NotPair = -7;

    /// <summary>1 when the current skill or item can be meant for idx.</summary>
    public int zen_tag_chk(GameLib app, int idx)
    {
        const int notTheHero = -10;
        var row = skill_data_tbl[app.skillIdxSta];
        int actor = app.btl_act_que_tbl[0], effect = row[SkillEffect], type = row[SkillType], range = row[SkillRange];
        if (ItemUseOf(app) != UseOnAnybody)
        {
            var suits = !IsAlive(app, idx) ? effect is Does.Revive or Does.ReviveToo : IsOpening(app, idx) ? effect == Does.ReviveToo : effect != Does.Revive;
            if (!suits) return 0;
        }
        if (row[SkillValue1] == NotSelf && idx == actor) return 0;
        if ((app.btl_chr_flg[idx] & FrozenActor) != 0) return 0;
        if (row[SkillValue2] == notTheHero && IsParty(app, idx) && CharacterOf(app, idx) == 0) return 0;
        if (row[SkillValue1] == NotPair && (idx == actor || idx == app.brave_target_idx[actor])) return 0;
        if ((app.btl_chr_flg[idx] & HiddenActor) != 0 && (type is TypeHealing or TypeSupport || range is 14 or 15)) return 0;
        if (app.skillIdxSta > 149) return 1;
        var sparesUser = (range is 6 or 8 or 11 or 13 || type is 1 or 2 && range == RangeSide) && type != TypeSupport;
        return sparesUser && idx == actor ? 0 : 1;
    }

    /// <summary>How a member's normal attack is widened: 1 lane, 2 side, 3 row, 0 not. Modes 0, 1 and 2 ask for one of them, -1 for all.</summary>
    public int atk_hani_chg_soubi_chk(GameLib app, int idx, int mode)
    {
        if (mode is -1 or 2 && HoldsOneOf(rowWeapons)) return 3;
        if (mode is -1 or 1 && (HoldsOneOf(sideWeapons) || IsWearing(app, idx, Gear.BroadsideStone))) return 2;
        return mode is -1 or 0 && HoldsOneOf(laneWeapons) ? 1 : 0;

        bool HoldsOneOf(int[] weapons)
        {
            foreach (var weapon in weapons)
                if (IsWearing(app, idx, weapon)) return true;
            return false;
        }
    }

    /// <summary>The foremost enemy that lives, or with hp_chk_mode 1 is dead; btl_ply_max when there is none.</summary>
    public int fast_area_tag_get(GameLib app, int mode, int hp_chk_mode, int forward_chk_flg)
    {
        if (mode == 0) return -1;
        for (var area = FirstEnemyArea; area <= 12; area++)
        {
            var idx = area_emy_idx_get(app, area);
            if (idx < app.btl_ply_max || (app.btl_chr_flg[idx] & BlownOff) != 0) continue;
            if (hp_chk_mode == (IsAlive(app, idx) ? 0 : 1) && (forward_chk_flg == 0 || app.btl_chr_pos[idx] == 0)) return idx;
        }
        return app.btl_ply_max;
    }

    /// <summary>1 when the chosen command can also be aimed at the other side.</summary>
    public int tag_emy_chr_chg_chk(GameLib app)
    {
        const int oneSidedItems = 1 << 9 | 1 << 16 | 1 << 17 | 1 << 20 | 1 << 30;
        if (IsUnison(app.skillIdxSta)) return 0;
        if (app.selBtl == OrderItem) return (item_effect_no_tbl[ChosenItem(app)][ItemKinds] & oneSidedItems) == 0 ? 1 : 0;
        if (app.selBtl is not (OrderSkill or OrderUnison or OrderMagic)) return 1;

        var row = skill_data_tbl[app.skillIdxSta];
        int range = row[SkillRange], type = row[SkillType];
        if ((SpreadsHits(range) || type is 1 or 2 && range == RangeSide) && IsWeaponSkill(app.skillIdxSta) && living_chr_get(app, 0) <= 1) return 0;
        if (row[SkillEffect] is Does.Revive or Does.ReviveOnce or Does.ReviveToo or Does.GivePower || range == RangeSelf) return 0;
        if (range is not (4 or 5 or 6)) return 1;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (IsAlive(app, member) && app.btl_chr_pos[member] == 0) return 1;
        return 0;
    }

    static bool IsUnison(int skill) => skill is >= 154 and <= 213;

    static bool IsWeaponSkill(int skill) => skill is >= FirstWeaponSkill and < FirstHeroSkill;

    /// <summary>1 when the actor is aimed at.</summary>
    public int tag_sel_chk(GameLib app, int tag) => Array.IndexOf(app.btl_tag_set_tbl, (short)tag) >= 0 ? 1 : 0;
}
