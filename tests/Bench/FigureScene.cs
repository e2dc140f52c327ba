/*
 * Reads two small models from text, hangs them on the stage and draws them between a flat backdrop
 * and a line of text. Prepare fills slots 0 and 8 of the shared cobj_data_obj, and Step draws from
 * those slots. Within a step the order matters: flat drawing is flushed before the 3D requests,
 * and these are flushed before flat drawing begins again.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>A party member and an enemy on their places before the battle camera, with the shadow as the battle hangs it.</summary>
sealed class TwoFigures : IScene
{
    // Both are put together from keys of the system sheet: it is always there, and its arrow shows which way is left.
    const string Puppet = """
        texture set_006
        size 0.008
        node shadow - 0 0
        node body - 0 0.35
        part {0} {1} 80 80 40 40 1
        node head body 0 0.45
        part 2 2 26 37 13 30 2
        clip wait00 0 loop 1
        key body 0 0 0 0
        key body 0.5 0 0.05 0
        key head 0 0 0 -15
        key head 0.5 0 0 15
        clip atk00 1 once 0.5
        key body 0.2 -0.5 0 20 out
        key body 0.5 0 0 0 in
        """;

    public string Name => "two-figures";

    public void Prepare(gameSystem game)
    {
        game.char_font_set(game.gameLibWork, 1);
        // Four numbers belong to each pattern, so pattern 117 starts at 468; its first two fill
        // {0} and {1} in the puppet's body part.
        var arrow = game.gameLibWork.all_ptn.AsSpan(117 * 4, 4);
        var stage = Wk.platform.Stage;
        foreach (var slot in (ReadOnlySpan<int>)[0, 8])
        {
            using var text = new StringReader(string.Format(null, Puppet, arrow[0], arrow[1]));
            var model = Models.Read("test", text, stage.Textures.Load, fault => throw new InvalidDataException(fault));
            // The slot and the stage hold the same copy, so moving or playing the slot's node
            // changes what the stage has.
            var node = GSYS.cobj_data_obj[slot] = model.Copy();
            stage.Nodes.Add(node);
            node.Clips!.Play("wait00");
        }
        game.M_postTranslate2(0, -7.55f, -0.18f, 0.45f);
        game.M_postTranslate2(8, -5.2f, 0.4f, 1);
        game.M_postScale(0, 1.5f, 1.5f, 1.5f);
        // The negative x scale mirrors the figure in slot 8, so the two face opposite ways.
        game.M_postScale(8, -1.5f, 1.5f, 0.3f);
        game.g3d_col_set(8, new Colour(1, 0.6f, 0.6f, 1));
    }

    public void Step(gameSystem game, int step)
    {
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x405040, 0x90a070, 100, 100, 0);
        // Marks where the feet must stand.
        Cross(game, 731, 382);
        Cross(game, 480, 320);
        game.req_flush(1);
        game.g3d_req_init(0, 0, 960, 640, -50, 1000);
        game.draw3d_camera2(new Vector3(-5.2f, 0.4f, 12), Node.Euler(0, 180, 0), Vector3.UnitY, 20);
        game.g3d_req(GSYS.cobj_data_obj[8]);
        game.g3d_req(GSYS.cobj_data_obj[0]);
        // The blow starts at steps 20, 80, 140 and so on, blending over from the running clip.
        if (step % 60 == 20) GSYS.cobj_data_obj[0]!.Clips!.CrossFade("atk00", 0.05f);
        game.req_flush(1);
        game.g2d_req_init(game.layer_zoom[game.cam_layer]);
        game.__setColor(0xffffff);
        game.drawStringCenter("Over the figures", 480, 20);
    }

    static void Cross(gameSystem game, int x, int y)
    {
        game.__setColor(0xff0000);
        game.drawLine(x - 60, y, x + 60, y);
        game.drawLine(x, y - 10, x, y + 60);
    }
}
