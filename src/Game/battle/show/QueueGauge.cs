namespace Velmoria;

// The time queue on the screen.
public sealed partial class gameSystem
{
    // TODO(build): draws the queue
    public void que_tbl_move_draw(GameLib app) { }

    // TODO(build): the gauge shows the queue at once
    public void act_tbl_copy(GameLib app) { }
}
