/*
 * Draws one file's page from its summary words in app.sav_tmp_dat, without reading the file
 * itself. save_item_draw is called for the settled page and, during a slide, again for the
 * incoming one. It adds the button and party only at rest, and leaves early for a file without a
 * game, so quest, gold and difficulty are drawn only for a held game.
 */
namespace Velmoria;

// One page of the save and load screens: what a file holds, drawn from its summary alone.
public sealed partial class gameSystem
{
    // Words of a file's summary.
    const int FileHoldsGame = 0, FilePlace = 1, FileHours = 2, FileMinutes = 3, FileQuest = 4, FileDamaged = 5, FileGold = 6, FileParty = 8, FileDifficulty = 64;

    const int Damaged = 0xFF9A80;

    /// <summary>Draws the page of file idx centred on x; sel is the file whose party may be shown.</summary>
    public void save_item_draw(GameLib app, int idx, int x, int y, int sel)
    {
        var file = app.sav_tmp_dat[idx];
        // Offset and speed must both be zero, so the button's key isn't requested while pages
        // move.
        var rests = app.menu_pos_add_x == 0 && app.menu_pos_spd_x == 0;
        app.shadow_col = 0;
        if (rests)
        {
            save_button_draw(app, x, y, app.sav_tmp_dat[sel][FileHoldsGame] != 0);
            if (idx == sel && file[FileHoldsGame] != 0) save_party_draw(app, file);
        }
        text(app, app.menu_one_page_data[idx], x, y + 64, Golden, CentredShadow);
        text(app, Say("save.current"), x, y + 150, Muted, CentredShadow);
        text(app, Say("save.playtime"), x, y + 278, Muted, CentredShadow);
        var places = japan ? map_str : e_map_str;
        // A place outside the table shows the table's last entry instead of failing.
        text(app, places[file[FilePlace] >= 0 && file[FilePlace] < places.Length ? file[FilePlace] : places.Length - 1], x, y + 98, White, CentredShadow | Strong);
        // The damage word matters only here, when no game is held; the return keeps the remaining
        // words from being drawn.
        if (file[FileHoldsGame] == 0)
        {
            if (file[FileDamaged] != 0) text(app, Say("save.this-file-is-damaged"), x, y + 218, Damaged, CentredShadow);
            else drawString_sub(app, "－－－－－－－－－－", x, y + 218, CentredShadow);
            __setColor(app, White);
            time_draw(app, x + 66, y + 302, -1, 0, 0);
            return;
        }
        save_quest_draw(app, idx, x, y);
        // One word packs minutes in the high byte and seconds in the low one: 3106 is 12 * 256 +
        // 34, so 12 minutes 34 seconds.
        time_draw(app, x + 66, y + 302, file[FileHours], file[FileMinutes] >> 8, file[FileMinutes] & 255);
        draw_kazu_str_sub(app, sint_get(file, FileGold), 1, x + 341, y + 356, 1, Shadow, 19);
        text(app, Say("save.gold"), x + 364, y + 356, Muted);
        // The game was cleared at least once.
        if ((file[FileHoldsGame] & 6) != 0) text(app, "◆", x - 100, y + 64, Golden);

        var heading = Say("save.difficulty");
        text(app, heading, x - 450, y + 356, Muted);
        var labels = (japan ? opt_dat_str : e_opt_dat_str)[opt_dat_idx[7]];
        // The clamp keeps a stored difficulty outside the label list from indexing past it.
        text(app, labels[Math.Clamp((int)file[FileDifficulty], 0, labels.Length - 1)], x - 450 + str_getWidth(heading), y + 356, White);
    }

    void save_button_draw(GameLib app, int x, int y, bool holdsGame)
    {
        // Saving (selSys 0) may go to an empty file, but loading needs one that holds a game.
        var usable = app.selSys == 0 || holdsGame;
        var listed = app.sys_menu_pha is LoadList or SaveList;
        var lit = usable && focus_shown(app);
        window_draw(app, 326, y + 354, 310, 70, lit && listed ? WindowPattern | WindowPulse : WindowPattern, 3, usable ? 100 : 50);
        // No key is requested under a question or message, nor while genCnt marks the
        // return-to-title question, so a click there can't also choose the file.
        if (listed && app.genCnt == 0) sys_key_req(KEY_DIR_4, 326, y + 354, 310, 70, KEY_DRAW_PROC, KEY_ON_PROC);
        text(app, app.selSys == 1 ? Say("save.load") : Say("save.save"), x, y + 379, !usable ? Grey : lit ? Golden : White,
            CentredShadow | Strong);
    }

    void save_party_draw(GameLib app, short[] file)
    {
        var members = 0;
        for (var slot = 0; slot < 4; slot++)
            if (file[FileParty + slot] >= 0) members++;
        // Members are counted first so that panels 200 apart are centred on 480: three start at
        // 180, 380 and 580. Negative slots are empty and leave no gap.
        var x = 480 - 100 * members;
        for (var slot = 0; slot < 4; slot++)
        {
            if (file[FileParty + slot] < 0) continue;
            // This is the slot in the file's party, not the member number, and is set before each
            // panel is drawn.
            app.save_item_chr_idx = (short)slot;
            ply_stat_one_draw(app, x, 544, file[FileParty + slot], PanelSaveFile, 0);
            x += 200;
        }
    }

    void save_quest_draw(GameLib app, int idx, int x, int y)
    {
        int quest = app.sav_tmp_dat[idx][FileQuest];
        // saved_quest_name indexes its table unchecked, so this test must come first.
        if (quest < 0 || quest >= quest_name_tbl.Length) return;
        __setColor(app, White);
        // The number shown is the quest's position in quest_narabi_tbl counted from 1, or 0 if it
        // isn't listed.
        var number = Array.IndexOf(quest_narabi_tbl, (short)quest) + 1;
        drawString_sub(app, Say("save.no") + get_str_large_num(app, number, 1), x, y + 184, CentredShadow);
        drawString_sub(app, saved_quest_name(app, idx), x, y + 218, CentredShadow);
    }

    /// <summary>The quest of a file, with the names that its heroes have.</summary>
    public string saved_quest_name(GameLib app, int idx)
    {
        var file = app.sav_tmp_dat[idx];
        var name = (japan ? quest_name_tbl : e_quest_name_tbl)[file[FileQuest]];
        // If the first party word is 2, "%P2" becomes the first saved name. Markers for heroes
        // outside the party remain for get_pname_chg.
        for (var member = 0; member < 4 && name.Contains('%'); member++) name = name.Replace($"%P{file[FileParty + member]}", app.sav_tmp_dat_name[idx][member], StringComparison.Ordinal);
        return get_pname_chg(app, name);
    }

    /// <summary>A play time whose last digit ends at x; hour -1 draws dashes.</summary>
    public void time_draw(GameLib app, int x, int y, int hour, int minute, int second)
    {
        // Both branches end their groups at x - 114, x - 57 and x, so dashes and digits fit the
        // same colons.
        if (hour == -1)
        {
            minus_draw_str(app, x - 114, y, 3, 1, Shadow, 19);
            minus_draw_str(app, x - 57, y, 2, 1, Shadow, 19);
            minus_draw_str(app, x, y, 2, 1, Shadow, 19);
        }
        else
        {
            draw_kazu_str_sub(app, hour, 1, x - 114, y, 1, Shadow, 19);
            draw_kazu_str_sub(app, minute, 2, x - 57, y, 1, Shadow, 19);
            draw_kazu_str_sub(app, second, 2, x, y, 1, Shadow, 19);
        }
        drawString_sub(app, "：", x - 95, y, Shadow);
        drawString_sub(app, "：", x - 38, y, Shadow);
    }
}
