namespace Velmoria;

/// <summary>What a skill does besides its damage: columns 8 and 9 of its row.</summary>
static class Does
{
    // 0 to 3 raise and 4 to 7 lower agility, strength, defence and mind; 8 to 16 are the statuses of the same number.
    public const int RaiseAgility = 0, RaiseStrength = 1, RaiseDefence = 2, RaiseMind = 3, LowerAgility = 4, LowerStrength = 5, LowerDefence = 6, LowerMind = 7;

    public const int CureAll = 19, CureSome = 20, HealOrHarm = 21, Revive = 22, Swoon = 23, Drain = 24, Shrink = 26, RaiseAll = 27,
        Reflect = 31, Barrier = 32, ActAtOnce = 34, ShareOfHp = 38, CancelRaises = 41, BlowAway = 42, VirusAndIdle = 43, CallOnce = 45, Call = 47,
        HealShare = 59, ReviveOnce = 60, DamageOrHealing = 73, Steal = 74, DelayTurn = 78, LowerAll = 80, CounterStance = 83, Hasten = 84,
        ReviveToo = 92, LowerMindAndAgility = 96, StrengthAndAgility = 98, Countdown = 99, RandomAilment = 100, ManyAilments = 101,
        RestartCountdown = 103, TireAndEnrage = 107, DrainToOne = 116, GrowWithLevel = 121, StrongWhenFull = 122, Flee = 117, Float = 133, ByMp = 132,
        Pierce = 135, MagicReturn = 139, MissFloating = 140, ActTwice = 141, Lucky = 143, TurnAway = 144, Breakable = 146, Resist = 150, GivePower = 151,
        CancelRaisesToo = 159, Speed = 161, StrongOnMarked = 169, OpenBarrel = 175, HpOrMpToOne = 195, CureWeakness = 202, FellLight = 205,
        IdleAndPoison = 208, ConfuseAndTire = 212, ConfuseTireIdle = 218, HealByShare = 221, StrikeReturn = 227, Wish = 228, Grow = 241,
        GrowOnce = 242, BlockUnison = 254;
}
