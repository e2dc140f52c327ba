using System.Numerics;

namespace Velmoria;

// Damage rows as they are seen and heard: numbers that fly off the actors, words for criticals and misses, hurt clips and
// voices. What they do to the gauges is counted right afterwards, in ShownDamage.cs.
public sealed partial class gameSystem
{
    const int ColourDamage = 0, ColourCritical = 1, ColourHp = 2, ColourMp = 3, ColourPower = 4;
    const int RowSilentMark = 4, RowSilentMark2 = 5, RowFlash = 9, RowPowerOrMp = 10;

    public void dam_draw(GameLib app)
    {
        for (var number = 0; number < app.dam_req_idx_max; number++)
            if (RowShows(app, app.req_dam_tbl[number])) ShowRow(app, number, app.req_dam_tbl[number]);
        DrawStandingNumbers(app);
        DrawStateWords(app);
        DrawBlowWords(app);
    }

    void ShowRow(GameLib app, int number, short[] row)
    {
        int target = row[HitTarget], kind = row[HitKind], amount = app.req_dam_tbl_num[number];
        if (kind == RowFlash)
        {
            app.other_flg |= FlashBit;
            return;
        }
        if (row[HitShown] == 0)
        {
            MakeRoom(target);
            row[HitShelf] = (short)FreeShelf(app, number);
        }
        var middle = PlaceOfNumbers(app, target);
        int x = BesideOrders(app, target, kind, (int)middle.X + shared_data.btl_scr_ofs_x - screen_ofx), y = (int)middle.Y - screen_ofy;
        var shelf = Shelf(row[HitShelf]);
        if (amount < 0) ShowDamage(app, number, row, -amount, x + (int)shelf.X, y + (int)shelf.Y);
        else if (amount > 0) ShowRecovery(app, row, amount, x + (int)shelf.X, y + (int)shelf.Y);
        else ShowWord(app, row, x, y);
    }

    /// <summary>The middle of a body; the Nameless One shows hers on her robe, since her hands hang right beside her middle.</summary>
    Vector2 PlaceOfNumbers(GameLib app, int target)
    {
        const int robe = 130;
        return MiddleOf(app, target) + new Vector2(0, target == app.btl_ply_max + BodyOfFinalFight && PartOfBoss(app, target) != null ? robe : 0);
    }

    /// <summary>Numbers on one target lie above each other, so far apart that they can leap.</summary>
    static Vector2 Shelf(int number)
    {
        const int high = 62, wide = 112, rows = 3;
        var column = number / rows;
        return new((column + 1) / 2 * (column % 2 == 0 ? -wide : wide), -high * (number % rows));
    }

    /// <summary>
    /// The lowest shelf for row begins on which no other number of this target lies; the word above a hit keeps the second. Rows
    /// before it may have begun in this very step, and a wound takes the place of the one that gives way to it.
    /// </summary>
    int FreeShelf(GameLib app, int begins)
    {
        const int most = 15, ofWords = 1;
        var target = app.req_dam_tbl[begins][HitTarget];
        var taken = app.btl_blow_word[target].Left > 0 ? 1 << ofWords : 0;
        var replaces = ShowsOneWound(app, begins);
        for (var number = 0; number < app.dam_req_idx_max; number++)
        {
            var row = app.req_dam_tbl[number];
            var lies = row[HitTarget] == target && (row[HitShown] > 0 || number < begins) && RowShows(app, row);
            if (lies && app.req_dam_tbl_num[number] != 0 && !(replaces && ShowsOneWound(app, number))) taken |= 1 << row[HitShelf];
        }
        return Math.Min(System.Numerics.BitOperations.TrailingZeroCount(~taken), most);
    }

    /// <summary>
    /// Members, and the parts of the last body, are so close that shelves would cover the neighbours, and automatic battle strikes
    /// all blows at once: there each body shows one wound, its latest.
    /// </summary>
    bool ShowsOneWound(GameLib app, int number)
    {
        var row = app.req_dam_tbl[number];
        return app.req_dam_tbl_num[number] < 0 && row[HitKind] is not (RowSilent or RowMp or RowMpLoss or RowPowerOrMp)
            && (app.btl_auto_flg || IsParty(app, row[HitTarget]) || PartOfBoss(app, row[HitTarget]) != null);
    }

    bool GivesWay(GameLib app, int number)
    {
        if (!ShowsOneWound(app, number)) return false;
        var row = app.req_dam_tbl[number];
        for (var other = 0; other < app.dam_req_idx_max; other++)
        {
            var next = app.req_dam_tbl[other];
            var later = next[HitShown] < row[HitShown] || next[HitShown] == row[HitShown] && other > number;
            if (later && next[HitTarget] == row[HitTarget] && RowShows(app, next) && ShowsOneWound(app, other)) return true;
        }
        return false;
    }

    void ShowDamage(GameLib app, int number, short[] row, int damage, int x, int y)
    {
        int target = row[HitTarget], kind = row[HitKind];
        var party = IsParty(app, target);
        if (kind != RowSilent)
        {
            if (!party) ShowBar(app, target);
            DrawDamage(app, number, row, damage, x, y);
        }
        if (row[HitShown] != 0) return;

        if (kind == RowCriticalStrike) SayBlow(app, target, BlowCritical);
        var wounds = kind is not (RowLeavesOne or RowMp or RowMpLoss or RowPower or RowPowerOrMp);
        if (wounds) ShowImpact(app, row[HitSource], target, damage, app.btl_com_dat is CommandAttack or CommandSkill);
        if (!party) BossSpeaks(app, target, VoiceHurt);
        else if (kind != RowReturned) WinceAt(app, target, damage, wounds);
    }

    void DrawDamage(GameLib app, int number, short[] row, int damage, int x, int y)
    {
        var digits = DigitsOf(damage);
        var kind = row[HitKind];
        var bounces = digits >= 4 && !IsMp(kind) && !app.btl_auto_flg && !app.btl_auto_flg_chg_chk_flg;
        if (!bounces && row[HitTime] > 14) row[HitTime] = row[HitFullTime] = 14;
        if (GivesWay(app, number)) return;
        KeepNumber(app, row, -damage, Shelf(row[HitShelf]) + new Vector2(0, bounces ? 5 : -30));
        if (bounces) btl_kazu_ani_draw(app, number, x, y + 5, digits, ColourOf(kind, -damage), 0);
        else DrawAmount(app, kind, -damage, x, y - dam_move[14 - row[HitTime]] - 30);
    }

    /// <summary>A hurt member staggers back and cries out, the louder the worse it is.</summary>
    void WinceAt(GameLib app, int idx, int damage, bool mayFall)
    {
        const int preset = 11, fieldOfView = 6;
        var character = CharacterOf(app, idx);
        // Who has nothing left doesn't wait for the end of the action to fall.
        if (mayFall && app.btl_chr_hp_write[idx] <= damage && !IsWearing(app, idx, Gear.ImperviousStone))
        {
            // What an earlier blow has still to show would raise it again.
            btl_obj_animation_req_clear(app, character);
            btl_animation_req(character, ClipDeath, 0, 0);
        }
        else PlayHurt(app, character);
        var place = new Vector3(app.btl_chr_pos_dat[idx, 0] - 0.5f * app.btl_chr_pos[idx], app.btl_chr_pos_dat[idx, 1], app.btl_chr_pos_dat[idx, 2]);
        btl_chr_trans_req_set(app, idx, place - new Vector3(0.2f, 0, 0), btl_cam_dat[preset, fieldOfView], 1, 0);
        btl_chr_trans_req_set(app, idx, place, btl_cam_dat[preset, fieldOfView], 3, 5);
        if (!HasVoices(VoiceHurt, character)) return;
        var share = app.btl_chr_hp_max[idx] == 0 ? 0 : damage * 100L / app.btl_chr_hp_max[idx];
        voice_req(FirstVoiceOf(VoiceHurt, character) + (int)Math.Min(share / 25, 3));
    }

    void ShowRecovery(GameLib app, short[] row, int amount, int x, int y)
    {
        int target = row[HitTarget], kind = row[HitKind];
        if (kind != RowSilent)
        {
            KeepNumber(app, row, amount, Shelf(row[HitShelf]) + new Vector2(0, -20));
            DrawAmount(app, kind, amount, x, y + 2 * row[HitTime] - 20);
        }
        if (ColourOf(kind, amount) == ColourHp && !IsParty(app, target) && app.btl_chr_hp_write[target] > 0) ShowBar(app, target);
    }

    void ShowWord(GameLib app, short[] row, int x, int y)
    {
        const int arrowUp = 282, arrowDown = 283;
        int kind = row[HitKind], time = row[HitTime];
        switch (kind)
        {
            case RowCritical:
                // The word comes with the number, which may be a leap later.
                if (time == 0 && app.skill_act_flg) app.other_flg |= FlashBit;
                break;
            case RowSilentMark or RowSilentMark2:
                break;
            case >= RowRaised and < RowRaised + 4:
                var rise = up_move[Math.Clamp(10 - time, 0, up_move.Length - 1)];
                Draw(arrowUp, x, y - rise);
                Draw(stat_icon_list[kind - RowRaised], x - 28, y - rise);
                break;
            case >= RowLowered and < RowLowered + 4:
                Draw(arrowDown, x, y - 3 * time);
                Draw(stat_icon_list[kind - RowLowered], x - 28, y - 3 * time);
                break;
            case RowOverkill:
                if (row[HitShown] == 0) SayBlow(app, row[HitTarget], BlowOverkill);
                break;
            case RowHp when IsVainHelp(app, row):
                if (row[HitShown] == 0) SayState(row[HitTarget], Say("state.no-effect"), PlainWord);
                break;
            default:
                KeepNumber(app, row, 0, new Vector2(0, -20));
                DrawAmount(app, kind, 0, x, y + 2 * time - 20);
                break;
        }

        void Draw(int pattern, int left, int top) => draw_ptn_sub(app, pattern, left, top, 100, 100, 0);
    }

    /// <summary>A friend's help that does nothing has not missed: nobody stepped aside.</summary>
    bool IsVainHelp(GameLib app, short[] row)
    {
        if (IsParty(app, row[HitSource]) != IsParty(app, row[HitTarget]) || (app.other_flg & CounterRuns) != 0) return false;
        return app.btl_com_dat == CommandItem || app.btl_com_dat is CommandMagic or CommandSkill && skill_data_tbl[app.skillIdxSta][SkillType] >= TypeHealing;
    }

    static int DigitsOf(long number)
    {
        var digits = 0;
        for (number = Math.Abs(number); number > 0; number /= 10) digits++;
        return digits;
    }

    /// <summary>Splits the amount of row idx into bouncing digits, units first; gives their number.</summary>
    public int damage_bunkai_set(GameLib app, int idx, int dam)
    {
        var slots = app.btl_dam_moji[idx];
        var digits = 0;
        for (var rest = Math.Abs(dam); rest > 0 && digits < slots.Length; rest /= 10, digits++)
            (slots[digits][0], slots[digits][1], slots[digits][2]) = ((sbyte)(rest % 10), (sbyte)(digits == 0 ? 1 : 0), (sbyte)Math.Max(digits - 1, 0));
        return digits;
    }

    /// <summary>Draws a number of at least zketa digits around psX, in colour set col.</summary>
    public void draw_btl_kazu_img(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int ofs_size)
    {
        int pitch = num_size_tbl2[img_no, 1], scale = num_size_tbl2[img_no, 0] + ofs_size, digits = DigitsOf(data);
        var x = psX + pitch * (digits - 1) / 2 + ofs_size * pitch / 2 * (digits - 2) - pitch / 2;
        for (data = Math.Abs(data); ; data /= 10, x -= pitch * (ofs_size + 1))
        {
            draw_ptn_sub(app, ptn_top_tbl2[col] + (int)(data % 10), x, psY, scale, scale, 0);
            if (data < 10 && zketa < 2) return;
            zketa = Math.Max(zketa - 1, 0);
        }
    }

    /// <summary>Draws the keta digits of row idx, each bouncing a step after the one to its right.</summary>
    public void btl_kazu_ani_draw(GameLib app, int idx, int psX, int psY, int keta, int col, int img_no)
    {
        const int pitch = 32, lastStep = 13;
        var scale = num_size_tbl2[img_no, 0];
        var x = psX + (pitch * keta - pitch) / 2 - 16;
        int hang = 0, more = 1;
        for (var i = 0; i < Math.Min(keta, 6); i++, x -= pitch)
        {
            var digit = app.btl_dam_moji[idx][i];
            if (digit[0] < 0) continue;
            var step = Math.Clamp((int)digit[1], 0, dam_move2.Length - 1);
            draw_ptn_sub(app, ptn_top_tbl2[col] + digit[0], x, psY + (step == 0 ? hang : 0) - dam_move2[step], scale, scale, 0);
            if (digit[1] is >= 0 and <= lastStep && digit[2] < 1) digit[1]++;
            if (digit[2] > 0) digit[2]--;
            if (step != 0) continue;
            hang += more;
            more *= 2;
        }
    }

    /// <summary>1 while damage of a living actor shows.</summary>
    public int dam_draw_now_chk(GameLib app, int idx, int mode)
    {
        if (!IsAlive(app, idx)) return 0;
        for (var number = 0; number < app.dam_req_idx_max; number++)
        {
            var row = app.req_dam_tbl[number];
            if (row[HitTarget] == idx && row[HitTime] != -1 && row[HitDelay] == 0 && app.req_dam_tbl_num[number] < 0) return 1;
        }
        return 0;
    }

    /// <summary>Steps until hit wait_idx of a skill shows its damage.</summary>
    public int skill_draw_dam_wait_get(GameLib app, int skl_idx, int wait_idx, int max)
    {
        foreach (var row in ran_dam_draw_wait)
        {
            if (row[0] != skl_idx) continue;
            if (row[1] == -1) return row[2] + wait_idx * row[3] + shared_data.wait_ofs;
            return wait_idx + 1 < row.Length ? row[wait_idx + 1] + shared_data.wait_ofs : 0;
        }
        return 0;
    }
}
