/*
 * Builds small trees of nodes, gives each node under test one behaviour, lets time pass by hand
 * and compares the outcome with numbers worked out beforehand. Run moves time on, eight frames to
 * the second, and advancing a parent reaches the parts attached to it. Near forgives a thousandth
 * of a unit of rounding, and Ahead turns a rotation into a direction that can be compared. The
 * tests of sheets read the rectangle cut from the picture instead.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria.Tests.Battle;

/// <summary>What the parts of an effect do by themselves: where they are after a while, and which picture they show.</summary>
public class MoverTests
{
    /// <summary>Frames of an eighth of a second, which add up without a rest.</summary>
    static void Run(Node node, int frames)
    {
        for (var i = 0; i < frames; i++) node.Advance(0.125f);
    }

    static void Near(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.001f, $"{found}, not {expected}");

    static Vector3 Ahead(Node node) => Vector3.Transform(Vector3.UnitZ, node.Rotation);

    [Theory]
    [InlineData(false, 0, 2, 4, 10)]
    [InlineData(false, 1, 10, 8, 2)]
    [InlineData(true, 0, 102, 104, 110)]
    [InlineData(true, 1, 110, 108, 102)]
    public void A_move_waits_runs_and_stays_while_it_still_spins(bool fromItsPlace, int back, float first, float quarter, float last)
    {
        var node = new Node("part") { Position = new(100, 0, 0) };
        // With plyspd 2 a frame counts for 0.25 seconds, so the wait ends after two frames and the
        // move after six. A drainFlg of 1 swaps the two ends, and Move2 adds the node's starting
        // place, 100, to both.
        var move = node.Add(fromItsPlace ? new Move2() : new Move());
        (move.wait, move.moveTime, move.plyspd, move.yRot, move.drainFlg) = (0.5f, 1, 2, 9, back);
        (move.trigger, move.target) = (new(2, 0, 0), new(10, 0, 0));
        Run(node, 2);
        Near(new(first, 0, 0), node.Position);
        // A quarter of the way: 2 + 8 * 0.25 = 4, or 10 - 2 = 8 backwards.
        Run(node, 1);
        Near(new(quarter, 0, 0), node.Position);
        Run(node, 7);
        Near(new(last, 0, 0), node.Position);
        // yRot counts degrees a frame, whatever plyspd is: ten frames of 9 make 90, including
        // those of the wait and after the arrival.
        Near(Vector3.UnitX, Ahead(node));
    }

    [Fact]
    public void Parts_follow_face_and_drift()
    {
        // The effect stands apart from the actor, so a part that took a world position for its
        // local one would end up 5 off in z.
        var (actor, hand, effect) = (new Node("actor") { Position = new(1, 0, 0) }, new Node("hand") { Position = new(0, 2, 0) }, new Node("effect") { Position = new(0, 0, 5) });
        actor.Attach(hand);
        using var game = new Game();
        game.System.now_act_ply_obj = actor;
        Node Part(Behaviour behaviour)
        {
            var part = new Node("part");
            part.Add(behaviour);
            effect.Attach(part);
            return part;
        }
        var onActor = Part(new ObjStalker { tag_obj = actor });
        var beside = Part(new StaysWith(actor, new(0, 1, 0)));
        var fromHand = Part(new parts_pos_mov(game.System) { parts_name = "hand" });
        var inHand = Part(new parts_stalker(game.System) { parts_name = "hand" });
        var inTail = Part(new parts_stalker(game.System) { parts_name = "tail" });
        var facing = Part(new LookAt { trigger = new(3, 4, 5) });
        var aside = Part(new LookAt { trigger = new(3, 0, 5), fast_angle = 90 });
        var spinning = Part(new EFE_ParticleAction { setRot = new(0, 90, 0) });
        var drifting = Part(new EFE_ParticleAction { setRot = new(0, 90, 0), rotOffFlg = true, moveOnFlg = true, speed = 3 });
        drifting.Rotation = Node.Euler(0, 90, 0);
        var scattered = Part(new SM_randomPosition { PositionMaxY = 2 });

        // The first frame lets parts_pos_mov take the hand's old place, which it keeps;
        // parts_stalker goes along when the actor moves.
        Run(effect, 1);
        var scatteredTo = scattered.Position.Y;
        actor.Position = new(7, 0, 0);
        Run(effect, 7);
        Near(new(7, 0, 0), onActor.WorldPosition);
        Near(new(7, 1, 0), beside.WorldPosition);
        Near(new(1, 2, 0), fromHand.WorldPosition);
        Near(new(7, 2, 0), inHand.WorldPosition);
        // The actor has no part of that name, so this one stays where it was.
        Near(Vector3.Zero, inTail.Position);
        // From (0, 0, 5) to (3, 4, 5) is (3, 4, 0), divided by its length of 5.
        Near(new(0.6f, 0.8f, 0), Ahead(facing));
        // The target lies towards +X, and fast_angle adds a quarter turn about Y.
        Near(-Vector3.UnitZ, Ahead(aside));
        Near(Vector3.UnitX, Ahead(spinning));
        // One second at speed 3, straight ahead along the rotation given above.
        Near(new(3, 0, 0), drifting.Position);
        Near(new(0, scatteredTo, 0), scattered.Position);
        // The lower bound rules out zero, so the part must really have been moved.
        Assert.InRange(Math.Abs(scatteredTo), float.Epsilon, 2);
    }

    /// <summary>Eight pictures of 10 x 20 in two rows, one a frame.</summary>
    [Theory]
    [InlineData(false, 0, "1 2 3 4 5 6 7 0 1 2")]
    [InlineData(true, 0, "1 2 3 4 5 6 7 7 7 7")]
    [InlineData(false, 0.25f, "0 0 1 2 3 4 5 6 7 0")]
    public void A_sheet_shows_its_pictures_in_order_and_begins_anew_with_its_particles(bool once, float delay, string pictures)
    {
        var node = new Node("spray") { Sheet = new() { Cut = new(100, 200, 40, 40) }, Particles = new(new Spray { Endless = true }) };
        node.Add(new EFE_MeshAnime { uvX = 4, uvY = 2, animeSpeed = 8, onceFlg = once, delay = delay });
        float Next()
        {
            Run(node, 1);
            var cut = node.Sheet.Cut;
            Assert.Equal((10, 20), (cut.Width, cut.Height));
            // Column plus four for each row: a corner at (120, 220) is picture 2 + 4 = 6.
            return (cut.X - 100) / 10 + 4 * (cut.Y - 200) / 20;
        }
        for (var play = 0; play < 2; play++)
        {
            node.Particles.Playing = true;
            Assert.Equal(pictures, string.Join(' ', Enumerable.Range(0, 10).Select(_ => Next())));
            // Stopping empties the cut, so the second round also shows that the whole sheet's
            // measures are remembered.
            node.Particles.Playing = false;
            Run(node, 1);
            Assert.Equal(0, node.Sheet.Cut.Width);
        }
    }

    [Fact]
    public void A_scrolling_sheet_runs_upward_and_starts_over()
    {
        var node = new Node("beam") { Sheet = new() { Cut = new(100, 200, 40, 40) } };
        node.Add(new EFE_MeshAnime { offsetAnimeYFlg = true, offsetSpd = 3 });
        // A frame moves the cut by 3 * 0.125 of its height, 15. The third would pass a whole
        // height, so it returns to 200 and drops the surplus.
        foreach (var top in new[] { 185, 170, 200, 185 })
        {
            Run(node, 1);
            Assert.Equal(new Box(100, top, 40, 40), node.Sheet.Cut);
        }
    }
}
