namespace Velmoria;

// The play records.
public sealed partial class gameSystem
{
    public void menu_rireki_init(GameLib app)
    {
        // TODO(build): open the screen.
    }
}
