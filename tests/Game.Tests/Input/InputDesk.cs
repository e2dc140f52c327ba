using Velmoria.Engine;

namespace Velmoria.Tests.Input;

/// <summary>
/// A game of which only the input runs: each step registers the keys of a made-up screen, in the order of a real step.
/// Touch points are points of the 1136 x 640 screen.
/// </summary>
sealed class InputDesk : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria").FullName + "/";

    public Action Screen { get; set; } = () => { };
    public gameSystem Game { get; }
    public GameLib App => Game.gameLibWork;
    public InputDevices Devices => Wk.platform.Input;

    public InputDesk(bool japanese = false)
    {
        Wk.platform = new Platform { PrivateFolder = folder, ContentFolder = folder, Japanese = japanese };
        Game = new gameSystem { view_scale = 1, disp_width = 1136, disp_height = 640 };
        Game.game_sys_init();
        (Game.view_scale, Game.disp_width, Game.disp_height) = (1, 1136, 640);
        Game.keypad_joy_data_work_set();
        // Nothing counts in the very first step.
        Step();
    }

    public void Step(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            Wk.platform.Clock.Seconds += 1 / 30.0;
            Game.onTouchEvent();
            Game.double_touch_ctrl();
            Game.sys_touch_ctrl();
            Game.key_ctrl();
            Game.check_dim_key_get();
            Game.dim_key_move_ctrl();
            Game.sys_key_req(-2, -1, -1, -1, -1, 0, 0);
            Game.drag_area_reset();
            Game.key_proc(App);
            Screen();
            Game.extpad_ctrl();
            Game.sys_key_req(-3, -1, -1, -1, -1, 0, 0);
            Game.sys_key_ctrl_end();
            Game.drag_area_clr();
        }
    }

    /// <summary>A key of the screen at a place of the 960 x 640 picture, numbered for the cursor.</summary>
    public void Key(int key, int x, int y, int width, int height, int number = -1, int tag = 0)
    {
        if (number >= 0) Game.sys_key_req_num_tag(number, tag == 0 ? 1 : tag);
        Game.sys_key_req(key, x, y, width, height, 1, 2);
    }

    /// <summary>Runs steps and tells in which of them the bits were set in a key word.</summary>
    public int[] StepsWith(Func<long> word, long bits, int count)
    {
        var steps = new List<int>();
        for (var i = 0; i < count; i++)
        {
            Step();
            if ((word() & bits) != 0) steps.Add(i);
        }
        return [.. steps];
    }

    public void Dispose() => Directory.Delete(folder, true);
}
