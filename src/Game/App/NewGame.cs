/*
 * Lets the player pick one of four difficulties and sets up the state of a new game. While the
 * phase is GAMPHA_NEW_GAME, RunDifficultyChoice draws the screen and then asks ChosenDifficulty
 * for a confirmed index. StartNewGame takes that index, has game_data_init reset flags, variables
 * and the eight characters, and hands over to GAMPHA_MAP_CHANGE. The difficulty has to be written
 * after that reset, which sets it to 0.
 */
namespace Velmoria;

// The choice of difficulty, and the first values of a new game.
public sealed partial class gameSystem
{
    /// <summary>How many there are to choose from, two by two between the heroes on the hill, whose faces stay in view.</summary>
    const int Difficulties = 4;

    /// <summary>The colours of the lines that explain them. The last is bold: its deep red is dark to some eyes.</summary>
    static readonly int[] difficultyColours = [0xFFF726, 0xFFFFFF, 0xFFFFFF, 0xFF8899, 0xFF3344];

    void RunDifficultyChoice(GameLib app)
    {
        PlayOutsideMusic(app, 1);
        // A shared selNum of -1 marks the first step here: the cursor is taken over from
        // app.selNum once, and after that the shared value is copied back before drawing.
        if (shared_data.selNum == -1)
        {
            shared_data.selNum = app.selNum;
            check_dim_key_csr_num = app.selNum;
            check_dim_key_csr_num_chg_wait = -1;
            Appears(byItself: true);
        }
        app.selNum = shared_data.selNum;
        setColor(0x0C0037);
        draw_title(app);
        var names = SayLines("new-game.difficulties");
        // Two columns and two rows: i = 3 lands at x 488, y 411.
        for (var i = 0; i < Difficulties; i++) draw_ptn_key_sub(app, names[i], 270 + 218 * (i % 2), 346 + 65 * (i / 2), 202, 58, KEY_DIR_0 + i, i, app.selNum, 0);
        fillRectRGB(-screen_ofx, screen_ofy + 480, screen_width, 160, unchecked((int)0xE6000000));
        var lines = SayLines("new-game.please-select-a-difficulty");
        for (var i = 0; i < difficultyColours.Length; i++)
        {
            setColor(difficultyColours[i]);
            drawString_sub(app, lines[i], 480, 486 + 28 * i + screen_ofy, i == difficultyColours.Length - 1 ? Centred | Bold : Centred);
        }
        if (Array.IndexOf(app.have_item_list, (short)TitleContinue, 0, app.have_item_list_max) >= 0) WarnOfTheLastJourney();
        // The pattern fails only on null, so index 0 counts as a choice like the others.
        if (ChosenDifficulty(app) is { } difficulty) StartNewGame(app, difficulty);
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            app.gamPha = GAMPHA_TITLE_INIT;
            app.sftKeyChg = 0;
        }
        cock_waku_draw(app, 0);
    }

    /// <summary>The title offers to continue a journey, which the first step of another one ends.</summary>
    void WarnOfTheLastJourney()
    {
        fillRectRGB(-screen_ofx, -screen_ofy, screen_width, 66, unchecked((int)0xCC000000));
        setColor(0xFFD88A);
        var lines = SayLines("new-game.takes-the-place");
        for (var i = 0; i < lines.Length; i++) _drawStringWidthCenter(lines[i], 480, 6 + 28 * i - screen_ofy);
    }

    /// <summary>A touch confirms at once; a key first moves the cursor and confirms with a second press.</summary>
    int? ChosenDifficulty(GameLib app)
    {
        for (var i = 0; i < Difficulties; i++)
        {
            if ((app.joyTrg & sc_key_tbl[i]) == 0) continue;
            // Compared before the cursor moves: without a touch and with the cursor at 1, the key
            // for 2 gives false, moves it and returns null, and a second press returns 2.
            var confirmed = i == app.selNum || (touch_mode != 0 && IsClick());
            app.selNum = shared_data.selNum = i;
            if (confirmed) return i;
            sound(app, SoundCursor);
            return null;
        }
        return null;
    }

    void StartNewGame(GameLib app, int difficulty)
    {
        sound(app, SoundConfirm);
        snd_stop(app, 0);
        FreeTitleImages(app);
        FillScreen(0);
        game_data_init(app);
        // game_data_init has just cleared the flags and stored difficulty 0, so the choice goes in
        // afterwards and the system record is stored a second time.
        app.scr_flg[SF_DIFFICULTY] = app.sys_save[SYS_DIFFICULTY] = (sbyte)difficulty;
        setRecord(app, 0, app.sys_save, 256);
        app.map_name_idx = app.scr_hensu[SV_MAP_NAME_IDX];
        app.map_name_cancel = 0;
        app.battle_flg = false;
        app.sftKeyChg = 0;
        app.gamPha = GAMPHA_MAP_CHANGE;
        app.genCnt = 0;
        app.genFlg = 0;
        app.image_ptn[1] = (short)(53 + app.scr_hensu[SV_PARTY]);
        // Play time is counted from here; a suspendTime of 0 keeps CorrectClockAfterPause from
        // shifting this start.
        app.startGameTime = currentTimeMillis();
        app.suspendTime = 0;
        msg_rireki_init(app);
        NameControlsOnce(app);
        BeginJournal(app, new sbyte[quest_name_tbl.Length]);
        EndPowerUp(app);
        ForgetFalls(app);
    }

    public void game_data_init(GameLib app)
    {
        var v = app.scr_hensu;
        app.plyIdx = 0;
        Array.Clear(app.scr_flg);
        Array.Clear(v);
        sint_set(v, SV_GOLD, 300);
        wep_work_init(app);
        for (var chr = 0; chr < 8; chr++) InitCharacter(app, chr);

        v[SV_MAP_EVENT] = v[SV_MSG_JUMP_NO] = 9999;
        v[SV_MAP_NO] = 5;
        app.scr_flg[SF_DIFFICULTY] = app.sys_save[SYS_DIFFICULTY] = 0;
        setRecord(app, 0, app.sys_save, 256);
        EnterPlace(app, v[SV_MAP_NO]);
        set_map_pos(app, v[SV_MAP_NO]);
        sint_bit_set(v, SV_WARP_BITS, 3, 1, 1);
        // Six party places are emptied with -1 before character 0 takes the first; CanUseAgain
        // reads a negative entry as nobody.
        Array.Fill(v, (short)-1, SV_PARTY, 6);
        v[SV_PARTY] = 0;
        TakeUsualTactics(v, 0);
        app.encounter_init_flg = 1;
        v[SV_MAP_BGM] = 99;
        v[SV_WORLD_DEST] = -1;
        v[SV_SPARE_98] = -1;
        have_item_list_init(app);
        efe_all_reset(app);
        app.scr_flg[SF_NEW_GAME_PLUS] = 1;
        app.ship_chk_cancel = 0;
        app.keep_data_chk_start = 1;
        app.gchr_talk_id = -1;
        app.scr_flg[SF_REVIEW_DONE] = (sbyte)(app.sys_save[SYS_STORE_SEEN] != 0 ? 1 : 0);
        app.scr_flg[SF_LOG_LOCK] = 1;
    }

    /// <summary>
    /// Fills one character from its row: column 0 is the level, 1 to 3 the elements, 4 to 6
    /// equipment and 7 to 13 skills, where -1 in the last two groups means none.
    /// </summary>
    void InitCharacter(GameLib app, int chr)
    {
        var v = app.scr_hensu;
        var row = ini_ply_data[chr];
        v[SV_CHR_LEVEL + chr] = row[0];
        v[SV_EQ_WEAPON + chr] = v[SV_EQ_ARMOUR + chr] = v[SV_EQ_ACC1 + chr] = v[SV_EQ_ACC2 + chr] = -1;
        for (var slot = 0; slot < 3; slot++) v[SV_CHR_ELEMS + 3 * chr + slot] = row[1 + slot];
        lvup_dat_set(app, chr, 2);
        for (var kind = 0; kind < 3; kind++)
            if (row[4 + kind] != -1) item_soubi_sub(app, kind, 0, chr, row[4 + kind], 0, 0);
        // Skills count from 0 but sint_bit_set from 1, hence the + 1. Each character owns 15
        // words: skill 16 of character 2 becomes bit 17, the lowest bit of word 31 from
        // SV_SKILL_BITS.
        for (var column = 7; column <= 13; column++)
            if (row[column] != -1) sint_bit_set(v, SV_SKILL_BITS + 15 * chr, 15, row[column] + 1, 1);
        sint_set2(v, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr, chr_para_get(app, chr, 8));
        v[SV_CHR_MP + chr] = (short)(v[SV_CHR_BONUS + 8 + chr] + v[SV_CHR_MP_BASE + chr] + v[SV_CHR_BONUS2_MP + chr]);
        // Laid out by element, unlike the elements above, which lie three to a character: for
        // character 2, element 1 is at offset 10 here and slot 1 at offset 7 there.
        for (var element = 0; element < 3; element++) v[SV_ELEM_LEVEL + chr + 8 * element] = ini_zoku_data[chr][element];
        if (chr <= 3)
        {
            app.ply_name_tbl[chr] = (japan ? chr_name_tbl : e_chr_name_tbl)[chr];
            name_data_set(app, app.ply_name_tbl[chr], chr);
        }
        v[SV_TACTICS + chr] = 2;
        v[SV_NEWCOMER + chr] = 2;
    }
}
