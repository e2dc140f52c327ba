using System.Numerics;

namespace Velmoria;

// The last press that did something: opened a list, gave an order, closed a talk, sent the leader off. People press twice, and press on without
// looking. Until the hand has pointed elsewhere, or rested a little, another press still means the same, and not what lies there by now.
public sealed partial class gameSystem
{
    /// <summary>Steps within which a press is the second of two, and how many a memory takes at most.</summary>
    const int SecondPress = 15, MostMore = 3;

    /// <summary>Step of the press, for how many steps others belong to it, and how many did.</summary>
    int pressedIn, pressCounts = -1, pressesMore;

    /// <summary>Where the mouse or the finger was then; nowhere once it has moved on, or a direction key has pointed elsewhere.</summary>
    float pressedX = Elsewhere, pressedY;

    const int Elsewhere = -9999;

    /// <summary>It was a click or a tap. A key after it means something of its own, and so does a click after a key.</summary>
    bool pressedByPointer;

    /// <summary>Where the finger or the mouse is.</summary>
    Vector2 Hand()
    {
        if (IsClick()) return LiftedAt();
        return touch_pos_x[0] >= 0 ? new(touch_pos_x[0], touch_pos_y[0]) : new(MouseNow.X, MouseNow.Y);
    }

    /// <summary>The press, or what it began, has just done something: for so many steps others belong to it.</summary>
    void PressActs(int counts = SecondPress) =>
        (pressedIn, pressCounts, pressesMore, pressedX, pressedY, pressedByPointer) = (gameLibWork.sysTim, counts, 0, Hand().X, Hand().Y, Wk.platform.Input.ByPointer);

    /// <summary>Nothing has been pointed at since.</summary>
    bool HandRests() => Vector2.Distance(Hand(), new(pressedX, pressedY)) <= 10;

    /// <summary>A dialog sets the clock back when it closes: what was pressed in it is long past.</summary>
    int StepsSince(int step) => gameLibWork.sysTim >= step ? gameLibWork.sysTim - step : int.MaxValue;

    /// <summary>The second press of two.</summary>
    bool IsSecondPress(int within = int.MaxValue) =>
        StepsSince(pressedIn) <= Math.Min(pressCounts, within) && HandRests() && pressedByPointer == Wk.platform.Input.ByPointer;

    /// <summary>The same for people who read by pressing: each press that follows belongs to the text as well, but not for ever.</summary>
    internal bool PressesOn(int next, int within = int.MaxValue)
    {
        if (pressesMore == MostMore || !IsSecondPress(within)) return false;
        (pressedIn, pressCounts, pressesMore) = (gameLibWork.sysTim, next, pressesMore + 1);
        return true;
    }

    /// <summary>Once a step.</summary>
    void FollowHand(bool mouseMoves)
    {
        if ((gameLibWork.joyCnt & DEF_KEY_MOVE) != 0 || mouseMoves && !HandRests()) pressedX = Elsewhere;
    }
}
