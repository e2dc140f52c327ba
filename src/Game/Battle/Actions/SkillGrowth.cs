namespace Velmoria;

// Weapon skills grow with the level of their family.
public sealed partial class gameSystem
{
    /// <summary>A skill's value at its family's level: mode 0 grows by 5 % a level, 1 by a half, 2 by a sixth.</summary>
    public int bskill_pw_get(GameLib app, int skl_idx, int pow, int mode)
    {
        if (skl_idx is < FirstWeaponSkill or >= FirstHeroSkill) return pow;
        var level = app.scr_hensu[SV_BSKILL_LV + (skl_idx - 30) / 3] - (app.battle_flg ? app.blvup_efe_req_flg : 0);
        return mode switch { 0 => pow + level * pow / 20, 1 => pow + level / 2, 2 => pow + level / 6, _ => pow };
    }
}
