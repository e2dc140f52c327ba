namespace Velmoria;

// Reads and writes weapon records, and gives weapons their attack, colour and name.
// Effect types: 0 empty, 1 to 24 effects, 25 a slot that is taken but does nothing.
public sealed partial class gameSystem
{
    /// <summary>Fields of a record; the four slots follow each other.</summary>
    public const int WeaponExperience = 0, WeaponPlus = 1, WeaponEffectLevel = 2, WeaponReserved = 6, WeaponEffectType = 10;

    const int TakenSlot = 25;

    static bool IsEffect(int type) => type is > 0 and < TakenSlot;

    /// <summary>Word of a record that holds a field, and whether it is its high byte.</summary>
    static (int Word, bool High) FieldOf(int mode) => mode switch
    {
        < WeaponReserved => (mode, true),
        < WeaponEffectType => (mode - 4, false),
        _ => (6 + (mode - WeaponEffectType) / 2, mode % 2 == 0),
    };

    public int get_wep_param(GameLib app, int param_idx, int mode)
    {
        if (!IsRecord(param_idx) || mode is < 0 or > 13) return -1;
        var at = RecordAt(param_idx);
        if (mode <= WeaponPlus) return app.scr_hensu[at + mode];
        var (word, high) = FieldOf(mode);
        return (sbyte)(app.scr_hensu[at + word] >> (high ? 8 : 0));
    }

    public void set_wep_param(GameLib app, int param_idx, int mode, int value)
    {
        if (!IsRecord(param_idx) || mode is < 0 or > 13) return;
        var at = RecordAt(param_idx);
        if (mode <= WeaponPlus)
        {
            app.scr_hensu[at + mode] = (short)value;
            return;
        }
        var (word, high) = FieldOf(mode);
        ref var cell = ref app.scr_hensu[at + word];
        cell = (short)(high ? (cell & 0xFF) | (value << 8) : (cell & 0xFF00) | (value & 0xFF));
    }

    int EffectType(GameLib app, int record, int slot) => get_wep_param(app, record, WeaponEffectType + slot);
    int EffectLevel(GameLib app, int record, int slot) => get_wep_param(app, record, WeaponEffectLevel + slot);

    /// <summary>Level of an effect of a weapon, -1 when it lacks it.</summary>
    public int get_wep_param_chk(GameLib app, int param_idx, int type)
    {
        for (var slot = 0; slot < 4; slot++)
            if (IsRecord(param_idx) && EffectType(app, param_idx, slot) == type) return EffectLevel(app, param_idx, slot);
        return -1;
    }

    /// <summary>Number of effects, 0 to 4.</summary>
    public int get_wep_slot_num(GameLib app, int param_idx)
    {
        var count = 0;
        for (var slot = 0; slot < 4; slot++)
            if (IsEffect(EffectType(app, param_idx, slot))) count++;
        return count;
    }

    /// <summary>Colour of a weapon's name: the more effects, the rarer.</summary>
    public int get_have_wep_col_num(GameLib app, int param_idx) => col_idx_tbl[get_wep_slot_num(app, param_idx)];

    public bool chk_have_wep_slot(GameLib app, int idx, int slot_type) => IsEffect(slot_type) && chk_have_wep_slot_pos(app, idx, slot_type) >= 0;

    /// <summary>First slot of a type, -1 none; type 0 finds an empty one.</summary>
    public int chk_have_wep_slot_pos(GameLib app, int idx, int slot_type)
    {
        if (idx < WornWeapon && idx >= get_have_wep_list_top(app)) return -1;
        var record = WeaponAt(app, idx).Record;
        for (var slot = 0; slot < 4; slot++)
            if (slot_type is >= 0 and < TakenSlot && EffectType(app, record, slot) == slot_type) return slot;
        return -1;
    }

    /// <summary>True when a weapon has an effect (of one type, or of any for 0) at a level that another weapon lacks.</summary>
    public bool chk_wep_slot_lv(GameLib app, int list_idx, int slot_type, int lv, int sel_list_idx)
    {
        var record = WeaponAt(app, list_idx).Record;
        for (var slot = 0; slot < 4; slot++)
        {
            var type = EffectType(app, record, slot);
            if (!IsEffect(type) || EffectLevel(app, record, slot) < lv || (slot_type > 0 && type != slot_type)) continue;
            var lacks = !chk_have_wep_slot(app, sel_list_idx, type);
            if (lacks || slot_type > 0) return lacks;
        }
        return false;
    }

    /// <summary>Attack of a weapon. Mode 1: without its plus level; 2: the plus level alone.</summary>
    public int get_wep_atk(GameLib app, int wep, int param, int mode, int add_lv)
    {
        if (!IsWeapon(wep)) return 0;
        var attack = mode == 2 ? 0 : wep_str_tbl[wep - FirstWeapon];
        return param < 1 || mode == 1 ? attack : attack + add_lv + get_wep_param(app, param, WeaponPlus);
    }

    public int get_have_wep_atk(GameLib app, int list_idx, int mode, int add_lv = 0)
    {
        var (item, record) = WeaponAt(app, list_idx);
        return get_wep_atk(app, item, record, mode, add_lv);
    }

    /// <summary>Attack of the weapon that a character wears; mode 0 adds the character's own strength.</summary>
    public int get_equ_wep_atk(GameLib app, int chr, int mode, int add_lv = 0)
    {
        var attack = get_wep_atk(app, app.scr_hensu[SV_EQ_WEAPON + chr], chr <= 3 ? app.scr_hensu[SV_EQ_WEAPON_REC + chr] : 0, mode, add_lv);
        return mode != 0 ? attack : attack + StatSum(app, chr, StatStr) + app.scr_hensu[SV_CHR_BONUS2_ATTACK + chr];
    }

    public int get_wep_type(GameLib app, int chr, int mode) => chr_soubi_wep_tbl[chr][0];

    /// <summary>Experience that a weapon of this attack needs for its next plus level. Single precision, in this order.</summary>
    static int WeaponNextLevel(int attack) => (int)Math.Min(999f, (attack / 100f * 0.5f + 0.5f) * attack);

    /// <summary>Name with colour codes; mode 1 in the short form of obtained-item texts.</summary>
    public string get_wep_name_code(GameLib app, int item_no, int atk_lv, int slot_num, int mode)
    {
        var name = ItemName(item_no);
        if (atk_lv != 0) name = Say("weapon-effects.plus", name, get_str_large_num(app, atk_lv, 1));
        var colour = col_idx_tbl[slot_num];
        return mode == 0 ? $"%C{colour}%{name}%C0%" : $"%C{colour}{name}%C0";
    }

    public string get_have_wep_name_code(GameLib app, int list_idx, int mode)
    {
        var (item, record) = WeaponAt(app, list_idx);
        return get_wep_name_code(app, item, get_wep_param(app, record, WeaponPlus), get_wep_slot_num(app, record), mode);
    }

    public void wep_name_draw(GameLib app, int list_idx, int x, int y, int col_mode, int mode)
    {
        var (item, record) = WeaponAt(app, list_idx);
        if (item < 0) return;
        int colour = shared_data.now_col, edge = app.huti_col;
        if (col_mode == 0)
        {
            var code = get_have_wep_col_num(app, record);
            setColor(col_tbl[code]);
            // Whoever sees little red would lose red and orange in the window; an edge all round keeps them apart.
            if (code != 0) (app.huti_col, mode) = (0, mode & Centred | Outline);
        }
        var name = ItemName(item);
        var plus = get_wep_param(app, record, WeaponPlus);
        if (plus > 0) name = Say("weapon-effects.plus", name, get_str_large_num(app, plus, 1));
        drawString_sub(app, name, x, y, mode | Strong);
        if (col_mode != 0) return;
        setColor(colour);
        app.huti_col = edge;
    }

    /// <summary>How a row of effects is laid out in one mode: step, icon place and size, right edge of the level, percent sign.</summary>
    static readonly (int Step, int IconX, int IconY, int Zoom, int LevelX, int LevelY, int SignX)[] effect_rows =
    [
        (78, 0, 0, 45, 57, 5, 0), (175, 0, 41, 60, 73, 52, 93), (175, 37, 41, 60, 110, 52, 130), (120, -55, 0, 60, 18, 11, 38),
    ];

    /// <summary>The effects of a weapon in a row: 0 lists, 1 synthesis, 2 all four slots of a base weapon, 3 obtained weapons.</summary>
    public void wep_option_draw(GameLib app, int x, int y, int param_idx, int mode)
    {
        const int shadowed = 8, centred = 9;
        if (mode != 0)
        {
            setColor(0xFFFFFF);
            app.huti_col = 0;
        }
        var row = effect_rows[mode];
        for (var slot = 0; slot < 4; slot++, x += row.Step)
        {
            var type = EffectType(app, param_idx, slot);
            if (type is < 0 or >= TakenSlot || (type == 0 && mode != 2)) return;
            var labelX = x + (mode == 1 ? 60 : 111);
            if (mode is 1 or 2) drawString_sub(app, Say("common.slot") + get_str_large_num(app, slot + 1, 1), labelX, y + 13, centred);
            if (type == 0)
            {
                drawString_sub(app, Say("weapon-effects.empty"), labelX, y + 52, centred);
                continue;
            }
            draw_ptn_sub(app, para_icon_tbl[type - 1], x + row.IconX, y + row.IconY, row.Zoom, row.Zoom, 0);
            var level = EffectLevel(app, param_idx, slot);
            draw_kazu_str_sub(app, level, 1, x + row.LevelX, y + row.LevelY, 1, shadowed, 16);
            if (mode == 0) continue;
            drawString_sub(app, "％", x + row.SignX, y + row.LevelY, shadowed);
            if (mode != 1 || app.slot_param_lv[slot] < 1 || level >= EffectCap(type)) continue;
            setColor(0x00FFFF);
            drawString_sub(app, "＋", x + 112, y + 52, shadowed);
            draw_kazu_str_sub(app, Math.Min((int)app.slot_param_lv[slot], EffectCap(type) - level), 1, x + 144, y + 52, 1, shadowed, 16);
            setColor(0xFFFFFF);
        }
    }

    /// <summary>Highest level that enhancement gives an effect; swoon is kept rare.</summary>
    static int EffectCap(int type) => type == 22 ? 25 : 100;
}
