namespace Velmoria;

// Using an item or a skill from the menu on party members. The items and skills screens prepare the panel.
public sealed partial class GameLib
{
    /// <summary>1 item on one member, 2 item without choice, 5 and 6 the same for a skill, 0 no panel.</summary>
    public sbyte item_use_mode;

    /// <summary>Party slot under the panel's cursor; without choice 0 cancel, 1 use.</summary>
    public int selUse;

    /// <summary>The item or skill being used, -1 none.</summary>
    public short use_item_num = -1;

    /// <summary>The character who casts the skill, -1 none.</summary>
    public short use_item_chr = -1;

    /// <summary>Non-zero while the panel says that nothing is left, in steps.</summary>
    public short use_item_wait_cnt;

    /// <summary>0 no choice of amount, 1 offered, 2 the cursor is on it.</summary>
    public sbyte max_use_flg;

    /// <summary>0 use one, 1 use as many as help.</summary>
    public sbyte max_use_mode;

    /// <summary>Whether an item (0) or a skill (1) keeps monsters away.</summary>
    public byte encount_off_mode;
}
