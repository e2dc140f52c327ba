using System.Numerics;

namespace Velmoria;

// What has just appeared, nobody has seen: a press within half a second still belongs to what was there before. Every later one counts, and so does
// one after the mouse or an arrow has pointed elsewhere.
public sealed partial class gameSystem
{
    /// <summary>Steps in which nobody can see, decide and press, and within which two clicks are a double click.</summary>
    const int Unseen = 15;

    /// <summary>Step of the change, or of the click on the ground.</summary>
    int changedIn;

    /// <summary>Something appeared then; a click on the ground shows nothing new.</summary>
    bool appeared;

    /// <summary>Where the mouse or the finger was then; nowhere once it has moved on, or a direction key has pointed elsewhere.</summary>
    float pressedX = Elsewhere, pressedY;

    const int Elsewhere = -9999;

    /// <summary>A key after a click means something of its own, and so does a click after a key.</summary>
    bool pressedByPointer;

    /// <summary>Where the finger or the mouse is.</summary>
    Vector2 Hand()
    {
        if (IsClick()) return LiftedAt();
        return touch_pos_x[0] >= 0 ? new(touch_pos_x[0], touch_pos_y[0]) : new(MouseNow.X, MouseNow.Y);
    }

    /// <summary>Something closes, or a question appears.</summary>
    void PictureChanges(bool belongs = true) =>
        (changedIn, appeared, pressedX, pressedY, pressedByPointer) = (gameLibWork.sysTim, belongs, Hand().X, Hand().Y, Wk.platform.Input.ByPointer);

    /// <summary>Nothing has been pointed at since.</summary>
    bool HandRests() => Vector2.Distance(Hand(), new(pressedX, pressedY)) <= 10;

    /// <summary>A dialog sets the clock back when it closes: what was pressed in it is long past.</summary>
    int StepsSince(int step) => gameLibWork.sysTim >= step ? gameLibWork.sysTim - step : int.MaxValue;

    /// <summary>Nobody can mean what lies there now: a press of this step belongs to what was there before.</summary>
    bool IsUnseen() => appeared && StepsSince(changedIn) <= Unseen && HandRests() && pressedByPointer == Wk.platform.Input.ByPointer;

    /// <summary>Once a step.</summary>
    void FollowHand(bool mouseMoves)
    {
        if ((gameLibWork.joyCnt & DEF_KEY_MOVE) != 0 || mouseMoves && !HandRests()) pressedX = Elsewhere;
    }
}
