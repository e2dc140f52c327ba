namespace Velmoria.Engine;

public enum PointerPhase { Began, Moved, Resting, Ended, Canceled }

/// <summary>A finger or the mouse (number 0) in one step; x and y in pixels of the window, y downward.</summary>
public readonly record struct Pointer(int Id, float X, float Y, PointerPhase Phase);

/// <summary>
/// Up to three pointers. What comes in between two steps is kept in order and told one change at a time, so that a click
/// shorter than a step still begins in one step and ends in the next.
/// </summary>
public sealed class Pointers
{
    public const int Max = 3;
    const int Kept = 8;

    readonly Track[] tracks = [new(), new(), new()];
    readonly Pointer[] now = new Pointer[Max];

    public int Count { get; private set; }

    public Pointer this[int index] => index < Count ? now[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public void Press(int id, float x, float y) => Add(id, x, y, Change.Press);

    /// <summary>Where the mouse is, or was when its button went down. No finger is ever over anything.</summary>
    public float HoverX { get; private set; }
    public float HoverY { get; private set; }

    /// <summary>The mouse comes to a point without being pressed.</summary>
    public void Hover(float x, float y)
    {
        if (float.IsFinite(x) && float.IsFinite(y)) (HoverX, HoverY) = (x, y);
    }

    public void Move(int id, float x, float y) => Add(id, x, y, Change.Move);

    public void Lift(int id, float x, float y) => Add(id, x, y, Change.Lift);

    /// <summary>Lifts every pointer without a tap: the window has lost the focus.</summary>
    public void Cancel()
    {
        foreach (var track in tracks)
        {
            track.Waiting = 0;
            track.Cancelled = track.Down;
        }
    }

    /// <summary>A press that has just begun counts for nothing; but who holds on for longer than a click means what he has seen meanwhile. False without one.</summary>
    public bool Drop()
    {
        var seen = Count;
        foreach (var pointer in now.AsSpan(0, Count)) tracks[pointer.Id].Dropped |= pointer.Phase == PointerPhase.Began;
        ListSeen();
        return Count < seen;
    }

    /// <summary>A press that has just begun does so in the next step: only then will there be what it means.</summary>
    public void BeginAgain()
    {
        foreach (var pointer in now.AsSpan(0, Count))
            if (pointer.Phase == PointerPhase.Began) tracks[pointer.Id].BeginAgain();
    }

    internal void Advance()
    {
        foreach (var track in tracks) track.Advance();
        ListSeen();
    }

    void ListSeen()
    {
        Count = 0;
        for (var id = 0; id < Max; id++)
            if (tracks[id] is { Seen: { } phase, Dropped: false } track) now[Count++] = new Pointer(id, track.X, track.Y, phase);
    }

    void Add(int id, float x, float y, Change change)
    {
        if (id is < 0 or >= Max || !float.IsFinite(x) || !float.IsFinite(y)) return;
        tracks[id].Add(x, y, change);
    }

    enum Change { Press, Move, Lift }

    /// <summary>One pointer: where it is, and what has happened to it that no step has seen yet.</summary>
    sealed class Track
    {
        const int Click = 15;

        readonly (float X, float Y, Change Change)[] queue = new (float, float, Change)[Kept];

        public float X, Y;
        public bool Down, Cancelled, Dropped;
        public int Waiting;

        /// <summary>Steps since it went down.</summary>
        int heldFor;

        /// <summary>What the present step sees of it, if anything.</summary>
        public PointerPhase? Seen;

        public void Advance()
        {
            if (Seen is PointerPhase.Ended or PointerPhase.Canceled) Dropped = false;
            Seen = Next(out var phase) ? phase : null;
            heldFor = Down ? heldFor + 1 : 0;
            if (Dropped && heldFor > Click) (Dropped, Seen) = (false, PointerPhase.Began);
        }

        public void Add(float x, float y, Change change)
        {
            var newest = Waiting - 1;
            if (change == Change.Move && newest >= 0 && queue[newest].Change == Change.Move)
                queue[newest] = (x, y, change);
            else if (Waiting < Kept)
                queue[Waiting++] = (x, y, change);
            else if (change != Change.Move)
                // More clicks than anyone makes: the newest state counts.
                queue[newest] = (x, y, change);
        }

        public void BeginAgain()
        {
            Waiting = Math.Min(Waiting, Kept - 1);
            Array.Copy(queue, 0, queue, 1, Waiting++);
            (queue[0], Down) = ((X, Y, Change.Press), false);
        }

        bool Next(out PointerPhase phase)
        {
            phase = PointerPhase.Resting;
            if (Cancelled)
            {
                Cancelled = Down = false;
                phase = PointerPhase.Canceled;
                return true;
            }
            while (Waiting > 0)
            {
                var (x, y, change) = queue[0];
                Waiting--;
                Array.Copy(queue, 1, queue, 0, Waiting);
                var moved = x != X || y != Y;
                switch (change)
                {
                    case Change.Press when !Down:
                        (X, Y, Down) = (x, y, true);
                        phase = PointerPhase.Began;
                        return true;
                    case Change.Lift when Down:
                        (X, Y, Down) = (x, y, false);
                        phase = PointerPhase.Ended;
                        return true;
                    case Change.Move when Down && moved:
                        (X, Y) = (x, y);
                        phase = PointerPhase.Moved;
                        return true;
                }
            }
            return Down;
        }
    }
}
