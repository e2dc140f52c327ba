using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>A guest walks in front, as in some chapters. He has neither unisons nor a second status page.</summary>
public sealed class GuestTests : MenuDesk
{
    const int Alex = 4;

    public GuestTests()
    {
        (v[SV_PARTY], v[SV_PARTY + 1], v[SV_PARTY + 2]) = (Alex, 0, 1);
        v[SV_STORY_STEP] = 160;
        // Words that would be his, if he had any, are the pairs of the first hero.
        (v[SV_UNISON], v[SV_UNISON + 24]) = (0x1000 | 155, 1 << 8 | 1);
        v[SV_UNISON + 24 + 1] = 0x1D1D;
    }

    [Fact]
    public void The_unison_menu_opens_on_the_first_hero_and_passes_over_the_guest()
    {
        Open(EntryUnison);
        Assert.Equal(1, app.show_chr);
        Assert.Equal(3, app.have_item_list_max);
        app.selOptSta = 1;
        game.Press(Button.Left);
        Assert.Equal(2, app.show_chr);
        system.use_skill_list_set(app, 0, Alex, 7);
        Assert.Equal(0, app.have_item_list_max);
    }

    [Fact]
    public void His_status_has_one_page_and_his_magic()
    {
        Open(EntryStatus);
        game.Press(Button.Right);
        game.Step(20);
        Assert.Equal(0, app.selGrp);
        game.Press(Button.A);
        game.Step(10);
        for (var i = 0; i < 4; i++) game.Press(Button.Right);
        game.Step(10);
        Assert.InRange(app.selGrp, 0, app.use_zoku_max - 1); // past the last of his elements comes the first
    }
}
