/*
 * Checks effects from the request to their end. A request fills rows of the shared buffer tables
 * and gives back a slot; draw_req_effect then puts nodes on the stage, Run lets time pass there,
 * and efe_control frees the slots of what has ended. Other tests leave the queue out: they build a
 * Node by hand, add scripts to it and advance it themselves. The stage is reached through the
 * static Wk.platform, while counters, camera and the req_efe_ settings lie in the game and have to
 * be set before the call that reads them.
 */
using System.Numerics;
using Velmoria.Content.Building;
using Velmoria.Content.Effects;
using Velmoria.Engine;
using Velmoria.Tests.Data;

namespace Velmoria.Tests.Battle;

/// <summary>How effects are asked for, play and end.</summary>
public class EffectTests : Arena
{
    readonly BuiltTables built;

    public EffectTests(BuiltTables built) : base(built)
    {
        this.built = built;
        app = game.gameLibWork;
        (app.btl_ply_max, app.btl_chr_max) = (2, 4);
        Array.Fill(game.shared_data.one_draw_efe_idx, (short)-1);
        game.efe_all_reset(app);
        // This one file stands for the whole folder: while it is there, nothing is built, even if
        // the sources of the effects have changed.
        if (File.Exists(built.Folder + "content/effects/ef000.effect")) return;
        var problems = new Problems();
        var builder = new Builder(new Source(Folders.Repository), built.Folder + "content", built.Folder + "cache", problems, TextWriter.Null);
        Assert.True(builder.Build([new EffectWorkshop()], "effects"), string.Join("\n", problems.Lines));
    }

    /// <summary>
    /// Hides the inherited member of the same name. Code in this class sees game.gameLibWork, code
    /// in Arena still sees its own.
    /// </summary>
    new readonly GameLib app;

    /// <summary>
    /// Gives back the slot that the request took. The place is the same for all callers, so only
    /// number, actor and wait tell requests apart.
    /// </summary>
    int Ask(int effect, int actor = 0, int wait = 0) => game.effect_request(effect, 100, 200, 300, actor, wait, 1f, Vector3.Zero, Vector3.Zero);

    /// <summary>
    /// Time passes in whole steps of 1/30 second, and a step that has begun is finished: Run(0.01f)
    /// still advances the stage by one full step.
    /// </summary>
    static void Run(float seconds)
    {
        for (var t = 0f; t < seconds; t += 1 / 30f) Wk.platform.Stage.Advance(1 / 30f);
    }

    [Fact]
    public void Slots_are_freed_together_when_the_last_counted_effect_has_ended()
    {
        Assert.Equal([0, 1, 2], new[] { Ask(3), Ask(8), Ask(805) });
        // Moves where the search for a slot begins. The next request lands in 50, while the one
        // after it goes on at 3, so the start holds for a single request.
        game.shared_data.efe_req_idx_start = 50;
        Assert.Equal([50, 3], new[] { Ask(3), Ask(3) });
        game.draw_req_effect(0, 0);
        // Five slots are taken but only four requests are counted, so one of them keeps nobody
        // waiting.
        Assert.Equal((5, 4), (game.shared_data.effect_req_cnt, game.req_efe_idx));
        Run(0.6f);
        game.efe_control();
        // Three of the four counted effects have ended by now, yet no slot is given back: the five
        // go together once the count reaches 0.
        Assert.Equal((5, 1), (game.shared_data.effect_req_cnt, game.req_efe_idx));
        Run(3);
        game.efe_control();
        Assert.Equal((0, 0), (game.shared_data.effect_req_cnt, game.req_efe_idx));
        Assert.All(game.shared_data.efe_buff_data_efe_no, no => Assert.Equal(-1, no));
        Assert.Empty(Wk.platform.Stage.Nodes);
    }

    [Fact]
    public void A_missing_effect_keeps_nobody_waiting()
    {
        Ask(499);
        game.efe_particle_set(777, 0, 0, 0, 0, 1, 1, 0, default, default, "");
        // One request counts until drawing finds that there is nothing to play. If the count
        // stayed at 1, whoever waits for 0 would wait for ever.
        Assert.Equal(1, game.req_efe_idx);
        game.draw_req_effect(0, 0);
        Assert.Equal(0, game.req_efe_idx);
    }

    [Fact]
    public void Chains_delay_their_effects_and_play_some_only_once()
    {
        // One request for a chain fills seven rows. Measured from the first, at -100, the others
        // come 18, 80, 86, 91, 100 and 135 later; waits are negative and a later effect is further
        // below zero.
        Ask(585, 1, 30);
        var waits = gameSystem.efe_buff_data_mk_wait[..7];
        Assert.Equal([-100, -118, -180, -186, -191, -200, -235], waits.Select(w => (int)w));

        game.efe_all_reset(app);
        // Forgets which effects have been played already; the reset above is followed by this in
        // the constructor's manner, so that the chain starts afresh.
        Array.Fill(game.shared_data.one_draw_efe_idx, (short)-1);
        Ask(510, 3, 1);
        Ask(510, 4, 1);
        // The first request brings 158 and 159, the second only another 159: 158 belongs to those
        // that play once however many actors ask for the chain. The -1 shows that no fourth row
        // was filled.
        Assert.Equal([158, 159, 159, -1], game.shared_data.efe_buff_data_efe_no[..4].Select(no => (int)no));
        Assert.Equal(-43, gameSystem.efe_buff_data_mk_wait[1]);
    }

    [Fact]
    public void A_delayed_effect_shows_nothing_until_its_time()
    {
        // A wait of -50 begins somewhere after 0.45 seconds of Run and before the further 0.2 are
        // over, which the two checks enclose.
        Ask(308, 0, -50);
        game.draw_req_effect(0, 0);
        Run(0.45f);
        Assert.False(game.cam_shake_flg || game.cam_flush_flg[0]);
        Run(0.2f);
        Assert.True(game.cam_shake_flg && game.cam_flush_flg[0]);
        Assert.Equal(1, game.cam_flush_num[0]);
        Run(2);
        Assert.False(game.cam_shake_flg);
    }

    [Fact]
    public void A_flash_may_come_with_the_light_of_its_own_blast_but_not_after_it()
    {
        app.sysTim = 100;
        Ask(308);
        game.draw_req_effect(0, 0);
        Run(0.01f);
        Assert.True(game.cam_flush_flg[0]);
        app.sysTim++; // the picture is drawn
        // The flash came at 100. At 101 it may still be joined by another, at 106 it may not.
        Assert.True(game.MayFlash());
        app.sysTim += 5;
        Assert.False(game.MayFlash());
        Run(2);
    }

    /// <summary>Everything that skills, items, chains and rules ask for exists, shows something, and ends.</summary>
    [Fact]
    public void Whatever_is_asked_for_can_be_seen_and_ends()
    {
        // Numbers that the rules ask for directly; no table lists them for this test, so a new one
        // has to be added here by hand.
        int[] byRules = [0, 1, 2, 3, 4, 11, 143, 247, 254, 255, 256, 259, 260, 261, 262, 263, 277, 278, 279, 293, 294, 295, 296, 300, 301, 302, 303, 308, 483];
        // Signs are dropped, since tables also hold negative numbers. Chains are read in pairs
        // with the effect first; a last entry without a partner is left out, so a chain of five
        // gives entries 0 and 2. Numbers from 510 to 658 name chains, not files, and are filtered
        // out at the end.
        var asked = game.skill_data_tbl.Select(row => Math.Abs((int)row[10])).Where(no => no != 1)
            .Concat(game.anime_link_tbl.SelectMany(chain => chain.Where((_, i) => i % 2 == 0 && i + 1 < chain.Length)).Select(Math.Abs))
            .Concat(game.item_effect_no_tbl.Where(row => row.Length > 1).Select(row => Math.Abs((int)row[0])))
            .Concat(game.ran_efe_draw_tbl.Select(row => (int)row[1]))
            .Concat(byRules).Where(no => no < 510 || no > 658).Distinct().Order();
        foreach (var no in asked)
        {
            using var text = File.OpenText($"{built.Folder}content/effects/ef{no:D3}.effect");
            var effect = EffectTemplate.Read(text);
            // Only effect 0 may go on without end. The lower bound catches effects that are over
            // before anybody sees them, the upper one those that would hold up a battle.
            Assert.True(no == 0 ? effect.Endless : !effect.Endless && effect.Length is > 0.1f and < 3, $"effect {no} lasts {effect.Length} seconds");
        }
    }

    [Fact]
    public void Scripts_move_models_and_the_camera()
    {
        var model = new Node("model") { Position = new(9, 0, 0) };
        (game.now_act_ply_obj, game.now_act_ply_pos, game.req_efe_delay) = (model, new(1, 0, 0), 0);
        var effect = new Node("effect");
        effect.Add(new chr_mov(game, [new() { Goal = new(3, 0, 0), time = 1 }, new() { Goal = new(0, 5, 0), wait = 1.5f }]));
        // Sixteen calls, but the first only starts the script at time zero. Fifteen steps of 1/30
        // make half a second, so X is 1 + (3 - 1) * 0.5 = 2; the model's own X of 9 plays no part.
        for (var i = 0; i <= 15; i++) effect.Advance(1 / 30f);
        Assert.Equal(2, model.Position.X, 3); // half way, from the recorded place
        // Now 50 steps or 1.67 seconds have passed. The second move waits until 1.5 and has no
        // time of its own, so it jumps to its goal.
        for (var i = 0; i < 35; i++) effect.Advance(1 / 30f);
        Assert.Equal(new Vector3(0, 5, 0), model.Position);

        app.def_cam_pos = new(-5, 0, 12);
        // In the mode "act" the position is added to act_ver: (1, 0, 3) + (0, 2, -5) = (1, 2, -2).
        // The mode "end" takes def_cam_pos instead, here after a wait of 1.
        var camera = new cam_set2(game, [new() { PosMode = "act", Position = new(0, 2, -5), LookMode = "off" }, new() { PosMode = "end", LookMode = "off", wait = 1 }])
        {
            act_ver = new(1, 0, 3), now_cam_obj = new Camera("test"),
        };
        effect = new Node("effect");
        effect.Add(camera);
        effect.Advance(0.5f);
        Assert.Equal(new Vector3(1, 2, -2), game._cam);
        for (var i = 0; i < 3; i++) effect.Advance(0.5f);
        Assert.Equal(app.def_cam_pos, game._cam);
    }

    [Fact]
    public void A_camera_that_looks_at_a_point_gives_the_view_back()
    {
        (app.def_cam_pos, game.field_of_view) = (new(0, 0, -10), 30);
        var camera = new cam_set(game, [new() { Look = new(0, 0, 5), camFov = 40 }, new() { PosMode = "end", camFov = 50, wait = 1, time = 1 }]) { now_cam_obj = new Camera("test") };
        var effect = new Node("effect");
        effect.Add(camera);
        effect.Advance(0.5f);
        Assert.Equal((Vector3.Zero, 40f), (game._cam, game.field_of_view));
        for (var i = 0; i < 3; i++) effect.Advance(0.5f);
        // The clock stands at 1.5: the second step began at 1 and takes 1, so the view is half way
        // from 40 to 50.
        Assert.Equal(45, game.field_of_view, 0.1f);
        for (var i = 0; i < 3; i++) effect.Advance(0.5f);
        // The script is over at 2. What remains is the game's own 30 and not the 50 of the last
        // step.
        Assert.Equal((app.def_cam_pos, 30f), (game._cam, game.field_of_view));
    }

    [Fact]
    public void An_effect_changes_its_own_colour()
    {
        var part = new Node("part") { Sheet = new() { Colour = new(1, 1, 1, 1) } };
        var effect = new Node("effect");
        effect.Attach(part);
        effect.Add(new col_set([new() { Goal = new(0, 1, 0, 0), time = 1 }]));
        for (var i = 0; i < 3; i++) effect.Advance(0.25f);
        // Two quarters count after the starting call, so each channel is half way to its goal;
        // green starts at 1 and stays there.
        Assert.Equal(new Colour(0.5f, 1, 0.5f, 0.5f), part.Sheet.Colour);
    }

    /// <summary>"move" stands on the whole effect; parts made by hand may move by themselves.</summary>
    [Fact]
    public void Every_part_of_an_effect_learns_where_to_go()
    {
        Node effect = new("effect"), part = new("part"), own = new("own");
        effect.Attach(part);
        part.Attach(own);
        var (whole, flying, standing, looking) = (effect.Add(new Move { worldFlg = 1, trigger = new(0, 2, 0) }), part.Add(new Move { wait = 1 }),
            own.Add(new Move2 { target = new(1, 0, 0) }), own.Add(new LookAt()));
        (game.req_efe_delay, game.req_efe_speed) = (0.5f, 1);
        // The whole effect takes X from the given place but keeps its own height of 2, not 0.3 or
        // 2.3. A mover without points of its own gets both ends, and its wait grows by the delay:
        // 1 + 0.5. A target set by hand, as on Move2, is left alone.
        game.AimMovers(effect, new(1.5f, 0.3f, 0), new(3, 0, 0), new(-4, 0, 0));
        Assert.Equal((new(1.5f, 2, 0), new(3, 0, 0), new(-4, 0, 0), 1.5f), (whole.trigger, flying.trigger, flying.target, flying.wait));
        Assert.Equal((new(1, 0, 0), new(-4, 0, 0)), (standing.target, looking.trigger));
    }

    /// <summary>Also in an effect that is turned and larger, as on the other side and on giants; and those have their hands higher up.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(900, 0.5f)]
    public void What_is_thrown_flies_from_hand_to_target(int height, float hand)
    {
        (game.now_act_ply_obj_idx, app.btl_chr_body[app.btl_ply_max]) = (gameSystem.COBJ_EMY_TOP, new(0, 0, 0, height));
        var effect = EffectTemplate.Read(new StringReader("spray thrown at=0.1 life=0.4 cut=0,0,8,8")).Copy(game, "effect", null);
        (effect.Position, effect.Rotation, effect.Scale) = (new(-4, 0, 5), Node.Euler(0, 180, 0), new(2));
        (game.req_efe_delay, game.req_efe_speed) = (0, 1);
        // The effect is turned by 180 degrees and twice as large, so the flight only fits in the
        // world if both are undone. The effect's place adds the Z of 5 to points given with Z 0.
        game.AimMovers(effect, effect.Position, new(3, 0, 0), new(-4, 1, 0));
        var places = new List<Vector3>();
        for (var i = 0; i < 7; i++)
        {
            effect.Advance(0.1f);
            places.Add(effect.Children[0].WorldPosition);
        }
        // The first step, at 0.1, finds it in the hand. The third is 0.2 later, half of the life
        // of 0.4, so X is (3 - 4) / 2 = -0.5 and, for a hand at 0.5, Y is 0.75.
        Assert.True(Vector3.Distance(new(3, hand, 5), places[0]) < 0.001f && Vector3.Distance(new(-0.5f, (hand + 1) / 2, 5), places[2]) < 0.001f && Vector3.Distance(new(-4, 1, 5), places[^1]) < 0.001f, string.Join(' ', places));
    }

    [Fact]
    public void Nobody_runs_at_a_friend_whom_he_helps()
    {
        const int heal = 10, support = 11;
        // A number from 510 on is an index into the chains, less 510. The -1 entries must go
        // before the sign is dropped, or they would turn into effect 1.
        var looks = game.skill_data_tbl.Take(150).Where(row => row[2] is heal or support && Math.Abs((int)row[10]) >= 510)
            .SelectMany(row => game.anime_link_tbl[Math.Abs((int)row[10]) - 510].Where((no, i) => i % 2 == 0 && no != -1)).Select(Math.Abs).Distinct().ToArray();
        // The check below would also pass for an empty list.
        Assert.NotEmpty(looks);
        Assert.DoesNotContain(looks, no => File.ReadAllText($"{built.Folder}content/effects/ef{no:D3}.effect").Contains("actor-goes", StringComparison.Ordinal));
    }

    [Fact]
    public void An_effect_for_the_partner_of_a_unison_plays_on_the_partners_model()
    {
        Node leader = new("leader"), partner = new("partner");
        (game.now_act_ply_obj, game.now_act_ply_obj2) = (leader, partner);
        game.effect_request_sub(510, 0, 0, 0, 1, 0, 1f, 1, default, default);
        Assert.Equal((247, 1), (game.shared_data.efe_buff_data_efe_no[0], gameSystem.efe_buff_data_act_mode[0]));
        game.draw_req_effect(0, 0);
        // Drawing may aim at the partner, but the game's current actor must be the leader again
        // afterwards.
        Assert.Same(leader, game.now_act_ply_obj);
        Assert.Same(partner, Assert.Single(Wk.platform.Stage.Nodes).Get<ObjStalker>()?.tag_obj);
    }

    [Fact]
    public void What_was_asked_for_in_front_stays_there_and_goes_when_it_has_ended()
    {
        var front = new Node("front") { Particles = new(new Spray { Life = new(0.2f) }) };
        // Put on the stage without a request: the script itself has to move the node to the front
        // layer and take it away after the particles.
        front.Add(new star(game));
        Wk.platform.Stage.Nodes.Add(front);
        Run(0.1f);
        Assert.Equal(game.end_cam_layer, front.Layer);
        Run(3);
        Assert.DoesNotContain(front, Wk.platform.Stage.Nodes);
    }

    [Fact]
    public void A_trail_begins_with_its_effect_and_fades()
    {
        var trail = new Trail(0.18f, 1);
        var effect = new Node("effect") { Particles = new(new Spray { Life = new(1) }), Trail = trail };
        (game.req_efe_delay, game.req_efe_speed, game.req_efe_size) = (0.5f, 1, 1);
        effect.Add(new star2(game));
        void Pass(int frames)
        {
            // The effect moves one unit after each step, so that every step leaves the trail a new
            // place.
            for (var i = 0; i < frames; i++, effect.Position += Vector3.UnitX) effect.Advance(0.05f);
        }
        Pass(10);
        // Ten steps of 0.05 only use up the delay of 0.5, and nothing may be drawn from that time
        // although the effect was moving.
        Assert.Equal(0, trail.Count);
        Pass(10);
        // Points live for 0.18 seconds, so those aged 0, 0.05, 0.1 and 0.15 remain and the one of
        // 0.2 is gone.
        Assert.Equal(4, trail.Count);
    }
}
