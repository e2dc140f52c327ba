/*
 * Builds the early monsters out of simple solids, one public method for one creature, drawn
 * straight into the Puppet it receives. A method opens a named part with its pivot, its order
 * number and its motion, then adds shapes in figure coordinates, with y up and the face towards
 * +z. Shapes go to the part opened last, so a part has to be finished before the next one is
 * opened, or be opened again by name through p.Figure.Part. Paired limbs come from loops over side
 * -1 and 1, which mirror x and usually the sway. Canopy and BearOf are private helpers that hold
 * the longer recipes, and nothing is remembered between calls.
 */
using System.Numerics;
using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Monsters 0 to 21: what one meets from the first day.</summary>
static class SmallOnes
{
    public static void Pudding(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.07f, join: 0.2f);
        f.Drum(new(0, 0, 0), new(0, 0.9f, 0), 1.0f, 0.66f, 0.24f, "#F8D070");
        f.Ball(new(0, 0.9f, 0), new Vector3(0.68f, 0.3f, 0.68f), "#F8D070");
        // The disc is far wider than the pudding, but as a stain it lends colour and no bulk: what
        // lies above y 0.84 turns to caramel.
        f.Drum(new(0, 0.84f, 0), new(0, 2, 0), 2, 2, 0, "#A85828").Stain();
        // The drips must reach over the caramel's edge at 0.84 or they would float as loose spots.
        // The lowest one is centred at 0.62 with a half height of 0.26, so it runs from 0.36 up to
        // 0.88.
        foreach (var (x, y) in new[] { (-0.45f, 0.7f), (0.1f, 0.62f), (0.5f, 0.74f) }) f.Ball(new(x, y, 0.6f), new Vector3(0.16f, 0.26f, 0.4f), "#A85828").Stain();
        Face.Eyes(f, new(0, 0.5f, 0.82f), 0.26f, 0.15f);
        Face.Line(f, new(0, 0.27f, 0.93f), 0.12f, 0.05f);
        // The cherry is a part of its own so that it can wobble. Its ball reaches down to 1.09
        // while the pudding's top is at 1.2, so it stays sunk in while it sways.
        f = p.Part("cherry", new(0, 1.12f, 0), 12, sway: 8);
        f.Ball(new(0, 1.26f, 0), 0.17f, "#E03C50", Finish.Glass);
        f.Body().Stick(new(0, 1.38f, 0), new(0.12f, 1.66f, 0), 0.03f, 0.025f, "#5C8C3C");
    }

    public static void Mushroom(Puppet p)
    {
        // The body is declared before the feet, with its pivot and stretch, and gets its shapes
        // further down, when it is opened again.
        p.Part("body", Vector3.Zero, 10, stretch: 0.03f);
        foreach (var side in new[] { -1, 1 })
            p.Part(side < 0 ? "foot_l" : "foot_r", new(side * 0.26f, 0.16f, 0.05f), 5).Ball(new(side * 0.26f, 0.13f, 0.12f),
                new Vector3(0.22f, 0.14f, 0.3f), "#8C5C3C");
        // Back to the body, now with a join of 0.1. Without this line the stem and the face would
        // go to the right foot, which was opened last.
        var f = p.Figure.Part("body", 0.1f);
        f.Drum(new(0, 0.1f, 0), new(0, 0.95f, 0), 0.46f, 0.38f, 0.14f, "#FFF0D0");
        Face.Eyes(f, new(0, 0.62f, 0.38f), 0.18f, 0.12f, "#C8503C");
        Face.Line(f, new(0, 0.38f, 0.47f), 0.1f, -0.04f);
        f = p.Part("cap", new(0, 0.86f, 0), 12, sway: 5, lift: 0.02f);
        f.Ball(new(0, 0.84f, 0), new Vector3(1.0f, 0.82f, 0.96f), "#D84838");
        // Cuts the ball down to a dome. The box is given by half its size, so its top lies at -0.2
        // + 1 = 0.8, just under the cap's centre at 0.84. It has to stay in the cap's part: the
        // stem below must keep its full length.
        f.Box(new(0, -0.2f, 0), new(2, 1, 2), 0, "#D84838").Cut();
        // The spots are centred at z 0.6 and reach 0.6 either way, so they mark the front half of
        // the cap, from z 0 forwards, and leave the back plain.
        foreach (var (x, y, r) in new[] { (-0.5f, 1.2f, 0.2f), (0.1f, 1.42f, 0.2f), (0.62f, 1.12f, 0.17f), (0.14f, 1.0f, 0.12f) })
            f.Ball(new(x, y, 0.6f), new Vector3(r, r * 0.9f, 0.6f), "#FFF4E0").Stain();
    }

    public static void Hedgehog(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.03f, join: 0.05f);
        f.Ball(new(0, 0.58f, -0.15f), new Vector3(0.72f, 0.58f, 0.8f), "#7C5038");
        // A fixed seed gives the same quills on each drawing, so the monster does not change from
        // one run to the next.
        var chance = new Random(4);
        // The quills climb a spiral. A turn of 2.399 radians, the golden angle, keeps neighbours
        // from lining up in rows.
        for (var i = 0; i < 60; i++)
        {
            // The height grows from 0.1 at the first quill to 0.985 at the last one.
            float a = i * 2.399f, up = 0.1f + 0.9f * (i / 60f);
            // The circle narrows as the quills climb, from a factor of 1.03 to about 0.41, and the
            // -0.25 combs them backwards, away from the face.
            var way = Vector3.Normalize(new Vector3(MathF.Cos(a) * (1.1f - up * 0.7f), up, MathF.Sin(a) * (1.1f - up * 0.7f) - 0.25f));
            // Leaves the face bare. Quill 0 has a z of about -0.23 and stays; quill 6 points
            // forwards with about 0.91 and is dropped. A dropped quill takes no random number, so
            // another limit here also changes the lengths of the quills that follow.
            if (way.Z > 0.62f) continue;
            f.Body();
            // The radii are 0.06 less than those of the body's ball, so the quills are rooted
            // under the skin and show no gap at the base.
            var root = new Vector3(0, 0.56f, -0.15f) + way * new Vector3(0.66f, 0.52f, 0.74f);
            // A quill is between 0.26 and 0.36 long and runs to a point; one in three has the
            // lighter brown.
            f.Stick(root, root + way * (0.26f + 0.1f * (float)chance.NextDouble()), 0.075f, 0.012f, i % 3 == 0 ? "#A87848" : "#8C5C3C");
        }
        // A new body with a soft join, so that cheeks and snout melt into each other and not into
        // the last quill.
        f.Body(0.1f);
        f.Ball(new(0, 0.42f, 0.5f), new Vector3(0.44f, 0.36f, 0.42f), "#F4D4A8");
        f.Stick(new(0, 0.4f, 0.7f), new(0, 0.42f, 1.05f), 0.2f, 0.08f, "#F4D4A8");
        f.Body().Ball(new(0, 0.45f, 1.12f), 0.085f, "#3C2428", Finish.Glass);
        Face.Dots(f, new(0, 0.56f, 0.84f), 0.19f, 0.075f);
        // The paws are centred at y 0.1 with a half height of 0.1, so they just touch the ground.
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Ball(new(side * 0.36f, 0.1f, 0.4f), new Vector3(0.14f, 0.1f, 0.2f), "#C89068");
            f.Body().Ball(new(side * 0.36f, 0.1f, -0.4f), new Vector3(0.14f, 0.1f, 0.2f), "#C89068");
        }
    }

    public static void Bat(Puppet p)
    {
        // The pivot lies at the middle of the trunk, not on the ground, because this one hovers:
        // it has a lift in place of a stretch.
        var f = p.Part("body", new(0, 1.1f, 0), 10, lift: 0.05f, join: 0.1f);
        f.Ball(new(0, 1.1f, 0), new Vector3(0.42f, 0.44f, 0.4f), "#6C4C90");
        f.Ball(new(0, 0.98f, 0.2f), new Vector3(0.28f, 0.26f, 0.24f), "#B898D0");
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Lock(new(side * 0.2f, 1.36f, 0), new(side * 0.34f, 1.6f, 0), new(side * 0.34f, 1.92f, 0), 0.16f, 0.02f, "#6C4C90", new(0, 1.4f, -9), 0.5f, Finish.Cloth);
            f.Body().Drum(new(side * 0.09f, 0.98f, 0.42f), new(side * 0.09f, 0.84f, 0.42f), 0.05f, 0.01f, 0.005f, "#FFFFFF", Finish.Glow);
        }
        Face.Eyes(f, new(0, 1.2f, 0.34f), 0.17f, 0.12f);
        // The wings come after the face because f is given a new part here; anything meant for the
        // trunk has to be drawn above this loop.
        foreach (var side in new[] { -1, 1 })
        {
            // The sway takes the sign of the side, so that the wings beat as mirror images. The
            // left one has order 5 and the right one 14, on either side of the body's 10.
            f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.34f, 1.2f, 0), side < 0 ? 5 : 14, sway: side * 24);
            // Four strips fan out from one shoulder point and overlap into a wing. The first is
            // the dark leading edge and ends farthest out, at x 1.5 and y 1.15; the last ends at
            // 0.84 and 0.64, which gives the slanted lower rim.
            for (var i = 0; i < 4; i++)
            {
                f.Body(0.03f);
                f.Lock(new(side * 0.34f, 1.2f, 0), new(side * (0.8f + i * 0.1f), 1.7f - i * 0.2f, -0.05f),
                    new(side * (1.5f - i * 0.22f), 1.15f - i * 0.17f, -0.1f), 0.17f, 0.03f, i == 0 ? "#54386C" : "#8C64B4", new(0, 1, 9), 0.3f,
                    Finish.Cloth);
            }
        }
    }

    public static void Moomie(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.03f);
        // The whole shape comes from the shared drawing of that name, so a change there shows here
        // and in Intruder as well.
        Things.Thing.Draw(f, "moomie");
        // The shared drawing is used as it is while the monster is awake; only a sleeping one gets
        // lids on top.
        if (!Face.Sleeps(f)) return;
        // The 0.055 is not multiplied by side, so it moves the pair as a whole: the lids sit at x
        // -0.205 and 0.315.
        foreach (var side in new[] { -1, 1 }) Face.Lid(f, new(side * 0.26f + 0.055f, 1.3f, 0.95f), 0.1f, "#F0C8B0");
    }

    public static void Intruder(Puppet p)
    {
        // Not red: that one is the little Moomie's.
        const string wool = "#4E86C6", cream = "#FFE8C8", needle = "#B8763C";
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.04f);
        // Draws the same base as Moomie, and has to come before the scarf and the brows, which are
        // placed on its surface.
        Things.Thing.Draw(f, "moomie");
        // Wound all the way round, in one part with the wool so that its far side is hidden. Its end hangs down the flank, away from the snout.
        f.Body().Ring(new(0, 0.8f, -0.02f), new(0, 1, 0.24f), 0.9f, 0.13f, wool);
        // It has waited for a long time.
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.13f, 1.41f, 1.02f), new(side * 0.4f, 1.54f, 0.94f), 0.036f, 0.026f, "#5C3C40");
        // The hanging end is a part of its own, so that it can swing while the wound scarf stays
        // put. Its pivot is next to the knot, at the height of the ring.
        f = p.Part("scarf", new(-0.92f, 0.76f, 0.2f), 12, sway: 8);
        f.Ball(new(-0.98f, 0.76f, 0.2f), 0.17f, wool);
        // Somebody stopped in the middle of a row: both needles are still in it, and the thread hangs down.
        f.Body();
        // Coordinates up to Back count from this turned point beside the flank. The whole piece of
        // knitting can be moved or tilted here without touching a number below.
        f.At(new(-1.1f, 0.44f, 0.2f), 0, 34, -7);
        f.Box(Vector3.Zero, new(0.21f, 0.24f, 0.07f), 0.05f, wool, Finish.Cloth);
        // The stripes are stains, so they colour the cloth where they overlap it and add no
        // thickness.
        foreach (var y in (float[])[-0.1f, 0.05f]) f.Box(new(0, y, 0), new(0.3f, 0.035f, 0.2f), 0, cream).Stain();
        foreach (var side in (int[])[-1, 1])
        {
            // The tip takes the opposite sign of the knob, so the needles cross. Both pass x 0 at
            // a height of about -0.26, just under the cloth's lower edge at -0.24.
            Vector3 knob = new(side * 0.25f, -0.04f, 0.13f), tip = new(side * -0.2f, -0.44f, 0.12f);
            f.Body().Stick(knob, tip, 0.036f, 0.024f, needle);
            f.Body().Ball(knob, 0.07f, "#D8483C");
        }
        // The thread starts at that lower edge, so it seems to come out of the unfinished row.
        f.Body().Lock(new(0.14f, -0.24f, 0.02f), new(0.24f, -0.5f, 0.06f), new(0.04f, -0.66f, 0.04f), 0.03f, 0.026f, wool, new(0, 0, -9), 1, Finish.Wool);
        // Ends the local frame opened by At, so that later shapes would again count from the
        // figure's origin.
        f.Back();
    }

    public static void Squid(Puppet p)
    {
        // The wide join lets head, mantle and fins flow into one soft shape.
        var f = p.Part("body", new(0, 0.75f, 0), 12, stretch: 0.05f, join: 0.14f);
        f.Ball(new(0, 0.9f, 0), new Vector3(0.48f, 0.44f, 0.44f), "#F07C88");
        f.Drum(new(0, 0.95f, 0), new(0, 1.95f, 0), 0.42f, 0.06f, 0.05f, "#F07C88");
        foreach (var side in new[] { -1, 1 }) f.Lock(new(side * 0.14f, 1.7f, 0), new(side * 0.6f, 1.5f, 0), new(side * 0.5f, 1.15f, 0), 0.13f, 0.04f, "#F07C88", new(0, 1, -9), 0.5f, Finish.Cloth);
        Face.Eyes(f, new(0, 0.94f, 0.4f), 0.2f, 0.14f);
        Face.Open(f, new(0, 0.68f, 0.42f), 0.07f, 0.08f);
        // The arms are spread evenly around the middle: a runs from -0.9 to 0.9 in steps of 0.36.
        for (var i = 0; i < 6; i++)
        {
            var a = (i - 2.5f) * 0.36f;
            // The index makes the names distinct, so the arms move separately. Even ones lie under
            // the body's order and odd ones over it, which puts arms both behind and in front, and
            // the growing phase sends a wave along the row.
            f = p.Part("arm" + i, new(a * 0.42f, 0.62f, 0.1f), i % 2 == 0 ? 8 : 14, sway: 13, phase: i * 0.17f);
            // The tips spread wider than the roots, and the constant 0.12 bends them all to one
            // side: they run from x -0.915 to 1.155, while the roots lie within 0.378 of the
            // middle.
            f.Lock(new(a * 0.42f, 0.66f, 0.1f), new(a * 0.7f, 0.1f, 0.2f), new(a * 1.15f + 0.12f, 0.08f, 0.25f), 0.13f, 0.05f, "#F07C88", new(0, 0.4f, -9), 1, Finish.Cloth);
        }
    }

    public static void Bee(Puppet p)
    {
        var f = p.Part("body", new(0, 1.0f, 0), 10, lift: 0.05f);
        f.Ball(new(0, 1.0f, -0.2f), new Vector3(0.44f, 0.42f, 0.62f), "#F8C838");
        // The stripes lie at z -0.62, -0.32 and -0.02. They end at 0.05, short of the head, which
        // starts at 0.09 and so stays yellow.
        for (var i = 0; i < 3; i++) f.Box(new(0, 1, -0.62f + i * 0.3f), new(1, 1, 0.07f), 0, "#4C3430").Stain();
        f.Body().Drum(new(0, 0.98f, -0.78f), new(0, 0.94f, -1.06f), 0.09f, 0.01f, 0.005f, "#4C3430");
        f.Body().Ball(new(0, 1.1f, 0.44f), 0.35f, "#F8C838");
        Face.Eyes(f, new(0, 1.14f, 0.72f), 0.17f, 0.12f);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Lock(new(side * 0.12f, 1.38f, 0.5f), new(side * 0.2f, 1.66f, 0.6f), new(side * 0.3f, 1.7f, 0.8f), 0.03f, 0.03f, "#4C3430", Vector3.Zero, 1, Finish.Cloth);
            f.Ball(new(side * 0.3f, 1.7f, 0.8f), 0.06f, "#4C3430");
        }
        // The pot is much too large.
        f = p.Part("pot", new(0, 0.7f, 0.1f), 12, sway: 7);
        // Lets the pot's belly and its rim melt together; the join is set on the figure, since the
        // call above gave none.
        f.Join = 0.05f;
        f.Ball(new(0, 0.34f, 0.1f), new Vector3(0.44f, 0.36f, 0.44f), "#C8783C");
        f.Drum(new(0, 0.58f, 0.1f), new(0, 0.72f, 0.1f), 0.3f, 0.34f, 0.03f, "#C8783C");
        // The honey hangs from y 0.92 down to 0.4, so it begins above the rim at 0.72 and spills
        // over the front.
        f.Ball(new(0.1f, 0.66f, 0.42f), new Vector3(0.14f, 0.26f, 0.1f), "#FFD050", Finish.Glass);
        foreach (var side in new[] { -1, 1 })
        {
            // The wings are opened last and with a strong mirrored sway, one under the body's
            // order and one over it.
            f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.12f, 1.36f, -0.1f), side < 0 ? 6 : 14, sway: side * 30);
            f.Lock(new(side * 0.12f, 1.34f, -0.1f), new(side * 0.34f, 2.0f, -0.3f), new(side * 0.4f, 2.0f, -0.72f), 0.2f, 0.13f, "#D8F0FF", new(side * 9, 1, 0), 0.25f, Finish.Glass);
        }
    }

    public static void Frog(Puppet p)
    {
        // Everything on the frog sits in this one part, so it breathes and stretches as a whole,
        // and the wide join hides the seams between legs and trunk.
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.045f, join: 0.16f);
        f.Ball(new(0, 0.55f, 0), new Vector3(0.72f, 0.52f, 0.62f), "#68B84C");
        f.Ball(new(0, 0.82f, 0.15f), new Vector3(0.62f, 0.34f, 0.5f), "#68B84C");
        f.Ball(new(0, 0.36f, 0.5f), new Vector3(0.5f, 0.4f, 0.3f), "#F0F0B0").Stain();
        foreach (var side in new[] { -1, 1 })
        {
            // These bumps carry the eyes: their x of 0.32 is the same half distance that Face.Eyes
            // gets below, so the two have to be changed together.
            f.Ball(new(side * 0.32f, 1.12f, 0.2f), 0.21f, "#68B84C");
            f.Ball(new(side * 0.62f, 0.24f, -0.05f), new Vector3(0.26f, 0.26f, 0.42f), "#68B84C");
            f.Stick(new(side * 0.4f, 0.5f, 0.4f), new(side * 0.46f, 0.08f, 0.62f), 0.12f, 0.09f, "#68B84C");
            // Three toes fan out from the foot, 0.12 apart at their ends.
            for (var i = -1; i <= 1; i++) f.Stick(new(side * 0.46f, 0.07f, 0.6f), new(side * 0.46f + i * 0.12f, 0.05f, 0.82f), 0.05f, 0.06f, "#68B84C");
        }
        Face.Eyes(f, new(0, 1.16f, 0.36f), 0.32f, 0.13f, "#4C9038");
        Face.Line(f, new(0, 0.76f, 0.66f), 0.42f, -0.05f, 0.03f);
    }

    public static void Fish(Puppet p)
    {
        // Declared first and filled after the tail, which has the lower order and so belongs
        // behind the body.
        p.Part("body", Vector3.Zero, 10, sway: 2, stretch: 0.03f);
        var f = p.Part("tail", new(0, 0.3f, 0), 8, sway: 6);
        // The two tail fins splay out near the ground as if they were feet. They begin at y 0.4,
        // inside the belly that reaches down to 0.26, so the fish looks as if it stood on them.
        foreach (var side in new[] { -1, 1 })
            f.Body(0.05f).Lock(new(0, 0.4f, -0.05f), new(side * 0.2f, 0.12f, -0.05f), new(side * 0.62f, 0.06f, 0.1f), 0.2f, 0.05f, "#F0A040",
                new(0, 9, 0), 0.4f, Finish.Cloth);
        // Leaves the tail and returns to the body; the face below counts on this too.
        f = p.Figure.Part("body", 0.12f);
        f.Ball(new(0, 1.02f, 0), new Vector3(0.46f, 0.76f, 0.52f), "#5C9CD8");
        f.Ball(new(0, 0.9f, 0.5f), new Vector3(0.34f, 0.6f, 0.3f), "#F0F4FF").Stain();
        f.Body().Lock(new(0, 1.6f, -0.2f), new(0, 1.9f, -0.5f), new(0, 1.3f, -0.85f), 0.14f, 0.04f, "#F0A040", new(9, 1, 0), 0.3f, Finish.Cloth);
        Face.Eyes(f, new(0, 1.3f, 0.42f), 0.24f, 0.16f);
        Face.Open(f, new(0, 0.98f, 0.52f), 0.1f, 0.12f);
        // The fins replace f, so the face had to be finished before this loop.
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "fin_l" : "fin_r", new(side * 0.4f, 0.95f, 0.1f), side < 0 ? 7 : 13, sway: side * 16);
            f.Lock(new(side * 0.38f, 0.96f, 0.12f), new(side * 0.7f, 0.9f, 0.15f), new(side * 0.86f, 0.62f, 0.2f), 0.14f, 0.06f, "#F0A040", new(0, 1, -9), 0.4f, Finish.Cloth);
        }
    }

    public static void Ghost(Puppet p)
    {
        var f = p.Part("body", new(0, 1.0f, 0), 10, sway: 2, lift: 0.06f, stretch: 0.03f, join: 0.12f);
        f.Ball(new(0, 1.55f, 0), new Vector3(0.56f, 0.56f, 0.52f), "#F4F6FF");
        // The cloth is squashed to 0.85 of its depth; the hem below follows with its own radii,
        // 0.52 to 0.62, or about 0.84.
        f.Drum(new(0, 0.42f, 0), new(0, 1.5f, 0), 0.72f, 0.55f, 0.1f, "#F4F6FF").Flat(0.85f);
        // Eight balls, 45 degrees apart, make the wavy hem. Even ones sit at y 0.38 and odd ones
        // at 0.30.
        for (var i = 0; i < 8; i++) f.Ball(new(MathF.Sin(i * 0.785f) * 0.62f, 0.38f - i % 2 * 0.08f, MathF.Cos(i * 0.785f) * 0.52f), 0.18f, "#F4F6FF");
        // These eyes are plain balls and not drawn by Face.Eyes, so sleep is handled here: the
        // half height shrinks from 0.15 to 0.03 and leaves a slit.
        foreach (var side in new[] { -1, 1 }) f.Body().Ball(new(side * 0.2f, 1.58f, 0.47f), new Vector3(0.1f, Face.Sleeps(f) ? 0.03f : 0.15f, 0.08f), "#3C2C50", Finish.Glow);
        f.Body().Ball(new(0, 1.3f, 0.52f), new Vector3(0.12f, 0.09f, 0.06f), "#3C2C50", Finish.Glow);
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.5f, 1.25f, 0.1f), side < 0 ? 7 : 13, sway: side * 9);
            f.Lock(new(side * 0.44f, 1.26f, 0.1f), new(side * 0.86f, 1.36f, 0.3f), new(side * 0.92f, 1.0f, 0.5f), 0.19f, 0.13f, "#F4F6FF", new(0, 1, -9), 1, Finish.Cloth);
        }
    }

    public static void Sprout(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.04f, join: 0.1f);
        f.Ball(new(0, 0.56f, 0), new Vector3(0.64f, 0.56f, 0.6f), "#E8C890");
        // Earth on the lower part of the bulb. As a stain it can be wider than the bulb without
        // making it fatter.
        f.Ball(new(0, 0.1f, 0), new Vector3(0.9f, 0.4f, 0.9f), "#C89C64").Stain();
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.24f, 0.14f, 0.1f), new(side * 0.34f, 0.05f, 0.3f), 0.1f, 0.07f, "#C89C64");
        f.Stick(new(0, 1.0f, 0), new(0, 1.26f, 0), 0.16f, 0.07f, "#A8C860");
        Face.Eyes(f, new(0, 0.66f, 0.54f), 0.21f, 0.13f, "#C89C64");
        Face.Line(f, new(0, 0.4f, 0.6f), 0.12f, -0.05f);
        // Both leaves share one pivot near the top of the stalk, so they flap from the same point.
        // They also share order 8, since neither is nearer to the viewer.
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "leaf_l" : "leaf_r", new(0, 1.22f, 0), 8, sway: side * 11);
            f.Lock(new(0, 1.2f, 0), new(side * 0.4f, 1.8f, 0), new(side * 0.92f, 1.5f, 0), 0.28f, 0.02f, "#58B048", new(0, 1, -9), 0.3f, Finish.Leaf).Leaf();
        }
    }

    public static void Umbrella(Puppet p)
    {
        // The canopy comes after the leg, so the body is declared here and opened again in the
        // call to Canopy.
        p.Part("body", Vector3.Zero, 10, sway: 3, stretch: 0.03f);
        var f = p.Part("leg", new(0, 0.5f, 0), 6);
        f.Stick(new(0, 0.7f, 0), new(0, 0.16f, 0), 0.09f, 0.09f, "#B88450");
        f.Body(0.05f).Stick(new(0, 0.12f, 0.0f), new(0, 0.1f, 0.26f), 0.14f, 0.15f, "#A83C34");
        Canopy(p.Figure.Part("body"), "#8C54A8", "#F0C860");
        // Canopy returns nothing, so the mouth goes through p.Figure and lands in the body, the
        // part still open. It has to stay ahead of the tongue, which opens another.
        Face.Open(p.Figure, new(0, 0.86f, 0.72f), 0.16f, 0.1f);
        // Pivot and root lie at the mouth, so the tongue swings from there; order 13 keeps it in
        // front of the body.
        f = p.Part("tongue", new(0, 0.84f, 0.76f), 13, sway: 9);
        f.Lock(new(0, 0.86f, 0.74f), new(0, 0.7f, 1.0f), new(0.06f, 0.42f, 0.9f), 0.1f, 0.08f, "#F07088", new(0, 0, 0), 0.5f, Finish.Skin);
    }

    /// <summary>
    /// Draws the umbrella with its single eye into the part that is open in f, and changes that
    /// part's join. An even number of ribs lets the two colours alternate all the way round.
    /// </summary>
    static void Canopy(Figure f, string cloth, string tip)
    {
        f.Join = 0.05f;
        for (var i = 0; i < 8; i++)
        {
            // The ribs are 45 degrees apart, and 0.39 is about half of such a step. So the front
            // falls between two ribs, where the eye goes.
            var a = i * MathF.Tau / 8 + 0.39f;
            f.Stick(new(MathF.Sin(a) * 0.66f, 0.72f, MathF.Cos(a) * 0.66f), new(0, 1.9f, 0), 0.27f, 0.07f, i % 2 == 0 ? cloth : "#B078CC");
        }
        // Fills the cone behind the ribs, which then show as ridges on it.
        f.Drum(new(0, 0.7f, 0), new(0, 1.8f, 0), 0.72f, 0.1f, 0.05f, cloth);
        f.Body().Stick(new(0, 1.86f, 0), new(0, 2.2f, 0), 0.06f, 0.03f, tip, Finish.Metal);
        // A sleeping umbrella gets a lid and leaves early, without an eyeball. Whatever has to
        // show in both states belongs above this check.
        if (Face.Sleeps(f))
        {
            Face.Lid(f, new(0, 1.2f, 0.6f), 0.25f);
            return;
        }
        // White, pupil and glint are stacked forwards so that none hides the next: their fronts
        // lie at z 0.8, 0.86 and 0.9.
        f.Body().Ball(new(0, 1.2f, 0.6f), new Vector3(0.26f, 0.28f, 0.2f), "#FFFFFF", Finish.Glow);
        f.Body().Ball(new(0.02f, 1.17f, 0.76f), new Vector3(0.13f, 0.16f, 0.1f), "#2A1C28", Finish.Glow);
        f.Body().Ball(new(-0.05f, 1.24f, 0.85f), 0.05f, "#FFFFFF", Finish.Glow);
    }

    public static void GreatUmbrella(Puppet p)
    {
        p.Part("body", Vector3.Zero, 10, sway: 2, stretch: 0.03f);
        // The handle has the low order 5, so the canopy covers its upper end.
        var f = p.Part("handle", new(0, 0.6f, 0), 5, sway: 3);
        f.Stick(new(0, 0.9f, 0), new(0, 0.2f, 0), 0.07f, 0.07f, "#8C5C3C");
        f.Lock(new(0, 0.22f, 0), new(0, -0.02f, 0.1f), new(0, 0.16f, 0.36f), 0.07f, 0.07f, "#8C5C3C", new(9, 0, 0), 1, Finish.Cloth);
        // Back to the body for canopy and face, with a small join that keeps the panels distinct.
        f = p.Figure.Part("body", 0.04f);
        for (var i = 0; i < 10; i++)
        {
            // Ten panels, 36 degrees apart, starting at angle 0. So panel 0 points straight ahead
            // and gives the face an even ground, unlike the ribs in Canopy.
            var a = i * MathF.Tau / 10;
            // A panel starts at the crown, runs almost level to a radius of 1.0 and then drops to
            // y 0.78 at 1.34, which makes the deep bell shape.
            f.Lock(new(0, 1.78f, 0), new(MathF.Sin(a) * 1.0f, 1.74f, MathF.Cos(a) * 1.0f), new(MathF.Sin(a) * 1.34f, 0.78f, MathF.Cos(a) * 1.34f),
                0.36f, 0.2f, i % 2 == 0 ? "#3C3450" : "#54486C", new(0, 0.6f, 0), 0.3f, Finish.Cloth);
        }
        f.Body().Stick(new(0, 1.76f, 0), new(0, 2.1f, 0), 0.07f, 0.03f, "#C8CCD8", Finish.Metal);
        Face.Eyes(f, new(0, 1.22f, 1.12f), 0.36f, 0.19f, "#2C2440", "#FFF0A0");
        Face.Open(f, new(0, 0.84f, 1.3f), 0.3f, 0.12f, 5);
    }

    public static void Bear(Puppet p) => BearOf(p, "#8C5C3C", "#C89868", false);

    public static void Teddy(Puppet p) => BearOf(p, "#C8945C", "#F0D4A0", true);

    /// <summary>It only wants a hug.</summary>
    public static void OpenArms(Puppet p) => BearOf(p, "#C8945C", "#F0D4A0", true, true);

    /// <summary>
    /// The one recipe behind the bears. With toy set, the bear gets foot pads, an odd ear, button
    /// eyes and a red bow, and loses its claws; openArms moves nothing but the hands. The claws are
    /// placed for hanging arms, so openArms belongs together with toy.
    /// </summary>
    static void BearOf(Puppet p, string fur, string light, bool toy, bool openArms = false)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.025f, join: 0.18f);
        f.Ball(new(0, 0.86f, 0), new Vector3(0.72f, 0.8f, 0.62f), fur);
        f.Ball(new(0, 0.78f, 0.5f), new Vector3(0.46f, 0.52f, 0.3f), light).Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Stick(new(side * 0.36f, 0.4f, 0.05f), new(side * 0.42f, 0.16f, 0.2f), 0.27f, 0.22f, fur);
            if (toy) f.Ball(new(side * 0.42f, 0.18f, 0.4f), new Vector3(0.14f, 0.15f, 0.1f), light).Stain();
        }
        f = p.Part("head", new(0, 1.5f, 0.1f), 14, sway: 3, join: 0.1f);
        f.Ball(new(0, 1.86f, 0.12f), new Vector3(0.52f, 0.46f, 0.46f), fur);
        f.Ball(new(0, 1.74f, 0.48f), new Vector3(0.24f, 0.18f, 0.2f), light);
        foreach (var side in new[] { -1, 1 })
        {
            // On a toy the ear at positive x is blue, like a patch from other cloth; the condition
            // needs both toy and the side.
            f.Ball(new(side * 0.38f, 2.24f, 0.05f), new Vector3(0.18f, 0.18f, 0.1f), toy && side > 0 ? "#7CA8D8" : fur);
            f.Ball(new(side * 0.38f, 2.24f, 0.16f), new Vector3(0.1f, 0.1f, 0.08f), light).Stain();
        }
        f.Body().Ball(new(0, 1.82f, 0.68f), new Vector3(0.09f, 0.06f, 0.06f), "#3C2428", Finish.Glass);
        // Toy and animal part ways here for eyes and mouth. The buttons are solid discs, so they
        // look the same whether or not the bear sleeps.
        if (toy)
        {
            foreach (var side in new[] { -1, 1 }) f.Body().Drum(new(side * 0.2f, 1.94f, 0.5f), new(side * 0.2f, 1.94f, 0.58f), 0.09f, 0.09f, 0.02f, "#3C2428", Finish.Glass);
            Face.Line(f, new(0, 1.66f, 0.68f), 0.1f, 0.04f, 0.02f);
            f.Body().Stick(new(-0.1f, 1.4f, 0.45f), new(0.3f, 1.36f, 0.42f), 0.1f, 0.1f, "#D84858");
        }
        else
        {
            Face.Dots(f, new(0, 1.96f, 0.54f), 0.19f, 0.05f);
            Face.Line(f, new(0, 1.66f, 0.68f), 0.1f, -0.03f, 0.025f);
        }
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.56f, 1.28f, 0.05f), side < 0 ? 7 : 16, sway: side * 5);
            // Open arms keep the shoulder and reach forwards to z 0.95; otherwise the hands hang
            // at y 0.74, slightly outwards.
            f.Stick(new(side * 0.56f, 1.28f, 0.05f), openArms ? new(side * 0.6f, 1.36f, 0.95f) : new(side * 0.82f, 0.74f, 0.24f), 0.24f, 0.21f, fur);
            if (toy) continue;
            // The claws begin inside the hanging hand, about 0.16 from its centre with a radius of
            // 0.21, and their points come out at about 0.34.
            for (var i = -1; i <= 1; i++) f.Body().Drum(new(side * 0.84f + i * 0.09f, 0.64f, 0.36f), new(side * 0.85f + i * 0.1f, 0.48f, 0.46f), 0.05f, 0.01f, 0.005f, "#F4ECE0");
        }
    }

    public static void Armour(Puppet p)
    {
        const string plate = "#A8B4CC", trim = "#5C78B0";
        p.Part("body", Vector3.Zero, 10, stretch: 0.012f);
        foreach (var side in new[] { -1, 1 })
        {
            // Both legs lie under the body's order, so the skirt covers their tops; 5 and 6 settle
            // which of the two is in front.
            var leg = p.Part(side < 0 ? "leg_l" : "leg_r", new(side * 0.24f, 0.72f, 0), side < 0 ? 5 : 6);
            leg.Stick(new(side * 0.24f, 0.7f, 0), new(side * 0.28f, 0.2f, 0), 0.17f, 0.15f, plate, Finish.Metal);
            leg.Body().Stick(new(side * 0.28f, 0.12f, 0), new(side * 0.28f, 0.1f, 0.24f), 0.14f, 0.13f, trim, Finish.Metal);
        }
        var f = p.Figure.Part("body", 0.06f);
        f.Ball(new(0, 1.16f, 0), new Vector3(0.56f, 0.5f, 0.44f), plate, Finish.Metal);
        f.Drum(new(0, 0.62f, 0), new(0, 0.98f, 0), 0.46f, 0.36f, 0.04f, trim, Finish.Metal);
        f = p.Part("head", new(0, 1.6f, 0), 14, sway: 4, join: 0.03f);
        // Nobody is inside: only dark, and two sparks.
        f.Ball(new(0, 1.86f, 0), new Vector3(0.38f, 0.4f, 0.38f), plate, Finish.Metal);
        // Cuts the visor slit into the helmet, so it must follow the helmet's ball and come before
        // the new bodies below, which are not to be cut.
        f.Box(new(0, 1.84f, 0.36f), new(0.27f, 0.09f, 0.2f), 0.03f, "#1C1428").Cut();
        // The dark fills the helmet behind the slit and ends at z 0.28. The sparks sit right on
        // that surface and reach 0.325, still behind the helmet's front at 0.38.
        f.Body().Ball(new(0, 1.84f, 0.12f), new Vector3(0.3f, 0.16f, 0.16f), "#1C1428", Finish.Glow);
        foreach (var side in new[] { -1, 1 }) f.Body().Ball(new(side * 0.11f, 1.85f, 0.28f), 0.045f, "#FFE070", Finish.Glow);
        f.Body().Lock(new(0, 2.22f, 0), new(0, 2.6f, -0.15f), new(0, 2.2f, -0.56f), 0.13f, 0.06f, "#D84848", new(9, 2, 0), 0.5f, Finish.Cloth);
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "arm_l" : "arm_r", new(side * 0.56f, 1.4f, 0), side < 0 ? 7 : 16, sway: side * 4, join: 0.02f);
            f.Ball(new(side * 0.6f, 1.42f, 0), new Vector3(0.26f, 0.22f, 0.26f), trim, Finish.Metal);
            f.Stick(new(side * 0.62f, 1.34f, 0), new(side * 0.74f, 0.86f, 0.18f), 0.13f, 0.13f, plate, Finish.Metal);
            f.Ball(new(side * 0.75f, 0.78f, 0.22f), 0.15f, trim, Finish.Metal);
            // What follows is for the left hand alone. The sword is drawn in that arm's part, so
            // it swings along, and its fixed x of -0.75 is the place of the left fist.
            if (side > 0) continue;
            f.Body().Box(new(-0.75f, 1.35f, 0.3f), new(0.05f, 0.62f, 0.09f), 0.02f, "#DCE4F4", Finish.Metal);
            f.Body().Box(new(-0.75f, 0.82f, 0.3f), new(0.07f, 0.04f, 0.22f), 0.02f, "#F0C050", Finish.Metal);
        }
    }

    public static void Bird(Puppet p)
    {
        // Sets pivot and stretch first; trunk and tail feathers are added after the legs.
        p.Part("body", Vector3.Zero, 10, stretch: 0.015f);
        foreach (var side in new[] { -1, 1 })
        {
            var leg = p.Part(side < 0 ? "leg_l" : "leg_r", new(side * 0.14f, 0.9f, 0), 5);
            leg.Stick(new(side * 0.14f, 0.9f, 0), new(side * 0.16f, 0.07f, 0.03f), 0.05f, 0.04f, "#F0A038");
            for (var i = -1; i <= 1; i++) leg.Stick(new(side * 0.16f, 0.05f, 0.03f), new(side * 0.16f + i * 0.1f, 0.04f, 0.26f), 0.045f, 0.03f, "#F0A038");
        }
        var f = p.Figure.Part("body", 0.1f);
        f.Ball(new(0, 1.12f, -0.1f), new Vector3(0.42f, 0.42f, 0.6f), "#4C7CB8");
        // Three tail feathers, fanned by i: the middle one is yellow and stands straight, the
        // outer ones lean to x -0.36 and 0.36.
        for (var i = -1; i <= 1; i++)
            f.Body().Lock(new(i * 0.12f, 1.2f, -0.6f), new(i * 0.3f, 1.5f, -1.0f), new(i * 0.36f, 1.9f, -1.0f), 0.13f, 0.05f,
                i == 0 ? "#F0C048" : "#58B0A0", new(0, 1, 0), 0.4f, Finish.Cloth);
        // The long neck belongs to the head's part, with the pivot at its foot, so neck, head and
        // crest sway as one.
        f = p.Part("head", new(0, 1.3f, 0.34f), 12, sway: 5, join: 0.08f);
        f.Lock(new(0, 1.2f, 0.3f), new(0, 1.6f, 0.86f), new(0, 2.18f, 0.4f), 0.15f, 0.13f, "#4C7CB8", new(9, 1.6f, 0), 1, Finish.Cloth);
        f.Ball(new(0, 2.26f, 0.44f), new Vector3(0.22f, 0.21f, 0.25f), "#4C7CB8");
        f.Body().Drum(new(0, 2.22f, 0.62f), new(0, 2.08f, 1.04f), 0.1f, 0.01f, 0.005f, "#F0A038");
        Face.Eyes(f, new(0, 2.32f, 0.58f), 0.13f, 0.08f, "#2C5488");
        // Each feather of the crest ends lower and farther back than the one before, at y 2.72,
        // 2.67 and 2.62. They are thicker at the tip than at the root.
        for (var i = 0; i < 3; i++) f.Body().Stick(new(0, 2.44f, 0.36f), new(0, 2.72f - i * 0.05f, 0.3f - i * 0.14f), 0.03f, 0.045f, "#F0C048");
    }

    public static void Owl(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, stretch: 0.025f, join: 0.14f);
        f.Ball(new(0, 0.9f, 0), new Vector3(0.66f, 0.86f, 0.56f), "#8C6C50");
        f.Ball(new(0, 0.66f, 0.5f), new Vector3(0.46f, 0.56f, 0.3f), "#F0DCB8").Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Lock(new(side * 0.3f, 1.56f, 0.1f), new(side * 0.46f, 1.86f, 0.1f), new(side * 0.6f, 2.0f, 0.05f), 0.13f, 0.02f, "#8C6C50", new(0, 1, -9), 0.7f, Finish.Cloth);
            // The pale discs sit at x 0.25, the half distance given to Face.Eyes below, so that
            // the eyes stay centred on them.
            f.Body().Ball(new(side * 0.25f, 1.28f, 0.46f), new Vector3(0.28f, 0.29f, 0.12f), "#F8E8C8");
            f.Body().Ball(new(side * 0.26f, 0.06f, 0.34f), new Vector3(0.17f, 0.07f, 0.18f), "#F0A038");
        }
        Face.Eyes(f, new(0, 1.28f, 0.56f), 0.25f, 0.17f, null, "#FFE890");
        f.Body().Drum(new(0, 1.18f, 0.58f), new(0, 0.98f, 0.72f), 0.09f, 0.01f, 0.005f, "#F0A038");
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.56f, 1.2f, 0.05f), side < 0 ? 7 : 14, sway: side * 4);
            f.Lock(new(side * 0.54f, 1.24f, 0.05f), new(side * 0.86f, 0.9f, 0.1f), new(side * 0.62f, 0.3f, 0.05f), 0.26f, 0.05f, "#6C5038", new(0, 1, 0), 0.4f, Finish.Cloth);
            // Only the left wing carries the book, which is part of it and moves with it.
            if (side > 0) continue;
            f.Body().Box(new(-0.78f, 0.74f, 0.34f), new(0.06f, 0.26f, 0.2f), 0.02f, "#B83C4C");
            // The pages are smaller than the cover but set 0.03 further forward. So they reach z
            // 0.56 against the cover's 0.54 and show at the front edge alone.
            f.Body().Box(new(-0.78f, 0.74f, 0.37f), new(0.045f, 0.23f, 0.19f), 0.01f, "#FFF4DC");
        }
    }

    public static void Soldier(Puppet p)
    {
        // A tin figure does not breathe: the body has a slight sway and no stretch.
        p.Part("body", Vector3.Zero, 10, sway: 1.5f);
        // The key sits at the back with order 4, behind the body, and turns to and fro with a wide
        // sway.
        var f = p.Part("key", new(0, 0.95f, -0.35f), 4, sway: 24);
        f.Stick(new(0, 0.95f, -0.25f), new(0, 0.95f, -0.62f), 0.05f, 0.05f, "#F0C050", Finish.Metal);
        // Two rings, 0.17 above and below the shaft, make the grip. They stand upright along the
        // shaft because their axis points sideways.
        foreach (var side in new[] { -1, 1 }) f.Body().Ring(new(0, 0.95f + side * 0.17f, -0.7f), Vector3.UnitX, 0.12f, 0.05f, "#F0C050", Finish.Metal);
        f = p.Figure.Part("body", 0.02f);
        f.Drum(new(0, 0.6f, 0), new(0, 1.2f, 0), 0.34f, 0.3f, 0.05f, "#D84048", Finish.Metal);
        // Legs, arms and buttons are all drawn into the body and not as parts of their own, so the
        // limbs stay stiff.
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Drum(new(side * 0.16f, 0.08f, 0), new(side * 0.16f, 0.64f, 0), 0.14f, 0.15f, 0.03f, "#3C4C84", Finish.Metal);
            f.Body().Stick(new(side * 0.16f, 0.07f, 0), new(side * 0.16f, 0.07f, 0.18f), 0.11f, 0.11f, "#2C2434", Finish.Metal);
            f.Body().Stick(new(side * 0.36f, 1.1f, 0), new(side * 0.46f, 0.66f, 0.08f), 0.1f, 0.09f, "#D84048", Finish.Metal);
            f.Body().Ball(new(side * 0.47f, 0.6f, 0.1f), 0.1f, "#FFE0C0");
            for (var i = 0; i < 3; i++) f.Body().Ball(new(side * 0.11f, 0.76f + i * 0.14f, 0.31f), 0.035f, "#F0C050", Finish.Metal);
        }
        f.Body().Stick(new(-0.46f, 0.5f, 0.16f), new(-0.5f, 1.5f, 0.12f), 0.045f, 0.03f, "#8C5C3C");
        f = p.Part("head", new(0, 1.24f, 0), 14, sway: 4);
        f.Ball(new(0, 1.46f, 0), 0.27f, "#FFE0C0");
        Face.Dots(f, new(0, 1.48f, 0.25f), 0.1f, 0.04f);
        Face.Line(f, new(0, 1.36f, 0.26f), 0.06f, -0.02f, 0.02f);
        // The hat begins at y 1.56, below the top of the skull at 1.73, so it sits over the head
        // and not on it. The eyes at 1.48 stay just clear.
        f.Body().Drum(new(0, 1.56f, 0), new(0, 2.1f, 0), 0.27f, 0.31f, 0.06f, "#2C2434");
        f.Body().Drum(new(0, 1.56f, 0.04f), new(0, 1.62f, 0.04f), 0.32f, 0.3f, 0.02f, "#F0C050", Finish.Metal);
        f.Body().Ball(new(0, 1.84f, 0.3f), 0.07f, "#F0C050", Finish.Metal);
    }

    public static void Dragon(Puppet p)
    {
        p.Part("body", Vector3.Zero, 10, stretch: 0.02f);
        const string hide = "#4CA468", belly = "#F4E0A0";
        // The tail comes before the trunk and has order 5, so its root vanishes behind the body.
        var f = p.Part("tail", new(0, 0.6f, -0.6f), 5, sway: 6);
        f.Lock(new(0, 0.56f, -0.4f), new(0, 0.1f, -1.6f), new(0, 0.7f, -1.9f), 0.3f, 0.04f, hide, new(9, 0, 0), 1, Finish.Cloth);
        // The body again, with a wide join of 0.2 that lets legs and little arms grow out of the
        // trunk.
        f = p.Figure.Part("body", 0.2f);
        f.Ball(new(0, 0.82f, -0.1f), new Vector3(0.56f, 0.66f, 0.62f), hide);
        f.Ball(new(0, 0.76f, 0.5f), new Vector3(0.36f, 0.56f, 0.34f), belly).Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Stick(new(side * 0.4f, 0.5f, 0), new(side * 0.46f, 0.16f, 0.2f), 0.27f, 0.18f, hide);
            f.Stick(new(side * 0.42f, 1.1f, 0.3f), new(side * 0.48f, 0.84f, 0.62f), 0.12f, 0.09f, hide);
            for (var i = -1; i <= 1; i++) f.Body().Drum(new(side * 0.46f + i * 0.1f, 0.1f, 0.34f), new(side * 0.46f + i * 0.11f, 0.05f, 0.5f), 0.05f, 0.01f, 0.005f, "#FFF8E8");
        }
        // As with the bird, the neck is drawn in the head's part, so the spines below swing along
        // with it.
        f = p.Part("head", new(0, 1.2f, 0.1f), 14, sway: 4, join: 0.12f);
        f.Lock(new(0, 1.0f, 0.1f), new(0, 1.7f, -0.2f), new(0, 2.2f, 0.3f), 0.3f, 0.2f, hide, new(9, 1.6f, 0), 1, Finish.Cloth);
        f.Ball(new(0, 2.34f, 0.42f), new Vector3(0.34f, 0.3f, 0.38f), hide);
        f.Stick(new(0, 2.26f, 0.6f), new(0, 2.2f, 0.98f), 0.24f, 0.17f, hide);
        f.Ball(new(0, 2.08f, 0.9f), new Vector3(0.2f, 0.1f, 0.3f), belly).Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Lock(new(side * 0.18f, 2.56f, 0.3f), new(side * 0.28f, 2.86f, 0.2f), new(side * 0.26f, 2.98f, -0.1f), 0.08f, 0.015f, "#F4E8C8", new(0, 2, 0), 1, Finish.Cloth);
            f.Body().Ball(new(side * 0.09f, 2.28f, 1.12f), 0.03f, "#2C4830");
            f.Body().Drum(new(side * 0.12f, 2.1f, 0.98f), new(side * 0.12f, 1.96f, 0.98f), 0.04f, 0.01f, 0.005f, "#FFFFFF", Finish.Glow);
        }
        Face.Eyes(f, new(0, 2.44f, 0.68f), 0.19f, 0.11f, "#3C8450", "#FFF0A0");
        // The row of spines follows the bend of the neck. The distance from the middle one moves
        // the root forwards: z is -0.18 at both ends and -0.3 at spine 2, while y climbs from 1.2
        // to 2.32.
        for (var i = 0; i < 5; i++)
            f.Body().Drum(new(0, 1.2f + i * 0.28f, -0.3f + MathF.Abs(i - 2) * 0.06f), new(0, 1.32f + i * 0.28f, -0.54f + MathF.Abs(i - 2) * 0.06f),
                0.1f, 0.01f, 0.005f, "#F0A040");
        foreach (var side in new[] { -1, 1 })
        {
            f = p.Part(side < 0 ? "wing_l" : "wing_r", new(side * 0.4f, 1.24f, -0.3f), side < 0 ? 4 : 16, sway: side * 10);
            // Three strips spread from the shoulder, the upper one in the colour of the hide as
            // the wing's arm. The tips step down and inwards, from x 1.3 and y 1.56 to 0.9 and
            // 0.84.
            for (var i = 0; i < 3; i++)
                f.Body(0.03f).Lock(new(side * 0.36f, 1.24f, -0.3f), new(side * 0.8f, 1.9f - i * 0.2f, -0.5f),
                    new(side * (1.3f - i * 0.2f), 1.56f - i * 0.36f, -0.6f), 0.17f, 0.03f, i == 0 ? hide : "#F0A040", new(0, 1, 9), 0.3f,
                    Finish.Cloth);
        }
    }

    /// <summary>The crate, and what may sit in it: both models share one sheet.</summary>
    public static void Barrel(Puppet p)
    {
        const string wood = "#C08C54", dark = "#9C6838", iron = "#6C7084";
        var f = p.Part("body", Vector3.Zero, 10, join: 0.03f);
        // Two cones meet at half height, where they are widest, and overlap from 0.48 to 0.52 so
        // that no seam opens.
        f.Drum(new(0, 0, 0), new(0, 0.52f, 0), 0.46f, 0.6f, 0.03f, wood);
        f.Drum(new(0, 0.48f, 0), new(0, 1.0f, 0), 0.6f, 0.46f, 0.03f, wood);
        // Hollows the barrel from y 0.7 upwards and leaves a wall of 0.04 at the rim. It must come
        // after both cones and before the separate bodies that follow.
        f.Drum(new(0, 0.7f, 0), new(0, 1.3f, 0), 0.42f, 0.42f, 0, "#3C2030").Cut();
        // The joints between its staves.
        for (var i = 0; i < 12; i++)
        {
            // Turns the frame by 30 degrees for one joint, so that twelve of them close the
            // circle. Back ends the turn before the next one and before the hoops.
            f.At(Vector3.Zero, 0, i * 30);
            f.Box(new(0, 0.5f, 0.55f), new(0.014f, 0.6f, 0.2f), 0, dark).Stain();
            f.Back();
        }
        // The hoops lie at equal distances from the middle, where the wall has the same width, so
        // one radius fits both.
        foreach (var y in new[] { 0.17f, 0.83f }) f.Body().Ring(new(0, y, 0), Vector3.UnitY, 0.525f, 0.045f, iron, Finish.Metal);
        f.Body().Drum(new(0, 0.5f, 0.56f), new(0, 0.5f, 0.66f), 0.1f, 0.09f, 0.02f, "#F4E8C8");
        // The pivot lies at the rim, behind and to the left, so the lid tips open like one on a
        // hinge instead of turning about its middle.
        f = p.Part("lid", new(-0.4f, 1.0f, -0.3f), 14);
        f.Drum(new(0, 0.98f, 0), new(0, 1.08f, 0), 0.49f, 0.49f, 0.03f, "#B07C48");
        f.Body().Box(new(0, 1.1f, 0), new(0.4f, 0.03f, 0.07f), 0.02f, dark);
        // The creature fills the hollow from its floor at 0.7 and rises to 1.38, past the closed
        // lid at 1.08. It has to be a separate part, as the lid has, so that it can be left out.
        f = p.Part("inside", new(0, 0.9f, 0), 12);
        f.Ball(new(0, 1.04f, 0.08f), new Vector3(0.42f, 0.34f, 0.38f), "#4C2C50");
        Face.Eyes(f, new(0, 1.16f, 0.4f), 0.19f, 0.12f, "#3C2040", "#FFF090");
        Face.Open(f, new(0, 0.88f, 0.56f), 0.34f, 0.12f, 7);
        foreach (var side in new[] { -1, 1 })
        {
            // The feet reach down to about -0.29, below the barrel's base at 0, so they stand free
            // only when the barrel is raised.
            f = p.Part(side < 0 ? "foot_l" : "foot_r", new(side * 0.28f, 0.1f, 0.16f), 6);
            f.Join = 0.04f;
            f.Stick(new(side * 0.28f, 0.2f, 0.16f), new(side * 0.3f, -0.14f, 0.22f), 0.1f, 0.1f, "#6C4870");
            f.Stick(new(side * 0.3f, -0.16f, 0.22f), new(side * 0.3f, -0.16f, 0.48f), 0.13f, 0.12f, "#6C4870");
        }
    }

    public static void Rock(Puppet p)
    {
        var f = p.Part("body", Vector3.Zero, 10, join: 0.1f);
        // Both balls have one colour and the same roughness, and the part's join melts them into a
        // single lopsided lump.
        f.Ball(new(0, 0.54f, 0), new Vector3(0.78f, 0.56f, 0.66f), "#98949C", Finish.Leaf).Rough(0.05f, 4);
        f.Ball(new(0.3f, 0.78f, 0), new Vector3(0.46f, 0.4f, 0.46f), "#98949C", Finish.Leaf).Rough(0.05f, 4);
        // The dark line lies across the front, with its middle lower and further forward than its
        // ends, so that it follows the bulge of the stone.
        f.Body().Lock(new(-0.36f, 0.5f, 0.6f), new(0, 0.32f, 0.84f), new(0.42f, 0.52f, 0.58f), 0.045f, 0.02f, "#4C4450", Vector3.Zero, 1, Finish.Cloth);
        // The moss is a flat cap on the left shoulder, in a body of its own so that the edge stays
        // sharp. Its roughness is weaker than the stone's and uses another second value.
        f.Body().Ball(new(-0.42f, 0.86f, 0.2f), new Vector3(0.26f, 0.13f, 0.3f), "#6CA850", Finish.Leaf).Rough(0.03f, 12);
    }
}
