namespace Velmoria;

// Spider webs over the ground. No map has any yet: every lookup answers none.
public sealed partial class gameSystem
{
    public void cobweb_draw(GameLib app)
    {
        // TODO(build): draw the webs of the view
    }
}
