using System.Runtime.InteropServices;

namespace Velmoria.Engine;

internal enum WindowEventKind
{
    KeyDown = 0x300, KeyUp,
    MouseMoves = 0x400, MouseDown, MouseUp, WheelTurns,
    PadAxisMoves = 0x650, PadDown, PadUp,
    FingerDown = 0x700, FingerUp, FingerMoves,
}

/// <summary>An event as SDL lays it out in memory: which of the fields count depends on its kind.</summary>
[StructLayout(LayoutKind.Explicit)]
internal readonly struct WindowEvent
{
    [FieldOffset(0)] public readonly WindowEventKind Kind;

    /// <summary>A key by its place, and by what it means on this keyboard: a small letter, or one of <see cref="Key"/>.</summary>
    [FieldOffset(16)] public readonly int Place;
    [FieldOffset(20)] public readonly int Meaning;
    [FieldOffset(13)] readonly byte repeats;
    [FieldOffset(24)] readonly ushort modifiers;

    [FieldOffset(12)] readonly int mouse;
    [FieldOffset(16)] public readonly byte MouseButton;
    [FieldOffset(20)] public readonly int X;
    [FieldOffset(24)] public readonly int Y;
    [FieldOffset(20)] public readonly int Notches;

    [FieldOffset(8)] public readonly int Pad;
    [FieldOffset(12)] public readonly PadButton PadButton;
    [FieldOffset(12)] public readonly byte Axis;
    [FieldOffset(16)] public readonly short AxisValue;

    [FieldOffset(8)] public readonly long TouchDevice;
    [FieldOffset(16)] public readonly long Finger;

    /// <summary>Where the finger is, from 0 to 1 of the window.</summary>
    [FieldOffset(24)] public readonly float FingerX;
    [FieldOffset(28)] public readonly float FingerY;

    /// <summary>A key that is still held.</summary>
    public bool Repeats => repeats != 0;

    public bool WithAlt => (modifiers & 0x300) != 0;

    /// <summary>A letter would be a capital: either Shift is held or Caps Lock is on.</summary>
    public bool IsCapital => (modifiers & 0x3) != 0 != ((modifiers & 0x2000) != 0);

    /// <summary>SDL tells each touch twice, the second time as that of a mouse.</summary>
    public bool RepeatsTouch => Kind is >= WindowEventKind.MouseMoves and <= WindowEventKind.WheelTurns && mouse == -1;
}

/// <summary>Keys without a letter.</summary>
internal enum Key
{
    Backspace = '\b', Enter = '\r', Escape = 27, Space = ' ',
    F11 = 0x40000044, Right = 0x4000004F, Left, Down, Up,
    KeypadEnter = 0x40000058, Menu = 0x40000065, LeftShift = 0x400000E1,
}

internal enum PadButton : byte { A, B, X, Y, Back, Guide, Start, LeftStick, RightStick, LeftShoulder, RightShoulder, Up, Down, Left, Right }
