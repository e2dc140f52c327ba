using Velmoria.Engine;

namespace Velmoria;

// How long this hand presses. Most let go after a tenth of a second, some after half a one: what is one press to them shall be one here, too.
public sealed partial class gameSystem
{
    /// <summary>Steps for which a usual press lasts at most, and what nobody would call one any more.</summary>
    const int UsualPress = 7, NoPress = 20;

    /// <summary>Steps for which Confirm has been held now, and for which it was on the average of late: it is the key that nobody holds down on purpose.</summary>
    int confirmHeld, pressLasts;

    /// <summary>Once a step.</summary>
    void TimePresses(InputDevices input)
    {
        if (input.Held(Button.A)) confirmHeld++;
        else if (confirmHeld > 0)
        {
            if (confirmHeld <= NoPress) pressLasts = pressLasts == 0 ? confirmHeld : (pressLasts + confirmHeld + 1) / 2;
            confirmHeld = 0;
        }
    }

    /// <summary>How long a slow press lasts; 0 for a usual one.</summary>
    int SlowPress => pressLasts > UsualPress ? pressLasts : 0;

    /// <summary>Step after which an arrow that is still down is held, and goes on by itself.</summary>
    int LastOfPress => Math.Max(UsualPress, SlowPress * 3 / 2);
}
