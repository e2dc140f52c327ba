/*
 * Pins the numbers of battle damage, from the roll of a strike through its corrections to the loss
 * of HP. The tests set fields of the shared state `app`, call methods of `game`, and check what
 * these return or leave in `app`. Corrections return their number at once, while damage requests
 * only add rows, which btl_act_end later applies to HP or MP and clears. State has to be set
 * before the call that reads it.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

public class DamageTests(BuiltTables built) : Arena(built)
{
    [Fact]
    public void Strikes_spread_around_attack_squared_by_defence()
    {
        // The first number of every launch.
        var launch = new GameLib();
        (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]) = (launch.srnd_x[0], launch.srnd_y[0], launch.srnd_z[0], launch.srnd_w[0]);
        // The copied random state makes this result exact. The draws below continue the same
        // sequence, so an extra roll in between would shift which 500 are sampled.
        Assert.Equal(54, game.btl_damage_get(app, Hero, Foe, 0));
        var normal = Enumerable.Range(0, 500).Select(_ => game.btl_damage_get(app, Hero, Foe, 0)).ToArray();
        Assert.Equal((51, 61), (normal.Min(), normal.Max()));
        app.other_flg = 0x100;
        var critical = Enumerable.Range(0, 500).Select(_ => game.btl_damage_get(app, Hero, Foe, 0)).ToArray();
        Assert.Equal((76, 92), (critical.Min(), critical.Max()));
    }

    [Theory]
    [InlineData(0, 0, 200, 200)]
    [InlineData(25, 0, 200, 300)] // A raise counts double,
    [InlineData(-10, 0, 100, 90)] // a cut once.
    [InlineData(25, 25, 200, 225)]
    public void Changed_parameters_change_damage(int strength, int defence, int damage, int corrected)
    {
        // With both at 25, the strength turns 200 into 300 and the defence then takes a quarter,
        // which leaves 225.
        app.btl_chr_add_str[Hero] = (short)strength;
        app.btl_chr_add_def[Foe] = (short)defence;
        Assert.Equal(corrected, game.add_para_hosei_dam_get(app, Hero, Foe, damage, 0));
    }

    [Fact]
    public void Enemies_strike_back_as_hard_as_their_own_stance_says()
    {
        const int strikesBack = 8;
        app.btl_emy_skill[0][2] = (short)Array.IndexOf(e_skill_name_tbl, "Curtsey");
        Give(Foe, "counters");
        app.other_flg = strikesBack;
        // The stance doubles the 100.
        Assert.Equal(200, game.nor_atk_dam_chk_chk(app, Foe, Hero, 100));
    }

    [Fact]
    public void Corrections_follow_each_other_and_cut_off()
    {
        app.btl_chr_add_str[Hero] = app.btl_chr_add_def[Foe] = 25;
        app.btl_chr_stat[Hero] = 1 << StatusRage;
        // The two stances give 225, and rage makes about 1.3 times that, 292.5, cut to 292.
        Assert.Equal(292, Corrected(200));
        app.skl_combo_num = 4;
        Assert.Equal(292, Corrected(200));
        app.skl_combo_num = 5;
        // The fifth hit adds a twentieth: 292 becomes 306.6, cut to 306. Carrying 292.5 along
        // would end at 307, so the fraction has to go after each step.
        Assert.Equal(306, Corrected(200));
        app.btl_mst_zoku[0] = 2;
        Assert.Equal(126, game.zoku_hosei_chk(app, Hero, Foe, 101));
        Assert.Equal(1, Corrected(-5));
        // The largest int must not wrap to a negative while it is multiplied, or it would end at
        // the lower limit of 1.
        Assert.Equal(999_999, Corrected(int.MaxValue));

        int Corrected(int damage) => game.add_para_hosei_dam_get(app, Hero, Foe, damage, 0);
    }

    [Fact]
    public void Both_partners_of_a_unison_change_its_damage_and_it_counts_once()
    {
        const int effect = 8, range = 3, spreads = 187, all = 13;
        app.btl_chr_add_str[Priestess] = 25;
        app.brave_target_idx[Hero] = Priestess;
        Assert.Equal(200, Corrected());
        app.brave_skill_flg = true;
        // Damage is worked out for both partners and averaged: 200 for Hero and 300 for the raised
        // Priestess.
        Assert.Equal(250, Corrected());

        var row = game.skill_data_tbl[app.skillIdxSta];
        // Only the copy is edited, so the row itself stays intact and can be put back below.
        game.skill_data_tbl[app.skillIdxSta] = [.. row];
        (game.skill_data_tbl[app.skillIdxSta][effect], game.skill_data_tbl[app.skillIdxSta][range]) = (spreads, all);
        // The tuple runs left to right, so the first call is the first target. If each partner
        // counted as a target, that call would already give 242, the mean of 200 and 285.
        Assert.Equal((250, 237), (Corrected(), Corrected())); // 200 and 300, each less a twentieth for the second target: 190 and 285
        game.skill_data_tbl[app.skillIdxSta] = row;

        int Corrected() => game.add_para_hosei_dam_get(app, Hero, Foe, 200, 0);
    }

    [Fact]
    public void No_bite_is_so_weak_that_it_heals()
    {
        (app.btl_com_dat, app.skillIdxSta, app.btl_chr_vit[Hero]) = (CommandSkill, Array.IndexOf(e_skill_name_tbl, "Nibble"), 900);
        // The attacker comes first, so the bite meets Hero's 900 and still does 1.
        Assert.Equal(1, game.btl_damage_get(app, Foe, Hero, 0));
    }

    [Fact]
    public void Crates_take_one_point_or_nothing_but_criticals_break_them()
    {
        app.btl_chr_def[Foe] = -1;
        // 69 and 70 lie on either side of the border between nothing and one point.
        NextRoll(69);
        Assert.Equal(0, game.btl_damage_get(app, Hero, Foe, 0));
        NextRoll(70);
        Assert.Equal(1, game.btl_damage_get(app, Hero, Foe, 0));
        app.other_flg = 0x100;
        Assert.InRange(game.btl_damage_get(app, Hero, Foe, 0), 20, 30);
    }

    [Fact]
    public void Rows_protect_and_reflect()
    {
        Assert.Equal(-999_999, game.dam_draw_req(app, Foe, -1_500_000, 22, 14, 0));
        Assert.Equal(999_999, game.dam_draw_req(app, Foe, 2_000_000, 0, 14, 0));
        app.btl_chr_flg[Foe] = 1;
        Assert.Equal(-1, game.dam_draw_req(app, Foe, -5000, 22, 14, 0));
        app.btl_chr_flg[Foe] = 0;
        app.btl_chr_flg2[Foe] = app.btl_chr_flg2[Hero] = 1 << 16; // Both send strikes back: once.
        var before = app.dam_req_idx_max;
        Assert.Equal(0, game.dam_draw_req(app, Foe, -300, 2, 14, 0));
        // The loss moves to Hero and Foe's own row shows 0. Hero's flag must not return it, or the
        // two would pass it on without end.
        Assert.Equal([(Hero, 24, -300), (Foe, 2, 0)], Rows.Skip(before));
        // dam_draw_req_sub turns the sign round, so this is a gain of 300, which is not sent back
        // although the flag is still set.
        Assert.Equal(300, game.dam_draw_req_sub(app, Foe, -300, 0, 0));
    }

    [Fact]
    public void Damage_waits_for_the_end_of_the_action()
    {
        game.dam_draw_req_sub(app, Foe, 300, 0, 2);
        // The request alone leaves HP untouched.
        Assert.Equal(1000, app.btl_chr_hp[Foe]);
        game.btl_act_end(app, 0);
        Assert.Equal((700, 700, 0), (app.btl_chr_hp[Foe], app.btl_chr_hp_write[Foe], app.dam_req_idx_max));
        Wear(Hero, 283);
        game.dam_draw_req_sub(app, Hero, 5000, 0, 2);
        game.dam_draw_req(app, Foe, -5000, 8, 14, 0); // Poison leaves one.
        game.btl_act_end(app, 0);
        Assert.Equal((1, 1), (app.btl_chr_hp[Hero], app.btl_chr_hp[Foe]));
        Assert.Equal(1, app.scr_hensu[SV_CHR_HP]);
        Wear(Hero, 236); // gives a tenth of each loss back as MP, also of lost MP
        game.dam_draw_req(app, Hero, -50, 20, 14, 0);
        game.btl_act_end(app, 0);
        Assert.Equal((50, 50), (app.btl_chr_sp[Hero], app.btl_chr_sp_write[Hero]));
    }

    [Fact]
    public void The_plus_of_a_number_leaves_other_texts_their_size()
    {
        // Set before the size is read, so that the drawing is compared with a known font. A queued
        // number is needed too, or dam_draw would have no plus to draw.
        game.set_font_type2(24);
        var size = game.font_size;
        game.dam_draw_req(app, Hero, 50, 0, 20, 0);
        game.dam_draw(app);
        Assert.Equal(size, game.font_size);
    }

    [Fact]
    public void Hits_wake_the_sleeping_and_break_off_charges()
    {
        app.btl_chr_stat[Foe] = app.btl_chr_stat[SecondFoe] = 1 << StatusSleep;
        // This bit keeps SecondFoe asleep through the same hit that wakes Foe.
        app.btl_chr_flg[SecondFoe] = 1 << 18;
        app.btl_chr_flg2[Foe] = 1 << 9;
        game.dam_draw_req_sub(app, Foe, 10, 0, 2);
        game.dam_draw_req_sub(app, SecondFoe, 10, 0, 2);
        game.btl_act_end(app, 0);
        Assert.Equal((0, 1 << StatusSleep, 0), (app.btl_chr_stat[Foe], app.btl_chr_stat[SecondFoe], app.btl_chr_flg2[Foe]));
    }

    [Theory]
    [InlineData(7, 5, 1, new[] { -1, -1, -1, -1, -1 })]
    [InlineData(600, 5, 1, new[] { -120, -120, -120, -120, -120 })]
    [InlineData(0, 3, 1, new[] { 0, 0, 0 })]
    public void Strikes_fall_apart_into_hits(int damage, int hits, int mode, int[] expected)
    {
        game.plu_hit_dam_set(app, Foe, damage, 0, hits, mode, Hero, 2);
        // The share is rounded down but is at least 1 here: 7 over 5 hits gives 1 each, and the
        // remaining 2 are dropped. Rows hold losses as negatives.
        Assert.Equal(expected, Rows.Select(row => row.Amount));
        // Hits without damage still get rows but do not lengthen the combo.
        Assert.Equal(damage == 0 ? 0 : hits, app.skl_combo_num);
    }

    [Fact]
    public void Nobody_dodges_asleep_and_some_always_do()
    {
        Wear(Hero, 84);
        game.atk_hit_chk(app, Foe, Hero, 1);
        Assert.False(app.attack_hit_flg);
        // Sleep outweighs the dodge that Hero's gear has just given.
        app.btl_chr_stat[Hero] = 1 << StatusSleep;
        game.atk_hit_chk(app, Foe, Hero, 1);
        Assert.True(app.attack_hit_flg);
        // The certain hit must not also set the bit for criticals.
        Assert.Equal(0, app.other_flg & 0x100);
    }
}
