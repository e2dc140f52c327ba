namespace Velmoria;

// Numbers and small questions that the whole battle shares.
public sealed partial class gameSystem
{
    /// <summary>States of a battle (GameLib.btl_pha).</summary>
    public const int BTLPHA_START = 0, BTLPHA_WAIT = 1, BTLPHA_ACT = 2, BTLPHA_RUN = 4, BTLPHA_TURN_END = 5, BTLPHA_ALLY_TARGET = 6,
        BTLPHA_ENEMY_TARGET = 7, BTLPHA_ITEM_MENU = 8, BTLPHA_SKILL_MENU = 9, BTLPHA_FLEE = 12, BTLPHA_LEAVE = 16, BTLPHA_LEAVE_WAIT = 17,
        BTLPHA_RESULT_INI = 18, BTLPHA_RESULT = 19, BTLPHA_TURN_START = 26, BTLPHA_VICTORY = 27, BTLPHA_DEFEAT = 28, BTLPHA_EVENT_RULES = 29,
        BTLPHA_EVENT_ACTION = 30, BTLPHA_AFTERMATH = 32, BTLPHA_SKILL_FOLLOW = 33, BTLPHA_CHART = 38, BTLPHA_STUN_CHOICE = 48,
        BTLPHA_FLEE_ASK = 49, BTLPHA_UNISON_START = 50;

    /// <summary>Statuses by number (bit of btl_chr_stat): 0 to 3 raised and 4 to 7 lowered agility, strength, defence, mind.</summary>
    public const int StatusIdle = 8, StatusPoison = 9, StatusParalysis = 10, StatusSleep = 11, StatusFatigue = 12, StatusVirus = 13,
        StatusFloat = 14, StatusConfusion = 15, StatusRage = 16, StatusHelpless = 18;

    /// <summary>Agility raised and lowered; shifted by 1 to 3 the same for strength, defence and mind.</summary>
    const int ChangedParameter = 0x11;

    /// <summary>Sets of statuses: those that outlast a battle, those that a cure takes, and those that weaken the stance.</summary>
    public const int LastingStatuses = 0x6600, CurableStatuses = 0xBF00, WeakeningStatuses = 0x9F00;

    /// <summary>Kinds of the running command (GameLib.btl_com_dat).</summary>
    public const int CommandAttack = 1, CommandMagic = 2, CommandItem = 3, CommandFlee = 6, CommandNone = 8, CommandSkill = 9;

    /// <summary>First 3D slot of the enemies, of the party's shadows and of the enemies' shadows.</summary>
    public const int COBJ_EMY_TOP = 8, COBJ_SHADOW_TOP = 36, COBJ_EMY_SHADOW_TOP = 44;

    /// <summary>Draws one number of chance; true in percent of the cases.</summary>
    public bool Rolls(GameLib app, int percent) => srnd(app) % 100 < percent;

    /// <summary>Division as the rules know it: by nothing gives nothing.</summary>
    public static int Div(int number, int by) => by == 0 ? 0 : number / by;

    public static bool IsParty(GameLib app, int idx) => idx < app.btl_ply_max;
    public static bool IsAlive(GameLib app, int idx) => app.btl_chr_hp[idx] > 0;

    /// <summary>Character of a party actor.</summary>
    public static int CharacterOf(GameLib app, int idx) => app.scr_hensu[SV_PARTY + idx];

    /// <summary>3D slot of an actor: a member's is its character, an enemy's its number after the party.</summary>
    public static int ModelSlot(GameLib app, int idx) => IsParty(app, idx) ? CharacterOf(app, idx) : COBJ_EMY_TOP + idx - app.btl_ply_max;

    /// <summary>Neither weakened by a status nor by wounds: stands upright.</summary>
    public static bool IsHealthy(GameLib app, int idx) =>
        (app.btl_chr_stat[idx] & WeakeningStatuses) == 0 && app.btl_chr_hp[idx] >= app.btl_chr_hp_max[idx] / 5;

    /// <summary>The effect started last still plays.</summary>
    public bool EffectRuns(GameLib app) => app.battle_efe_idx >= 0 && shared_data.efe_buff_data_efe_no[app.battle_efe_idx] != -1;

    public string NameOf(GameLib app, int idx) => IsParty(app, idx) ? get_chr_name(app, CharacterOf(app, idx)) : emy_name_get(app, idx);

    /// <summary>What damage rows are about (HitKind); 11 to 14 and 15 to 18 show agility, strength, defence and mind raised and lowered.</summary>
    const int RowHp = 0, RowMp = 1, RowStrike = 2, RowCritical = 3, RowCriticalStrike = 6, RowLeavesOne = 8, RowRaised = 11, RowLowered = 15,
        RowMpLoss = 20, RowOverkill = 21, RowDamage = 22, RowReturned = 24, RowSilent = 25, RowSure = 26, RowPower = 27, RowPowerAlways = 28;

    /// <summary>The leader's effects that concern strikes and spells.</summary>
    const int LeaderPhysicalAttack = 0, LeaderPhysicalDefence = 1, LeaderMagicAttack = 2, LeaderMagicDefence = 3, LeaderAttack = 4, LeaderDefence = 5,
        LeaderNoPhysical = 6, LeaderNoMagic = 7, LeaderNoAilments = 9, LeaderEvades = 10, LeaderCriticals = 11, LeaderIsAvenged = 18;

    /// <summary>What actors carry and wear; enemies have no equipment.</summary>
    public bool IsWearing(GameLib app, int idx, int item) => IsParty(app, idx) && chr_soubi_chk(app, idx, item) != 0;

    /// <summary>Level of a weapon effect of an actor, -1 when its weapon lacks it.</summary>
    public int WeaponEffect(GameLib app, int idx, int type) =>
        IsParty(app, idx) && CharacterOf(app, idx) is >= 0 and < 4 and var character ? get_wep_param_chk(app, app.scr_hensu[SV_EQ_WEAPON_REC + character], type) : -1;

    /// <summary>Crates and rocks have no defence: most effects pass them by.</summary>
    static bool IsReal(GameLib app, int idx) => app.btl_chr_def[idx] != -1;

    /// <summary>Swoons and the like work on the party, and on enemies only where flight is possible.</summary>
    static bool IsVulnerable(GameLib app, int idx) => app.btl_esc_flg || IsParty(app, idx);

    /// <summary>Two enemies that are made to be beaten on: nothing holds them up or hurts them.</summary>
    static bool IsUnmoved(GameLib app, int idx) => !IsParty(app, idx) && app.btl_emy_no[idx - app.btl_ply_max] is 305 or 999;

    /// <summary>The places of snow and ice.</summary>
    static bool IsCold(GameLib app) => app.scr_hensu[SV_MAP_NO] is 1 or 17 or 18 or 26 or 29 or 36;

    static bool Has(GameLib app, int idx, int status) => (app.btl_chr_stat[idx] & 1 << status) != 0;
}
