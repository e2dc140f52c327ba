/*
 * Sets up a small fight for the test classes that derive from it, and gives them the means to
 * steer and read it. The constructor makes fighters 0 to 3 in a fixed order, with equal HP and MP,
 * and resets party and equipment. Tests then change the state in app directly or by Wear and Give,
 * fix chance with NextRoll, and act by Use, which runs the skill's effect and lets EndAction carry
 * the fight to the end of the turn. StateOf and Rows tell what came of it, in the same words that
 * Give understands.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Two members against two enemies, with every number at hand.</summary>
public abstract class Arena : IClassFixture<BuiltTables>
{
    /// <summary>
    /// These are indexes into the tables of all fighters. Tables of enemies alone begin at Foe, so
    /// SecondFoe is entry SecondFoe - Foe = 1 there.
    /// </summary>
    protected const int Hero = 0, Priestess = 1, Foe = 2, SecondFoe = 3;

    protected readonly gameSystem game;
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so what a test changes in here
    /// ends with it.
    /// </summary>
    protected readonly GameLib app = new();

    protected Arena(BuiltTables built)
    {
        game = built.NewGame();
        // Static, and needed because tests compare English messages and look skills up by their
        // English names.
        japan = false;
        // An entry of -1 is an empty place in the party or an empty slot of equipment. Zero would
        // not do, as it is a valid number.
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY, 6);
        Array.Fill(app.scr_hensu, (short)-1, SV_EQ_WEAPON, 8);
        (app.scr_hensu[SV_PARTY], app.scr_hensu[SV_PARTY + 1]) = (0, 1);
        game.btl_init(app);
        // The order of these calls gives the fighters their indexes: members get 0 and 1, then
        // enemies 2 and 3, as the constants say.
        for (var i = 0; i < 2; i++) game.btl_chr_make(app, 0, 1000, 1000, 100, 100, 41, 0, 40, 14, 16, 16, 19, -1, 0, 0, 1, i, 3, 0);
        for (var i = 0; i < 2; i++) game.btl_chr_make(app, 1, 1000, 1000, 100, 100, 40, 0, 30, 0, 16, 16, 15, -1, 0, 0, 1, 4 + 3 * i, 3, 0);
        foreach (var record in app.monster_dat_tbl) (record[16], record[17], record[18]) = (-1, -1, -1);
        Array.Fill(app.btl_emy_no, (short)40);
        app.btl_esc_flg = true;
        app.btl_mst_max = 2;
        (app.btl_act_que_tbl[0], app.btl_act_que_tbl[1], app.btl_act_que_tbl[2], app.btl_act_que_tbl[3]) = (Hero, Priestess, Foe, SecondFoe);
        app.btl_com_dat = CommandAttack;
        app.btl_act_stn_time = 17;
        app.item_chk_cnt = 1;
    }

    /// <summary>Lets the next number of chance end on this percentage.</summary>
    protected void NextRoll(int percent)
    {
        // Tries one seed after the other and looks at the roll it would give, then puts the state
        // back, so that the game's next call of srnd draws that very roll. The percentage has to
        // be below 100, or no remainder ever matches and the search goes on.
        for (app.srnd_w[0] = 1; ; app.srnd_w[0]++)
        {
            var state = (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]);
            var roll = game.srnd(app) % 100;
            (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]) = state;
            if (roll == percent) return;
        }
    }

    /// <summary>
    /// The number decides the slot: 75 is a weapon, 207 armour, 258 a first accessory. A second
    /// accessory has to be written to SV_EQ_ACC2 directly, since another one here would replace the
    /// first.
    /// </summary>
    protected void Wear(int member, int item) =>
        app.scr_hensu[(item < 180 ? SV_EQ_WEAPON : item < 240 ? SV_EQ_ARMOUR : SV_EQ_ACC1) + member] = (short)item;

    /// <summary>Amounts of the queued rows, by target and kind.</summary>
    protected IEnumerable<(int Target, int Kind, int Amount)> Rows =>
        app.req_dam_tbl.Take(app.dam_req_idx_max).Select((row, i) => ((int)row[0], (int)row[2], app.req_dam_tbl_num[i]));

    /// <summary>
    /// Bits of btl_chr_stat. The two tables below are bits of btl_chr_flg and btl_chr_flg2, so a
    /// word has to stand in the table of its own field.
    /// </summary>
    static readonly (string Word, int Bit)[] ailments =
    [
        ("idle", StatusIdle), ("poison", StatusPoison), ("paralysis", StatusParalysis), ("sleep", StatusSleep), ("fatigue", StatusFatigue),
        ("virus", StatusVirus), ("confusion", StatusConfusion), ("rage", StatusRage), ("floats", StatusFloat),
    ];

    static readonly (string Word, int Bit)[] states = [("mirror", 13), ("no-magic", 14), ("counters", 20), ("no-skills", 21), ("rises-again", 25), ("countdown", 26), ("fast", 27)];
    static readonly (string Word, int Bit)[] states2 = [("shrunk", 25), ("resists-blows", 7), ("resists-magic", 15), ("returns-magic", 14), ("returns-blows", 16)];

    (string Word, short[] Changes)[] Parameters => [("agility", app.btl_chr_add_agl), ("strength", app.btl_chr_add_str), ("defence", app.btl_chr_add_def), ("mind", app.btl_chr_add_mnd)];

    /// <summary>What is not as it was when the actor entered.</summary>
    protected string StateOf(int idx) => app.btl_chr_hp[idx] == 0 ? "fallen" : string.Join(' ', (IEnumerable<string>)
    [
        .. app.btl_chr_hp[idx] == 1000 ? [] : new[] { $"hp={app.btl_chr_hp[idx]}" },
        .. app.btl_chr_sp[idx] == 100 ? [] : new[] { $"mp={app.btl_chr_sp[idx]}" },
        .. ailments.Where(a => (app.btl_chr_stat[idx] >> a.Bit & 1) != 0).Select(a => a.Word),
        .. states.Where(s => (app.btl_chr_flg[idx] >> s.Bit & 1) != 0).Select(s => s.Word),
        .. states2.Where(s => (app.btl_chr_flg2[idx] >> s.Bit & 1) != 0).Select(s => s.Word),
        .. Parameters.Where(p => p.Changes[idx] != 0).Select(p => $"{p.Word}={p.Changes[idx]}"),
    ]);

    /// <summary>
    /// Reads words such as "hp=500 poison agility=-25"; an empty text changes nothing. The order of
    /// the cases matters: "floats" sets two bits and has to come before the general ones, and an
    /// unknown single word makes Single throw.
    /// </summary>
    protected void Give(int idx, string state)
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
                case [var name] when Array.Exists(states2, s => s.Word == name): app.btl_chr_flg2[idx] |= 1 << states2.Single(s => s.Word == name).Bit; break;
                case ["floats"]: (app.btl_chr_flg2[idx], app.btl_chr_stat[idx]) = (app.btl_chr_flg2[idx] | 1 << 2, app.btl_chr_stat[idx] | 1 << StatusFloat); break;
                case [var name, var by]:
                    var (parameter, change) = (Array.FindIndex(Parameters, p => p.Word == name), int.Parse(by));
                    // Falls have numbers four above rises: "strength=25" is 1, "strength=-25" is
                    // 5.
                    game.para_chg_dat_set(app, idx, change, 0, change < 0 ? 4 + parameter : parameter, 5, 8, 11, change, 0);
                    break;
                case [var name] when Array.Exists(states, s => s.Word == name): app.btl_chr_flg[idx] |= 1 << states.Single(s => s.Word == name).Bit; break;
                default: app.btl_chr_stat[idx] |= 1 << ailments.Single(a => a.Word == words[0]).Bit; break;
            }
    }

    /// <summary>The hero uses a skill, by its name or "#" and its number; the first throw of chance is the one given.</summary>
    protected void Use(string name, int target, int roll = 0)
    {
        // A name finds the first skill that bears it; "#" and a number reach any other.
        app.skillIdxSta = name[0] == '#' ? int.Parse(name.AsSpan(1)) : Array.IndexOf(e_skill_name_tbl, name);
        app.btl_com_dat = CommandMagic;
        app.btl_pha = BTLPHA_RUN;
        app.battle_efe_idx = -1;
        (app.btl_tag_set_tbl[0], app.tag_set_idx_max) = ((short)target, 1);
        // Comes last before the effect, because any number drawn in between would use the roll up.
        NextRoll(roll);
        game.skill_effect_draw_end(app, target);
        EndAction();
    }

    /// <summary>All has been shown: the aftermath applies what the action did.</summary>
    protected void EndAction()
    {
        Assert.Equal(BTLPHA_AFTERMATH, app.btl_pha);
        // The counters are cleared in each step so that no waiting for the picture holds the fight
        // up. The limit of 400 turns a fight that hangs into a failed check.
        for (var step = 0; step < 400 && app.btl_pha == BTLPHA_AFTERMATH; step++)
        {
            (app.moji_time, app.draw_dam_num_chk, app.chr_move_flg) = (0, false, false);
            game.btl_main(app);
        }
        Assert.Equal(BTLPHA_TURN_END, app.btl_pha);
    }
}
