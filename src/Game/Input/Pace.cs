using Velmoria.Engine;

namespace Velmoria;

// How long this hand presses. Most let go after a tenth of a second, some after half a one: what is one press to them shall be one here, too.
public sealed partial class gameSystem
{
    /// <summary>Steps for which a usual press lasts at most, and what nobody would call one any more.</summary>
    const int UsualPress = 7, NoPress = 20;

    /// <summary>Steps for which Confirm has been held now, and the last times: it is the key that nobody holds down on purpose.</summary>
    int confirmHeld;
    readonly int[] lastPresses = new int[3];

    /// <summary>Once a step.</summary>
    void TimePresses(InputDevices input)
    {
        if (input.IsDown(Button.A)) confirmHeld++;
        else if (confirmHeld > 0)
        {
            if (confirmHeld <= NoPress) (lastPresses[0], lastPresses[1], lastPresses[2]) = (lastPresses[1], lastPresses[2], confirmHeld);
            confirmHeld = 0;
        }
    }

    /// <summary>Who is still pressing hasn't seen yet what that has brought. But whoever holds a key down looks on.</summary>
    bool SlowPressLasts => confirmHeld is > UsualPress and <= NoPress;

    /// <summary>Step after which an arrow that is still down is held, and goes on by itself. Who was quick even once of late has a quick hand.</summary>
    int LastOfPress => lastPresses.Min() is > UsualPress and var slow ? slow * 3 / 2 : UsualPress;
}
