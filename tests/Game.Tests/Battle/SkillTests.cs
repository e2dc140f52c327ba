using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>The skills of the tables that do more than hurt, from their arrival to the end of their aftermath.</summary>
public class SkillTests(BuiltTables built) : Arena(built)
{
    static readonly (string Word, int Bit)[] ailments =
    [
        ("idle", StatusIdle), ("poison", StatusPoison), ("paralysis", StatusParalysis), ("sleep", StatusSleep), ("fatigue", StatusFatigue),
        ("virus", StatusVirus), ("confusion", StatusConfusion), ("rage", StatusRage),
    ];

    static readonly (string Word, int Bit)[] states = [("mirror", 13), ("no-magic", 14), ("counters", 20), ("no-skills", 21), ("rises-again", 25), ("countdown", 26), ("fast", 27)];
    const int Shrunk = 1 << 25;

    (string Word, short[] Changes)[] Parameters => [("agility", app.btl_chr_add_agl), ("strength", app.btl_chr_add_str), ("defence", app.btl_chr_add_def), ("mind", app.btl_chr_add_mnd)];

    /// <summary>What is not as it was when the actor entered.</summary>
    string StateOf(int idx) => app.btl_chr_hp[idx] == 0 ? "fallen" : string.Join(' ', (IEnumerable<string>)
    [
        .. app.btl_chr_hp[idx] == 1000 ? [] : new[] { $"hp={app.btl_chr_hp[idx]}" },
        .. app.btl_chr_sp[idx] == 100 ? [] : new[] { $"mp={app.btl_chr_sp[idx]}" },
        .. ailments.Where(a => (app.btl_chr_stat[idx] >> a.Bit & 1) != 0).Select(a => a.Word),
        .. states.Where(s => (app.btl_chr_flg[idx] >> s.Bit & 1) != 0).Select(s => s.Word),
        .. (app.btl_chr_flg2[idx] & Shrunk) == 0 ? [] : new[] { "shrunk" },
        .. Parameters.Where(p => p.Changes[idx] != 0).Select(p => $"{p.Word}={p.Changes[idx]}"),
    ]);

    void Give(int idx, string state)
    {
        foreach (var words in state.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split('=')))
            switch (words)
            {
                case ["fallen"]:
                    game.btl_death_set(app, idx, 0);
                    (app.btl_chr_hp_max[idx], app.btl_chr_sp_max[idx]) = (1000, 100); // a fall reads them anew from the saved game
                    break;
                case ["hp", var hp]: app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = int.Parse(hp); break;
                case ["mp", var mp]: app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = int.Parse(mp); break;
                case ["shrunk"]: app.btl_chr_flg2[idx] |= Shrunk; break;
                case [var name, var by]:
                    var (parameter, change) = (Array.FindIndex(Parameters, p => p.Word == name), int.Parse(by));
                    game.para_chg_dat_set(app, idx, change, 0, change < 0 ? 4 + parameter : parameter, 5, 8, 11, change, 0);
                    break;
                case [var name] when Array.Exists(states, s => s.Word == name): app.btl_chr_flg[idx] |= 1 << states.Single(s => s.Word == name).Bit; break;
                default: app.btl_chr_stat[idx] |= 1 << ailments.Single(a => a.Word == words[0]).Bit; break;
            }
    }

    /// <summary>The hero uses a skill; the first throw of chance is the one given.</summary>
    void Use(string name, int target, int roll = 0)
    {
        app.skillIdxSta = Array.IndexOf(e_skill_name_tbl, name);
        app.btl_com_dat = CommandMagic;
        app.btl_pha = BTLPHA_RUN;
        (app.btl_tag_set_tbl[0], app.tag_set_idx_max) = ((short)target, 1);
        NextRoll(roll);
        game.skill_effect_draw_end(app, target);
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        (app.moji_time, app.draw_dam_num_chk, app.chr_move_flg) = (0, false, false); // all has been shown
        game.btl_main(app);
        Assert.Equal(BTLPHA_TURN_END, app.btl_pha);
    }

    [Theory]
    [InlineData("Smelly Sock", 59, "", "poison")]
    [InlineData("Smelly Sock", 60, "", "")]
    [InlineData("Numbing Gaze", 44, "", "paralysis")]
    [InlineData("Homework", 39, "", "fatigue")]
    [InlineData("Rumour", 44, "", "virus")]
    [InlineData("Dizzy Dance", 29, "", "confusion")]
    [InlineData("Rude Gesture", 69, "", "rage")]
    [InlineData("Rude Gesture", 0, "idle", "")]
    [InlineData("Bedtime Story", 64, "", "idle sleep")]
    [InlineData("Bedtime Story", 65, "", "")]
    [InlineData("Lullaby", 0, "no-magic", "no-magic")]
    [InlineData("Shrinking Wash", 39, "", "shrunk")]
    [InlineData("Shrinking Wash", 40, "", "")]
    [InlineData("Alarm Clock", 99, "", "countdown")]
    [InlineData("Cold Shoulder", 99, "", "strength=-25 mind=-25")]
    [InlineData("Weigh the Worlds", 99, "defence=25", "strength=-50 defence=-25")]
    [InlineData("Traffic Jam", 99, "agility=-25", "agility=-50")]
    [InlineData("Set You Free", 99, "poison agility=-25 strength=50 mind=25", "poison agility=-25")]
    public void Ailments_take_hold_by_their_chance(string skill, int roll, string before, string after)
    {
        Give(Foe, before);
        Use(skill, Foe, roll);
        Assert.Equal((after, "", ""), (StateOf(Foe), StateOf(SecondFoe), StateOf(Hero)));
    }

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
    [InlineData("Now You Made Me Angry", "hp=10 mp=0 poison countdown shrunk defence=-25", "", "")]
    [InlineData("Glimmer", "hp=10 poison", "hp=10 poison", "hp=10 poison")]
    public void Some_skills_come_back_to_their_users(string skill, string before, string hero, string partner)
    {
        Give(Hero, before);
        Give(Priestess, before);
        app.brave_target_idx[Hero] = Priestess;
        Use(skill, Foe, 99);
        Assert.Equal((hero, partner), (StateOf(Hero), StateOf(Priestess)));
    }

    [Fact]
    public void Who_was_given_its_wish_leaves_a_gift_and_teaches_nothing()
    {
        const int gummy = 0, magicJelly = 6, received = 1 << 14, experience = 14;
        (app.emy_req_use_item[0], app.btl_chr_flg3[Foe], app.monster_dat_tbl[0][experience]) = (gummy, received, 50);
        Use("Guard Up", Hero);
        Assert.Equal((0, 1, 1, 0), (app.btl_chr_hp[Foe], app.btl_mst_max, app.scr_flg[SF_ITEM_CNT + magicJelly], app.btl_get_exp));
    }
}
