namespace Velmoria;

// Six statistics: max HP, max MP, STR, VIT, INT, SPD. Each is the sum of a value by level, a lasting bonus, and what
// equipment and passive skills add in percent of the two. Attack and defence add the weapon and the armour.
public sealed partial class gameSystem
{
    const int StatHp = 0, StatMp = 1, StatStr = 2, StatVit = 3, StatInt = 4, StatSpd = 5;
    const int PercentAttack = 6, PercentDefence = 7;
    public const int HpCap = 99_999, StatCap = 9_999;

    /// <summary>Modes of <see cref="chr_para_get"/>.</summary>
    public const int ParaAttack = 0, ParaDefence = 1, ParaHp = 6, ParaMp = 7, ParaMaxHp = 8, ParaMaxMp = 9;

    /// <summary>Words of the three layers by statistic, for character 0.</summary>
    static readonly int[] stat_base_idx = [SV_CHR_HP_BASE, SV_CHR_MP_BASE, SV_STR_BASE, SV_VIT_BASE, SV_INT_BASE, SV_SPD_BASE];
    static readonly int[] stat_bonus_idx = [SV_CHR_BONUS, 554, 562, 570, 586, 578];
    static readonly int[] stat_bonus2_idx = [SV_CHR_BONUS2, SV_CHR_BONUS2_MP, SV_CHR_BONUS2_STR, SV_CHR_BONUS2_VIT, SV_CHR_BONUS2_INT, SV_CHR_BONUS2_SPD];

    /// <summary>Growth a level past the end of the table.</summary>
    static readonly int[] stat_late_growth = [50, 7, 2, 2, 2, 2];

    /// <summary>Percentages of equipment and skills: the six statistics, attack, defence.</summary>
    readonly int[] stat_percent = new int[8];

    static int Layer(GameLib app, int[] words, int high, int chr, int stat) => stat == StatHp
        ? sint_get2(app.scr_hensu, words[stat] + chr, high + chr)
        : app.scr_hensu[words[stat] + chr];

    static void SetLayer(GameLib app, int[] words, int high, int chr, int stat, int value)
    {
        if (stat == StatHp) sint_set2(app.scr_hensu, words[stat] + chr, high + chr, value);
        else app.scr_hensu[words[stat] + chr] = (short)value;
    }

    static int StatBase(GameLib app, int chr, int stat) => Layer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, chr, stat);
    static int StatBonus(GameLib app, int chr, int stat) => Layer(app, stat_bonus_idx, SV_CHR_BONUS_HIGH, chr, stat);
    static int StatAdded(GameLib app, int chr, int stat) => Layer(app, stat_bonus2_idx, SV_CHR_BONUS2_HIGH, chr, stat);
    static int StatSum(GameLib app, int chr, int stat) => StatBase(app, chr, stat) + StatBonus(app, chr, stat) + StatAdded(app, chr, stat);
    static int StatLimit(int stat) => stat == StatHp ? HpCap : StatCap;

    static int CurrentHp(GameLib app, int chr) => sint_get2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr);
    static void SetCurrentHp(GameLib app, int chr, int hp) => sint_set2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr, hp);

    /// <summary>A statistic by level alone.</summary>
    public int lv_base_data_get(int get_stat, int idx, int lv)
    {
        var row = Math.Min(lv, 98);
        var value = chr_stat_hosei[idx][get_stat] + stat_tbl[row][get_stat] * lvup_par_tbl[chr_up_rank[idx][get_stat]] / 100;
        return value + stat_late_growth[get_stat] * (lv - row);
    }

    /// <summary>A value as menus, field and battle read it: attack, defence, STR, VIT, INT, SPD, HP, MP, max HP, max MP.</summary>
    public int chr_para_get(GameLib app, int chr, int mode)
    {
        switch (mode)
        {
            case ParaAttack:
                return Math.Min(StatSum(app, chr, StatStr) + get_soubi_dat(app.scr_hensu[SV_EQ_WEAPON + chr]), StatCap);
            case ParaDefence:
                return Math.Min(StatSum(app, chr, StatVit) + get_soubi_dat(app.scr_hensu[SV_EQ_ARMOUR + chr]), StatCap);
            case >= 2 and <= 5: return Math.Min(StatSum(app, chr, mode), StatCap);
            case ParaHp: return Math.Min(CurrentHp(app, chr), HpCap);
            case ParaMp: return Math.Min((int)app.scr_hensu[SV_CHR_MP + chr], StatCap);
            case ParaMaxHp: return Math.Min(StatSum(app, chr, StatHp), HpCap);
            case ParaMaxMp: return Math.Min(StatSum(app, chr, StatMp), StatCap);
            default: return 0;
        }
    }

    /// <summary>A statistic for the status screens: 0 as it is, 2 with nothing worn, else by level and lasting bonus.</summary>
    public int get_stat(GameLib app, int chr, int idx, int mode)
    {
        if (mode == 0) return StatSum(app, chr, idx);
        if (mode != 2) return lv_base_data_get(idx, chr, app.scr_hensu[SV_CHR_LEVEL + chr]) + StatBonus(app, chr, idx);

        Span<int> worn = stackalloc int[4];
        for (var slot = 0; slot < 4; slot++)
        {
            worn[slot] = app.scr_hensu[soubi_idx_tbl[slot] + chr];
            if (slot == 0 && chr <= 3 && worn[0] >= 0) worn[0] |= app.scr_hensu[SV_EQ_WEAPON_REC + chr] << 16;
            item_soubi_sub(app, slot, NoItem, chr, -1, 1, 1);
        }
        var bare = StatSum(app, chr, idx);
        for (var slot = 0; slot < 4; slot++)
            if (worn[slot] >= 0) item_soubi_sub(app, slot, worn[slot], chr, -1, 1, 1);
        return bare;
    }

    /// <summary>Changes the lasting bonus (1 adds, 0 sets) or refreshes the value by level, and keeps the sum in its range.</summary>
    public void stat_add_set(GameLib app, int chr, int idx, int num, int mode)
    {
        if (idx is < 0 or > StatSpd) return;
        var limit = StatLimit(idx);
        switch (mode)
        {
            case 1:
                SetLayer(app, stat_bonus_idx, SV_CHR_BONUS_HIGH, chr, idx, StatBonus(app, chr, idx) + num);
                if (StatBase(app, chr, idx) + StatBonus(app, chr, idx) > limit)
                    SetLayer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, chr, idx, limit - StatBonus(app, chr, idx));
                all_stat_add(app, chr, 0);
                break;
            case 0:
                SetLayer(app, stat_bonus_idx, SV_CHR_BONUS_HIGH, chr, idx, num);
                break;
            default:
                if (idx >= StatStr)
                    SetLayer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, chr, idx, lv_base_data_get(idx, chr, app.scr_hensu[SV_CHR_LEVEL + chr]));
                break;
        }
        if (StatSum(app, chr, idx) > limit)
            SetLayer(app, stat_base_idx, SV_CHR_HP_BASE_HIGH, chr, idx, limit - StatBonus(app, chr, idx) - StatAdded(app, chr, idx));
        if (idx == StatHp) LowerHp(app, chr);
        else if (idx == StatMp) LowerMp(app, chr);
    }

    void LowerHp(GameLib app, int chr)
    {
        var most = chr_para_get(app, chr, ParaMaxHp);
        if (CurrentHp(app, chr) > most) SetCurrentHp(app, chr, most);
    }

    static void LowerMp(GameLib app, int chr)
    {
        var most = StatSum(app, chr, StatMp);
        if (app.scr_hensu[SV_CHR_MP + chr] > most) app.scr_hensu[SV_CHR_MP + chr] = (short)most;
    }

    /// <summary>Works out anew what equipment and skills add; mode 0 also lowers HP and MP to their new maximum.</summary>
    public void all_stat_add(GameLib app, int chr, int hp_mode)
    {
        var percent = stat_percent;
        Array.Clear(percent);
        AddEquipmentPercent(app, chr, percent);
        get_skill_per_up(app, chr, percent);
        for (var stat = 0; stat < percent.Length; stat++) percent[stat] = Math.Max(percent[stat], -100);

        for (var stat = StatHp; stat <= StatSpd; stat++)
        {
            var own = StatBase(app, chr, stat) + StatBonus(app, chr, stat);
            var added = (int)((long)percent[stat] * own / 100);
            if (own + added > StatLimit(stat)) added = StatLimit(stat) - own;
            SetLayer(app, stat_bonus2_idx, SV_CHR_BONUS2_HIGH, chr, stat, added);
        }
        if (hp_mode == 0)
        {
            LowerHp(app, chr);
            LowerMp(app, chr);
        }
        var v = app.scr_hensu;
        var attack = StatSum(app, chr, StatStr) + (v[SV_EQ_WEAPON + chr] is >= FirstWeapon and < FirstKeyItem ? get_equ_wep_atk(app, chr, 3) : 0);
        v[SV_CHR_BONUS2_ATTACK + chr] = (short)(percent[PercentAttack] * attack / 100);
        var defence = StatSum(app, chr, StatVit) + get_soubi_dat(v[SV_EQ_ARMOUR + chr]);
        v[SV_CHR_BONUS2_DEFENCE + chr] = (short)(percent[PercentDefence] * defence / 100);
    }

    void AddEquipmentPercent(GameLib app, int chr, int[] percent)
    {
        for (var slot = 0; slot < 4; slot++)
        {
            var item = app.scr_hensu[soubi_idx_tbl[slot] + chr];
            if (item is < FirstWeapon or >= FirstKeyItem || (slot == 0 && !IsWeapon(item))) continue;
            var row = equ_up_stat_tbl[item - FirstWeapon];
            for (var i = 0; i < percent.Length; i++) percent[i] += row[i];
        }
        if (chr > 3 || !IsWeapon(app.scr_hensu[SV_EQ_WEAPON + chr])) return;
        var record = app.scr_hensu[SV_EQ_WEAPON_REC + chr];
        for (var slot = 0; slot < 4; slot++)
        {
            var type = get_wep_param(app, record, WeaponEffectType + slot);
            // The effects are numbered STR, VIT, INT, SPD, HP, MP.
            var stat = type switch { >= 1 and <= 4 => type + 1, 5 => StatHp, 6 => StatMp, _ => -1 };
            if (stat >= 0) percent[stat] += get_wep_param(app, record, WeaponEffectLevel + slot);
        }
    }

    /// <summary>Adds the passive skills: of several that raise one statistic only the best counts.</summary>
    public void get_skill_per_up(GameLib app, int chr, int[] base_per)
    {
        const int firstPassive = 13;
        Span<int> best = stackalloc int[6];
        best.Clear();
        for (var skill = FirstWeaponSkill; skill < FirstHeroSkill; skill++)
        {
            var stat = skill_data_tbl[skill][SkillType] - firstPassive;
            if (stat is < 0 or > 5 || !KnowsSkill(app, chr, skill)) continue;
            best[stat] = Math.Max(best[stat], skill_data_tbl[skill][SkillPower]);
        }
        for (var stat = 0; stat < best.Length; stat++) base_per[stat] += best[stat];
    }
}
