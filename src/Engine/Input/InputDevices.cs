namespace Velmoria.Engine;

/// <summary>
/// Pointers, wheel, keys and gamepad of a running game. A window or a script reports what happens, at any time; the game
/// calls <see cref="Advance"/> when it reads its input and then sees one unchanging picture until the next call.
/// </summary>
public sealed class InputDevices
{
    internal static readonly int Buttons = (int)Button.LetterZ + 1;

    readonly bool[] held = new bool[Buttons];
    readonly bool[] changed = new bool[Buttons];
    readonly bool[] dropped = new bool[Buttons];
    readonly int[] waiting = new int[Buttons];
    float wheelWaiting;
    string typedWaiting = "";

    public Pointers Pointers { get; } = new();

    /// <summary>Notches that the wheel has turned since the last step, upward positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>The left stick, -1 to 1; y grows upward.</summary>
    public float StickX { get; set; }
    public float StickY { get; set; }

    /// <summary>The stick was pushed, and let go again, since the last step.</summary>
    bool stickIsNew, stickReturns;

    /// <summary>True while letters come from a controller that types them: then they stand for no other button.</summary>
    public bool LettersOnly { get; set; }

    /// <summary>True while a text is written: letters and Backspace are reported by <see cref="Typed"/> and stand for no button.</summary>
    public bool Typing { get; set; }

    /// <summary>
    /// True while every letter is written. Else, who chooses letters on the screen confirms and goes back by Z, X and Space; a capital
    /// is always written.
    /// </summary>
    public bool WritesAll { get; set; }

    internal static bool ActsElsewhere(int letter) => letter is 'z' or 'x' or ' ';

    /// <summary>What was typed since the last step, as the keyboard's layout has it; '\b' takes a letter back.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>True when the last press was one of the mouse or a finger, not of a button.</summary>
    public bool ByPointer { get; private set; }

    /// <summary>True when the last button was pressed on a gamepad, not on a keyboard.</summary>
    public bool ByPad { get; set; }

    /// <summary>True when it was pressed on a controller that types letters.</summary>
    public bool ByController { get; set; }

    /// <summary>What each button of a gamepad stands for: the player may give them other roles. Keys keep theirs.</summary>
    public Button[] PadMeaning { get; } = [.. Enumerable.Range(0, Buttons).Select(i => (Button)i)];

    /// <summary>Set by the host when it can shake a gamepad.</summary>
    public Action? Rumble { get; set; }

    public void Press(Button button) => Report(button, true);

    public void Release(Button button) => Report(button, false);

    /// <summary>A step sees each push, however short.</summary>
    public void MoveStick(float x, float y)
    {
        stickReturns = stickIsNew && (x, y) == (0, 0);
        if (stickReturns) return;
        (StickX, StickY) = (x, y);
        stickIsNew = true;
    }

    public void TurnWheel(float notches) => wheelWaiting += notches;

    public void Type(char letter)
    {
        if (!Typing || !WritesAll && ActsElsewhere(letter)) return;
        typedWaiting += letter;
        WritesAll = true;
    }

    /// <summary>Lets go of everything: the window has lost the focus, so nobody would tell the releases.</summary>
    public void ReleaseAll()
    {
        for (var i = 0; i < Buttons; i++) waiting[i] = held[i] ? 1 : 0;
        Pointers.Cancel();
        wheelWaiting = StickX = StickY = 0;
        stickReturns = false;
    }

    /// <summary>Takes over what has come in since the last call.</summary>
    public void Advance()
    {
        Pointers.Advance();
        for (var i = 0; i < Buttons; i++)
        {
            changed[i] = waiting[i] > 0;
            if (!held[i]) dropped[i] = false;
            if (!changed[i]) continue;
            held[i] = !held[i];
            waiting[i]--;
            if (held[i]) ByPointer = false;
        }
        if (Pointers.Count > 0) ByPointer = true;
        if (stickReturns && !stickIsNew) (StickX, StickY, stickReturns) = (0, 0, false);
        stickIsNew = false;
        Wheel = wheelWaiting;
        wheelWaiting = 0;
        (Typed, typedWaiting) = (typedWaiting, "");
    }

    /// <summary>A press that has just begun counts for nothing, until the button is let go. False without one.</summary>
    public bool Drop(Button button) => WentDown(button) && (dropped[(int)button] = true);

    /// <summary>Also while its press counts for nothing.</summary>
    public bool IsDown(Button button) => held[(int)button];

    public bool Held(Button button) => IsDown(button) && !dropped[(int)button];

    public bool WentDown(Button button) => Held(button) && changed[(int)button];

    public bool WentUp(Button button) => !held[(int)button] && changed[(int)button] && !dropped[(int)button];

    void Report(Button button, bool down)
    {
        // waiting counts the changes that no step has seen, so that a tap shorter than a step is not lost.
        var i = (int)button;
        var last = held[i] ^ (waiting[i] % 2 == 1);
        if (last == down) return;
        waiting[i] += waiting[i] < 3 ? 1 : -1;
    }
}
