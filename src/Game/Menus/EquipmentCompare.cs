namespace Velmoria;

// What a piece of equipment would change. To find out, it is put on, read, and taken off again within one call;
// the preview form of equipping moves nothing between bags and cuts no HP.
public sealed partial class gameSystem
{
    /// <summary>Words of the worn items: weapon, armour, two accessories.</summary>
    static readonly int[] worn_word_tbl = [SV_EQ_WEAPON, SV_EQ_ARMOUR, SV_EQ_ACC1, SV_EQ_ACC2];

    /// <summary>What is worn in a slot, in the form in which it is put on: a weapon with its record in the upper half.</summary>
    static int worn_item(GameLib app, int chr, int slot)
    {
        int item = app.scr_hensu[worn_word_tbl[slot] + chr];
        if (item < 0) return RowNone;
        return slot == 0 && chr < 4 ? item | app.scr_hensu[SV_EQ_WEAPON_REC + chr] << 16 : item;
    }

    static int bag_weapon(GameLib app, int place) => bag_item(app, place) | bag_record(app, place) << 16;

    void equip_preview(GameLib app, int chr, int slot, int item) => item_soubi_sub(app, slot, item, chr, -1, 1, 1);

    /// <summary>Defence as the equipment screen shows it.</summary>
    int equipped_defence(GameLib app, int chr)
    {
        var v = app.scr_hensu;
        var armour = v[SV_EQ_ARMOUR + chr];
        return v[SV_VIT_BASE + chr] + v[SV_CHR_BONUS + 24 + chr] + v[SV_CHR_BONUS2_VIT + chr] + v[SV_CHR_BONUS2_DEFENCE + chr]
            + get_soubi_dat(armour);
    }

    /// <summary>HP, MP, STR, VIT, INT, SPD, ATK and DEF with what is worn now.</summary>
    void fighting_values(GameLib app, int chr, Span<int> values)
    {
        values[0] = chr_para_get(app, chr, 8);
        values[1] = chr_para_get(app, chr, 9);
        for (var i = 0; i < 4; i++) values[2 + i] = chr_para_get(app, chr, 2 + i);
        values[6] = get_equ_wep_atk(app, chr, 0);
        values[7] = equipped_defence(app, chr);
    }

    /// <summary>A change with its arrow, which stands behind the number unless it has a place of its own.</summary>
    void difference_draw(GameLib app, int difference, int signX, int right, int y, int pitch, int arrowX = -1)
    {
        __setColor(app, difference >= 0 ? Cyan : Warning);
        var end = sign_number(app, difference >= 0 ? "＋" : "－", signX, Math.Abs(difference), right, y, pitch);
        if (difference != 0) drawString_sub(app, difference > 0 ? ArrowUp : ArrowDown, arrowX >= 0 ? arrowX : end, y, Shadow);
    }

    static readonly string[] value_label_tbl = ["ＨＰ", "ＭＰ", "ＳＴＲ", "ＶＩＴ", "ＩＮＴ", "ＳＰＤ", "ＡＴＫ", "ＤＥＦ"];

    /// <summary>The values of a member and, over an open list, what the entry under the cursor would change.</summary>
    public void soubi_param_draw(GameLib app, int x, int y, int chr)
    {
        Span<int> now = stackalloc int[8], then = stackalloc int[8];
        fighting_values(app, chr, now);
        app.shadow_col = 0;
        for (var k = 0; k < 8; k++)
        {
            var (left, top) = Place(k);
            __setColor(app, Muted);
            label(app, value_label_tbl[k], left + 79, top, CentredShadow, 20);
            __setColor(app, White);
            draw_kazu_str_sub(app, now[k], 1, left + 182, top, 1, Shadow, 16);
        }
        elements_draw(app, chr, x + 644, x + 714, 68, y + 72, 44, 16);

        if (app.show_equ_sel != 1 || app.have_item_list_max == 0 || app.menu_pos_add_x != 0) return;
        int slot = app.selEqu, entry = app.have_item_list[app.itemIdx], worn = worn_item(app, chr, slot);
        equip_preview(app, chr, slot, entry == RowNone ? RowNone : slot == 0 ? bag_weapon(app, entry) : entry);
        fighting_values(app, chr, then);
        equip_preview(app, chr, slot, worn);
        for (var k = 0; k < 8; k++)
        {
            var (left, top) = Place(k);
            if (then[k] != now[k]) difference_draw(app, then[k] - now[k], left + 206, left + 290, top, 16);
        }

        (int, int) Place(int k) => k < 6 ? (x + 300 * (k % 3), y + 8 + 33 * (k / 3)) : (x + 300 * (k - 6), y + 80);
    }

    /// <summary>The badge of a member's own element and the levels of all three.</summary>
    void elements_draw(GameLib app, int chr, int badgeX, int x, int step, int y, int numberX, int pitch)
    {
        __setColor(app, White);
        draw_ptn_sub(app, 332 + Math.Max((int)app.scr_hensu[SV_CHR_ELEMS + 3 * chr], 0), badgeX, y, 50, 50, 0);
        for (var element = 0; element < 3; element++)
        {
            draw_ptn_sub(app, job_icon_tbl[element], x + step * element, y, 50, 50, 0);
            draw_kazu_str_sub(app, app.scr_hensu[SV_ELEM_LEVEL + chr + 8 * element] + 1, 1, x + numberX + step * element, y + 5, 1, Shadow, pitch);
        }
    }

    /// <summary>
    /// The shop's small box for a member: worn already, not for this member, or what would change.
    /// The mode is the slot, or 150 + a place in the weapon bag.
    /// </summary>
    public void soubi_para_draw(GameLib app, int chr, int i_idx, int x, int y, int mode)
    {
        if (chr < 0) return;
        var slot = mode < 150 ? mode : 0;
        if (slot != 0 && i_idx == app.scr_hensu[worn_word_tbl[slot] + chr] || slot == 2 && i_idx == app.scr_hensu[SV_EQ_ACC2 + chr])
        {
            text(app, Say("equipment-compare.equip"), x + 150, y + 32, White, CentredShadow);
            return;
        }
        if (dresses_himself(chr) || (item_dat_tbl[i_idx][3] >> chr & 1) == 0)
        {
            draw_ptn_sub(app, 200, x + 115, y + 10, 100, 100, 0);
            return;
        }
        Span<int> now = stackalloc int[8], then = stackalloc int[8];
        fighting_values(app, chr, now);
        var worn = worn_item(app, chr, slot);
        equip_preview(app, chr, slot, mode >= 150 ? bag_weapon(app, mode - 150) : i_idx);
        fighting_values(app, chr, then);
        equip_preview(app, chr, slot, worn);

        set_font_type2(18);
        var row = 0;
        var ring = i_idx > 239;
        Line(then[6] - now[6], ring ? 2 : 6, slot == 0);
        Line(then[7] - now[7], ring ? 3 : 7, slot == 1);
        Line(then[5] - now[5], 5, false);
        Line(then[4] - now[4], 4, false);
        set_font_type2(24);

        void Line(int change, int name, bool always)
        {
            if (change == 0 && !always) return;
            var top = y + 3 + 20 * row++;
            __setColor(app, Muted);
            label(app, value_label_tbl[name], x + 101, top, Shadow, 14);
            difference_draw(app, change, x + 209 - 12 * get_num_keta(app, Math.Abs(change)), x + 209, top, 12, x + 150);
        }
    }

    /// <summary>Digits of a number, 1 to 6.</summary>
    public int get_num_keta(GameLib app, int data) => data switch { <= 9 => 1, <= 99 => 2, <= 999 => 3, <= 9999 => 4, <= 99999 => 5, _ => 6 };
}
