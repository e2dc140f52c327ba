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

    /// <summary>Measures the visible body of an actor; one without a model takes the room of a person where it stands.</summary>
    void MeasureBody(GameLib app, int idx, int slot)
    {
        var (root, room) = (GSYS.cobj_data_obj[slot], GSYS.cobj_data_obj[slot]?.Clips?.Room ?? default);
        if (PartOfBoss(app, idx) is { Sheet: { } sheet } part) (root, room) = (part, sheet.Shape);
        if (root == null || gcam == null || room.Width <= 0)
        {
            app.btl_chr_body[idx] = new(app.btl_chr_down_x[idx] - app.btl_chr_width[idx] / 2, app.btl_chr_down_y[idx] - app.btl_chr_height[idx],
                app.btl_chr_width[idx], app.btl_chr_height[idx]);
            return;
        }
        var world = root.World;
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            var seen = gcam.WorldToViewport(Vector3.Transform(new(room.X + corner % 2 * room.Width, room.Y + corner / 2 * room.Height, 0), world));
            var point = new Vector2(seen.X * screen_width, (1 - seen.Y) * screen_height);
            (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
        }
        app.btl_chr_body[idx] = new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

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

    /// <summary>Of the enemies at whom somebody pointed the one whose body lies nearest around that point, by its area; -1 for none.</summary>
    int TouchedBody(GameLib app)
    {
        KeepTouch(app);
        var touched = NearestEnemy(app, static (app, idx, _) => (app.joyTrg & 1L << EnemyModelKey + app.btl_chr_area[idx]) != 0);
        return touched < 0 ? -1 : app.btl_chr_area[touched];
    }

    /// <summary>A press counts when it ends, and then it has no place any more: asked in every step.</summary>
    void KeepTouch(GameLib app)
    {
        if (touch_pos_x[0] >= 0) app.btl_touch_at = new(touch_pos_x[0], touch_pos_y[0]);
    }

    /// <summary>The living enemy on whose body somebody has just pressed, whether an order reaches it or not; -1 for none.</summary>
    int PressedEnemy(GameLib app) => NearestEnemy(app, static (app, idx, away) =>
        Math.Abs(away.X) <= Math.Max(app.btl_chr_body[idx].Width, Finger) / 2 && Math.Abs(away.Y) <= Math.Max(app.btl_chr_body[idx].Height, Finger) / 2);

    /// <summary>Of the living enemies that count, by how far the last press was from their middle, the one nearest to it, measured in sizes of its body; -1 for none.</summary>
    int NearestEnemy(GameLib app, Func<GameLib, int, Vector2, bool> counts)
    {
        var (found, nearest) = (-1, float.MaxValue);
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            var body = app.btl_chr_body[idx];
            var away = app.btl_touch_at - new Vector2(body.X + body.Width / 2, body.Y + body.Height / 2);
            var far = (away / new Vector2(body.Width, body.Height)).LengthSquared();
            if (far >= nearest || !counts(app, idx, away)) continue;
            (found, nearest) = (idx, far);
        }
        return found;
    }

    /// <summary>The smallest bodies can be pressed as far around as a finger is wide.</summary>
    const int Finger = 64;
}
