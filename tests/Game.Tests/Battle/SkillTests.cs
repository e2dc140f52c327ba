/*
 * Plays skills by name in a small battle and compares the fighters before and after. Give puts a
 * fighter into a state written in words, Use lets the head of the queue apply the skill to a
 * target, and StateOf writes the state back in the same words. An empty string means nothing out
 * of the ordinary, so full life and MP go unnamed. The last tests set the game's arrays directly.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>The skills of the tables that do more than hurt, from their arrival to the end of their aftermath.</summary>
public class SkillTests(BuiltTables built) : Arena(built)
{
    /// <summary>
    /// A roll succeeds when it is below the chance: Smelly Sock takes hold at 59 and fails at 60,
    /// so its chance is 60 in 100. Heads or Tails uses the roll to choose, life up to 49 and MP
    /// from 50. The state before matters too: Traffic Jam lowers agility from -25 to -50, and
    /// no-magic keeps the Lullaby off.
    /// </summary>
    [Theory]
    [InlineData("Smelly Sock", 59, "", "poison")]
    [InlineData("Smelly Sock", 60, "", "")]
    [InlineData("Numbing Gaze", 44, "", "paralysis")]
    [InlineData("Homework", 34, "", "poison fatigue rage")]
    [InlineData("Homework", 35, "", "")]
    [InlineData("Rumour", 44, "", "virus")]
    [InlineData("Dizzy Dance", 24, "", "fatigue confusion")]
    [InlineData("Sap Drip", 39, "", "idle poison")]
    [InlineData("Rude Gesture", 69, "", "rage")]
    [InlineData("Rude Gesture", 0, "idle", "")]
    [InlineData("Bedtime Story", 64, "", "idle sleep")]
    [InlineData("Bedtime Story", 65, "", "")]
    [InlineData("Lullaby", 0, "no-magic", "no-magic")]
    [InlineData("Shrinking Wash", 39, "", "shrunk")]
    [InlineData("Shrinking Wash", 40, "", "")]
    [InlineData("Alarm Clock", 99, "", "countdown")]
    [InlineData("Cold Shoulder", 99, "", "strength=-25 mind=-25")]
    [InlineData("Bad Haircut", 99, "", "agility=-25 strength=-25 defence=-25 mind=-25")]
    [InlineData("Forget Your Spell", 99, "", "agility=-25 mind=-25")]
    [InlineData("Heads or Tails", 49, "", "hp=1")]
    [InlineData("Heads or Tails", 50, "", "mp=1")]
    [InlineData("Free Sample", 99, "hp=10", "mp=1")]
    [InlineData("Gossip", 29, "", "virus")]
    [InlineData("Traffic Jam", 99, "agility=-25", "agility=-50")]
    [InlineData("Set You Free", 99, "poison agility=-25 strength=50 mind=25", "poison agility=-25")]
    public void Ailments_take_hold_by_their_chance(string skill, int roll, string before, string after)
    {
        Give(Foe, before);
        Use(skill, Foe, roll);
        Assert.Equal((after, "", ""), (StateOf(Foe), StateOf(SecondFoe), StateOf(Hero)));
    }

    /// <summary>
    /// The head of the queue acts, so Foe is put there to aim the skill at Hero. At 29 the wait is
    /// 3, at 30 there is none.
    /// </summary>
    [Theory]
    [InlineData(29, 3)]
    [InlineData(30, 0)]
    public void Gossip_keeps_from_unisons_whomever_it_reaches(int roll, int turns)
    {
        app.btl_act_que_tbl[0] = Foe;
        Use("Gossip", Hero, roll);
        Assert.Equal(turns, app.scr_hensu[SV_UNISON_WAIT + Hero]);
    }

    /// <summary>
    /// Healing adds to what is there: Evergreen turns 100 life into 400. Protections displace one
    /// another, as when Bristle's returns-blows takes the place of mirror. Revive Cure leaves
    /// someone alone who still stands with 10 life. Hero must stay unchanged, so a skill that
    /// spread over the party would fail.
    /// </summary>
    [Theory]
    [InlineData("Team Spirit", "strength=50", "agility=25 strength=50")]
    [InlineData("Golden Age", "poison sleep shrunk", "agility=50 strength=50 defence=50 mind=50")]
    [InlineData("Twilight Gift", "hp=10 virus confusion strength=-25", "strength=-25")]
    [InlineData("Evergreen", "hp=100", "hp=400")]
    [InlineData("Snack Time", "hp=100 mp=10", "hp=400 mp=40")]
    [InlineData("Revive Cure", "fallen mp=10", "hp=500 mp=10")]
    [InlineData("Revive Cure", "hp=10", "hp=10")]
    [InlineData("Reunion", "fallen mp=10", "")]
    [InlineData("Spare Stuffing", "", "rises-again")]
    [InlineData("Shake It Off", "poison virus fatigue idle", "fatigue strength=25")] // the gravest three
    [InlineData("Home Remedy", "hp=500", "hp=1")]
    [InlineData("Bristle", "mirror", "returns-blows")]
    [InlineData("Ice Mirror", "returns-blows", "returns-magic")]
    [InlineData("Change of Armour", "resists-magic", "resists-blows")]
    [InlineData("Rally the Engines", "", "agility=25 strength=25")]
    [InlineData("Umbrella", "mirror", "no-skills")]
    [InlineData("Nullify", "", "no-magic")]
    [InlineData("Curtsey", "", "counters")]
    [InlineData("Head Start", "", "fast agility=25 strength=25 defence=25 mind=25")]
    public void Support_heals_cures_and_protects(string skill, string before, string after)
    {
        Give(Priestess, before);
        Use(skill, Priestess);
        Assert.Equal((after, ""), (StateOf(Priestess), StateOf(Hero)));
    }

    /// <summary>The priestess is the hero's partner, and both begin in the same state.</summary>
    [Theory]
    [InlineData("Big Bang", "", "fallen", "")]
    [InlineData("Leapfrog", "", "agility=25", "agility=25")]
    [InlineData("Now You've Made Me Angry", "hp=10 mp=0 poison countdown shrunk defence=-25", "", "")]
    [InlineData("Glimmer", "hp=10 poison", "hp=10 poison", "hp=10 poison")]
    public void Some_skills_come_back_to_their_users(string skill, string before, string hero, string partner)
    {
        Give(Hero, before);
        Give(Priestess, before);
        app.brave_target_idx[Hero] = Priestess;
        Use(skill, Foe, 99);
        Assert.Equal((hero, partner), (StateOf(Hero), StateOf(Priestess)));
    }

    /// <summary>The width of mirrored bodies is negative.</summary>
    [Theory]
    [InlineData(1.5f, 1.7f)]
    [InlineData(-1.5f, -1.7f)]
    public void Whoever_grows_is_wider_and_taller(float width, float wider)
    {
        (app.btl_chr_scale[Foe, 0], app.btl_chr_scale[Foe, 1]) = (app.btl_chr_scale_kp[Foe, 0], app.btl_chr_scale_kp[Foe, 1]) = (width, 1.5f);
        // btl_chr_scale_req_chk carries the growth out over several calls, and 21 are enough to
        // finish it. Both sides move 0.2 away from zero, so -1.5 becomes -1.7.
        Use("Grow", Foe);
        for (var step = 0; step <= 20; step++) game.btl_chr_scale_req_chk(app);
        Assert.Equal((wider, 1.7f), (app.btl_chr_scale[Foe, 0], MathF.Round(app.btl_chr_scale[Foe, 1], 3)));

        // Foe acts again and calls its twin. The twin must get the scale from before the growth,
        // 1.5 and not 1.7, and a mirrored width keeps its sign.
        const int twin = 4, callsTwin = 290;
        (app.btl_act_que_tbl[0], app.btl_chr_skill[Foe], app.btl_pha, app.btlaniTime) = (Foe, callsTwin, BTLPHA_ACT, 0);
        app.btl_chr_flg[Foe] |= 1 << 2;
        app.skillIdxSta = callsTwin;
        game.btl_main(app);
        Assert.Equal((width, 1.5f), (app.btl_chr_scale[twin, 0], app.btl_chr_scale[twin, 1])); // it hasn't grown yet
    }

    [Fact]
    public void Stamping_feet_wake_whoever_lives_in_a_barrel()
    {
        // Number 218 with flag 0x100 is a barrel without agility; once woken it takes the 15 from
        // takara_spd. StateOf must name only the strength of the dance, as waking is no boost.
        const int barrel = 218, thing = 0x100, flags = 21;
        (app.btl_emy_no[0], app.monster_dat_tbl[0][flags], app.takara_spd[0], app.btl_chr_agl[Foe]) = (barrel, thing, 15, 0);
        Use("War Dance", Foe);
        Assert.Equal((15, "strength=25"), (app.btl_chr_agl[Foe], StateOf(Foe)));
    }

    [Fact]
    public void Who_was_given_its_wish_leaves_a_gift_and_teaches_nothing()
    {
        // The wish is item 0, and the mark in btl_chr_flg3 says that it was granted. Guard Up on
        // Hero only lets a turn pass: after it Foe is gone without a blow, item 6 is in the bag
        // and the 50 experience are not paid.
        const int gummy = 0, magicJelly = 6, received = 1 << 14, experience = 14;
        (app.emy_req_use_item[0], app.btl_chr_flg3[Foe], app.monster_dat_tbl[0][experience]) = (gummy, received, 50);
        app.btl_efe_obj_id_emy[0] = new("glow"); // it was preparing something
        Use("Guard Up", Hero);
        Assert.Equal((0, 1, 1, 0), (app.btl_chr_hp[Foe], app.btl_mst_max, app.scr_flg[SF_ITEM_CNT + magicJelly], app.btl_get_exp));
        Assert.Null(app.btl_efe_obj_id_emy[0]);
    }
}
