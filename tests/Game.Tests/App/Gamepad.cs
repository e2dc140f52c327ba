using System.Runtime.InteropServices;
using System.Runtime.Loader;
using Velmoria.Tests.App;
using static Velmoria.gameSystem;

/// <summary>Where .NET enters a library that DOTNET_STARTUP_HOOKS names: this one then lies in the program and plays it.</summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        var here = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(here, name.Name + ".dll") is var library && File.Exists(library) ? context.LoadFromAssemblyPath(library) : null;
        new Thread(Play) { IsBackground = true }.Start();
    }

    static void Play()
    {
        try
        {
            new Gamepad().Play();
        }
        catch (Exception e)
        {
            Console.Error.WriteLine(e);
            Environment.Exit(1);
        }
    }
}

namespace Velmoria.Tests.App
{
    /// <summary>A gamepad that SDL imagines for the program in which this runs. It counts in steps of the game, however long they take.</summary>
    public sealed class Gamepad
    {
        /// <summary>As SDL numbers them.</summary>
        enum Button { A, B, Start = 6, Down = 12, Left, Right }

        const string Sdl = "libSDL2-2.0.so.0";

        readonly nint pad, second;

        public Gamepad()
        {
            const uint controllers = 0x2000;
            // The program brings its own SDL: asked for too early, another one might be loaded.
            while (!File.ReadAllText("/proc/self/maps").Contains(Sdl) || SDL_WasInit(controllers) == 0) Thread.Sleep(20);
            pad = SDL_JoystickOpen(SDL_JoystickAttachVirtual(1, 6, 15, 0));
            second = SDL_JoystickOpen(SDL_JoystickAttachVirtual(1, 6, 15, 0));
        }

        /// <summary>Continues a game in front of somebody, talks, looks into the menu, leaves the village behind and fights the first monsters of the road.</summary>
        public void Play()
        {
            Until(() => Wk.game_system?.gameLibWork.gamPha == GAMPHA_FIELD, () => Hold(Button.A), "continued game");
            var app = Wk.game_system!.gameLibWork;
            Until(() => app.scr_msg_wait != 0, () => Hold(Button.A), "talk");
            Until(() => app.scr_msg_wait == 0 && app.scr_flg[SF_EVENT_RUN] == 0, () => Hold(Button.A), "end of the talk");
            Until(() => app.mnuFlg != 0, () => Hold(Button.Start), "menu");
            Until(() => app.mnuFlg == 0, () => Hold(Button.B), "way back");
            LetGoOfTheStick(app);
            Until(() => app.scr_hensu[SV_MAP_NO] == 0, () => Hold(Button.Down, 20), "road");
            Until(() => app.gamPha == GAMPHA_BTL, () =>
            {
                Hold(Button.Left, 20);
                Hold(Button.Right, 20);
            }, "battle");
            var gold = sint_get(app.scr_hensu, SV_GOLD);
            Until(() => app.gamPha == GAMPHA_FIELD, () => Hold(Button.A), "victory");
            Assert.InRange(sint_get(app.scr_hensu, SV_GOLD), gold + 1, GoldMost);
            Wk.platform.QuitRequested = true;
        }

        /// <summary>The stick was pushed on one gamepad, and a button pressed on the other meanwhile.</summary>
        void LetGoOfTheStick(GameLib app)
        {
            SDL_JoystickSetVirtualAxis(pad, 1, short.MaxValue);
            Until(() => (app.joy & DEF_KEY_MOVE) != 0, () => Wait(1), "stick");
            SDL_JoystickSetVirtualButton(second, (int)Button.B, 1);
            Wait(2);
            SDL_JoystickSetVirtualButton(second, (int)Button.B, 0);
            SDL_JoystickSetVirtualAxis(pad, 1, 0);
            Wait(3);
            Assert.Equal(0, app.joy & DEF_KEY_MOVE);
        }

        static void Until(Func<bool> reached, Action act, string what)
        {
            for (var i = 0; !reached(); i++, act()) Assert.True(i < 500, $"no {what}");
        }

        void Hold(Button button, int steps = 2)
        {
            SDL_JoystickSetVirtualButton(pad, (int)button, 1);
            Wait(steps);
            SDL_JoystickSetVirtualButton(pad, (int)button, 0);
            Wait(2);
        }

        /// <summary>The last of the steps has begun after this was called, and is over.</summary>
        static void Wait(int steps)
        {
            for (var i = 0; i <= steps; i++)
                for (var now = Wk.platform.Clock.Seconds; Wk.platform.Clock.Seconds == now;) Thread.Sleep(1);
        }

        [DllImport(Sdl)] static extern uint SDL_WasInit(uint parts);
        [DllImport(Sdl)] static extern int SDL_JoystickAttachVirtual(int kind, int axes, int buttons, int hats);
        [DllImport(Sdl)] static extern nint SDL_JoystickOpen(int index);
        [DllImport(Sdl)] static extern int SDL_JoystickSetVirtualButton(nint pad, int button, byte down);
        [DllImport(Sdl)] static extern int SDL_JoystickSetVirtualAxis(nint pad, int axis, short value);
    }
}
