namespace Velmoria.Engine;

/// <summary>
/// Stands between what a player does and the devices of a game whose steps may come late. Each step is told what has happened in order,
/// up to what would change the same button or pointer twice: so no press overtakes another one, and none is lost.
/// </summary>
public sealed class InputQueue(InputDevices devices)
{
    /// <summary>Something has begun, moved or ended: a pointer, from <see cref="Pointers.Max"/> on a button, or the mouse that only comes to a point.</summary>
    readonly record struct Change(int Source, PointerPhase Phase, float X = 0, float Y = 0);

    const int Hovering = -1;

    /// <summary>Changes of one source that wait at most, two clicks: who hammers on a button while nothing answers means no more.</summary>
    const int MostOfOne = 4;

    readonly List<Change> waiting = [];

    /// <summary>What this step knows to have changed.</summary>
    readonly bool[] told = new bool[Pointers.Max + InputDevices.Buttons];

    /// <summary>What is down once everything has been told.</summary>
    readonly bool[] isDown = new bool[Pointers.Max + InputDevices.Buttons];

    public void Press(Button button) => Add(new(Pointers.Max + (int)button, PointerPhase.Began));

    public void Release(Button button) => Add(new(Pointers.Max + (int)button, PointerPhase.Ended));

    public void Point(int pointer, PointerPhase phase, float x, float y) => Add(new(pointer, phase, x, y));

    /// <summary>The mouse comes to a point without being pressed.</summary>
    public void Hover(float x, float y) => Add(new(Hovering, PointerPhase.Moved, x, y));

    public void Clear()
    {
        waiting.Clear();
        Array.Clear(isDown);
    }

    void Add(Change change)
    {
        if (change.Phase == PointerPhase.Moved)
        {
            // Of moves that follow each other only the last place counts.
            for (var i = waiting.Count - 1; i >= 0 && waiting[i].Phase == PointerPhase.Moved; i--)
                if (waiting[i].Source == change.Source)
                {
                    waiting[i] = change;
                    return;
                }
        }
        else
        {
            // A press that is one too many is dropped, and so is its release.
            var begins = change.Phase == PointerPhase.Began;
            if (isDown[change.Source] == begins || begins && ChangesOf(change.Source) >= MostOfOne) return;
            isDown[change.Source] = begins;
        }
        waiting.Add(change);
    }

    int ChangesOf(int source)
    {
        var count = 0;
        foreach (var change in waiting)
            if (change.Source == source && change.Phase != PointerPhase.Moved) count++;
        return count;
    }

    /// <summary>Tells the devices what the next step is to see.</summary>
    public void TellStep()
    {
        Array.Clear(told);
        var count = 0;
        while (count < waiting.Count && Tell(waiting[count])) count++;
        waiting.RemoveRange(0, count);
    }

    bool Tell(in Change change)
    {
        var pointers = devices.Pointers;
        if (change.Source == Hovering) pointers.Hover(change.X, change.Y);
        else if (told[change.Source]) return false;
        else
        {
            told[change.Source] = true;
            var button = (Button)(change.Source - Pointers.Max);
            switch (change.Phase)
            {
                case PointerPhase.Began when button >= 0: devices.Press(button); break;
                case PointerPhase.Ended when button >= 0: devices.Release(button); break;
                case PointerPhase.Began: pointers.Press(change.Source, change.X, change.Y); break;
                case PointerPhase.Ended: pointers.Lift(change.Source, change.X, change.Y); break;
                default: pointers.Move(change.Source, change.X, change.Y); break;
            }
        }
        return true;
    }
}
