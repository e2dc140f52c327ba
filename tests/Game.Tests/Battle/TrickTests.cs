using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What monsters of the world do to a party, and what keeps it away.</summary>
public class TrickTests
{
    const int Members = 2, Foe = Members, Teddy = 41;

    /// <summary>A lone teddy chooses one skill; the party is as told when it begins, and nobody strikes the teddy down.</summary>
    static Game Suffer(int skill, Action<GameLib> prepare)
    {
        var game = FightTests.OnTheField(Members, 60);
        var app = game.App;
        FightTests.Begin(game, Teddy);
        game.Until(() => app.battle_flg, 200);
        Array.Fill(app.btl_emy_skill[0], (short)skill);
        FightTests.Fight(game, () =>
        {
            for (var idx = 0; idx <= Foe; idx++) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_hp_max[idx];
            return app.btl_act_que_tbl[0] == Foe && app.btl_pha == BTLPHA_ACT && (app.btl_chr_flg[Foe] & 4) != 0 && app.btl_chr_skill[Foe] == skill;
        });
        prepare(app);
        game.Until(() => app.btl_pha == BTLPHA_TURN_END, 600);
        return game;
    }

    /// <summary>Magic has an element: what stops light, shadow or all magic stops it, and whoever floats doesn't feel the ground.</summary>
    [Theory]
    [InlineData(267, 0, 215, 0, 0)] // Starfall and the Ivory Cap
    [InlineData(337, 0, 216, 0, 0)] // Umbra and the Shadow Breastplate
    [InlineData(300, 0, 0, 1 << 13, 0)] // Forget Your Spell comes back from a mirror
    [InlineData(300, 0, 0, 1 << 14, 0)]
    [InlineData(300, 282, 0, 0, 0)]
    [InlineData(263, 0, 0, 0, 1 << 2)] // Quake
    [InlineData(262, 0, 0, 0, 1 << 2)]
    public void Has_its_answer(int skill, int accessory, int armour, int state, int state2)
    {
        using var game = Suffer(skill, app =>
        {
            for (var member = 0; member < Members; member++)
            {
                app.scr_hensu[SV_EQ_ACC1 + member] = (short)(accessory == 0 ? -1 : accessory);
                app.scr_hensu[SV_EQ_ARMOUR + member] = (short)(armour == 0 ? -1 : armour);
                app.btl_chr_flg[member] |= state;
                app.btl_chr_flg2[member] |= state2;
                app.btl_chr_stat[member] = 0;
            }
        });
        var app = game.App;
        Assert.All(Enumerable.Range(0, Members), member => Assert.Equal((app.btl_chr_hp_max[member], 0), (app.btl_chr_hp[member], app.btl_chr_stat[member])));
    }

    /// <summary>House Rules are for everybody, also behind a mirror.</summary>
    [Fact]
    public void Takes_raises_from_everybody()
    {
        const int houseRules = 393, reflects = 1 << 13, strength = 1 << 1;
        using var game = Suffer(houseRules, app =>
        {
            for (var member = 0; member < Members; member++)
            {
                app.btl_chr_flg[member] |= reflects;
                (app.btl_chr_add_str[member], app.btl_chr_stat[member]) = (50, strength);
            }
        });
        Assert.Equal((0, 0, 0, 0), (game.App.btl_chr_add_str[0], game.App.btl_chr_stat[0], game.App.btl_chr_add_str[1], game.App.btl_chr_stat[1]));
    }

    /// <summary>Whoever is blown away is missed in this battle only.</summary>
    [Fact]
    public void Blows_somebody_out_of_the_battle()
    {
        const int returnToSender = 396, barred = 1 << 19;
        for (var attempt = 0; ; attempt++)
        {
            Assert.True(attempt < 30, "nobody ever flies off");
            using var game = Suffer(returnToSender, app =>
            {
                (app.btl_efe_obj_id[0], app.btl_efe_obj_id[1]) = (new("glow"), new("glow")); // both were preparing something
                app.srnd_w[0] = 12_345_677 * (attempt + 1);
            });
            var app = game.App;
            if (app.btl_chr_hp[0] > 0 && app.btl_chr_hp[1] > 0) continue;
            var gone = app.btl_chr_hp[0] > 0 ? 1 : 0;
            Assert.NotEqual(0, app.btl_chr_flg[gone] & barred);
            Assert.Null(app.btl_efe_obj_id[gone]);
            app.btl_chr_hp[Foe] = app.btl_chr_hp_write[Foe] = 1;
            FightTests.Fight(game, () =>
            {
                if (!app.battle_flg) game.Press(Engine.Button.A);
                return app.gamPha == GAMPHA_FIELD;
            });
            Assert.True(app.scr_hensu[SV_CHR_HP + gone] > 0);
            return;
        }
    }

    /// <summary>A great blow is announced a while before it comes; some are broken off by the first hit.</summary>
    [Theory]
    [InlineData(267, true)] // Starfall
    [InlineData(294, false)] // Big Bang
    public void Is_announced_when_it_is_great(int skill, bool goesOn)
    {
        const int prepared = 4;
        using var game = FightTests.OnTheField(Members, 60);
        var (system, app) = (game.System, game.App);
        FightTests.Begin(game, Teddy);
        FightTests.Fight(game, () =>
        {
            Array.Fill(app.btl_emy_skill[0], (short)skill);
            for (var idx = 0; idx <= Foe; idx++) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_hp_max[idx];
            return app.battle_flg && app.btl_pha == BTLPHA_TURN_END && app.btl_chr_skill[Foe] == skill && (app.btl_chr_flg[Foe] & prepared) != 0;
        });
        game.Until(() => app.btl_act_que_tbl[0] != Foe, 60); // somebody has time to answer
        system.dam_draw_req_sub(app, Foe, 10, 0, 0);
        system.btl_act_end(app, 0);
        Assert.Equal(goesOn, (app.btl_chr_flg[Foe] & prepared) != 0);
    }

    /// <summary>A blow may win its striker one more action, time and again, but never anybody else.</summary>
    [Fact]
    public void Gains_a_turn_for_itself_alone()
    {
        const int punishment = 215;
        using var game = FightTests.OnTheField(Members, 60);
        var app = game.App;
        FightTests.Begin(game, Teddy);
        game.Until(() => app.battle_flg, 200);
        Array.Fill(app.btl_emy_skill[0], (short)punishment);
        var (gained, open) = (0, false);
        FightTests.Fight(game, () =>
        {
            for (var idx = 0; idx <= Foe; idx++) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_hp_max[idx];
            if (app.two_active_flg && !open) gained++;
            open = app.two_active_flg;
            Assert.False(open && app.btl_act_que_tbl[0] != Foe, $"member {app.btl_act_que_tbl[0]} acts twice");
            return gained >= 8;
        });
    }
}
