using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>Carries an object from one point to another, turning it on the way.</summary>
public class Move : Behaviour
{
    /// <summary>Seconds before the move, its length (0 none), the time that has run, and how fast it runs.</summary>
    public float wait, moveTime = 2, time2, plyspd = 1;

    /// <summary>Degrees a frame about its own axes.</summary>
    public float xRot, yRot, zRot;

    /// <summary>Runs from target to trigger; the points are the world's; both points belong to one actor.</summary>
    public int drainFlg, worldFlg, bothTagflg;
    public Vector3 trigger, target;

    protected override void Start()
    {
        if (drainFlg != 0) (trigger, target) = (target, trigger);
        Owner.WorldPosition = trigger;
        wait = Math.Max(wait, 0);
    }

    protected override void Frame(float seconds)
    {
        if (moveTime != 0)
        {
            time2 += seconds * plyspd;
            if (time2 >= wait) Go(Vector3.Lerp(trigger, target, Math.Clamp((time2 - wait) / moveTime, 0, 1)));
        }
        if (xRot != 0 || yRot != 0 || zRot != 0) Owner.Rotation = Quaternion.Normalize(Owner.Rotation * Node.Euler(xRot, yRot, zRot));
    }

    protected virtual void Go(Vector3 place) => Owner.WorldPosition = place;
}

/// <summary>The same from where the object stands in its effect.</summary>
public sealed class Move2 : Move
{
    protected override void Go(Vector3 place) => Owner.Position = place;

    protected override void Start()
    {
        if (drainFlg != 0) (trigger, target) = (target, trigger);
        trigger += Owner.Position;
        target += Owner.Position;
        wait = Math.Max(wait, 0);
    }
}

/// <summary>Turns an object to a point of the world.</summary>
public sealed class LookAt : Behaviour
{
    /// <summary>Further degrees about its own up axis.</summary>
    public float fast_angle;
    public Vector3 trigger;

    protected override void Frame(float seconds) =>
        Owner.Rotation = Towards(trigger - Owner.WorldPosition) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, fast_angle * MathF.PI / 180);

    /// <summary>The rotation that turns +z into a direction and keeps up above.</summary>
    public static Quaternion Towards(Vector3 way)
    {
        if (way.LengthSquared() < 1e-9f) return Quaternion.Identity;
        way = Vector3.Normalize(way);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(Math.Clamp(way.Y, -1, 1)), 0);
    }
}

/// <summary>Stays on an object.</summary>
public sealed class ObjStalker : Behaviour
{
    public Node? tag_obj;

    protected override void Frame(float seconds)
    {
        if (tag_obj != null) Owner.WorldPosition = tag_obj.WorldPosition;
    }
}

/// <summary>Goes where an actor goes, as far away from it as at first: ailments don't stay behind.</summary>
public sealed class StaysWith(Node actor, Vector3 away) : Behaviour
{
    protected override void Frame(float seconds) => Owner.WorldPosition = actor.WorldPosition + away;
}

/// <summary>Begins at a named part of the acting actor, a weapon or a hand.</summary>
public class parts_pos_mov(gameSystem game) : Behaviour
{
    public string parts_name = "";

    protected override void Start() => GoThere();

    protected void GoThere()
    {
        if (game.now_act_ply_obj?.Find(parts_name) is { } part) Owner.WorldPosition = part.WorldPosition;
        if (Owner.Get<Move>() is { } move) move.trigger = Owner.WorldPosition;
    }
}

/// <summary>Stays at a named part of the acting actor.</summary>
public sealed class parts_stalker(gameSystem game) : parts_pos_mov(game)
{
    protected override void Start() { }

    protected override void Frame(float seconds) => GoThere();
}

/// <summary>Shifts an object by chance.</summary>
public sealed class SM_randomPosition : Behaviour
{
    public float PositionMaxX, PositionMaxY, PositionMaxZ;

    protected override void Start() => Owner.Position += Vector3.Transform(
        new Vector3(PositionMaxX * EffectChance.Around(), PositionMaxY * EffectChance.Around(), PositionMaxZ * EffectChance.Around()), Owner.Rotation);
}

/// <summary>Turns and drifts steadily.</summary>
public sealed class EFE_ParticleAction : Behaviour
{
    /// <summary>Degrees a second about its own axes, and drift in units a second along them.</summary>
    public Vector3 setRot, spdVec3;
    public bool randomFlg, rotOffFlg, moveOnFlg, moveRndFlg;

    /// <summary>Drift forward.</summary>
    public float speed = 5;

    protected override void Start()
    {
        if (randomFlg) setRot *= new Vector3(EffectChance.Around(), EffectChance.Around(), EffectChance.Around());
    }

    protected override void Frame(float seconds)
    {
        if (!rotOffFlg) Owner.Rotation = Quaternion.Normalize(Owner.Rotation * Node.Euler(setRot.X * seconds, setRot.Y * seconds, setRot.Z * seconds));
        var drift = moveRndFlg ? spdVec3 : moveOnFlg ? new Vector3(0, 0, speed) : Vector3.Zero;
        Owner.Position += Vector3.Transform(drift * seconds, Owner.Rotation);
    }
}

/// <summary>Chance for what is only seen: the numbers of the rules stay untouched.</summary>
static class EffectChance
{
    static readonly Random random = new(20);

    /// <summary>From -1 to 1.</summary>
    public static float Around() => random.NextSingle() * 2 - 1;

    public static int Any() => random.Next();
}
