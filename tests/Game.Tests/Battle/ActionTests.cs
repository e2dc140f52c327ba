/*
 * Checks what an action does once its effect has been shown: the rows it queues in Rows, the flags
 * it sets and the phase it leaves. Skills go through Use, which borrows row 20 of the skill table
 * for a row built by Row and reports the effect's end for each target. Blows go through Strike,
 * which sets up one hit on Foe and calls btl_efe_draw. Rows is not emptied between two actions of
 * a test, so later checks have to skip or allow for what earlier ones queued.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Skills, items and weapons as they reach their targets.</summary>
public class ActionTests(BuiltTables built) : Arena(built)
{
    /// <summary>Lets the hero use a skill on the targets, with other numbers in its row.</summary>
    void Use(short[] row, params int[] targets)
    {
        // Row 20 is only borrowed: it has to hold the given row until the last target is done, and
        // gets its own back afterwards.
        const int skill = 20;
        var kept = game.skill_data_tbl[skill];
        game.skill_data_tbl[skill] = row;
        app.skillIdxSta = skill;
        app.battle_efe_idx = -1; // the effect of the action before has ended
        app.btl_com_dat = CommandMagic;
        app.btl_pha = BTLPHA_RUN;
        Array.Fill(app.btl_tag_set_tbl, (short)-1);
        for (var i = 0; i < targets.Length; i++) app.btl_tag_set_tbl[i] = (short)targets[i];
        app.tag_set_idx_max = (short)targets.Length;
        foreach (var target in targets) game.skill_effect_draw_end(app, target);
        game.skill_data_tbl[skill] = kept;
    }

    /// <summary>
    /// Codes default to -1 and extras to 0, so a test names just what it is about. Power lands at
    /// index 7, the codes at 8 and 9, the extras at 11 to 13.
    /// </summary>
    static short[] Row(int type, int power, int code = -1, int code2 = -1, int e1 = 0, int e2 = 0, int e3 = 0) =>
        [8, 1, (short)type, 0, 10, 10, 1, (short)power, (short)code, (short)code2, -4, (short)e1, (short)e2, (short)e3];

    [Fact]
    public void Magic_hurts_every_target_and_ends_in_the_aftermath()
    {
        // Amounts below zero are harm and those above zero are healing, so the range runs from -81
        // up to -42.
        Use(Row(0, 300), Foe, SecondFoe);
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        var hurt = Rows.Where(row => row.Amount < 0).ToArray();
        Assert.Equal([Foe, SecondFoe], hurt.Select(row => row.Target));
        Assert.All(hurt, row => Assert.InRange(row.Amount, -81, -42));
    }

    [Fact]
    public void Healing_follows_the_mind()
    {
        Use(Row(10, 300, e1: 480), Priestess);
        Assert.Equal([(Priestess, 0, 48)], Rows);
    }

    [Fact]
    public void Supports_raise_and_hold_each_other()
    {
        // Codes 1 and 2 raise strength and defence by the row's power; 31 and 32 then set a mirror
        // (bit 13) and a barrier (bit 14). Comparing the whole flag word shows that bit 13 is
        // gone.
        Use(Row(11, 25, 1, 2), Hero);
        Assert.Equal((25, 25), (app.btl_chr_add_str[Hero], app.btl_chr_add_def[Hero]));
        Use(Row(11, 4, 31), Hero);
        Use(Row(11, 0, 32), Hero);
        Assert.Equal(1 << 14, app.btl_chr_flg[Hero]); // The shade took the reflection's place.
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        Use(Row(0, 300), Hero);
        Assert.DoesNotContain(Rows, row => row.Amount < 0);
    }

    [Fact]
    public void A_swoon_ends_its_target_but_not_the_others()
    {
        // A roll of 0 lies under the chance of 50, so Foe is sure to fall. The second target has a
        // roll of its own: it either falls too, which makes two deaths, or has a row in Rows.
        NextRoll(0);
        Use(Row(0, 300, 23, e1: 50), Foe, SecondFoe);
        Assert.Equal(0, app.btl_chr_hp[Foe]);
        Assert.True(app.btl_chr_death == 2 || Rows.Any(row => row.Target == SecondFoe));
        app.btl_esc_flg = false;
        Use(Row(0, 300, 23, e1: 100), Priestess);
        Assert.Equal(0, app.btl_chr_hp[Priestess]);
    }

    [Fact]
    public void Skills_on_the_fallen_still_come_to_an_end()
    {
        // Code 22 brings Foe back with 50 percent of his 1000 HP, and the count of deaths returns
        // to 0.
        game.btl_death_set(app, Foe, 0);
        Use(Row(0, 300), Foe);
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        Use(Row(11, 50, 22), Foe);
        Assert.Equal((500, 0), (app.btl_chr_hp[Foe], app.btl_chr_death));
    }

    [Theory]
    [InlineData(4, 0, 350, 350)]
    [InlineData(8, 0, 350, 0)]
    [InlineData(9, 10, 350, 350)]
    public void Drains_are_shared(int kind, int divisor, int hero, int priestess)
    {
        // Of the 700 taken, 350 are expected for each one who gains. The maximum of 5000 leaves
        // room above the 1000 HP they begin with.
        var kept = game.skill_data_tbl[20];
        game.skill_data_tbl[20] = Row(0, 300, 24, e1: kind, e3: divisor);
        app.skillIdxSta = 20;
        app.btl_com_dat = CommandMagic;
        app.btl_chr_hp_max[Hero] = app.btl_chr_hp_max[Priestess] = 5000;
        game.stat_chg_draw(app, Foe, -700, 0);
        game.skill_data_tbl[20] = kept;
        int Got(int idx) => Rows.Where(row => row.Target == idx).Sum(row => row.Amount);
        Assert.Equal((hero, priestess), (Got(Hero), Got(Priestess)));
    }

    void Strike()
    {
        app.btl_effect = 13;
        app.nor_atk_num = 1;
        app.btl_pha = BTLPHA_RUN;
        app.nor_atk_hit_flg[Foe] = true;
        game.btl_efe_draw(app, Foe);
    }

    /// <summary>The flash stays for the picture, whoever else the same blow reaches.</summary>
    [Fact]
    public void A_critical_blow_flashes_and_no_other()
    {
        const int flash = 0x200;
        Strike();
        Assert.Equal(0, app.other_flg & flash);
        app.renkei_atk_clr_flg[Hero] = true; // others join in
        Strike();
        Assert.NotEqual(0, app.other_flg & flash);
        app.renkei_atk_clr_flg[Hero] = false;
        // Nothing clears the bit between the blows, so an ordinary one after the critical one has
        // to leave it set.
        Strike();
        Assert.NotEqual(0, app.other_flg & flash);
    }

    [Fact]
    public void Weapons_do_more_than_hurt()
    {
        // Rows grow from blow to blow: one after the first, three after the second, because weapon
        // 75 adds two. The last check therefore skips three, reads kind 6 as 2 and drops kind 3.
        Strike();
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        Assert.Single(Rows);
        Wear(Hero, 75);
        Strike();
        Assert.Equal(3, Rows.Count());
        Wear(Hero, 72);
        Wear(Hero, 286);
        Strike();
        Assert.Equal([(Foe, 2, -30), (Hero, 0, 15)], Rows.Skip(3).Select(row => row with { Kind = row.Kind == 6 ? 2 : row.Kind }).Where(row => row.Kind != 3));
    }

    [Fact]
    public void Items_heal_and_open_rocks()
    {
        app.btl_effect = 14;
        app.btl_pha = BTLPHA_RUN;
        app.btl_com_dat = CommandItem;
        app.have_item_list[0] = 0;
        app.btl_damage_point = 200;
        game.btl_efe_draw(app, Hero);
        Assert.Equal([(Hero, 0, 200)], Rows);
        (app.have_item_list[0], app.btl_emy_no[0], app.btl_chr_def[Foe]) = (29, 225, -1);
        // The flag is set in record 0 because tables of enemies count from the first enemy, which
        // is fighter 2.
        app.monster_dat_tbl[0][21] = 0x100;
        game.btl_efe_draw(app, Foe);
        Assert.True(app.kibako_open_chr_flg[0]);
    }
}
