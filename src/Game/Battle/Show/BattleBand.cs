namespace Velmoria;

// The dark band at the top: two lines of messages, and the name of whomever a command is aimed at.
public sealed partial class GameLib
{
    /// <summary>A line for the player and the steps for which it still stands.</summary>
    public string btl_hint = "";
    public short btl_hint_time;

    /// <summary>What the turn before has told and is worth more than its moment: it stands on when the next one wipes the band.</summary>
    public string btl_lingers = "";

    /// <summary>The enemy that said last what it prepares, until somebody has chosen an order; else -1.</summary>
    public int btl_announced = -1;

    /// <summary>What a master has said as the fight turned, unless a press has ended it, until it stands there for whoever chooses an order.</summary>
    public string btl_said = "";
}

public sealed partial class gameSystem
{
    const int BandY = 96, LineHeight = 28;

    public void btl_moji_disp(GameLib app)
    {
        const int captionSize = 24, fastSteps = 4;
        if (app.result_start_flg || app.btl_pha == BTLPHA_CHART) return; // a line waits until the picture over it is closed
        if (app.btl_pha == BTLPHA_VICTORY)
        {
            // Its banner comes where the band was.
            lines_read.Clear();
            app.btl_hint_time = 0;
        }
        set_font_type2(20);
        btl_msg_log_draw(app);
        DrawHint(app);
        btl_msg_log_ctrl(app);
        if (app.moji_time == 0) return;
        set_font_type2(captionSize);
        if ((app.btl_moji_flg & TargetCaption) != 0)
            skill_target_name_draw(app, app.btl_com_dat == CommandItem ? item_effect_no_tbl[ChosenItem(app)][ItemRange] : skill_data_tbl[app.skillIdxSta][SkillRange]);
        if (--app.moji_time <= 0) app.moji_time = app.btl_moji_flg = 0;
        if (app.btl_auto_flg && !app.kaiwa_flg && !app.auto_moji_non_kasoku_flg) app.moji_time = Math.Min(app.moji_time, fastSteps);
    }

    /// <summary>Tells the player, below the band, what a press has done or why it did nothing; no turn waits for it.</summary>
    static void Hint(GameLib app, string line) => (app.btl_hint, app.btl_hint_time) = (line, 75);

    static void ShowWhatLingers(GameLib app)
    {
        // While everybody fights by tactics, all lines stay for a while.
        if (app.btl_lingers.Length > 0 && !app.btl_auto_flg) Hint(app, app.btl_lingers);
        app.btl_lingers = "";
    }

    /// <summary>What an enemy prepares is read by whoever chooses the next order, as long as it still does.</summary>
    bool ShowWhatIsPrepared(GameLib app)
    {
        var enemy = app.btl_announced;
        app.btl_announced = -1;
        if (enemy < 0 || app.btl_auto_flg || !IsCharging(app, enemy)) return false;
        Hint(app, Say("battle.enemy-prepares", emy_name_get(app, enemy), SkillName(app.btl_chr_skill[enemy])));
        return true;
    }

    /// <summary>It is said once: a slow reader reads it to its end while he chooses, after what helps him to choose.</summary>
    static void ShowWhatWasSaid(GameLib app)
    {
        if (app.btl_said.Length > 0) (app.btl_hint, app.btl_hint_time) = (app.btl_said, ReadIn);
        app.btl_said = "";
    }

    void DrawHint(GameLib app)
    {
        if (app.btl_hint_time <= 0) return;
        app.btl_hint_time--;
        var above = LinesShown(app) + ((app.btl_moji_flg & TargetCaption) != 0 ? 1 : 0);
        DrawBand(1, above);
        __setColor(app, White);
        drawString_sub(app, app.btl_hint, 480, BandY + 4 + above * LineHeight - screen_ofy, Centred);
        if (app.btl_hint_time == 0 && ChoosesCommand(app)) ShowWhatWasSaid(app);
    }

    void DrawBand(int lines, int below = 0)
    {
        var colour = shared_data.now_col;
        setColor(0);
        fillRect_half(-screen_ofx, BandY + LineHeight * below - screen_ofy, 2 * screen_ofx + 960, LineHeight * lines, 70);
        setColor(colour);
    }

    public void btl_msg_log_draw(GameLib app)
    {
        const int plain = 0, skill = 6;
        if (app.btl_auto_flg)
        {
            KeepLines(app);
            DrawBand(lines_read.Count);
            for (var i = 0; i < lines_read.Count; i++)
                _code_drawString2(app, lines_read[i].Text, 480, BandY + 4 + i * LineHeight - screen_ofy, lines_read[i].Skill ? skill : plain, 1, 0);
            return;
        }
        bool first = app.btl_msg_log_time != 0, second = app.btl_msg_log_time2 != 0;
        if (!first && !second) return;
        DrawBand(first && second ? 2 : 1);
        var y = BandY + 4 - screen_ofy;
        if (first) _code_drawString2(app, app.btl_msg_log_tbl, 480, y, app.btl_skl_msg_flg ? skill : plain, 1, 0);
        if (second) _code_drawString2(app, app.btl_msg_log_tbl2, 480, first ? y + LineHeight : y, plain, 1, 0);
    }

    public void btl_msg_log_ctrl(GameLib app)
    {
        if (app.btl_msg_log_time > 0 && --app.btl_msg_log_time == 0)
        {
            app.btl_msg_log_tbl = "";
            app.btl_skl_msg_flg = false;
        }
        if (app.btl_msg_log_time2 > 0 && --app.btl_msg_log_time2 == 0) app.btl_msg_log_tbl2 = "";
    }

    /// <summary>Names whom a range reaches from the present target.</summary>
    public void skill_target_name_draw(GameLib app, int target)
    {
        DrawBand(1);
        var text = TargetCaptionOf(app, target);
        if (text.Length == 0) return;
        var logShows = app.btl_msg_log_time != 0 || app.btl_msg_log_time2 != 0;
        __setColor(app, White);
        drawString_sub(app, text, 480, BandY + 4 - screen_ofy + (logShows ? LineHeight : 0), Centred);
    }

    string TargetCaptionOf(GameLib app, int range)
    {
        int actor = app.btl_act_que_tbl[0];
        if (app.btl_com_dat == CommandAttack && IsParty(app, actor)) range = RangeOfWeapon(app, actor);
        var enemies = app.btl_pha == BTLPHA_ENEMY_TARGET;
        return range switch
        {
            0 or 1 or 5 => app.btl_pha == BTLPHA_ALLY_TARGET ? get_chr_name(app, CharacterOf(app, app.selUse)) : emy_name_get_sub(app, app.selUse + app.btl_ply_max, 1),
            4 or 6 => enemies ? Say("battle.enemy-vanguard") : Say("battle.ally-vanguard"),
            7 or 8 => enemies ? Say("battle.enemy-row") : Say("battle.ally-row"),
            10 or 11 => enemies ? Say("battle.enemy-column") : Say("battle.ally-column"),
            12 or 13 => enemies ? Say("battle.all-enemies") : Say("battle.all-allies"),
            14 or 15 => Say("battle.all-allies-and-enemies"),
            _ => "",
        };
    }
}
