using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// The mouse over rows and icons: it puts the cursor there, as the first tap of a finger does, so that one click opens them.
public sealed partial class gameSystem
{
    float hoverX = -1, hoverY = -1;

    /// <summary>The key to which the mouse has come in this step, and the number of its button; -1 for none.</summary>
    int pointedKey = -1, pointedButton = -1;

    /// <summary>True in a step in which the mouse has come somewhere.</summary>
    bool mouseComes;

    /// <summary>The mouse has moved since the last key: whoever plays by keys and looks what a picture is has clicked nothing yet.</summary>
    bool mouseLooks;

    /// <summary>Where the mouse is, in the points of touches.</summary>
    int pointedX, pointedY;

    /// <summary>Where the mouse is now, also when it hasn't moved in this step.</summary>
    (int X, int Y) MouseNow => ((int)((hoverX - view_x) / view_scale), (int)((hoverY - view_y) / view_scale));

    /// <summary>Where a finger or the mouse button was lifted in this step: that is when a key counts. -1 when nobody clicks.</summary>
    Vector2 LiftedAt()
    {
        var slot = Math.Max(Array.FindIndex(last_touch_pos_x, x => x >= 0), 0);
        return new(last_touch_pos_x[slot], last_touch_pos_y[slot]);
    }

    /// <summary>True for a click or a tap: what is triggered in this step was not pressed by a key.</summary>
    bool IsClick() => LiftedAt().X >= 0;

    /// <summary>Once a step, while the keys of the step before are registered.</summary>
    void FollowHover()
    {
        pointedKey = pointedButton = -1;
        var pointers = Wk.platform.Input.Pointers;
        var moved = pointers.HoverX != hoverX || pointers.HoverY != hoverY;
        (hoverX, hoverY) = (pointers.HoverX, pointers.HoverY);
        if (moved || gameLibWork.joy != 0) mouseLooks = moved || Wk.platform.Input.ByPointer;
        // A screen may have opened under a mouse at rest: its press counts as arriving, too. A finger is never over anything before.
        var presses = pointers.Count > 0 && pointers[0] is { Phase: PointerPhase.Began } press && press.X == hoverX && press.Y == hoverY;
        mouseComes = pointers.Count > 0 ? presses : moved;
        if (!mouseComes) return;
        (pointedX, pointedY) = MouseNow;
        pointedKey = touch_posi_key_chk(pointedX, pointedY);
        if (pointedKey >= 0) pointedButton = get_sc_key_idx(BitsOf(pointedKey));
    }

    /// <summary>The cell of a drag area to which the mouse has come in this step, -1 for none.</summary>
    int PointedCell(int drag_id) => mouseComes && drag_set_flg[drag_id] != 0 ? CellAt(drag_id, pointedX, pointedY) : -1;

    /// <summary>The tapped button; without one the button among the given ones to which the mouse has come, unless it has the cursor.</summary>
    int tapped_or_pointed(int tapped, int cursor, int first, int count) =>
        tapped < 0 && pointedButton != cursor && pointedButton >= first && pointedButton < first + count ? pointedButton : tapped;
}
