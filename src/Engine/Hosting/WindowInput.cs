using Microsoft.Xna.Framework;

namespace Velmoria.Engine;

/// <summary>Tells the game's devices what the player does with keys, mouse, fingers and gamepads, in the order in which it happened.</summary>
internal sealed class WindowInput
{
    static readonly Dictionary<int, Button> keyButtons = new()
    {
        [(int)Key.Up] = Button.Up, [(int)Key.Down] = Button.Down, [(int)Key.Right] = Button.Right, [(int)Key.Left] = Button.Left,
        [(int)Key.Enter] = Button.A, [(int)Key.KeypadEnter] = Button.A, [(int)Key.Space] = Button.A, ['z'] = Button.A,
        ['x'] = Button.B, [(int)Key.Backspace] = Button.B, ['c'] = Button.X, ['v'] = Button.Y, ['q'] = Button.LB, ['e'] = Button.RB,
        [(int)Key.Escape] = Button.Escape, ['m'] = Button.Menu, [(int)Key.Menu] = Button.Menu, [(int)Key.LeftShift] = Button.LeftShift,
    };

    static readonly Dictionary<PadButton, Button> padButtons = new()
    {
        [PadButton.Up] = Button.Up, [PadButton.Down] = Button.Down, [PadButton.Right] = Button.Right, [PadButton.Left] = Button.Left,
        [PadButton.A] = Button.A, [PadButton.B] = Button.B, [PadButton.X] = Button.X, [PadButton.Y] = Button.Y,
        [PadButton.LeftShoulder] = Button.LB, [PadButton.RightShoulder] = Button.RB, [PadButton.Start] = Button.Menu, [PadButton.Back] = Button.LeftShift,
    };

    /// <summary>Devices of the keyboard: its letters, and what its keys stand for. Gamepads have numbers from 0.</summary>
    const int Letters = -2, Keys = -1;

    const int LeftButton = 1;

    readonly InputDevices devices;
    readonly InputQueue queue;
    readonly GameWindow window;

    /// <summary>What each part of a device has pressed: Enter and Space both confirm, and a button may have another role when it is let go.</summary>
    readonly Dictionary<(int Device, int Part), Button> held = [];

    /// <summary>Who leads each pointer: the mouse, or a finger of a touchscreen.</summary>
    readonly (long Device, long Finger)?[] leaders = new (long, long)?[Pointers.Max];
    static readonly (long, long) mouse = (-1, -1);

    /// <summary>The gamepad that was used last, and the one whose stick was pushed last; -1 before the first.</summary>
    int pad = -1, leading = -1;

    readonly Dictionary<int, (float X, float Y)> sticks = [];

    /// <summary>Pixels of the picture in one of the window.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Called for the keys that change between window and full screen. The game doesn't see them.</summary>
    public Action? ScreenKey { get; set; }

    public WindowInput(InputDevices devices, GameWindow window)
    {
        this.devices = devices;
        queue = new(devices);
        this.window = window;
        WindowSystem.WatchInput();
        window.TextInput += (_, text) => devices.Type(text.Character);
        devices.Rumble = () =>
        {
            const int milliseconds = 150;
            if (devices.ByPad) WindowSystem.Rumble(pad, 0.5, milliseconds);
        };
    }

    /// <summary>Tells the game's devices what its next step is to see.</summary>
    public void BeginStep() => queue.TellStep();

    /// <summary>Takes in what has happened since the last time. Without the focus it is meant for others.</summary>
    public void Read(bool active)
    {
        WindowSystem.LetKeysWrite(devices.Typing);
        while (WindowSystem.NextInput(out var input))
            if (active && !input.RepeatsTouch) Tell(input);
    }

    void Tell(in WindowEvent input)
    {
        switch (input.Kind)
        {
            case WindowEventKind.KeyDown when !input.Repeats:
                if (input.Meaning == (int)Key.F11 || input.Meaning == (int)Key.Enter && input.WithAlt) ScreenKey?.Invoke();
                else PressKey(input.Place, input.Meaning, input.IsCapital);
                break;
            case WindowEventKind.KeyUp:
                Release(Letters, input.Place);
                Release(Keys, input.Place);
                break;
            case WindowEventKind.PadDown when padButtons.TryGetValue(input.PadButton, out var button):
                TakeInHand(input.Pad);
                Press(input.Pad, (int)input.PadButton, devices.PadMeaning[(int)button]);
                break;
            case WindowEventKind.PadUp: Release(input.Pad, (int)input.PadButton); break;
            case WindowEventKind.PadAxisMoves: MoveStick(input.Pad, input.Axis, input.AxisValue / 32767f); break;
            case WindowEventKind.MouseMoves: PointMouse(PointerPhase.Moved, input); break;
            case WindowEventKind.MouseDown when input.MouseButton == LeftButton: PointMouse(PointerPhase.Began, input); break;
            case WindowEventKind.MouseUp when input.MouseButton == LeftButton: PointMouse(PointerPhase.Ended, input); break;
            case WindowEventKind.WheelTurns: devices.TurnWheel(input.Notches); break;
            case WindowEventKind.FingerDown when WindowSystem.IsTouchScreen(input.TouchDevice): PointFinger(PointerPhase.Began, input); break;
            case WindowEventKind.FingerMoves: PointFinger(PointerPhase.Moved, input); break;
            case WindowEventKind.FingerUp: PointFinger(PointerPhase.Ended, input); break;
        }
    }

    void PressKey(int place, int meaning, bool capital)
    {
        devices.ByPad = devices.ByController = false;
        // Where a keyboard has the letters of another alphabet, the Latin ones in their places count.
        const int placeOfA = 4, letters = 26, firstGreek = 0x370;
        if (meaning is >= firstGreek and <= char.MaxValue && place is >= placeOfA and < placeOfA + letters) meaning = 'a' + place - placeOfA;
        var writes = devices.Typing && (devices.WritesAll || capital && meaning is >= 'a' and <= 'z' || !InputDevices.ActsElsewhere(meaning));
        if (meaning is >= 'a' and <= 'z')
        {
            Press(Letters, place, Button.LetterA + (meaning - 'a'));
            devices.ByController = devices.LettersOnly;
            if (devices.LettersOnly || writes) return;
        }
        if (writes && meaning is (int)Key.Backspace or (int)Key.Space) return;
        if (keyButtons.TryGetValue(meaning, out var button)) Press(Keys, place, button);
    }

    void Press(int device, int part, Button button)
    {
        var first = !held.ContainsValue(button);
        if (held.TryAdd((device, part), button) && first) queue.Press(button);
    }

    void Release(int device, int part)
    {
        if (held.Remove((device, part), out var button) && !held.ContainsValue(button)) queue.Release(button);
    }

    void TakeInHand(int used) => (pad, devices.ByPad, devices.ByController) = (used, true, false);

    /// <summary>The left stick has the axes 0 and 1; y grows downward.</summary>
    void MoveStick(int moved, int axis, float value)
    {
        // At rest a worn stick still leans a little.
        const float rest = 0.24f;
        if (axis > 1) return;
        var (x, y) = sticks.GetValueOrDefault(moved);
        (x, y) = sticks[moved] = axis == 0 ? (value, y) : (x, -value);
        var pushed = x * x + y * y > rest * rest;
        if (pushed)
        {
            TakeInHand(moved);
            leading = moved;
        }
        if (moved == leading) devices.MoveStick(pushed ? x : 0, pushed ? y : 0);
    }

    void PointMouse(PointerPhase phase, in WindowEvent input)
    {
        var free = !leaders.Contains(mouse);
        var (x, y) = (input.X * Scale, input.Y * Scale);
        // Before a press the mouse is already over what it presses, a finger never.
        if (free) queue.Hover(x, y);
        if (phase == PointerPhase.Began || !free) Point(mouse, phase, x, y);
        if (phase == PointerPhase.Ended) queue.Hover(x, y);
    }

    void PointFinger(PointerPhase phase, in WindowEvent input) =>
        Point((input.TouchDevice, input.Finger), phase, input.FingerX * window.ClientBounds.Width * Scale, input.FingerY * window.ClientBounds.Height * Scale);

    void Point((long, long) leader, PointerPhase phase, float x, float y)
    {
        var id = Array.IndexOf(leaders, leader);
        if (id < 0 && phase == PointerPhase.Began) id = Array.IndexOf(leaders, null);
        if (id < 0) return;
        leaders[id] = phase == PointerPhase.Ended ? null : leader;
        queue.Point(id, phase, x, y);
    }

    /// <summary>The focus is lost: nobody would tell the releases.</summary>
    public void ReleaseAll()
    {
        queue.Clear();
        held.Clear();
        sticks.Clear();
        Array.Clear(leaders);
        devices.ReleaseAll();
    }
}
