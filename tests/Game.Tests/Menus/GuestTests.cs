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

    [Fact]
    public void Who_turns_to_him_in_the_magic_of_a_heros_last_page_comes_back_to_his_only_one()
    {
        (v[SV_PARTY], v[SV_PARTY + 1]) = (0, Alex);
        Open(EntryStatus);
        Keys(Button.Left);
        Assert.Equal(2, app.selGrp);
        Keys(Button.A);
        game.Tap(480, 590);
        Keys(Button.B);
        Assert.Equal((1, 0, 1), (app.show_chr, app.selGrp, system.delegate_idx));
    }

    [Fact]
    public void Who_may_have_another_name_is_chosen_among_the_heroes()
    {
        (v[SV_FACILITY_KIND], v[SV_EVENT_ARG], v[SV_FACILITY_PHASE]) = (4, -1, FacilityAsked);
        game.Step(30);
        Assert.Equal([false, true, true], Enumerable.Range(0, 3).Select(member => sys_button_key[KEY_DIR_0 + member, 0] != -1));
    }

    [Fact]
    public void The_shop_promises_him_nothing_of_armour_that_nobody_can_put_on_him()
    {
        const int vest = 183;
        var first = system.req_cnt;
        system.soubi_para_draw(app, Alex, vest, 0, 0, 1);
        Assert.Equal(1, system.req_cnt - first); // the sign that forbids
    }

    [Theory]
    [InlineData(Alex)]
    [InlineData(5)]
    [InlineData(7)]
    public void In_battle_a_guest_has_a_face_and_all_his_spells_but_nothing_of_a_heros(short guest)
    {
        const int heal = 0, sunbeam = 5, reviveCure = 6;
        v[SV_PARTY] = guest;
        v[SV_CHR_ELEMS + 3 * guest] = 0;
        foreach (var spell in (int[])[heal, sunbeam, reviveCure]) sint_bit_set(v, SV_SKILL_BITS + 15 * guest, 15, spell + 1, 1);
        v[SV_SPD_BASE + guest] = 900; // he is the quickest
        v[SV_TACTICS + guest] = 0; // and goes all out with magic
        v[SV_EVENT_ARG] = 0;
        app.gamPha = GAMPHA_BTL_INI;
        for (var i = 0; i < 40 && !app.btl_menu_flg; i++) Keys(Button.A);
        game.Step(30);
        Assert.Equal((BTLPHA_ACT, 0), (app.btl_pha, app.btl_act_que_tbl[0]));

        game.Tap(880, 462); // weapon skills, by finger and by key
        Keys(Button.A);
        Assert.Equal(BTLPHA_ACT, app.btl_pha);
        game.Tap(992, 355);
        game.Step(10);
        Assert.Equal([heal, sunbeam, reviveCure], app.have_item_list[..app.have_item_list_max]);

        Keys(Button.A);
        Assert.Equal(BTLPHA_ALLY_TARGET, app.btl_pha);
        var first = system.req_cnt;
        system.btl_cock_draw(app);
        var left = system.draw_ofx + system.screen_ofx + 643;
        Assert.Contains(system.req_vert[first..system.req_cnt], quad => quad[0].X >= left && quad[2].X <= left + 70 && quad[2].X - quad[0].X > 50);

        // What a break offers him is his own.
        for (var i = 0; i < 200; i++)
        {
            system.stan_skill_set(app, 0);
            Assert.Equal([sunbeam, sunbeam], app.stan_skill_no);
        }

        (app.auto_brain_hosei_chk[0], app.btl_chr_sp_write[0]) = (1, 999); // he has done something else before, and can pay
        system.auto_brain_set(app, 0);
        Assert.Equal(sunbeam, app.btl_chr_skill[0]);
    }
}
