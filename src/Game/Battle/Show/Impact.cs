using System.Numerics;

namespace Velmoria;

// The weight of blows: enemies draw back and leap, and whoever is struck is pushed, pressed together for a moment, and stands in dust.
public sealed partial class GameLib
{
    /// <summary>Steps for which an actor still shows that it was struck.</summary>
    public sbyte[] btl_chr_struck_time = new sbyte[12];

    /// <summary>Steps for which an actor still shines because it acts.</summary>
    public sbyte[] btl_chr_acts_time = new sbyte[12];
}

public sealed partial class gameSystem
{
    const int BlowDust = 500, HeavyBlow = 502, StruckSteps = 5, ActsSteps = 14;

    /// <summary>An enemy crouches, leaps at its target, stays there for the blow, and hops back.</summary>
    void Lunge(GameLib app, int actor, int target)
    {
        const int still = 20, crouches = 4, leaps = 5, lands = 10, returns = 20;
        if (!ShowsEffects(app))
        {
            StepForth(app, actor);
            return;
        }
        app.btl_chr_acts_time[actor] = ActsSteps;
        if (GSYS.cobj_data_obj[ModelSlot(app, actor)] is not { } model || GSYS.cobj_data_obj[ModelSlot(app, target)] is not { } goal) return;
        var place = model.WorldPosition;
        // The last bosses and those who fill the field strike from where they are.
        var stays = IsLastBoss(app, actor) || app.btl_chr_size[actor] == SizeGiant;
        var before = stays ? place - new Vector3(0.5f, 0, 0) : goal.WorldPosition + new Vector3(0.55f + app.btl_chr_width[actor] / 200f, 0, 0.5f);
        btl_chr_trans_req_set(app, actor, place + new Vector3(0.3f, 0, 0), still, crouches, 0);
        btl_chr_trans_req_set(app, actor, Vector3.Lerp(place, before, 0.5f) + new Vector3(0, stays ? 0 : 0.7f, 0), still, lands - leaps - 1, leaps);
        btl_chr_trans_req_set(app, actor, before, still, 3, lands);
        btl_chr_trans_req_set(app, actor, place, still, 5, returns);
    }

    /// <summary>Whoever acts shines for a moment and, where there is no time for a leap, hops towards the party and back.</summary>
    void StepForth(GameLib app, int actor)
    {
        const int still = 20, rises = 3, back = 8;
        if (app.sys_save[SYS_BATTLE_EFFECTS] == 0) return;
        app.btl_chr_acts_time[actor] = ActsSteps;
        if (IsParty(app, actor) || IsUnmoved(app, actor) || IsLastBoss(app, actor) || GSYS.cobj_data_obj[ModelSlot(app, actor)] == null) return;
        var home = PlaceOfEnemy(app, actor, app.btl_chr_area[actor] - FirstEnemyArea) + new Vector3(0, app.kp_add_fuyuu_ofs_y[actor], app.btl_chr_pos_ofsz[actor]);
        btl_chr_trans_req_set(app, actor, home + new Vector3(-0.55f, 0.25f, 0), still, rises, 0);
        btl_chr_trans_req_set(app, actor, home, still, 3, back);
    }

    void ShowActing(GameLib app, int idx)
    {
        ref var left = ref app.btl_chr_acts_time[idx];
        if (left == 0) return;
        left--;
        GSYS.cobj_data_obj[ModelSlot(app, idx)]?.ForAll(0.7f * left / ActsSteps, static (node, glow) => { if (node is { Sheet: { } sheet, Particles: null }) sheet.Glow = glow; });
    }

    /// <summary>What a hit does to the body that it reaches.</summary>
    void ShowImpact(GameLib app, int attacker, int target, int damage, bool strike)
    {
        const int still = 20, heavyShare = 5;
        if (!ShowsEffects(app)) return;
        app.btl_chr_struck_time[target] = StruckSteps;
        if (!IsParty(app, target) && !IsUnmoved(app, target) && !IsLastBoss(app, target) && GSYS.cobj_data_obj[ModelSlot(app, target)] != null)
        {
            var place = PlaceOfEnemy(app, target, app.btl_chr_area[target] - FirstEnemyArea)
                + new Vector3(0, app.kp_add_fuyuu_ofs_y[target], app.btl_chr_pos_ofsz[target]);
            btl_chr_trans_req_set(app, target, place + new Vector3(IsParty(app, attacker) ? 0.22f : -0.22f, 0, 0), still, 1, 0);
            btl_chr_trans_req_set(app, target, place, still, 3, 4);
            GSYS.cobj_data_obj[ModelSlot(app, target)]!.Clips?.Blend(anime_name_tbl[ClipHurt], 0);
        }
        if (!strike) return;
        var heavy = damage >= app.btl_chr_hp_max[target] / heavyShare;
        efe_pos_set(app, target, 0);
        effect_request(heavy ? HeavyBlow : BlowDust, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], target + 1, 0, 1f, Vector3.Zero, Vector3.Zero);
    }

    /// <summary>Presses a struck body together and lets it spring back.</summary>
    void ShowStruck(GameLib app, int idx)
    {
        ref var left = ref app.btl_chr_struck_time[idx];
        if (left == 0 || !IsAlive(app, idx)) return;
        left--;
        var pressed = 0.14f * left / StruckSteps;
        ShowSize(app, idx, app.btl_chr_scale[idx, 0] * (1 - pressed), app.btl_chr_scale[idx, 1] * (1 + pressed / 2));
    }
}
