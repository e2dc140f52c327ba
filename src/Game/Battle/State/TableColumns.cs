namespace Velmoria;

// The columns of rows which many files read.
public sealed partial class gameSystem
{
    /// <summary>A skill (skill_data_tbl). Charge and recovery are tenths of a turn, 10 for none; the values belong to the effects.</summary>
    public const int SkillCost = 0, SkillElement = 1, SkillType = 2, SkillRange = 3, SkillCharge = 4, SkillRecovery = 5, SkillRank = 6, SkillPower = 7,
        SkillEffect = 8, SkillEffect2 = 9, SkillLook = 10, SkillValue1 = 11, SkillValue2 = 12, SkillValue3 = 13;

    /// <summary>An item in battle (item_effect_no_tbl): its effect, whom it reaches, bits of what it does, how much, and the skill it strikes with.</summary>
    const int ItemEffect = 0, ItemRange = 1, ItemKinds = 2, ItemAmount = 3, ItemSkill = 4;

    /// <summary>A hit that waits to be shown (req_dam_tbl); a free row has no target.</summary>
    const int HitTarget = 0, HitSource = 1, HitKind = 2, HitTime = 3, HitDelay = 4, HitPlace = 5, HitFullTime = 6, HitShown = 7, HitShelf = 8;
}
