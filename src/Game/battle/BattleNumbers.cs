namespace Velmoria;

// Numbers that the whole battle shares.
public sealed partial class gameSystem
{
    /// <summary>States of a battle (GameLib.btl_pha).</summary>
    public const int BTLPHA_START = 0, BTLPHA_WAIT = 1, BTLPHA_ACT = 2, BTLPHA_RUN = 4, BTLPHA_TURN_END = 5, BTLPHA_ALLY_TARGET = 6,
        BTLPHA_ENEMY_TARGET = 7, BTLPHA_ITEM_MENU = 8, BTLPHA_SKILL_MENU = 9, BTLPHA_FLEE = 12, BTLPHA_LEAVE = 16, BTLPHA_LEAVE_WAIT = 17,
        BTLPHA_RESULT_INI = 18, BTLPHA_RESULT = 19, BTLPHA_TURN_START = 26, BTLPHA_VICTORY = 27, BTLPHA_DEFEAT = 28, BTLPHA_EVENT_RULES = 29,
        BTLPHA_EVENT_ACTION = 30, BTLPHA_AFTERMATH = 32, BTLPHA_SKILL_FOLLOW = 33, BTLPHA_CHART = 38, BTLPHA_STUN_CHOICE = 48,
        BTLPHA_FLEE_ASK = 49, BTLPHA_UNISON_START = 50;

    /// <summary>First 3D slot of the enemies, of the party's shadows and of the enemies' shadows.</summary>
    public const int COBJ_EMY_TOP = 8, COBJ_SHADOW_TOP = 36, COBJ_EMY_SHADOW_TOP = 44;
}
