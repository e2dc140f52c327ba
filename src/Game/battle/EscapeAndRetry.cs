namespace Velmoria;

// Flight, and the same battle again.
public sealed partial class gameSystem
{
    // TODO(build): tries to flee
    public void btl_escape_set(GameLib app) { }

    // TODO(build): keeps what a retry restores
    public void btl_retry_data_init(GameLib app) { }

    // TODO(build): restores it and starts again
    public void btl_retry(GameLib app) { }
}
