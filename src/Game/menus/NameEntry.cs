namespace Velmoria;

// Entering a hero's name.
public sealed partial class gameSystem
{
    /// <summary>Rebuilds a hero's display name from the saved name units.</summary>
    public void name_str_set(GameLib app, int chr_no)
    {
        // TODO(build): turn the name units into text.
    }

    public void name_input_init(GameLib app, int party_idx)
    {
        // TODO(build): open the name entry.
    }

    public void name_input_ctrl(GameLib app)
    {
        // TODO(build): one step of the name entry.
    }

    public void name_input_draw(GameLib app)
    {
        // TODO(build): draw the name entry.
    }
}
