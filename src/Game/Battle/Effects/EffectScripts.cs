/*
 * Turns one statement of an effect template into behaviour on the effect's root node. Add reads
 * the values through number, which takes a fallback, and text, and the word decides what they
 * mean. Timed words go through Join, which extends the script of that type or makes it from its
 * first step; the others add a new behaviour at each statement. An unknown word adds nothing.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>Puts the scripts of a template on a new effect; statements of one kind are the steps of one script.</summary>
static class EffectScripts
{
    /// <summary>Adds a step to the script of its kind.</summary>
    public static void Add(Node root, gameSystem game, string word, Func<string, float, float> number, Func<string, string> text)
    {
        // Camera moves take a second unless told otherwise; for others a length of 0 means done at
        // once in Progress.
        float wait = number("at", 0), time = number("for", word is "camera" or "turn-camera" ? 1 : 0);
        // These three are a place, an axis, a range or a speed, depending on the word.
        Vector3 at = new(number("x", 0), number("y", 0), number("z", 0));
        switch (word)
        {
            case "actor-goes": Join<chr_mov, MoveData>(root, Going(), steps => new(game, steps)); break;
            case "target-goes": Join<tag_mov, MoveData>(root, Going(), steps => new(game, steps)); break;
            case "actor-turns": Join<chr_rot, RotData>(root, Turning(), steps => new(game, steps)); break;
            case "target-turns": Join<tag_rot, RotData>(root, Turning(), steps => new(game, steps)); break;
            case "clip":
                // The length is not passed on, since a clip's step ends when its fade time is
                // over.
                Join<motion, MotionData>(root,
                    new() { wait = wait, mo_name = text("name"), fade_time = number("fade", 0), ply_spd = number("speed", 1) }, steps => new(game, steps));
                break;
            case "colour":
                // The tint is read as hexadecimal, so ff8000 becomes 16744448; text that is no
                // such number throws.
                var colour = Colour.Rgb(Convert.ToInt32(text("tint"), 16), number("alpha", 1));
                Join<col_set, ColSet>(root, new() { wait = wait, time = time, Goal = colour }, steps => new(steps));
                break;
            case "camera": Join<cam_set, CamData>(root, Looking(), steps => new(game, steps)); break;
            case "turn-camera": Join<cam_set2, CamData>(root, Looking(), steps => new(game, steps)); break;
            case "follow-actor": root.Add(new ObjStalker()); break;
            case "face-target": root.Add(new LookAt { fast_angle = number("angle", 0) }); break;
            case "begin-at-part": root.Add(new parts_pos_mov(game) { parts_name = text("name") }); break;
            case "stay-at-part": root.Add(new parts_stalker(game) { parts_name = text("name") }); break;
            case "scatter": root.Add(new SM_randomPosition { PositionMaxX = at.X, PositionMaxY = at.Y, PositionMaxZ = at.Z }); break;
            case "drift": root.Add(new EFE_ParticleAction { rotOffFlg = true, moveRndFlg = true, spdVec3 = at }); break;
        }

        MoveData Going() => new() { wait = wait, time = time, mode = (int)number("mode", 0), Goal = at };
        // Without x, y and z the axis is zero, which ModelTurner takes as the way back to rest,
        // and the angle is ignored.
        RotData Turning() => new() { wait = wait, time = time, Axis = at, angle = number("angle", 0) };
        // An empty look becomes "off" and keeps the camera's rotation, while an empty from stays
        // and means the world.
        CamData Looking() => new()
        {
            wait = wait, time = time, PosMode = text("from"), LookMode = text("look") is "" ? "off" : text("look"), Position = at,
            Look = new(number("lookx", 0), number("looky", 0), number("lookz", 0)), camFov = number("view", 20),
        };
    }

    /// <summary>
    /// Scripts are found by type, so "camera" and "turn-camera" steps land in two scripts that can
    /// run together. Both branches end in StepScript.Add, which puts the delay on each step once.
    /// </summary>
    static void Join<TScript, TStep>(Node root, TStep step, Func<TStep[], TScript> make) where TScript : StepScript<TStep> where TStep : EffectStep
    {
        if (root.Get<TScript>() is not { } script) root.Add(make([step]));
        else script.Add(step);
    }
}
