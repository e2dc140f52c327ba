using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What enemies take into account before they act: a temper's conditions and the ways to aim.</summary>
public class MindTests(BuiltTables built) : Arena(built)
{
    /// <summary>Gives the enemies a temper of one rule for the time of a call.</summary>
    void With(short condition, short number, short action, short onlyWeak, Action call)
    {
        var kept = game.btl_mon_thk_tbl[0];
        game.btl_mon_thk_tbl[0] = [0, condition, number, action, onlyWeak, 0, 0, 0, 0, 0, 0, 0, 0, -1];
        app.btl_act_que_tbl[0] = Foe;
        call();
        game.btl_mon_thk_tbl[0] = kept;
    }

    [Theory]
    [InlineData(8, 1, "", true)] // the priestess is here
    [InlineData(8, 5, "", false)]
    [InlineData(13, 1, "mirror", true)]
    [InlineData(13, 2, "mirror", false)]
    [InlineData(16, 40, "", true)] // one of this kind can act
    [InlineData(16, 41, "", false)]
    public void Events_come_when_they_should(short condition, short number, string hero, bool comes)
    {
        const int acceptsTwice = 112;
        Give(Hero, hero);
        app.btl_pha = BTLPHA_EVENT_RULES;
        With(condition, number, acceptsTwice, 0, () => game.btl_main(app));
        Assert.Equal(comes, app.btl_mon_ev_chk[0][0]);
    }

    [Theory]
    [InlineData(5, 2, 0, "", true)]
    [InlineData(5, 2, 0, "sleep", false)]
    [InlineData(16, 40, 0, "sleep", true)]
    [InlineData(16, 41, 0, "", false)]
    [InlineData(0, 0, 1, "", false)]
    [InlineData(0, 0, 1, "poison", true)]
    [InlineData(0, 0, 1, "defence=-25", true)]
    public void Rules_hold_when_they_should(short condition, short number, short onlyWeak, string foe, bool holds)
    {
        Give(Foe, foe);
        (app.monster_dat_tbl[0][MonsterSkills], app.tag_lock_idx[0]) = (1, -1);
        app.btl_emy_skill[0] = [214, 215, -120, -120, -120];
        app.btl_pha = BTLPHA_ACT;
        app.btl_chr_turn[Foe] = 1;
        With(condition, number, 2, onlyWeak, () => game.btl_main(app));
        Assert.Equal(holds ? 215 : 0, app.btl_chr_skill[Foe]);
    }

    /// <summary>Whoever chooses an order reads below each enemy what its next turn brings, or nothing.</summary>
    [Fact]
    public void No_monster_belies_the_word_below_it()
    {
        const int monsters = 364, turns = 6, tries = 5, steps = 9, luggage = 0x100, prepared = 1 << 2;
        var (kept, belied) = (0, new SortedSet<string>());
        for (short monster = 0; monster < monsters; monster++)
        {
            Array.Fill(app.now_monster_group_tbl, (short)-1);
            app.now_monster_group_tbl[0] = monster;
            game.monster_set(app);
            var record = app.monster_dat_tbl[0];
            if (record[MonsterSkills] == 0 || (record[MonsterFlags] & luggage) != 0) continue;
            game.monster_skill_tbl_set(app, 0, record[MonsterSkills] - 1, 5);
            (app.btl_mst_thk[0], app.tag_lock_idx[0]) = ((short)record[MonsterRoutine], -1);
            for (var life = 0; life < tries; life++)
            {
                app.btl_chr_vector[Foe] = 0;
                Array.Clear(app.btl_mon_ev_cnt[0]);
                Array.Clear(app.btl_mon_ev_chk[0]);
                (app.btl_mst_skl_tbl_no[0], app.skill_fore_use_flg[0]) = (0, 0);
                for (short turn = 0; turn < turns; turn++)
                {
                    (app.btl_chr_flg[Foe], app.btl_chr_flg2[Foe], app.btl_chr_turn[Foe]) = (0, 0, turn);
                    var word = game.WordBelow(app, Foe);
                    (app.btl_act_que_tbl[0], app.btl_chr_turn[Foe], app.btl_pha) = (Foe, (short)(turn + 1), BTLPHA_EVENT_RULES);
                    for (var step = 0; step < steps && app.btl_pha != BTLPHA_RUN && (app.btl_chr_flg[Foe] & prepared) == 0; step++)
                    {
                        app.btlaniTime = 0;
                        game.btl_main(app);
                    }
                    if (app.btl_chr_vector[Foe] != 0) break; // it leaves, as those who doze do
                    if (word is null or "Raises the fallen") continue; // nobody has fallen
                    if ((app.btl_chr_flg[Foe] & prepared) != 0 && Player.FairParty.Promises[word].Contains(game.skill_data_tbl[app.btl_chr_skill[Foe]][SkillEffect])) kept++;
                    else belied.Add($"{e_monster_name_tbl[monster]}, turn {turn + 1}: {word}");
                }
            }
        }
        Assert.True(belied.Count == 0, string.Join("; ", belied));
        Assert.True(kept > monsters);
    }

    /// <summary>Who sleeps, has been taken from behind or is too small for it heals nobody with its next turn; under some leaders perhaps not.</summary>
    [Theory]
    [InlineData("", 0, -1, "Heals others")]
    [InlineData("sleep", 0, -1, null)]
    [InlineData("paralysis", 0, -1, null)]
    [InlineData("shrunk", 0, -1, null)]
    [InlineData("", 1, -1, null)]
    [InlineData("", 0, 12, "Heals others")]
    [InlineData("", 0, 13, null)]
    [InlineData("", 0, 17, null)]
    public void Words_are_for_what_comes_for_certain(string foe, sbyte away, sbyte rule, string? word)
    {
        const int groupNap = 309;
        Give(Foe, foe);
        (app.btl_chr_vector[Foe], app.leader_kouka, app.btl_emy_skill[0][0]) = (away, rule, groupNap);
        With(0, 0, 1, 0, () => Assert.Equal(word, game.WordBelow(app, Foe)));
        Give(SecondFoe, "fallen");
        With(0, 0, 1, 0, () => Assert.Equal(word is null ? null : "Heals itself", game.WordBelow(app, Foe)));
    }

    /// <summary>Who winds up and is made too small for it fails with its next turn, whatever it would cast then.</summary>
    [Fact]
    public void No_word_tells_of_the_turn_after_a_blow_that_fails()
    {
        const int slam = 238, lullaby = 280, prepared = 1 << 2;
        Give(Foe, "shrunk");
        app.btl_emy_skill[0][0] = lullaby;
        With(0, 0, 1, 0, () => Assert.Equal("Sends to sleep", game.WordBelow(app, Foe)));
        (app.btl_chr_flg[Foe], app.btl_chr_skill[Foe]) = (prepared, slam);
        With(0, 0, 1, 0, () => Assert.Null(game.WordBelow(app, Foe)));
    }

    /// <summary>The fallen lie from turn to turn of the second enemy: whoever mends is told to do so only as long as it will.</summary>
    [Theory]
    [InlineData(SecondFoe, Foe, "Raises the fallen")]
    [InlineData(Foe, SecondFoe, null)]
    public void Nobody_is_said_to_raise_whom_it_never_will(int mender, int fallen, string? word)
    {
        const int mends = 43, revives = 328;
        app.btl_mst_thk[mender - Foe] = mends;
        Give(fallen, "fallen");
        Assert.Equal(word, game.WordBelow(app, mender));
        for (var turn = 0; turn < 5 && app.btl_chr_skill[mender] != revives; turn++)
        {
            app.btl_act_que_tbl[0] = (short)mender;
            game.btl_data_ini(app);
            app.btl_pha = BTLPHA_EVENT_RULES;
            game.btl_main(app);
        }
        Assert.Equal(word != null, app.btl_chr_skill[mender] == revives);
    }

    /// <summary>Types: 10 healing, 9 weakening. A cure goes to whoever is hurt, what takes strength away to whoever has gained some.</summary>
    [Theory]
    [InlineData(10, 0, "hp=400", "", SecondFoe)]
    [InlineData(10, 0, "", "", -1)]
    [InlineData(9, 41, "", "strength=25", Priestess)]
    public void Skills_are_for_who_needs_them(short type, short effect, string friend, string priestess, int expected)
    {
        const int spare = 403;
        game.skill_data_tbl[spare] = [0, 0, type, 0, 0, 0, 0, 100, effect, -1, -1, 0, 0, 0];
        Give(SecondFoe, friend);
        Give(Priestess, priestess);
        if (priestess != "") app.btl_chr_stat[Priestess] |= 1 << 1;
        (app.monster_dat_tbl[0][MonsterSkills], app.tag_lock_idx[0]) = (1, Hero);
        app.btl_emy_skill[0] = [214, spare, -120, -120, -120];
        app.btl_pha = BTLPHA_ACT;
        With(0, 0, 2, 0, () => game.btl_main(app));
        Assert.Equal(expected, (app.btl_chr_flg[Foe] & 4) != 0 ? app.btl_chr_skill_tag[Foe] : -1); // else it just strikes
    }

    [Theory]
    [InlineData(1, "hp=900", "hp=800", Priestess)]
    [InlineData(1, "hp=100", "fallen", Hero)]
    [InlineData(2, "", "", Priestess)] // has the thinner armour
    [InlineData(3, "", "", Priestess)] // she prepares a spell
    [InlineData(4, "", "", Hero)]
    [InlineData(6, "", "", Hero)] // stands in front
    [InlineData(8, "", "", Priestess)]
    [InlineData(10, "", "", Hero)]
    [InlineData(11, "", "", Priestess)]
    public void Ways_to_aim(short way, string hero, string priestess, int expected)
    {
        Give(Hero, hero);
        Give(Priestess, priestess);
        app.btl_chr_def[Priestess]--;
        (app.btl_chr_pos[Hero], app.btl_chr_pos[Priestess]) = (0, 1);
        app.btl_chr_flg[Priestess] |= 4;
        app.tag_lock_idx[0] = -1;
        var aimed = new List<int>();
        for (var i = 0; i < 20; i++)
        {
            (app.btl_act_que_tbl[0], app.btl_act_que_tbl[1], app.btl_act_que_tbl[2], app.btl_act_que_tbl[3]) = (Foe, Hero, Priestess, SecondFoe);
            app.btl_mst_tag_thk[0] = (sbyte)way;
            app.btl_pha = BTLPHA_ACT;
            game.btl_main(app);
            aimed.Add(app.Attack_Target);
        }
        // Now and then anybody is struck by the leader's fame.
        Assert.True(aimed.Count(target => target == expected) >= 16, string.Join(' ', aimed));
    }
}
