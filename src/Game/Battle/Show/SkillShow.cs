/*
 * Stages a skill in two parts: ShowMemberCasting or ShowEnemyCasting gives the caster a pose or
 * step, a cast effect and a voice, while ShowSkill requests the skill's own effect on its targets.
 * Places travel through shared state: efe_pos_set runs before each effect request, which is handed
 * app.efe_pos, and OriginOf leaves the actor's model, clip name and place in the now_ fields.
 * ShowSkill clears those fields first and then walks btl_tag_set_tbl, which must already hold the
 * targets. HurriedBlow works out when the blow falls if effects run at double speed.
 */
using System.Numerics;

namespace Velmoria;

// What is seen and heard when a skill is announced and when it begins.
public sealed partial class GameLib
{
    /// <summary>Steps after which the blow of a hurried effect falls; what is struck at once shows with it.</summary>
    public int btl_hurried_blow;
}

public sealed partial class gameSystem
{
    const int CastSteps = 39, CastEffect = 1;

    /// <summary>Automatic battle shows skills, too, but in half the time, and neither actors nor the camera play along.</summary>
    const int Hurry = 2;

    static bool HurriesEffects(GameLib app) => app.btl_auto_flg && app.battle_flg && app.sys_save[SYS_BATTLE_EFFECTS] != 0 && app.btl_effect == ShowsSkill;

    /// <summary>
    /// The effect gives its blow in seconds: at 30 steps a second and double speed, a blow at 1
    /// second falls after 15 steps, with fractions cut off. Effects from FirstChain on, and those
    /// without data or a blow above 0, take 12 steps. The sign goes first, as it only tells that
    /// one picture serves all targets.
    /// </summary>
    int HurriedBlow(int effect)
    {
        const int usual = 12, stepsPerSecond = 30;
        effect = Math.Abs(effect);
        return effect < FirstChain && LoadEffect($"efe/ef{effect:D3}") is { Blow: > 0 and var blow } ? (int)(blow * stepsPerSecond / Hurry) : usual;
    }

    void ShowMemberCasting(GameLib app, int member, short[] row)
    {
        int skill = app.skillIdxSta, character = CharacterOf(app, member);
        app.btl_chr_acts_time[member] = ActsSteps;
        // A combo skips the check for frozen actors, the end of the charge and the cast effect; it
        // only darkens the scene, and counts bcombo_num_idx on.
        if (app.bcombo_ply_flg)
        {
            efe_pos_set(app, member, 2);
            if (ShowsEffects(app)) DarkenScene(app);
            if (skill < FirstWeaponSkill) PlayCast(app, character);
            app.bcombo_num_idx++;
        }
        else if ((app.btl_chr_flg[member] & FrozenActor) == 0)
        {
            if (skill < FirstHeroSkill)
            {
                if (skl_hatudou_motion_type[skill] == 1) btl_animation_req(character, ClipDash, 0, 0);
                else if (app.btl_auto_flg) btl_animation_req(character, ClipRelease, 0, 0);
                else PlayCast(app, character);
            }
            if (!IsInstant(skill) || app.brave_skill_flg) EndCharge(app, member);
            efe_pos_set(app, member, app.brave_skill_flg ? 2 : 1);
            if (ShowsEffects(app))
            {
                ShowCastAt(app, member, 1f);
                // ShowCastAt reads the shared efe_pos, so the actor's own effect has to be
                // requested before the partner's place is set.
                if (app.brave_skill_flg && app.brave_target_idx[member] is >= 0 and var partner)
                {
                    efe_pos_set(app, partner, 2);
                    ShowCastAt(app, partner, 1f);
                }
            }
        }
        // A unison says nothing here. The thresholds are tested from the highest down, because a
        // skill from FirstHeroSkill on would also pass the test for weapon skills.
        if (!app.brave_skill_flg)
            MemberSpeaks(app, member, VoiceOfSkill(app, member, row,
                skill >= FirstHeroSkill ? VoiceOwnSkill : skill >= FirstWeaponSkill ? VoiceWeaponSkill : VoiceMagic));
    }

    void PlayCast(GameLib app, int character)
    {
        btl_animation_req(character, ClipCast, 0, 0);
        btl_animation_req2(app, character, ClipRelease, 0, 0, CastSteps);
    }

    void ShowCastAt(GameLib app, int idx, float size)
    {
        effect_request(CastEffect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, 0, size, Vector3.Zero, Vector3.Zero);
        DarkenScene(app);
    }

    /// <summary>
    /// Automatic battle overrules the skill, and only healing and support look at the target. With
    /// range 0 or 2 and the actor as Attack_Target the result is VoiceItemForSelf; with range 1 it
    /// is VoiceItemForOther even then.
    /// </summary>
    static int VoiceOfSkill(GameLib app, int actor, short[] row, int otherwise)
    {
        if (app.btl_auto_flg) return VoiceAttack;
        if (row[SkillType] is not (TypeHealing or TypeSupport)) return otherwise;
        return row[SkillRange] is 0 or 2 && app.Attack_Target == actor ? VoiceItemForSelf : VoiceItemForOther;
    }

    /// <summary>
    /// The actor must be an enemy: its number less btl_ply_max is the index into the enemies'
    /// tables.
    /// </summary>
    void ShowEnemyCasting(GameLib app, int actor, short[] row)
    {
        if (app.bcombo_ply_flg)
        {
            efe_pos_set(app, actor, 1);
            if (ShowsEffects(app)) DarkenScene(app);
            app.bcombo_num_idx++;
        }
        else if (ShowsEffects(app))
        {
            efe_pos_set(app, actor, 1);
            ShowCastAt(app, actor, btl_efe_size_get(app, actor));
        }
        else
        {
            app.effect_set_flg = true;
            efe_pos_set(app, actor, 1);
            app.effect_set_flg = false;
            StepForth(app, actor);
        }
        app.btl_chr_acts_time[actor] = ActsSteps;
        app.btl_voi_boss_idx = (sbyte)boss_voi_tbl_idx_get(app.btl_emy_no[actor - app.btl_ply_max]);
        if (!app.bcombo_ply_flg) BossSpeaks(app, actor, VoiceOfSkill(app, actor, row, app.btl_com_dat == CommandMagic ? VoiceMagic : VoiceWeaponSkill));
        // An instant skill ends here, so neither is the enemy's kept effect ended nor unloading
        // requested.
        if (IsInstant(app.skillIdxSta)) return;
        EndKeptEffect(ref app.btl_efe_obj_id_emy[actor - app.btl_ply_max]);
        GSYS.res_unload_req_flg = 1;
    }

    /// <summary>Asks for the skill's effect on each target, or once for all of them.</summary>
    void ShowSkill(GameLib app, int actor, short[] row)
    {
        const int lettering = 358, englishLettering = 805;
        now_tag_obj = now_act_ply_obj = now_act_ply_obj2 = null;
        now_ply_motion_name = now_ply_motion_name2 = del_motion_name = "";
        now_act_ply_pos = now_act_ply_pos2 = now_tag_pos = Vector3.Zero;
        field_of_view = btl_cam_dat[btl_default_cam_type_get(app, 0), 6];
        int effect = row[SkillLook];
        // -1 stands for no picture and must be sorted out before the sign is read: any other
        // negative number, such as -45, asks for effect 45 once for all targets.
        if (effect == -1) return;
        if (effect == lettering && !japan) effect = englishLettering;
        app.effect_set_flg = true;
        if (app.brave_skill_flg && app.brave_target_idx[actor] is >= 0 and var partner)
        {
            // What a unison shows at the partner plays with the partner's model.
            OriginOf(app, partner);
            (now_act_ply_obj2, now_act_ply_obj_idx2, now_ply_motion_name2, now_act_ply_pos2) =
                (now_act_ply_obj, now_act_ply_obj_idx, now_ply_motion_name, now_act_ply_pos);
        }
        // Comes after the partner, because OriginOf writes the same fields for both; the partner's
        // values are by now in the second set.
        var origin = OriginOf(app, actor);
        app.battle_efe_idx = -1;
        var once = effect < 0;
        for (var i = 0; i < app.tag_set_idx_max; i++)
        {
            int target = app.btl_tag_set_tbl[i];
            // Empty entries and repeated targets are passed over. The search covers only the i
            // entries before this one, so of 5, 6, 5 the last is skipped.
            if (target < 0 || Array.IndexOf(app.btl_tag_set_tbl, (short)target, 0, i) >= 0) continue;
            if (once) app.btl_req_wait_time[target] = 0;
            efe_pos_set(app, target, app.brave_skill_flg && IsParty(app, target) ? 2 : 0);
            var goal = IsParty(app, target) && StandsAt(app, target) is { } stands ? stands : tag_pos_vec_get(app, target);
            if (once && app.tag_set_idx_max > 1)
            {
                // One picture for all of them plays in their midst.
                goal = MidstOfTargets(app);
                (app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]) = ((int)(goal.X * 100), (int)(goal.Y * 100), (int)(goal.Z * 100));
            }
            var size = IsWeaponSkill(app.skillIdxSta) ? 1f : btl_efe_size_get(app, target);
            var slot = effect_request(Math.Abs(effect), app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], target + 1, app.btl_req_wait_time[target], size,
                origin, goal);
            // Without a slot the index keeps its value, so it ends as the last slot granted, or -1
            // if there was none.
            if (slot >= 0) app.battle_efe_idx = (short)slot;
            if (once) break;
        }
        app.effect_set_flg = false;
    }

    /// <summary>
    /// Averages the places of the living targets: two at X 2 and X 4 give X 3. If none of them
    /// lives, the first entry's place serves, which also avoids dividing by 0.
    /// </summary>
    Vector3 MidstOfTargets(GameLib app)
    {
        var (sum, count) = (Vector3.Zero, 0);
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is >= 0 and var target && IsAlive(app, target))
            {
                sum += StandsAt(app, target) ?? tag_pos_vec_get(app, target);
                count++;
            }
        return count == 0 ? tag_pos_vec_get(app, app.btl_tag_set_tbl[0]) : sum / count;
    }

    /// <summary>
    /// Returns the place and also overwrites the now_act_ply fields and the motion name. An
    /// animation number beyond the name table takes its last entry.
    /// </summary>
    Vector3 OriginOf(GameLib app, int actor)
    {
        now_act_ply_obj_idx = ModelSlot(app, actor);
        now_act_ply_obj = GSYS.cobj_data_obj[now_act_ply_obj_idx];
        if (!IsParty(app, actor))
        {
            now_ply_motion_name = emy_anime_name_tbl[Math.Min((int)cobj_ani_type[now_act_ply_obj_idx], emy_anime_name_tbl.Length - 1)];
            return now_act_ply_pos = now_act_ply_obj?.WorldPosition ?? tag_pos_vec_get(app, actor);
        }
        now_ply_motion_name = anime_name_tbl[Math.Min((int)cobj_ani_type[now_act_ply_obj_idx], anime_name_tbl.Length - 1)];
        // Only in a unison does a member's effect start from where the model is now; otherwise it
        // starts from the place tag_pos_vec_get gives.
        if (app.brave_skill_flg && now_act_ply_obj != null) return now_act_ply_pos = now_act_ply_obj.WorldPosition;
        return now_act_ply_pos = tag_pos_vec_get(app, actor);
    }
}
