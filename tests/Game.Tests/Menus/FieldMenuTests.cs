using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class FieldMenuTests : MenuDesk
{
    [Fact]
    public void The_menu_slides_in_and_out_and_gives_the_player_back()
    {
        Menu();
        Assert.Equal(0, app.menu_act_time);
        game.Press(Button.B);
        game.Step(6);
        Assert.Equal(0, app.mnuFlg);
        var x = app.gchr_x[app.plyIdx];
        game.Platform.Input.Press(Button.Left);
        game.Step(20);
        game.Platform.Input.Release(Button.Left);
        Assert.NotEqual(x, app.gchr_x[app.plyIdx]);
    }

    [Fact]
    public void Every_screen_opens_and_closes_again()
    {
        foreach (var entry in (int[])[EntryStatus, EntryFormation, EntryItems, EntrySkills, EntryMemo, EntryHelp, EntryEquipment, EntryCustomise, EntryBestiary, EntrySystem])
        {
            Open(entry);
            Assert.True(system.delegate_idx > 0, $"entry {entry} did not open");
            for (var i = 0; i < 6 && app.mnuFlg != 0; i++)
            {
                game.Press(Button.B);
                game.Step(8);
            }
            Assert.Equal(0, app.mnuFlg);
            Assert.Equal(0, system.delegate_idx);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_saved_is_loaded_at_the_same_spot(bool byTouch)
    {
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx];
        Menu();
        if (byTouch)
        {
            Tap(790, 392);
            Tap(790, 392);
            Tap(775, 190);
            game.Step(10);
            Tap(480, 460);
            Tap(670, 363);
        }
        else
        {
            for (var i = 0; app.selMnu != EntrySystem && i < 8; i++) game.Press(i % 2 == 0 ? Button.Right : Button.Down);
            for (var i = 0; i < 4; i++)
            {
                game.Press(Button.A);
                game.Step(10);
            }
        }
        Assert.True(File.Exists(game.Folder + "/savedata2"), "file 1 was not written");
        Assert.Equal(10000, new FileInfo(game.Folder + "/savedata2").Length);
        Assert.Equal(10000, new FileInfo(game.Folder + "/savedata5").Length);

        sint_set(v, SV_GOLD, 7);
        game.Press(Button.A);
        for (var i = 0; i < 6 && app.mnuFlg != 0; i++)
        {
            game.Press(Button.B);
            game.Step(8);
        }
        game.Platform.Input.Press(Button.Left);
        game.Step(30);
        game.Platform.Input.Release(Button.Left);
        Assert.NotEqual((x, y), (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]));

        Open(EntrySystem);
        game.Press(Button.Right);
        for (var i = 0; i < 3; i++)
        {
            game.Press(Button.A);
            game.Step(10);
        }
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.mnuFlg == 0, 300);
        game.Step(10);
        Assert.Equal(300, sint_get(app.scr_hensu, SV_GOLD));
        Assert.Equal((x, y), (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]));
    }

    [Fact]
    public void A_save_that_cannot_be_written_is_told_and_the_game_goes_on()
    {
        Directory.CreateDirectory(game.Folder + "/savedata2");
        Open(EntrySystem);
        for (var i = 0; i < 3; i++)
        {
            game.Press(Button.A);
            game.Step(10);
        }
        Assert.True(Directory.Exists(game.Folder + "/savedata2"));
        for (var i = 0; i < 8 && app.mnuFlg != 0; i++)
        {
            game.Press(Button.B);
            game.Step(8);
        }
        Assert.Equal(0, app.mnuFlg);
    }

    void Tap(int x, int y)
    {
        game.Tap(x, y);
        game.Step(12);
    }
}
