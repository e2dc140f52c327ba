namespace Velmoria;

// More than three flashes a second can cause seizures. Whatever lights up the whole picture for a moment asks here first.
public sealed partial class gameSystem
{
    /// <summary>Two a second: the place itself may grow dark and bright again meanwhile.</summary>
    const int StepsBetweenFlashes = 15;

    int flashed_at;

    /// <summary>Whether the picture may flash now; who is told so has to do it. All lights of one step are one flash.</summary>
    public bool MayFlash()
    {
        var now = gameLibWork.sysTim;
        // Effects move before the clock does, so that what they light up and what is drawn into the same picture stand one apart.
        if (Math.Abs(now - flashed_at) is > 1 and < StepsBetweenFlashes) return false;
        flashed_at = now;
        return true;
    }
}
