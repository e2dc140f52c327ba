namespace Velmoria;

/// <summary>Equipment whose effect is a rule of battle, by item number.</summary>
static class Gear
{
    // Swords.
    public const int BloodSaber = 72, Estoc = 75, MapelBringer = 76, SnatchingSaber = 78, Claymore = 82, Durandal = 84, Fragarach = 86,
        FryingSabre = 87, FourSeasons = 88;

    // Rods.
    public const int AmbushRod = 101, AstralRod = 102, BerserkerRod = 104, EclipseRod = 109, SunriseRod = 110, BellyfulRod = 112,
        HolyRod = 114, DynamicRod = 116, GavelRod = 117, DaybreakRod = 118;

    // Katanas.
    public const int ShadeKatana = 132, LanternKatana = 134, HotCrossKatana = 136, BlackoutKatana = 138, InkbrushKatana = 141,
        FairyTaleKatana = 142, Ashura = 143, MechanicalKatana = 145, StagelightKatana = 146, BackhandKatana = 147, MidnightKatana = 148;

    // Dolls.
    public const int StunnedDoll = 163, GourdDoll = 165, GrannyDoll = 166, SnowDoll = 168, CacklingDoll = 171, FilthyTeddy = 172,
        KnightMouse = 174, PomponDoll = 175, SavageDoll = 176, AlarmClockDuck = 177, HalfSewnDoll = 178, MaidMoomie = 179;

    // Armour.
    public const int QuiltedJacket = 191, GlassCloak = 199, HotWaterVest = 203, Bathrobe = 207, SteelWoolDress = 213, AntibacterialCoat = 214,
        IvoryCap = 215, ShadowBreastplate = 216, StorybookDress = 217, EvasiveWear = 222, GuildHeadband = 236;

    // Rings.
    public const int WholesomeRingBeta = 249, WholesomeRingAlpha = 250, MaintenanceRing = 251, LuckRing = 254, UltraRareRing = 264,
        BreakerRing = 266, OpeningRing = 267;

    // Arkstones.
    public const int TitanStone = 271, LeaderStone = 272, MetalStone = 273, HealStone = 275, InvigorateStone = 276, CounterStone = 277,
        PursuitStone = 278, FrenzyStone = 279, TwoEdgedStone = 280, AntiSkillStone = 281, AntiMagicStone = 282, ImperviousStone = 283,
        TripleStone = 284, QuintupleStone = 285, ThirtyStone = 286, MagnifyStone = 289, FollowStone = 291, DominoStone = 297, CrescendoStone = 298;

    // Key items.
    public const int ThiefOrb = 337;
}

// Numbers and small questions that the effects of actions share.
public sealed partial class gameSystem
{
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

    static bool Has(GameLib app, int idx, int status) => (app.btl_chr_stat[idx] & 1 << status) != 0;
}
