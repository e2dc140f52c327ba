using Velmoria.Engine;

namespace Velmoria;

// What has just appeared, nobody has seen: for half a second a press still belongs to what was there before, and no screen hears of it.
// Who has pointed elsewhere meanwhile, by mouse or arrow, means what lies there now.
public sealed partial class gameSystem
{
    /// <summary>Steps in which nobody can see, decide and press, and within which two clicks are a double click.</summary>
    const int Unseen = 15;

    /// <summary>Steps in which nobody can even see and press.</summary>
    const int Unnoticed = 7;

    /// <summary>For how many of them nobody has seen what has appeared. They are counted here, for the game's clock stands still below a dialog.</summary>
    int unseenFor;

    /// <summary>It came after a click, or by itself. Who opens a list by key knows where its cursor stands, and may press on.</summary>
    bool cameByClick, cameByItself;

    /// <summary>It came after many presses, and each further one may still be one of them.</summary>
    bool pressedOn;

    /// <summary>Where the mouse is or a finger was last, in the points of touches; and where it rested when something appeared.</summary>
    float handX, handY, restedX = Elsewhere, restedY;

    const float Elsewhere = -9999, Trembles = 15;

    /// <summary>Something opens, closes or is asked. By itself: a question, the next one's orders, the field after a talk.</summary>
    void Appears(bool byItself = false, int unseen = Unseen) =>
        (unseenFor, cameByClick, cameByItself, pressedOn, restedX, restedY) = (unseen, Wk.platform.Input.ByPointer, byItself, false, handX, handY);

    /// <summary>A talk has ended, or an item: who read or gave it by pressing on and on goes on for a while, and means nothing new.</summary>
    void AppearsAfterPresses()
    {
        Appears(byItself: true);
        pressedOn = true;
    }

    /// <summary>Nothing has been pointed at since.</summary>
    bool HandRests() => Math.Abs(handX - restedX) <= Trembles && Math.Abs(handY - restedY) <= Trembles;

    /// <summary>A dialog sets the clock back when it closes: what was pressed in it is long past.</summary>
    int StepsSince(int step) => gameLibWork.sysTim >= step ? gameLibWork.sysTim - step : int.MaxValue;

    /// <summary>Once a step, before anybody reads the input.</summary>
    void DropUnseenPresses(InputDevices input)
    {
        var pointers = input.Pointers;
        var pressed = pointers.Count > 0;
        var (x, y) = pressed ? (pointers[0].X, pointers[0].Y) : (pointers.HoverX, pointers.HoverY);
        if (pressed || (x, y) != (hoverX, hoverY)) (handX, handY) = ((x - view_x) / view_scale, (y - view_y) / view_scale);
        if (!HandRests() || chk_real_ana_key_trg != 0) (restedX, unseenFor) = (Elsewhere, 0);
        if (unseenFor == 0) return;
        if (!SlowPressLasts) unseenFor--;
        // The way back stays where it is.
        var dropped = cameByClick ? touch_posi_key_chk((int)handX, (int)handY) != KEY_DIR_SOFT1 && pointers.Drop() : cameByItself && input.Drop(Button.A);
        // Whoever still presses on has seen nothing yet. But a scene that goes on is read on, and a click on the map soon means what lies there.
        if (dropped && pressedOn && (gameLibWork.mnuFlg != 0 || !cameByClick && MayLeave(gameLibWork))) unseenFor = Unseen;
    }
}
