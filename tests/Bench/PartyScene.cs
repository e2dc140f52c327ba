/*
 * Loads seven actors with their shadows once and draws them in each step from a fixed camera over
 * a gradient; both halves walk through the same table, so a new row is loaded and drawn alike.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>A party of four with its shadows on the places of the battle, each in another clip, and three monsters.</summary>
sealed class PartyScene : IScene
{
    static readonly (int Slot, string Model, string Clip, Vector3 Place)[] Actors =
    [
        (0, "cha/cha00", "wait00", new(-7.35f, 0.58f, 0)), (1, "cha/cha01", "skl00", new(-7.5f, -0.28f, 2.2f)),
        (2, "cha/cha02", "atk00", new(-7.65f, -0.98f, 4.4f)), (3, "cha/cha03", "win00", new(-7.8f, -1.68f, 6.6f)),
        (8, "mon/mon00", "wait00", new(-5.2f, 0.4f, 1)), (9, "mon/mon01", "wait00", new(-4.9f, -1.3f, 5)), (10, "mon/mon02", "wait00", new(-3.7f, 0.4f, 0.4f)),
    ];

    public string Name => "battle-line";

    public void Prepare(gameSystem game)
    {
        foreach (var (slot, model, clip, place) in Actors)
        {
            GSYS.fbx_data_read(slot, model);
            // The shadow's slot is the actor's plus 36, so slot 8 has its shadow in 44; no actor
            // may take a slot that is another's plus 36.
            GSYS.fbx_data_read(slot + 36, "cha/S");
            GSYS.obj_parent_set(slot, slot + 36, "shadow");
            game.M_postTranslate2(slot, place.X, place.Y, place.Z);
            game.M_postScale(slot, 1.5f, 1.5f, 1.5f);
            GSYS.cobj_data_obj[slot]?.Clips!.Play(clip);
            // Only the slots from 8 on, the monsters, have a texture made here: slot 9 passes 109
            // and "mon/mon01p0".
            if (slot >= 8) game.makeTexture_png_sub(slot, 100 + slot, model + "p0", 0, 0, 0);
        }
    }

    public void Step(gameSystem game, int step)
    {
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x88b0d0, 0x70a050, 100, 100, 0);
        game.req_flush(1);
        game.g3d_req_init(0, 0, 960, 640, -50, 1000);
        game.draw3d_camera2(new Vector3(-5.2f, 0.4f, 12), Node.Euler(0, 180, 0), Vector3.UnitY, 20);
        foreach (var actor in Actors) game.g3d_req(GSYS.cobj_data_obj[actor.Slot]);
    }
}
