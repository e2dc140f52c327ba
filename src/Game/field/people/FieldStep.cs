namespace Velmoria;

// One logic step of the field. Exactly one of menu, screen effect, shop and player control has the step;
// then every character moves.
public sealed partial class gameSystem
{
    public void run_scr(GameLib app)
    {
        // TODO(build): one step of the field
    }
}
