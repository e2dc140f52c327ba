namespace Velmoria;

// What an actor is and has in a battle, bit by bit: three words for each actor, two for the action that runs. The statuses that
// players know by name are in a word of their own (BattleNumbers.cs).
public sealed partial class gameSystem
{
    /// <summary>Bits of btl_chr_flg. Bits 6 to 10 belong to the result page (ResultNews.cs).</summary>
    const int GuardingActor = 1 << 0, StrikingActor = 1 << 1, PreparedActor = 1 << 2, FledActor = 1 << 3, CutOffActor = 1 << 4, DyingActor = 1 << 5,
        CounterStance = 1 << 11, ReflectsMagic = 1 << 13, MagicShade = 1 << 14, StaysTurned = 1 << 15, StaysConfused = 1 << 16, BlownOff = 1 << 17,
        StaysAsleep = 1 << 18, HiddenActor = 1 << 19, SkilledCounterStance = 1 << 20, SkillShade = 1 << 21, UnhurtActor = 1 << 22,
        DoubledDamage = 1 << 23, FrozenActor = 1 << 24, RevivesOnce = 1 << 25, CountdownBit = 1 << 26, FastActor = 1 << 27, UsesItem = 1 << 28,
        HurriedActor = 1 << 29, UntouchedActor = 1 << 30, ChangesPose = 1 << 31;

    /// <summary>Bits of btl_chr_flg2. IgnoresRows leaves a member no order but to attack.</summary>
    const int RevivalComes = 1 << 0, FloatingActor = 1 << 2, UnisonPartner = 1 << 4, UnisonLeader = 1 << 5, FullRevivalComes = 1 << 6,
        PhysicalWard = 1 << 7, BerserkActor = 1 << 8, ChargingActor = 1 << 9, ShelledActor = 1 << 10, FrenziedActor = 1 << 11, CastsFree = 1 << 12,
        FourfoldAttacks = 1 << 13, ReturnsMagic = 1 << 14, MagicWard = 1 << 15, ReturnsStrikes = 1 << 16, LeavesWithOthers = 1 << 17,
        DoubleActionBit = 1 << 18, LinkedActor = 1 << 19, HpHidden = 1 << 21, BigActor = 1 << 22, PartnerFollowsAtOnce = 1 << 23,
        SmallActor = 1 << 24, ShrunkActor = 1 << 25, LeadingActor = 1 << 26, MetalActor = 1 << 27, SureCriticals = 1 << 29, IgnoresRows = 1 << 30,
        BrokenShell = 1 << 31;

    /// <summary>Bits of btl_chr_flg3. The marks promise a revival and outlast the death; at the end of the turn it comes.</summary>
    const int LateRevivalComes = 1 << 1, LateRevivalMark = 1 << 2, HalfRevivalComes = 1 << 3, HalfRevivalMark = 1 << 4, FendingActor = 1 << 6,
        FullRevivalMark = 1 << 7, HealsSlowly = 1 << 10, HealsQuickly = 1 << 11, DealsDouble = 1 << 12, DealsTriple = 1 << 13,
        GiftReceived = 1 << 14, NoRevival = 1 << 16;

    /// <summary>What an actor is by nature: bits of btl_chr_flg2 that it keeps even when it falls.</summary>
    public const int LastingTraits = ShelledActor | BigActor | SmallActor | LeadingActor | MetalActor;

    /// <summary>Bits of other_flg, the running action.</summary>
    const int SkillWasUsed = 0x4, CounterRuns = 0x8, NoAction = 0x10, PursuitRuns = 0x20, HurtShows = 0x40, CriticalStrike = 0x100, FlashBit = 0x200,
        NewcomerStands = 0x400, CommandFailed = 0x800, HealingShows = 0x1000;

    /// <summary>Bits of btl_moji_flg, the lines and captions on the screen.</summary>
    const int NobodyCame = 1 << 0, SomebodyCame = 1 << 1, PartyStrikesFirst = 1 << 2, EnemiesStrikeFirst = 1 << 3, CaptionParalysis = 1 << 4,
        DefeatCaption = 1 << 6, SkillCaptionStays = 1 << 7, VictoryCaption = 1 << 8, TargetCaption = 1 << 9, SpeechCaption = 1 << 10,
        SkillNameCaption = 1 << 11, RefusalShows = 1 << 13, QueuedMessageShows = 1 << 17, CaptionSleep = 1 << 19, LineMustBeRead = 1 << 24;
}

/// <summary>Counters of the turns that states last (btl_chr_stat_counter). Those up to Fatigue are ailments.</summary>
static class StateCounter
{
    public const int Rage = 0, Poison = 1, Paralysis = 2, Idle = 3, Sleep = 4, Confusion = 5, Fatigue = 6, Reflect = 7, Strength = 8, Defence = 9,
        Agility = 10, Mind = 11, Healing = 12, Shade = 14, BrokenShell = 15, Countdown = 16, Return = 17, Unhurt = 18, Ward = 19, DoubledDamage = 21,
        Frenzy = 23, CounterStance = 24, FourfoldAttacks = 25, Shrinking = 27, Fending = 28, FreeCasting = 29, Speed = 30, Float = 31, Virus = 32,
        Count = 33;
}
