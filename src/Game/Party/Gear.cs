namespace Velmoria;

/// <summary>Equipment whose effect is a rule, by item number.</summary>
static class Gear
{
    // Swords.
    public const int CourageRapier = 70, EarlyBird = 71, BloodSaber = 72, GardenShears = 73, CrystalSaber = 74, Estoc = 75, MapelBringer = 76,
        ScholarsFoil = 77, SnatchingSaber = 78, Claymore = 82, Durandal = 84, Gram = 85, Fragarach = 86, FryingSaber = 87, FourSeasons = 88,
        YggdrasilTwig = 89;

    // Rods.
    public const int CheeringRod = 100, AmbushRod = 101, AstralRod = 102, SprinklerRod = 103, BerserkerRod = 104, ClotheslineRod = 105,
        WelcomeRod = 106, SpyglassRod = 107, WhisperRod = 108, EclipseRod = 109, SunriseRod = 110, SecondWindRod = 111, BellyfulRod = 112,
        HolyRod = 114, FanfareRod = 115, DynamicRod = 116, GavelRod = 117, DaybreakRod = 118, MothersRollingPin = 119;

    // Katanas.
    public const int BattleCryKatana = 130, FrugalKatana = 131, ShadeKatana = 132, ScytheKatana = 133, LanternKatana = 134, ScreenKatana = 135,
        HotCrossKatana = 136, SkewerKatana = 137, BlackoutKatana = 138, InkbrushKatana = 141, FairyTaleKatana = 142, Ashura = 143,
        MechanicalKatana = 145, StagelightKatana = 146, BackhandKatana = 147, MidnightKatana = 148, MaidservantKatana = 149;

    // Dolls.
    public const int PepTalkPenguin = 160, VictoryDoll = 161, OctopusDoll = 162, StunnedDoll = 163, DachshundDoll = 164, GourdDoll = 165,
        GrannyDoll = 166, TotemDoll = 167, SnowDoll = 168, CacklingDoll = 171, FilthyTeddy = 172, KnightMouse = 174, PomponDoll = 175,
        SavageDoll = 176, AlarmClockDuck = 177, HalfSewnDoll = 178, MaidMoomie = 179;

    // Armour.
    public const int EscapeVest = 183, ApprenticeApron = 187, QuiltedJacket = 191, GlassCloak = 199, HotWaterVest = 203, Bathrobe = 207,
        PilgrimsCoat = 211, PicnicDress = 212, SteelWoolDress = 213, AntibacterialCoat = 214, IvoryCap = 215, ShadowBreastplate = 216,
        StorybookDress = 217, HerosCoat = 218, HeroinesDress = 219, NarratorsRobe = 220, OblivionPoncho = 221, EvasiveWear = 222,
        VNeckSweater = 223, SundaySuit = 224, EveningSuit = 225, RollerSkates = 234, LectureRobe = 235, GuildHeadband = 236, DoNotDisturb = 237,
        MoomieCostume = 238;

    // Rings.
    public const int PrismRingBeta = 243, PrismRingAlpha = 247, RainbowRing = 248, WholesomeRingBeta = 249, WholesomeRingAlpha = 250,
        MaintenanceRing = 251, QuietRing = 252, DinnerBellRing = 253, LuckRing = 254, BarrelRing = 255, BoulderRing = 256, FirstWordRing = 257,
        ThriftRingBeta = 258, ThriftRingAlpha = 259, HeavyRing = 261, EarlyRing = 262, PatienceRing = 263, UltraRareRing = 264,
        CraftsmansRing = 265, BreakerRing = 266, OpeningRing = 267, ExperienceRing = 268, SPRing = 269, GoldRing = 270;

    // Arkstones.
    public const int TitanStone = 271, LeaderStone = 272, MetalStone = 273, CastingStone = 274, HealStone = 275, InvigorateStone = 276,
        CounterStone = 277, PursuitStone = 278, FrenzyStone = 279, TwoEdgedStone = 280, AntiSkillStone = 281, AntiMagicStone = 282,
        ImperviousStone = 283, TripleStone = 284, QuintupleStone = 285, ThirtyStone = 286, MagnifyStone = 289, RepeatStone = 290,
        FollowStone = 291, BroadsideStone = 292, ToughFistStone = 293, ToughMindStone = 294, SlotStone = 295, DiligenceStone = 296,
        DominoStone = 297, CrescendoStone = 298;

    // Key items. Whoever holds them is blessed; some count by the piece.
    public const int HearthOrb = 334, LullabyOrb = 335, ThiefOrb = 337, GardenersOrb = 341, MimosaOrb = 343;
}
