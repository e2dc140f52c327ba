/*
 * Tells whether an actor throws back or swallows the running command, and spreads a drain over the
 * acting side. The reflect and shade checks read the command from btl_com_dat, and the skill from
 * skillIdxSta where it matters, so both must be set before. stat_chg_draw resets the aftermath
 * state and passes a shared drain to ShareDrain, which picks a receiver for each slot and asks the
 * same checks. GiveShare then turns the kind in SkillValue1 into requests to dam_draw_req.
 */
using System.Numerics;

namespace Velmoria;

// What keeps a command away from an actor, and drains that the whole side shares.
public sealed partial class gameSystem
{
    /// <summary>1 when the actor throws the running magic back.</summary>
    public int reflect_chk(GameLib app, int idx) => Reflects(app, idx, app.btl_com_dat) ? 1 : 0;

    /// <summary>
    /// Skill indices from FirstWeaponSkill up to just below FirstHeroSkill are not thrown back,
    /// even when used as magic. CancelRaises and Pierce get through the ReflectsMagic flag.
    /// </summary>
    bool Reflects(GameLib app, int idx, int command) =>
        command == CommandMagic && app.skillIdxSta is < FirstWeaponSkill or >= FirstHeroSkill
        && skill_data_tbl[app.skillIdxSta][SkillEffect] is not (Does.CancelRaises or Does.Pierce)
        && (app.btl_chr_flg[idx] & ReflectsMagic) != 0;

    /// <summary>1 when the actor's equipment or barrier swallows the running skill.</summary>
    public int ace_shade_chk(GameLib app, int idx) => Repels(app, idx, app.btl_com_dat) ? 1 : 0;

    bool Repels(GameLib app, int idx, int command)
    {
        // The command picks both the stone and the flags that stop it, so HiddenActor and
        // FrozenActor keep off magic but not skills. Other commands get stone 0, which repels
        // nothing.
        var (stone, shades) = command switch
        {
            CommandSkill => (Gear.AntiSkillStone, SkillShade),
            CommandMagic => (Gear.AntiMagicStone, MagicShade | HiddenActor | FrozenActor),
            _ => (0, 0),
        };
        return stone != 0 && (IsWearing(app, idx, stone) || (app.btl_chr_flg[idx] & shades) != 0);
    }

    /// <summary>1 when no blow can fell the actor.</summary>
    public int non_death_chk(GameLib app, int idx) => IsWearing(app, idx, Gear.ImperviousStone) ? 1 : 0;

    /// <summary>Shares what was drained from idx, the negative damage, among the side of the acting actor.</summary>
    public void stat_chg_draw(GameLib app, int idx, int damage, int dm_wait)
    {
        // SkillValue1 is the kind of drain: 4 and above are shared, 3 only plays the effect on the
        // acting actor, and lower kinds add nothing here.
        const int manyShare = 4, ownHeal = 3;
        app.btl_pha = BTLPHA_AFTERMATH;
        tag_req_wait_reset(app);
        var row = skill_data_tbl[app.skillIdxSta];
        if (row[SkillEffect] == Does.Drain)
        {
            app.Attack_Target = app.btl_act_que_tbl[0];
            // The sign is turned here: a damage of -300 is shared as 300.
            if (row[SkillValue1] >= manyShare) ShareDrain(app, idx, -damage, dm_wait, row);
            else if (row[SkillValue1] == ownHeal && ShowsEffects(app))
                app.battle_efe_idx = (short)DrainEffect(app, idx, app.btl_act_que_tbl[0], 24);
        }
        app.btlaniTime = 0;
        app.btl_damage_point = 0;
    }

    /// <summary>Long effects play: no automatic battle, and the option is on.</summary>
    static bool ShowsEffects(GameLib app) => !app.btl_auto_flg && app.sys_save[SYS_BATTLE_EFFECTS] != 0;

    int DrainEffect(GameLib app, int drained, int receiver, int wait)
    {
        // The request below reads efe_pos, so the receiver's place has to be set first.
        efe_pos_set(app, receiver, 0);
        return effect_request(drain_heal_efe_get(app.skillIdxSta), app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], receiver + 1, wait, 1f,
            tag_pos_vec_get(app, drained), tag_pos_vec_get(app, receiver));
    }

    void ShareDrain(GameLib app, int drained, int amount, int wait, short[] row)
    {
        const int pairOnly = 8;
        int actor = app.btl_act_que_tbl[0], partner = app.brave_target_idx[actor];
        var party = IsParty(app, actor);
        var sharers = living_chr_get(app, party ? 0 : 1);
        var reflects = reflect_chk(app, drained) != 0;
        int redirected = 0, last = party ? app.btl_ply_max : app.btl_chr_max;
        var firstEffect = true;
        for (var member = party ? 0 : (int)app.btl_ply_max; member < last; member++, wait += 5)
        {
            var receiver = member;
            // If the drained actor reflects, the other members' parts go to the acting actor, and
            // the checks below look at that receiver, not at the member. The pause grows with each
            // redirection: with the actor in the first of three slots and a wait of 0, the waits
            // are 0, 15 and 40.
            if (reflects && member != actor)
            {
                receiver = actor;
                app.btl_ref_draw_time[member] = 6;
                wait += 10 * ++redirected;
            }
            // A skipped slot still adds its 5 to the wait of those after it.
            if (!IsAlive(app, receiver) || (app.btl_chr_flg[receiver] & HiddenActor) != 0) continue;
            var inPair = receiver == actor || receiver == partner;
            if (ShowsEffects(app) && (row[SkillValue1] != pairOnly || inPair))
            {
                // The table holds sbyte, so the wait is capped at 127 here, while the effect
                // itself gets the full wait.
                app.btl_req_wait_time[receiver] = (sbyte)(firstEffect ? 0 : Math.Min(wait, sbyte.MaxValue));
                firstEffect = false;
                app.battle_efe_idx = (short)DrainEffect(app, drained, receiver, wait + 23);
            }
            // A zero is shown in place of a share. FrozenActor is tested separately because Repels
            // counts it against magic only.
            if (amount == 0 || ace_shade_chk(app, receiver) != 0 || (app.btl_chr_flg[receiver] & FrozenActor) != 0)
                dam_draw_req(app, receiver, 0, RowHp, 20, wait + 24);
            else GiveShare(app, receiver, amount, sharers, inPair, wait, row);
        }
    }

    void GiveShare(GameLib app, int receiver, int amount, int sharers, bool inPair, int wait, short[] row)
    {
        // SkillValue3 is a true divisor for kinds 5 and 10 only; it is flat points for 7, tenths
        // for 9 and a selector for 6.
        int kind = row[SkillValue1], divisor = row[SkillValue3], share = Div(amount, sharers);
        switch (kind)
        {
            case 5:
                Give(Div(Div(amount, divisor), sharers), RowMp, 14);
                break;
            case 7:
                Give(divisor, RowPower, 24);
                break;
            case 8:
                // The pair get half each, whatever the number of sharers: 300 gives 150 to either.
                if (inPair) Give(amount / 2, RowHp, 24);
                break;
            case 9:
                // With 15 tenths a drain of 200 becomes 300 before it is shared; long keeps the
                // product from overflowing.
                Give(Div((int)((long)divisor * amount / 10), sharers), RowHp, 24);
                break;
            case 10:
                Give(share, RowHp, 24);
                Give(Div(Div(amount, divisor), sharers), RowMp, 34);
                break;
            default:
                Give(share, RowHp, 24);
                if (kind != 6) break;
                // A share of 1000 gives 200 MP with 98 and 100 MP otherwise; 99 adds 5 power.
                Give(share / (divisor == 98 ? 5 : 10), RowMp, 34);
                if (divisor == 99) Give(share / 200, RowPower, 44);
                break;
        }

        // At least 1 point is given: a share of 150 makes 150 / 200 = 0, which is raised to 1. The
        // parameter row is the kind of number shown and hides the skill's row.
        void Give(int points, int row, int later) => dam_draw_req(app, receiver, Math.Max(points, 1), row, 20, wait + later);
    }
}
