using System.Text;

namespace Velmoria;

// Descriptions of weapon skills hold numbers between two equal marks; practice raises them:
// %75% strength, #50# a chance or share in percent, *4* turns.
public sealed partial class gameSystem
{
    const string PowerMarks = "%#*";

    /// <summary>
    /// A number of a weapon skill at the level its family has reached. Mode 0: 5 % more a level,
    /// 1: one more every 2 levels, 2: one more every 6. A level-up that hasn't been shown yet doesn't count.
    /// </summary>
    public int bskill_pw_get(GameLib app, int skl_idx, int pow, int mode)
    {
        if (skl_idx is < FirstWeaponSkill or >= EndOfWeaponSkills) return pow;
        var level = app.scr_hensu[SV_BSKILL_LV + (skl_idx - FirstWeaponSkill) / 3] - (app.battle_flg ? app.blvup_efe_req_flg : 0);
        return mode switch
        {
            0 => pow + pow * level / 20,
            1 => pow + level / 2,
            2 => pow + level / 6,
            _ => pow,
        };
    }

    /// <summary>A line of a skill's description with its numbers as they are now.</summary>
    public string skl_setumei_chk(GameLib app, string str, int skl_no)
    {
        if (str.AsSpan().IndexOfAny(PowerMarks) < 0) return str;
        var line = new StringBuilder(str.Length);
        for (var at = 0; at < str.Length; at++)
        {
            var mode = PowerMarks.IndexOf(str[at]);
            var end = mode < 0 ? -1 : str.IndexOf(str[at], at + 1);
            if (end < 0 || !int.TryParse(str.AsSpan(at + 1, end - at - 1), out var power))
            {
                line.Append(str[at]);
                continue;
            }
            line.Append(get_str_large_num(app, bskill_pw_get(app, skl_no, power, mode), 1));
            at = end;
        }
        return line.ToString();
    }
}
