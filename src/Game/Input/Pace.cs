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
        if (input.Held(Button.A)) confirmHeld++;
        else if (confirmHeld > 0)
        {
            if (confirmHeld <= NoPress) (lastPresses[0], lastPresses[1], lastPresses[2]) = (lastPresses[1], lastPresses[2], confirmHeld);
            confirmHeld = 0;
        }
    }

    /// <summary>How long a slow hand presses; 0 for one that was quick even once of late.</summary>
    int SlowPress => lastPresses.Min() is > UsualPress and var steps ? steps : 0;

    /// <summary>Step after which an arrow that is still down is held, and goes on by itself.</summary>
    int LastOfPress => Math.Max(UsualPress, SlowPress * 3 / 2);
}
