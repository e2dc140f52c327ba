using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;

namespace Velmoria.Engine;

/// <summary>Reports mouse, keys and gamepad of a window to the game's devices. Read far more often than the game steps, so that no click is lost.</summary>
internal sealed class WindowInput
{
    static readonly (Keys Key, Button Button)[] KeyButtons =
    [
        (Keys.Up, Button.Up), (Keys.Down, Button.Down), (Keys.Right, Button.Right), (Keys.Left, Button.Left),
        (Keys.Enter, Button.A), (Keys.Space, Button.A), (Keys.Z, Button.A),
        (Keys.X, Button.B), (Keys.Back, Button.B), (Keys.C, Button.X), (Keys.V, Button.Y),
        (Keys.Q, Button.LB), (Keys.E, Button.RB),
        (Keys.Escape, Button.Escape), (Keys.M, Button.Menu), (Keys.Apps, Button.Menu), (Keys.LeftShift, Button.LeftShift),
    ];

    static readonly (Buttons Pad, Button Button)[] PadButtons =
    [
        (Buttons.DPadUp, Button.Up), (Buttons.DPadDown, Button.Down), (Buttons.DPadRight, Button.Right), (Buttons.DPadLeft, Button.Left),
        (Buttons.A, Button.A), (Buttons.B, Button.B), (Buttons.X, Button.X), (Buttons.Y, Button.Y),
        (Buttons.LeftShoulder, Button.LB), (Buttons.RightShoulder, Button.RB), (Buttons.Start, Button.Menu),
        (Buttons.Back, Button.LeftShift),
    ];

    const double RumbleSeconds = 0.15;

    readonly InputDevices devices;
    readonly GameWindow window;
    readonly HashSet<Keys> down = [];

    /// <summary>Held, but not for the game.</summary>
    Keys? screenKey;

    /// <summary>How many keys and gamepad buttons hold each button: Enter and Space both confirm.</summary>
    readonly int[] holders = new int[(int)Button.LetterZ + 1];

    /// <summary>What each button of the gamepad stood for when it went down.</summary>
    readonly Button?[] padHeld = new Button?[PadButtons.Length];
    bool mouseHeld;
    int wheel;
    int pad = -1;
    double rumbleEnd, nextSearch;

    /// <summary>Pixels of the picture in one of the window.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Called for the keys that change between window and full screen. The game doesn't see them.</summary>
    public Action? ScreenKey { get; set; }

    public WindowInput(InputDevices devices, GameWindow window, Func<double> now)
    {
        this.devices = devices;
        this.window = window;
        wheel = Mouse.GetState(window).ScrollWheelValue;
        WindowSystem.ReadKeysAsLatin();
        window.KeyDown += (_, key) => Key(key.Key, true);
        window.TextInput += (_, text) => devices.Type(text.Character);
        window.KeyUp += (_, key) => Key(key.Key, false);
        devices.Rumble = () =>
        {
            if (pad >= 0 && GamePad.SetVibration(pad, 0.5f, 0.5f)) rumbleEnd = now() + RumbleSeconds;
        };
    }

    void Key(Keys key, bool pressed)
    {
        // Held keys repeat their press.
        if (pressed ? !down.Add(key) : !down.Remove(key)) return;
        if (pressed && (key == Keys.F11 || key == Keys.Enter && (down.Contains(Keys.LeftAlt) || down.Contains(Keys.RightAlt))))
        {
            screenKey = key;
            ScreenKey?.Invoke();
            return;
        }
        if (key == screenKey)
        {
            screenKey = null;
            return;
        }
        if (pressed) devices.ByPad = false;
        if (key is >= Keys.A and <= Keys.Z)
        {
            Hold(Button.LetterA + (key - Keys.A), pressed);
            if ((devices.LettersOnly || devices.Typing) && pressed) return;
        }
        if (devices.Typing && pressed && key is Keys.Back or Keys.Space) return;
        foreach (var (wanted, button) in KeyButtons)
            if (wanted == key) Hold(button, pressed);
    }

    void Hold(Button button, bool pressed)
    {
        ref var count = ref holders[(int)button];
        if (pressed && ++count == 1) devices.Press(button);
        else if (!pressed && count > 0 && --count == 0) devices.Release(button);
    }

    /// <summary>Reads what tells no events. Without the focus everything is let go.</summary>
    public void Read(double now, bool active)
    {
        if (!active) return;
        var mouse = Mouse.GetState(window);
        var pressed = mouse.LeftButton == ButtonState.Pressed;
        float x = mouse.X * Scale, y = mouse.Y * Scale;
        if (pressed && !mouseHeld) devices.Pointers.Press(0, x, y);
        else if (pressed) devices.Pointers.Move(0, x, y);
        else if (mouseHeld) devices.Pointers.Lift(0, x, y);
        // The wheel scrolls what lies under the mouse.
        else devices.Pointers.Move(0, x, y);
        mouseHeld = pressed;
        if (mouse.ScrollWheelValue != wheel) devices.TurnWheel((mouse.ScrollWheelValue - wheel) / 120f);
        wheel = mouse.ScrollWheelValue;
        ReadPad(now);
    }

    void ReadPad(double now)
    {
        if (pad < 0)
        {
            if (now < nextSearch) return;
            nextSearch = now + 1;
            for (var i = 0; i < GamePad.MaximumGamePadCount && pad < 0; i++)
                if (GamePad.GetCapabilities(i).IsConnected) pad = i;
            if (pad < 0) return;
        }
        var state = GamePad.GetState(pad);
        for (var i = 0; i < PadButtons.Length; i++)
        {
            var held = state.IsConnected && state.IsButtonDown(PadButtons[i].Pad);
            if (held == padHeld[i].HasValue) continue;
            if (padHeld[i] is { } before) Hold(before, false);
            padHeld[i] = held ? devices.PadMeaning[(int)PadButtons[i].Button] : null;
            if (padHeld[i] is not { } meant) continue;
            devices.ByPad = true;
            Hold(meant, true);
        }
        devices.StickX = state.ThumbSticks.Left.X;
        devices.StickY = state.ThumbSticks.Left.Y;
        if (now > rumbleEnd) StopRumble();
        if (!state.IsConnected) pad = -1;
    }

    void StopRumble()
    {
        if (rumbleEnd > 0 && pad >= 0) GamePad.SetVibration(pad, 0, 0);
        rumbleEnd = 0;
    }

    /// <summary>The focus is lost: nobody would tell the releases, nor the end of a rumble.</summary>
    public void ReleaseAll()
    {
        StopRumble();
        down.Clear();
        Array.Clear(holders);
        Array.Clear(padHeld);
        mouseHeld = false;
        devices.ReleaseAll();
    }
}
