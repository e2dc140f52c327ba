using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What monsters of the world do to a party, and what keeps it away.</summary>
public class TrickTests
{
    const int Members = 2, Foe = Members, Teddy = 11;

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
    [InlineData(368, 0, 216, 0, 0)] // Nightmare and the Shadow Breastplate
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
}
