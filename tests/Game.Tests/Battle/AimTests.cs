using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Four members and two enemies, of whom the first has prepared something: whom the word below it names, and whom it hits.</summary>
public class AimTests : Arena
{
    const int Members = 4, Winder = 4, Other = 5, Prepared = 1 << 2, FirstOfMonsters = 214, Weakens = 9, AtRandom = 13;
    static readonly string[] names = ["Anna", "Bert", "Cora", "Dora"];

    public AimTests(BuiltTables built) : base(built)
    {
        game.btl_init(app);
        for (short member = 0; member < Members; member++)
        {
            (app.scr_hensu[SV_PARTY + member], app.ply_name_tbl[member]) = (member, names[member]);
            game.btl_chr_make(app, 0, 1000, 1000, 100, 100, 41, 0, 40, 14, 16, 16, 19, -1, 0, 0, 1, member, 3, 0);
            app.btl_chr_pos[member] = (short)(member % 2);
        }
        for (var foe = 0; foe < 2; foe++) game.btl_chr_make(app, 1, 1000, 1000, 100, 100, 40, 0, 30, 0, 16, 16, 15, -1, 0, 0, 1, 4 + 3 * foe, 3, 0);
        NextRoll(50);
    }

    /// <summary>
    /// In each round somebody is aimed at, and some fall while the other enemy acts. Only in the first one sees a step between two turns, as when
    /// somebody goes on by automatic battle: nothing may be left of what was said then.
    /// </summary>
    [Fact]
    public void A_blow_hits_whom_the_word_named()
    {
        const int allFell = (1 << Members) - 1;
        var (lies, named) = (new List<string>(), 0);
        for (short skill = FirstOfMonsters; skill < game.skill_data_tbl.Length; skill++)
        {
            var row = game.skill_data_tbl[skill];
            if (row[SkillCharge] == 10 || row[SkillType] >= Weakens) continue;
            for (var round = 0; round < Members * allFell; round++)
            {
                var (aimed, falls) = ((round + 1) % Members, round / Members);
                Live(0);
                (app.btl_chr_skill[Winder], app.btl_chr_skill_tag[Winder], app.btl_chr_flg[Winder]) = (skill, (sbyte)aimed, Prepared);
                Turn(Other, BTLPHA_WAIT, begun: round > 0);
                Turn(Other, BTLPHA_RUN);
                Live(falls);
                Turn(Other, BTLPHA_RUN);
                var word = game.state_words[Winder].SingleOrDefault().Text ?? "nothing";
                var hit = Blow();
                var next = Enumerable.Range(0, Members).First(member => (falls >> member & 1) == 0);
                var told = Array.FindIndex(names, word.EndsWith);
                var holds = told >= 0 ? hit is [var only] && only == told
                    : word.StartsWith("Wide open") || (word.EndsWith("guard!") ? hit.Contains(next) || row[SkillRange] == AtRandom : hit.Length > 1);
                if (told >= 0) named++;
                if (!holds)
                    lies.Add($"{e_skill_name_tbl[skill]} at {names[aimed]}, {falls:b4} fell: {word}, hits {string.Join(' ', hit.Select(member => names[member]))}");
            }
        }
        Assert.True(lies.Count == 0, $"{lies.Count}: {string.Join('\n', lies.Take(20))}");
        Assert.True(named > 100);
    }

    void Live(int fallen)
    {
        for (var member = 0; member < Members; member++) app.btl_chr_hp[member] = app.btl_chr_hp_write[member] = (fallen >> member & 1) == 0 ? 1000 : 0;
    }

    /// <summary>A step of somebody's turn is seen; the members follow in their order, then who winds up.</summary>
    void Turn(int actor, sbyte phase, bool begun = true)
    {
        (app.act_chr_flg, app.btl_auto_flg, app.btl_act_que_tbl[0], app.btl_pha) = (begun, true, (short)actor, phase);
        for (var idx = 0; idx < 6; idx++) app.btl_act_que_time_cnt[idx] = idx == Other ? 0 : 100 * (idx + 1);
        game.dam_draw(app);
    }

    int[] Blow()
    {
        Turn(Winder, BTLPHA_WAIT);
        game.btl_target_reset(app);
        (app.btl_pha, app.btlaniTime, app.btl_chr_sp_write[Winder]) = (BTLPHA_ACT, 30, 100);
        for (var step = 0; step < 60 && app.btl_pha == BTLPHA_ACT; step++) game.btl_main(app);
        app.dam_req_idx_max = 0;
        return [.. app.btl_tag_set_tbl.Where(target => target is >= 0 and < Members).Select(target => (int)target).Distinct()];
    }
}
