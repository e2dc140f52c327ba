/*
 * Puts the game's windows, widgets and menus into fixed states so that each can be drawn and
 * looked at without playing up to it. The two sheets call the drawing methods directly. The other
 * scenes derive from MenuScene, whose Prepare loads the pictures, sets up game data and a party,
 * and then calls Open for the state that makes the scene special. Its Step only advances the clock
 * and draws, so a screen stays where Open left it. State lives in the shared gameLibWork, and the
 * order of calls in Open matters: data first, then the screen's init, then cursors and pages.
 */
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>All windows in their schemes and modes, to be looked at.</summary>
sealed class WindowSheet : IScene
{
    public string Name => "windows";

    public void Prepare(gameSystem game)
    {
        game.char_font_set(game.gameLibWork, 1);
        game.char_font_set(game.gameLibWork, 2);
    }

    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        app.shadow_col = 0;
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x5a7fa8, 0x27364d, 100, 100, 0);
        // Each mode is a row and each scheme a column: the last cell starts at x = 8 + 7 * 118 =
        // 834 and y = 8 + 4 * 78 = 320, and ends at 390, just above the next row at 400.
        int[] modes = [gameSystem.WindowGradient, gameSystem.WindowBand, gameSystem.WindowPattern, gameSystem.WindowButton, gameSystem.WindowBlock];
        for (var m = 0; m < modes.Length; m++)
            for (var scheme = 0; scheme < 8; scheme++)
            {
                game.window_draw(app, 8 + scheme * 118, 8 + m * 78, 110, 70, modes[m], scheme, 100);
                // The label's x is the window's left edge plus half its width, 8 + 55 = 63,
                // because Label centres its text.
                Label(game, app, $"{modes[m]:x2} {scheme}", 63 + scheme * 118, 30 + m * 78);
            }
        int[] rest = [gameSystem.WindowDark, gameSystem.WindowBox, gameSystem.WindowFrameOnly, 0x4040, 0x100040, 0x4008, 0x8008, 0x4001];
        for (var i = 0; i < rest.Length; i++)
        {
            game.window_draw(app, 8 + i * 118, 400, 110, 70, rest[i], 4, 100);
            Label(game, app, $"{rest[i]:x}", 63 + i * 118, 422);
        }
        // These windows are 150 wide, so their labels sit at 8 + 75 = 83.
        int[] second = [0x20, 0x40, 0x4040, 0x820, 0x1020, 0x8020];
        for (var i = 0; i < second.Length; i++)
        {
            game.window_draw3(app, 8 + i * 158, 480, 150, 60, second[i]);
            Label(game, app, $"3: {second[i]:x}", 83 + i * 158, 498);
        }
        game.window_draw(app, 8, 550, 30, 30, gameSystem.WindowPattern, 0, 100);
        game.draw_ptn_key_sub(app, "Button", 60, 550, 202, 72, 14, 0, 0, 0);
        game.draw_ptn_key_sub(app, "おわり", 280, 550, 202, 72, 15, 1, 0, 0);
        game.draw_ptn_key_sub(app, "Never", 500, 550, 202, 72, 16, 2, 0, 1);
        // The offset jumps between 0 and -480 every 30 steps, which shows the paged window in both
        // positions.
        game.page_window_draw(app, 820, 560, 28, 36, 5, 2, step % 60 < 30 ? 0 : -480, 960);
        // Leaving out 2 makes a block of two by two: 0 and 1 stand at y = 595, 3 and 4 at y = 610,
        // with x at 712 and 822 in both rows.
        for (var col = 0; col < 5; col++)
            if (col != 2) game.stat_gage_draw(app, 65, 100, 712 + col % 3 * 110, 595 + col / 3 * 15, col);
    }

    /// <summary>
    /// Switches to size 20 for the label and back to 24, so drawing that follows a label finds 24
    /// set. The colour is not put back and stays white.
    /// </summary>
    static void Label(gameSystem game, GameLib app, string text, int x, int y)
    {
        game.set_font_type2(20);
        game.__setColor(0xffffff);
        game.drawString_sub(app, text, x, y, gameSystem.CentredShadow);
        game.set_font_type2(24);
    }
}

/// <summary>Questions with free, chosen and barred answers, scroll bars and a drum.</summary>
sealed class WidgetSheet : IScene
{
    static readonly short[] drum = [0, 2, 3, 4];
    /// <summary>
    /// Passed by ref to the drum's drawing on each step, so the position it writes carries over to
    /// the next one.
    /// </summary>
    int drumStart;

    public string Name => "widgets";

    public void Prepare(gameSystem game)
    {
        game.char_font_set(game.gameLibWork, 1);
        game.char_font_set(game.gameLibWork, 2);
        // Sets up drum 0, which Step then controls and draws by the same number; its length comes
        // from the array, so entries can be added there alone.
        game.dram_roll_init(0, 1, 300, 262, drum, null, null, 300, 60, drum.Length, 5, 0, 2);
    }

    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        app.sys_save[gameSystem.SYS_GAMEPAD] = 1;
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x5a7fa8, 0x27364d, 100, 100, 0);
        string[] answers = gameSystem.japan ? ["はい", "いいえ", "売る", "買う", "やめる"] : ["Yes", "No", "Sell", "Buy", "Leave"];
        string[] question = [gameSystem.japan ? "どうしますか？" : "What will you do?"];
        // The 5 must agree with both the answers and the list of their states; the third state is
        // 1 and the others are 0. A new answer needs all three changed.
        game.sel_window_draw_sub(app, 8, 8, question, answers, [0, 0, 1, 0, 0], 5, 0, -1, 0);
        game.draw_item_bar_analog(app, 60, 280, 300, 100, 100, 0);
        game.draw_item_bar_analog(app, 160, 280, 300, 1000, 100, 450);
        game.dram_item_list_ctrl(app, 0, 0);
        game.dram_roll_item_draw(app, 0, 330, 280, ref drumStart, 0, 1);
    }
}

/// <summary>The field menu over a plain ground, with a party of four.</summary>
abstract class MenuScene : IScene
{
    public abstract string Name { get; }

    /// <summary>
    /// Read by Prepare for both the party slots and player_max, so an override keeps the two in
    /// step.
    /// </summary>
    protected virtual int Members => 4;

    /// <summary>
    /// Open comes last, so a scene can replace any default set here: the shop clears mnuFlg, and
    /// the journal sets sys_save[31] back to 0.
    /// </summary>
    public void Prepare(gameSystem game)
    {
        var app = game.gameLibWork;
        foreach (var sheets in (ReadOnlySpan<int>)[1, 2, 128]) game.char_font_set(app, sheets);
        game.game_data_init(app);
        // All six slots are written, with -1 for an empty one: a party of one gives 0, -1, -1, -1,
        // -1, -1.
        for (var slot = 0; slot < 6; slot++) app.scr_hensu[gameSystem.SV_PARTY + slot] = (short)(slot < Members ? slot : -1);
        app.gamPha = gameSystem.GAMPHA_FIELD;
        app.player_max = (sbyte)Members;
        app.mnuFlg = gameSystem.MenuMain;
        app.sys_save[31] = 1;
        Open(game, app);
    }

    protected abstract void Open(gameSystem game, GameLib app);

    /// <summary>
    /// No keys are sent and no menu control is called here, so whatever needs a key press must be
    /// done in Open.
    /// </summary>
    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        app.sysTim++;
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x6a9a58, 0x476f3d, 100, 100, 0);
        // Layers can come from either field, so a scene that clears mnuFlg still shows its screen
        // through cptDrw.
        game.cock_wrt(app, app.mnuFlg | app.cptDrw);
        if (app.dialogFlg == 0) return;
        game.dialog(app, "rewrite");
    }

    /// <summary>
    /// Opens one entry of the main menu as a full screen. The trigger is cleared before init so
    /// that no old key press counts, and MenuScreen is added to the flags already there, so
    /// MenuMain stays. Callers set cursors and pages after it returns, since init has run by then.
    /// </summary>
    protected static void OpenEntry(gameSystem game, GameLib app, int entry, Action<GameLib> init)
    {
        app.selMnu = entry;
        app.joyTrg = 0;
        app.mnuFlg |= gameSystem.MenuScreen;
        init(app);
    }
}

sealed class MainMenuScene : MenuScene
{
    public override string Name => "menu-main";
    protected override void Open(gameSystem game, GameLib app) { }
}

/// <summary>
/// With Members at 1 the other five party slots are -1, which shows the main menu without
/// companions.
/// </summary>
sealed class MainMenuAlone : MenuScene
{
    public override string Name => "menu-main-1";
    protected override int Members => 1;
    protected override void Open(gameSystem game, GameLib app) => app.selMnu = 4;
}

sealed class MemberChoice : MenuScene
{
    public override string Name => "menu-member";

    /// <summary>
    /// OpenEntry is not used here: MenuScreen stays unset, so the main menu itself is drawn with
    /// the choice of member on it.
    /// </summary>
    protected override void Open(gameSystem game, GameLib app)
    {
        app.selMnu = gameSystem.EntryEquipment;
        app.show_chr_sel = 1;
        app.show_chr = 2;
    }
}

sealed class ItemsScene : MenuScene
{
    public override string Name => "menu-items";

    protected override void Open(gameSystem game, GameLib app)
    {
        // Gives a count to every third item from 0 to 33. The counts run from 1 to 11 * 7 + 1 = 78
        // and so fit an sbyte; more than 18 items would pass its limit of 127. They are set before
        // the item screen's init runs.
        for (var item = 0; item < 12; item++) app.scr_flg[gameSystem.SF_ITEM_CNT + item * 3] = (sbyte)(item * 7 + 1);
        OpenEntry(game, app, gameSystem.EntryItems, game.menu_item_init);
        app.itemIdx = 2;
    }
}

sealed class SystemScene : MenuScene
{
    public override string Name => "menu-system";
    protected override void Open(gameSystem game, GameLib app) => OpenEntry(game, app, gameSystem.EntrySystem, game.menu_sys_init);
}

sealed class SaveScene : MenuScene
{
    public override string Name => "menu-save";

    protected override void Open(gameSystem game, GameLib app)
    {
        // The save is written first, so that it exists when menu_save_init runs. That call follows
        // the system entry's own init because the save screen is opened from there.
        game.game_save(app, 3_725_000, 0);
        OpenEntry(game, app, gameSystem.EntrySystem, game.menu_sys_init);
        game.menu_save_init(app);
    }
}

sealed class TargetScene : MenuScene
{
    public override string Name => "menu-target";

    protected override void Open(gameSystem game, GameLib app)
    {
        // The count must be there before the item screen's init. MenuItemTarget is then added to
        // the flags, so the item screen stays set beneath the choice of target.
        app.scr_flg[gameSystem.SF_ITEM_CNT] = 5;
        OpenEntry(game, app, gameSystem.EntryItems, game.menu_item_init);
        app.mnuFlg |= gameSystem.MenuItemTarget;
        app.item_use_mode = 1;
        app.use_item_num = 0;
        app.max_use_flg = 1;
    }
}

sealed class DialogScene : MenuScene
{
    public override string Name => "menu-dialog";

    protected override void Open(gameSystem game, GameLib app)
    {
        // The flag and the second line are set before dialog gets the main text. Step later calls
        // dialog with "rewrite" for as long as the flag is not zero.
        app.dialogFlg = 2;
        app.diaSubStr = gameSystem.japan ? "いい日です。" : "It was a good day.";
        game.dialog(app, gameSystem.japan ? "すでに最大値なので使用できません！" : "Already at max!");
    }
}

sealed class ShopScene : MenuScene
{
    public override string Name => "shop";

    protected override void Open(gameSystem game, GameLib app)
    {
        // Drops the MenuMain that Prepare set, so that the shop is drawn alone through cptDrw.
        // Gold and filter are set before shop_menu_make, which builds the list.
        app.mnuFlg = 0;
        gameSystem.sint_set(app.scr_hensu, gameSystem.SV_GOLD, 5000);
        app.scr_hensu[gameSystem.SV_SHOP_FILTER] = 1;
        game.shop_menu_make(app, 1, 0);
        app.cptDrw = gameSystem.LayerShop;
        app.menu_csr = 1;
    }
}

sealed class WeaponsScene : MenuScene
{
    public override string Name => "menu-weapons";

    protected override void Open(gameSystem game, GameLib app)
    {
        // Each round adds a different weapon with five values: i = 3 gives number 99 with 21, 4,
        // 20, 6 and 35. They must be added before the item screen's init.
        for (var i = 0; i < 8; i++) game.add_have_wep_item(app, 60 + i * 13, 0, [(short)(i * 7), (short)(i + 1), 20, (short)(i * 2), 35]);
        OpenEntry(game, app, gameSystem.EntryItems, game.menu_item_init);
        // The group is chosen after init and before item_reset, so the reset runs with the weapon
        // group already selected.
        app.selGrp = 1;
        game.item_reset(app, 3, 2, 1);
        app.item_dust_flg = 1;
        app.shop_price_list[2] = 1;
    }
}

sealed class StatusScene : MenuScene
{
    public override string Name => "menu-status";

    protected override void Open(gameSystem game, GameLib app)
    {
        OpenEntry(game, app, gameSystem.EntryStatus, game.menu_stat_init);
        // Runs the control twelve times without drawing, so the first picture shows the screen as
        // it stands after those steps. OpenEntry has cleared the trigger, so they start without a
        // key press.
        for (var i = 0; i < 12; i++) game.menu_ctrl(app);
    }
}

sealed class ProfileScene : MenuScene
{
    public override string Name => "menu-status-2";

    protected override void Open(gameSystem game, GameLib app)
    {
        OpenEntry(game, app, gameSystem.EntryStatus, game.menu_stat_init);
        app.show_chr = 1;
        app.selGrp = 1;
    }
}

sealed class StatusSkillsScene : MenuScene
{
    public override string Name => "menu-status-skills";

    protected override void Open(gameSystem game, GameLib app)
    {
        OpenEntry(game, app, gameSystem.EntryStatus, game.menu_stat_init);
        // The tab is set before menu_stat_skill_init, which runs on top of the ordinary status
        // init.
        app.selSys = 1;
        game.menu_stat_skill_init(app);
    }
}

sealed class SkillsScene : MenuScene
{
    public override string Name => "menu-skills";
    protected override void Open(gameSystem game, GameLib app) => OpenEntry(game, app, gameSystem.EntrySkills, game.menu_skill_init);
}

sealed class EquipmentScene : MenuScene
{
    public override string Name => "menu-equipment";
    protected override void Open(gameSystem game, GameLib app) => OpenEntry(game, app, gameSystem.EntryEquipment, game.menu_soubi_init);
}

sealed class EquipmentListScene : MenuScene
{
    public override string Name => "menu-equipment-2";

    protected override void Open(gameSystem game, GameLib app)
    {
        // Adds weapons 61, 64, 67 and 70 before either init runs. menu_soubi_sub_init then goes
        // from the slots to the list, and only after it is the cursor put on the third row.
        for (var i = 0; i < 4; i++) game.add_have_wep_item(app, 61 + i * 3, 0, [(short)(i * 7), (short)(i + 1), 20]);
        OpenEntry(game, app, gameSystem.EntryEquipment, game.menu_soubi_init);
        game.menu_soubi_sub_init(app);
        app.itemIdx = 2;
    }
}

sealed class FormationScene : MenuScene
{
    public override string Name => "menu-formation";
    protected override void Open(gameSystem game, GameLib app) => OpenEntry(game, app, gameSystem.EntryFormation, game.menu_senryaku_init);
}

sealed class TacticsScene : MenuScene
{
    public override string Name => "menu-tactics";

    protected override void Open(gameSystem game, GameLib app)
    {
        OpenEntry(game, app, gameSystem.EntryFormation, game.menu_senryaku_init);
        // Both cursors are set before menu_tactics_init, which needs the formation screen opened
        // first.
        app.selOpt = app.selEqu = 1;
        game.menu_tactics_init(app);
    }
}

/// <summary>The journal, on the story (0) or on the extra quests (1), with or without quests.</summary>
abstract class MemoScene(string name, int tab, int quests) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        app.sys_save[31] = 0;
        // Quests before the last get 2 and the last gets 1. The second set, from place 96 of the
        // table, alternates 2 and 3 and also ends on 1 as long as there are at most 30 quests.
        // With 24 quests, i = 0 gives 2 and 2, i = 1 gives 2 and 3, and i = 23 gives 1 and 1. With
        // none the loop does nothing and the journal stays empty.
        for (var i = 0; i < quests; i++)
        {
            var last = i == quests - 1;
            app.scr_flg[gameSystem.SF_QUEST + game.quest_narabi_tbl[i]] = (sbyte)(last ? 1 : 2);
            if (i < 30) app.scr_flg[gameSystem.SF_QUEST + game.quest_narabi_tbl[96 + i]] = (sbyte)(last ? 1 : 2 + i % 2);
        }
        if (quests > 0 && tab == 1)
        {
            app.scr_flg[gameSystem.SF_QUEST + 123] = 1;
            app.scr_flg[523] = 1;
        }
        OpenEntry(game, app, gameSystem.EntryMemo, game.menu_memo_init);
        // The story is what menu_memo_init opens, so only the extra quests need the second init,
        // with their tab set before it.
        if (tab == 0) return;
        app.selSys = app.selOpt = tab;
        game.menu_quest_init(app);
    }
}

abstract class RecordScene(string name, int page) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        // Both values are in place before the inits run; the page is set last, after
        // menu_rireki_init.
        app.scr_hensu[1097] = -1;
        app.scr_hensu[1098] = 3;
        OpenEntry(game, app, gameSystem.EntrySystem, game.menu_sys_init);
        game.menu_rireki_init(app);
        app.selGrp = page;
    }
}

sealed class StoryMemo() : MemoScene("memo", 0, 24);
sealed class ExtraMemo() : MemoScene("memo-extra", 1, 28);
sealed class EmptyMemo() : MemoScene("memo-empty", 1, 0);
sealed class Records() : RecordScene("records", 0);
sealed class RecordsEnd() : RecordScene("records-2", 1);

/// <summary>The customise screen at a step, with seven weapons of the first member.</summary>
abstract class CustomScene(string name, int way, int step, int question) : MenuScene
{
    public override string Name => name;

    /// <summary>
    /// Reaches the wanted step by pressing the confirm key through the game's own control, with
    /// cursors set between the presses. An upgrade question (way 0, step 2, question 1) takes three
    /// presses, while way 1 with step 0 and no question takes none. The weapons and the item must
    /// exist before menu_custom_init.
    /// </summary>
    protected override void Open(gameSystem game, GameLib app)
    {
        app.sys_save[31] = 0;
        for (var i = 0; i < 9; i++)
        {
            game.add_have_wep_item(app, 62 + i * 2, 0, [(short)(i * 7), (short)(i + 1), 40, (short)(i + 12), 35]);
            if (i % 2 == 0) game.set_wep_param(app, app.scr_hensu[gameSystem.SV_EQ_WEAPON_REC], 0, 12);
        }
        // The finished upgrade alone gets this extra weapon, number 61, whose values differ from
        // those of the loop.
        if (question == 3) game.add_have_wep_item(app, 61, 0, [0, 1, 40, 12, 35]);
        app.scr_flg[gameSystem.SF_ITEM_CNT + 303] = 2;
        OpenEntry(game, app, gameSystem.EntryCustomise, game.menu_custom_init);
        app.selGrp = way;
        Confirm(step >= 1);
        // Set after the first confirm, which leads from the member to the weapon list, so that the
        // second confirm picks the weapon in row 1.
        app.itemIdx = step >= 1 ? 1 : 0;
        Confirm(step >= 2);
        app.menu_csr = way == 1 ? 2 : 0;
        Confirm(question != 0);
        // The result shows a weapon that has grown in everything.
        for (var i = 1; question == 3 && i < app.mnuMax; i++) game.ToggleMaterial(app, i);
        // Way 0 takes the number of its question straight into selSys. Way 1 keeps the state that
        // its last confirm produced, so there any question but zero only means one more press.
        if (way == 0 && question != 0) app.selSys = question;

        // Sets the trigger, runs the control once and clears the trigger, so that one call is one
        // key press. With false it only clears the trigger, and the step is left out.
        void Confirm(bool really)
        {
            app.joyTrg = really ? gameSystem._KEY_DIR_SELECT : 0;
            if (really) game.menu_custom_ctrl(app);
            app.joyTrg = 0;
        }
    }
}

sealed class CustomMemberStep() : CustomScene("custom-member", 1, 0, 0);
sealed class CustomBaseStep() : CustomScene("custom-base", 0, 1, 0);
sealed class CustomUpgradeStep() : CustomScene("custom-upgrade", 0, 2, 0);
sealed class CustomUpgradeQuestion() : CustomScene("custom-upgrade-ask", 0, 2, 1);
sealed class CustomUpgradeDone() : CustomScene("custom-upgrade-done", 0, 2, 3);
sealed class CustomTransferStep() : CustomScene("custom-transfer", 1, 2, 0);
sealed class CustomTransferQuestion() : CustomScene("custom-transfer-ask", 1, 2, 2);

abstract class ArenaScene(string name, int step, int cup) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        app.mnuFlg = 0;
        // Bouts 3, 4 and 9 get 1 and the rest 0, so the list shows both states; each of the ten is
        // written, whatever stood there before.
        for (var bout = 0; bout < 10; bout++) app.scr_flg[gameSystem.SF_ARENA_OPEN + bout] = (sbyte)(bout is 3 or 4 or 9 ? 1 : 0);
        app.selGrp = step;
        app.selEqu = cup;
        app.selMnu = 1;
        app.selAsk = 0;
        app.cptDrw = gameSystem.LayerArena;
    }
}

sealed class ArenaCupList() : ArenaScene("arena", 0, 1);
sealed class ArenaCupPage() : ArenaScene("arena-cup", 1, 0);
sealed class ArenaQuestion() : ArenaScene("arena-ask", 2, 1);
sealed class ArenaNoMoney() : ArenaScene("arena-poor", 3, 3);

abstract class NameScene(string name, int slot, int step, int kanji) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        app.mnuFlg = 0;
        game.name_input_init(app, slot);
        // With slot -1 no member is chosen yet, and selGrp keeps what name_input_init left in it.
        if (slot >= 0) app.selGrp = step;
        app.selOptSta = kanji;
        // Any kanji value but zero also needs input mode 5; otherwise the mode set by the init
        // stays.
        if (kanji != 0) app.name_input_mode = 5;
        app.itemIdx = 6;
        app.cptDrw = gameSystem.LayerNameEntry;
    }
}

sealed class NameMemberStep() : NameScene("name-member", -1, 0, 0);
sealed class NameKeypadStep() : NameScene("name", 1, 1, 0);
sealed class NameKanjiStep() : NameScene("name-kanji", 1, 1, 1);
sealed class NameQuestion() : NameScene("name-ask", 1, 3, 0);

abstract class UnisonScene(string name, int confirms) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        // Writing -1 sets all 16 bits of a word, so each of the four members knows 32 skills.
        // Members lie 15 words apart: the last one uses offsets 45 and 46. This is done before
        // menu_brave_init runs.
        for (var chr = 0; chr < 4; chr++)
            for (var word = 0; word < 2; word++) app.scr_hensu[gameSystem.SV_SKILL_BITS + 15 * chr + word] = -1;
        // Fills the second slot only, with 0x1000 + 155 = 4251 and its partner 0, so the list
        // holds a taken slot.
        app.scr_hensu[gameSystem.SV_UNISON + 1] = 0x1000 + 155;
        app.scr_hensu[gameSystem.SV_UNISON_PAIR + 1] = 0;
        OpenEntry(game, app, gameSystem.EntryUnison, game.menu_brave_init);
        // A negative count means the same number of presses, but on row 1, the slot filled above:
        // -1 becomes one confirm there and brings up the question about replacing it.
        if (confirms < 0)
        {
            app.itemIdx = 1;
            confirms = -confirms;
        }
        for (var i = 0; i < confirms; i++)
        {
            // The trigger is set anew for each round and cleared after it, so each call of the
            // control sees exactly one press.
            app.joyTrg = gameSystem._KEY_DIR_SELECT;
            game.menu_brave_ctrl(app);
            app.joyTrg = 0;
        }
    }
}

sealed class UnisonSlotList() : UnisonScene("unison", 0);
sealed class UnisonOwn() : UnisonScene("unison-own", 1);
sealed class UnisonPartner() : UnisonScene("unison-partner", 2);
sealed class UnisonResult() : UnisonScene("unison-result", 3);
sealed class UnisonDone() : UnisonScene("unison-done", 4);
sealed class UnisonReplaceQuestion() : UnisonScene("unison-replace", -1);

abstract class GuideScene(string name, int row, bool map) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        // Skips 5, 10, 15 and so on, which leaves gaps in the guide: 4 % 5 == 4 jumps to 6, and 9
        // to 11. Each monster has two bits, and the first is set here, before menu_zukan_init
        // runs.
        for (var monster = 0; monster < 400; monster += monster % 5 == 4 ? 2 : 1) gameSystem.byte_bit_set(app.scr_flg, gameSystem.SF_BESTIARY, 100, 2 * monster, 1);
        OpenEntry(game, app, gameSystem.EntryBestiary, game.menu_zukan_init);
        app.itemIdx = row;
        // Puts the chosen row third from the top, so row must be at least 2: row 4 starts the list
        // at 2, row 2 at 0. The drag position gets the same start so that both agree.
        app.itemIdxSta = row - 2;
        game.drag_btn_idx[0] = row - 2;
        // A negative entry is a heading and has no monster to load.
        if (app.have_item_list[row] >= 0)
        {
            app.now_monster_group_tbl[0] = app.have_item_list[row];
            game.monster_set(app);
        }
        if (!map) return;
        // The flag is set before the map's init, and the counter is put back to 0 after it.
        app.zukan_jump_flg = 1;
        game.menu_zukan_map_init(app);
        app.genCnt = 0;
    }
}

sealed class GuideMonster() : GuideScene("guide", 4, false);
sealed class GuideHead() : GuideScene("guide-head", 2, false);
sealed class GuideMap() : GuideScene("guide-map", 4, true);

abstract class HelpScene(string name, int topic, int scrolled) : MenuScene
{
    public override string Name => name;

    protected override void Open(gameSystem game, GameLib app)
    {
        OpenEntry(game, app, gameSystem.EntryHelp, game.menu_help_init);
        // The topic goes into both the list control and help_sub_idx before the confirm, which
        // then opens that topic.
        game.sel_ctrl_sub_init(app, 2, topic, 10, 2, 1);
        app.help_sub_idx = (sbyte)topic;
        app.joyTrg = gameSystem._KEY_DIR_SELECT;
        game.menu_help_ctrl(app);
        app.joyTrg = 0;
        // Set after the control has run, so that opening the topic cannot put the scroll position
        // back.
        app.help_idx_sta = (short)scrolled;
    }
}

sealed class HelpFirst() : HelpScene("help-0", 0, 0);
/// <summary>
/// The same topic as the first help scene, scrolled by 310 to show how a page looks partway down.
/// </summary>
sealed class HelpBetween() : HelpScene("help-0b", 0, 310);
sealed class HelpWeapons() : HelpScene("help-3", 3, 0);
sealed class HelpLast() : HelpScene("help-9", 9, 0);
