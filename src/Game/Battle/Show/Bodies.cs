using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Where bodies are seen: numbers, bars, marks, sparks and clicks all go by the same rectangle, from a pudding's to a city's.
public sealed partial class GameLib
{
    /// <summary>What each actor covers of the whole screen, in points.</summary>
    public Box[] btl_chr_body = new Box[12];
}

public sealed partial class gameSystem
{
    /// <summary>Bodies reach over the edge; what belongs to them stays between the party's panels and the gauge.</summary>
    const int TopOfStage = 130, FootOfStage = 540;

    /// <summary>The camera that has shown the actors last. A touch finds them where they were seen.</summary>
    Camera? actors_camera;

    /// <summary>Measures the visible body of an actor; one without a model takes the room of a person where it stands.</summary>
    void MeasureBody(GameLib app, int idx, int slot)
    {
        actors_camera = gcam;
        var (root, room) = (GSYS.cobj_data_obj[slot], GSYS.cobj_data_obj[slot]?.Clips?.Room ?? default);
        if (PartOfBoss(app, idx) is { Sheet: { } sheet } part) (root, room) = (part, sheet.Shape);
        if (root == null || gcam == null || room.Width <= 0)
        {
            app.btl_chr_body[idx] = new(app.btl_chr_down_x[idx] - app.btl_chr_width[idx] / 2, app.btl_chr_down_y[idx] - app.btl_chr_height[idx],
                app.btl_chr_width[idx], app.btl_chr_height[idx]);
            return;
        }
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        // The fallen lie beside the place where they stood.
        if (IsParty(app, idx) && !IsAlive(app, idx)) CoverParts(gcam, root, ref least, ref most);
        else Cover(gcam, room, root.World, ref least, ref most);
        app.btl_chr_body[idx] = new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    void Cover(Camera camera, in Box shape, in Matrix4x4 world, ref Vector2 least, ref Vector2 most)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            var point = OnScreen(camera, Vector3.Transform(new(shape.X + corner % 2 * shape.Width, shape.Y + corner / 2 * shape.Height, 0), world));
            (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
        }
    }

    void CoverParts(Camera camera, Node node, ref Vector2 least, ref Vector2 most)
    {
        if (node.Sheet is { } sheet) Cover(camera, sheet.Shape, node.World, ref least, ref most);
        for (var child = 0; child < node.Children.Count; child++) CoverParts(camera, node.Children[child], ref least, ref most);
    }

    /// <summary>Where a camera sees a place of the scene, in points of the whole screen.</summary>
    Vector2 OnScreen(Camera camera, Vector3 place)
    {
        var seen = camera.WorldToViewport(place);
        return new(seen.X * screen_width, (1 - seen.Y) * screen_height);
    }

    /// <summary>Can anything of a body be seen?</summary>
    bool IsOnStage(GameLib app, int idx) => app.btl_chr_body[idx] is var body && body.X < screen_width && body.Right > 0 && body.Y < FootOfStage && body.Bottom > TopOfStage;

    /// <summary>The middle of what can be seen of a body, in points of the whole screen.</summary>
    Vector2 MiddleOf(GameLib app, int idx)
    {
        var body = app.btl_chr_body[idx];
        float left = Math.Max(body.X, 0), right = Math.Min(body.X + body.Width, screen_width);
        float top = Math.Max(body.Y, TopOfStage), foot = Math.Min(body.Y + body.Height, FootOfStage);
        return new((left + right) / 2, (top + foot) / 2);
    }

    /// <summary>Where a member stands to strike an enemy: before its body, however wide that is; null without one.</summary>
    Vector3? PlaceBeside(GameLib app, int target)
    {
        const float reach = 1.42f, gap = 0.5f, nearer = 1.5f;
        if (StandsAt(app, target) is not { } foot) return null;
        var edge = app.btl_chr_body[target].Right;
        if (PartOfBoss(app, target) != null)
        {
            // Its parts lie within one body: nobody climbs on that.
            for (int part = app.btl_ply_max; part < app.btl_chr_max; part++) edge = Math.Max(edge, app.btl_chr_body[part].Right);
            foot.Y = app.btl_chr_pos_dat[Math.Clamp((int)app.btl_act_que_tbl[0], 0, 3), 1];
        }
        var front = (edge - app.btl_chr_down_x[target]) / (actor_zoom * PointsPerUnit);
        return foot + new Vector3(-Math.Max(reach, front + gap), 0, nearer);
    }

    /// <summary>How tall an actor is beside a person.</summary>
    float StatureOf(GameLib app, int idx)
    {
        const float person = 115;
        return app.btl_chr_body[idx].Height / actor_zoom / person;
    }

    /// <summary>How much higher than a person the acting enemy has its mouth and hands.</summary>
    internal float ActsFromAbove()
    {
        var enemy = now_act_ply_obj_idx - COBJ_EMY_TOP;
        return enemy < 0 ? 0 : Math.Clamp(0.8f * (StatureOf(gameLibWork, gameLibWork.btl_ply_max + enemy) - 1), 0, 0.5f);
    }

    /// <summary>The smallest bodies answer as far around as a finger is wide, and all of them a little beside their pictures.</summary>
    const int Finger = 64, BesideBody = 16;

    static Vector2 TouchedSize(in Box body) => new(Math.Max(body.Width + 2 * BesideBody, Finger), Math.Max(body.Height + 2 * BesideBody, Finger));

    /// <summary>An actor is chosen where it stands, too.</summary>
    void RegisterBody(GameLib app, int idx, int key)
    {
        var body = app.btl_chr_body[idx];
        var size = TouchedSize(body);
        sys_key_req(key, (int)(body.X + (body.Width - size.X) / 2 - draw_ofx), (int)(body.Y + (body.Height - size.Y) / 2 - draw_ofy), (int)size.X, (int)size.Y, 1, 2);
    }

    /// <summary>
    /// The actor who is meant by a point of the whole screen, among those that count: who is painted there over all others, else the one
    /// who lies nearest, measured in sizes of its body. -1 when nobody is near.
    /// </summary>
    int ActorAt(GameLib app, Vector2 at, Func<gameSystem, GameLib, int, bool> counts)
    {
        var (found, over, nearest) = (-1, NotPainted, float.MaxValue);
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            if (!counts(this, app, idx)) continue;
            var body = app.btl_chr_body[idx];
            Vector2 away = at - new Vector2(body.X + body.Width / 2, body.Y + body.Height / 2), reach = TouchedSize(body) / 2;
            if (Math.Abs(away.X) > reach.X || Math.Abs(away.Y) > reach.Y) continue;
            var painted = actors_camera != null && (PartOfBoss(app, idx) ?? GSYS.cobj_data_obj[ModelSlot(app, idx)]) is { } model
                ? PaintedAt(actors_camera, model, at) : NotPainted;
            var far = (away / new Vector2(body.Width, body.Height)).LengthSquared();
            var isOver = painted.CompareTo(over);
            if (isOver < 0 || isOver == 0 && far >= nearest) continue;
            (found, over, nearest) = (idx, painted, far);
        }
        return found;
    }

    static readonly (int Queue, int Order) NotPainted = (-1, -1);

    /// <summary>Which of the pictures of a model is painted last at a point: when its model was, and its own place in it.</summary>
    (int Queue, int Order) PaintedAt(Camera camera, Node node, Vector2 at)
    {
        var last = NotPainted;
        if (!node.Active) return last;
        if (node.Sheet is { Fade: > 0 } sheet)
        {
            var (shape, world) = (sheet.Shape, node.World);
            Vector2 Seen(float x, float y) => OnScreen(camera, Vector3.Transform(new(shape.X + x * shape.Width, shape.Y + y * shape.Height, 0), world));
            Vector2 middle = Seen(0.5f, 0.5f), right = Seen(1, 0.5f) - middle, up = Seen(0.5f, 1) - middle, way = at - middle;
            // The parts of figures are round: nothing is painted in the corners of their rectangles.
            float area = right.X * up.Y - right.Y * up.X, across = way.X * up.Y - way.Y * up.X, along = right.X * way.Y - right.Y * way.X;
            if (area != 0 && across * across + along * along <= area * area) last = (node.Queue, sheet.Order);
        }
        foreach (var child in node.Children)
            if (PaintedAt(camera, child, at) is var below && below.CompareTo(last) > 0) last = below;
        return last;
    }
}
