namespace Velmoria;

// Named commands and conditions inside texts.
public sealed partial class GameLib
{
    /// <summary>Name and numbers of the item read last.</summary>
    public string msg_cmd_str = "";
    public int[] msg_num = new int[10];
    public int msg_num_cnt;
}

public sealed partial class gameSystem
{
    // TODO(build): reads one item: a name and its numbers
    public void msg_cmd_get(GameLib app, string str, int idx, string end) { }
}
