/*
 * Checks the 3D side of the game with one small puppet: reading its text, copying and deleting
 * objects, cameras, clips, cuts and textures. Each test gets a new desk with the puppet's files,
 * and Load puts a copy into a numbered slot. World x runs to the left as seen, so a place on the
 * right in the model's text has a negative x here. Time passes only when a test advances a node or
 * the stage.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

public sealed class ModelTests : IDisposable
{
    /// <summary>
    /// Parts are measured in pixels and scaled by the size, so 30 by 40 pixels become 0.3 by 0.4. A
    /// clip line has the name, layer, way of ending and length in seconds; a key line has the node,
    /// the time and then the offset from the node's place at rest.
    /// </summary>
    const string Puppet = """
        texture skin
        size 0.01
        node shadow - 0 0
        node arm - 0.5 1      # to the right, as seen
        part 10 20 30 40 0 40 3
        node hand arm 0 1 90
        clip wait00 0 loop 1
        key arm 0 0 0 0 1 1 line
        key arm 0.5 1 0 0 1 1 line
        clip hit 1 once 0.5
        key arm 0 0 2
        clip fall 0 hold 1
        key arm 1 0 -1 0 line
        """;

    readonly DrawingDesk desk = new();
    gameSystem Game => desk.Game;

    public ModelTests()
    {
        desk.Picture("skin", 100, 100);
        desk.Model("puppet", Puppet);
    }

    public void Dispose() => desk.Dispose();

    Node Load(int slot)
    {
        GSYS.fbx_data_read(slot, "puppet");
        return GSYS.cobj_data_obj[slot]!;
    }

    [Fact]
    public void Copies_share_one_model_and_go_at_the_start_of_the_next_step()
    {
        Node first = Load(3), second = Load(40);
        Assert.NotSame(first, second);
        // The copy in slot 40 gets no model entry of its own. Removing slot 3 is only a mark until
        // the next Begin, and the copy must outlive it although the model is then no longer listed
        // as read.
        Assert.Null(GSYS.gobj3d_tbl[40]);
        GSYS.fbx_data_read(60, "unknown");
        Assert.Null(GSYS.cobj_data_obj[60]);

        Game.deleteSceneObjectRec(3);
        Assert.Same(first, GSYS.cobj_data_obj[3]);
        desk.Begin();
        Assert.Null(GSYS.cobj_data_obj[3]);
        Assert.DoesNotContain(first, desk.Platform.Stage.Nodes);
        Assert.Equal(-1, GSYS.fbx_read_chk("puppet"));
        Assert.Same(second, GSYS.cobj_data_obj[40]);
    }

    [Fact]
    public void What_hangs_on_an_object_moves_and_goes_with_it()
    {
        Load(0);
        var shadow = Load(36);
        GSYS.obj_parent_set(0, 36, "hand");
        Game.M_postTranslate2(0, 5, 6, 7);
        // The hand is right of the foot as seen, which is towards -x, and one unit above the arm.
        Assert.Equal(new Vector3(4.5f, 8, 7), Round(shadow.WorldPosition));
        Game.deleteSceneObjectRec(0);
        desk.Begin();
        Assert.Null(GSYS.cobj_data_obj[36]);
    }

    /// <summary>
    /// Three decimals hide the errors of float sums, so that places can be compared exactly.
    /// </summary>
    static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));

    [Fact]
    public void The_party_stands_right_of_the_enemies()
    {
        Game.req_flush(1);
        Game.g3d_req_init(0, 0, 960, 640, -50, 1000);
        Game.draw3d_camera2(new(-5.2f, 0.4f, 12), Node.Euler(0, 180, 0), Vector3.UnitY, 20);
        (Vector3 Place, int X, int Y)[] feet = [(new(-7.55f, -0.18f, 0.45f), 731, 382), (new(-5.2f, 0.4f, 1), 480, 320), (new(-1.9f, -1.3f, 0), 128, 501)];
        foreach (var (place, x, y) in feet)
        {
            var seen = Game.gcam!.WorldToViewport(place);
            // The view is 1136 wide with a margin of 88 on either side of the logical 960, and its
            // y runs upwards. The middle, 0.5 and 0.5, becomes 480 and 320, which is where the
            // second foot stands, straight ahead of the camera.
            Assert.Equal(x, seen.X * 1136 - 88, 0.6);
            Assert.Equal(y, (1 - seen.Y) * 640, 0.6);
        }
    }

    [Fact]
    public void A_shaken_camera_follows_a_pattern_of_eight_steps()
    {
        Game.cam_shake_flg = true;
        (float, float)[] expected = [(0, 0.1f), (0, 0.1f), (0, 0), (0, 0), (0.2f, -0.1f), (0.2f, -0.1f), (0, 0), (0, 0), (0, 0.1f)];
        foreach (var (x, y) in expected) Assert.Equal(new Vector3(x, y, 0), Game.shake_cam_chk(Vector3.Zero));
    }

    [Fact]
    public void Clips_move_parts_and_give_way_to_higher_layers()
    {
        var root = Load(0);
        var arm = root.Find("arm")!;
        var clips = root.Clips!;
        Vector3 At(float seconds)
        {
            root.Advance(seconds);
            return Round(arm.Position);
        }
        Assert.Equal(new(-0.5f, 1, 0), At(0));
        clips.Play("wait00");
        // At 0.25 seconds the arm is halfway to its key at 0.5, so x is -0.5 - 0.5 = -1. At 0.75
        // it is halfway back, which gives the same place.
        Assert.Equal(new(-1, 1, 0), At(0.25f));
        Assert.Equal(new(-1, 1, 0), At(0.5f)); // on its way back to the first key
        clips.Play("hit");
        // The clip hit is on layer 1 and hides wait00 for its 0.5 seconds, but the lower clip runs
        // on beneath it. That is why wait00 stands at 1.25 afterwards; the time isn't wrapped at
        // the loop's length.
        Assert.Equal(new(-0.5f, 3, 0), At(0.25f));
        Assert.Equal(new(-1, 1, 0), At(0.25f));
        Assert.False(clips.IsPlaying("hit"));
        Assert.Equal(1.25f, clips.Time("wait00"), 3);

        // The old clip plays on during the fade of 0.5 seconds and ends with it. The clip fall is
        // of the kind hold: it still counts as playing after its one second and keeps its last
        // key, y = 1 - 1 = 0.
        clips.CrossFade("fall", 0.5f);
        At(0.25f);
        Assert.True(clips.IsPlaying("wait00"));
        Assert.Equal(new(-0.5f, 0, 0), At(2));
        Assert.False(clips.IsPlaying("wait00"));
        Assert.True(clips.IsPlaying("fall"));
        clips.Stop("fall");
        Assert.Equal(new(-0.5f, 0, 0), At(1)); // the last pose stays
    }

    [Fact]
    public void A_queued_clip_waits_for_the_others()
    {
        var clips = Load(0).Clips!;
        clips.Play("hit");
        clips.PlayQueued("wait00");
        // The clip hit takes 0.5 seconds, so the queued one is still waiting at 0.4 and runs at
        // 0.6, although the two are on different layers.
        desk.Platform.Stage.Advance(0.4f);
        Assert.False(clips.IsPlaying("wait00"));
        desk.Platform.Stage.Advance(0.2f);
        Assert.True(clips.IsPlaying("wait00"));
    }

    [Fact]
    public void The_default_clip_can_be_set_in_steps()
    {
        var clips = Load(0).Clips!;
        Game.M_animate2_sub(0, 45, true);
        Assert.Equal(0.5f, clips.Time("wait00"));
        // Slot 99 has no object; the call must simply do nothing.
        Game.M_animate2_sub(99, 45, true);
    }

    [Fact]
    public void A_part_shows_its_cut_the_right_way_round()
    {
        var sheet = Load(0).Find("arm")!.Sheet!;
        // The pivot is the lower left corner as seen; world x runs to the left.
        Assert.Equal([-0.3, 0, 0.3, 0.4], new[] { sheet.Shape.X, sheet.Shape.Y, sheet.Shape.Width, sheet.Shape.Height }.Select(v => Math.Round(v, 4)));
        // The cut begins at its right edge, 10 + 30 = 40, and ends at 10. This mirrors the
        // picture, which makes up for x running to the left.
        Assert.Equal((40, 10), (sheet.Cut.X, sheet.Cut.Right));

        // A colour goes to the named node alone: naming the hand leaves the arm white.
        Game.g3d_col_set2(0, new Colour(1, 0, 0, 1), "hand");
        Assert.Equal(Colour.White, sheet.Colour);
        Game.g3d_col_set2(0, new Colour(1, 0, 0, 1), "arm");
        Assert.Equal(0, sheet.Colour.g);
    }

    [Fact]
    public void Textures_by_name_are_loaded_once()
    {
        desk.Picture("red", 10, 10);
        Load(8);
        Load(9);
        Game.makeTexture_png_sub(8, 108, "red", 0, 0, 0);
        Game.makeTexture_png_sub(9, 109, "red", 0, 0, 0);
        // The picture is already loaded as 108, so 109 stays empty and slot 9 shows the texture
        // that is there.
        Assert.Null(Game.tex_tbl[109]);
        Assert.Equal("red", GSYS.cobj_data_obj[9]!.Find("arm")!.Sheet!.Texture!.Name);
        Game.makeTexture_png_sub(8, 110, "none", 3, 0, 0);
        Assert.Contains("### set_material= cobj_num=8 tex_num=110 dblend=3", desk.Platform.Log.Lines);
    }

    [Theory]
    [InlineData("node a b 0 0", "no node 'b'"), InlineData("part 0 0 1 1 0 0", "needs a node"), InlineData("size x", "'x' is no number")]
    [InlineData("node a - 0 0\nclip c 0 loop 1\nkey a 2 0 0", "outside the clip"), InlineData("wheel 1", "'wheel' is unknown"), InlineData("texture", "wrong number")]
    public void Faults_are_told_with_their_line(string text, string fault)
    {
        var told = new List<string>();
        Models.Read("bad", new StringReader(text), (_, _) => null, told.Add);
        Assert.StartsWith($"line {text.Split('\n').Length}: ", Assert.Single(told), StringComparison.Ordinal);
        Assert.Contains(fault, told[0], StringComparison.Ordinal);
    }
}
