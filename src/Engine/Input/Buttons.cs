namespace Velmoria.Engine;

/// <summary>
/// Buttons of a gamepad, and the keys of a keyboard that stand for them, plus the few keys that have a meaning of
/// their own. The first ten are in the order in which games number the buttons of a gamepad.
/// </summary>
public enum Button
{
    Up, Down, Right, Left,
    /// <summary>Confirms: Enter, Space or Z on a keyboard.</summary>
    A,
    /// <summary>Goes back: X or Backspace on a keyboard.</summary>
    B,
    X, Y,
    /// <summary>Right shoulder.</summary>
    RB,
    /// <summary>Left shoulder.</summary>
    LB,

    /// <summary>The Escape key: goes back, and asks whether to leave where there is nothing to go back to.</summary>
    Escape,
    /// <summary>The Menu or M key, or Start on a gamepad.</summary>
    Menu,
    /// <summary>The left Shift key, or Back on a gamepad.</summary>
    LeftShift,

    /// <summary>Letters A to Z as such, for controllers that type letters: LetterA + ('k' - 'a') is K.</summary>
    LetterA,
    LetterZ = LetterA + 25,
}
