namespace Velmoria;

// What a character does by itself in a step: it walks to its step target, plays its little effects and
// takes the next step of its scripted move list.
public sealed partial class gameSystem
{
    /// <summary>The move list that drives a character, -1 none.</summary>
    public int move_chr_chk(GameLib app, int num) => Array.IndexOf(app.MoveChr, num);
}
