/*
 * Turns a chosen attack, skill or item into the battle state that is then played out: targets,
 * waits, clips, effects and messages. Results are mostly left in fields of app, and the acting
 * fighter is usually read from the head of btl_act_que_tbl. An attack takes two calls,
 * btl_attack_dat_set and then nor_atk_tag_set, which uses the atk_btl_wait of the first. A skill
 * is only stored with its target, while an item is spent and aimed at once. btl_target_reset has
 * to run before new targets are gathered, since btl_target_set appends to what is there.
 */
using System.Numerics;

namespace Velmoria;

// Setting up a command: its targets, its timers, and what is seen of its beginning. The presentation then carries it out.
public sealed partial class gameSystem
{
    /// <summary>Party clips of an action.</summary>
    const int ClipCharge = 4, ClipCast = 5, ClipWindUp = 10, ClipDash = 13;

    /// <summary>What btl_effect says while a skill is charged, and while it is carried out.</summary>
    const int ShowsCharge = 24, ShowsSkill = 15;

    /// <summary>Weapons whose attacks now and then carry magic: weapon, its effect, the skill that strikes.</summary>
    static readonly (int Weapon, int Effect, int Skill)[] magicWeapons =
        [(79, 5, 1), (80, 548, 5), (113, 23, 16), (140, 23, 16), (139, 18, 13), (144, 25, 18), (169, 30, 22), (170, 32, 24)];

    /// <summary>Empties the target list.</summary>
    public void btl_target_reset(GameLib app)
    {
        app.reflect_cnt = app.reflect_cnt_keep = 0;
        if (app.btl_pha != BTLPHA_TURN_END) app.emy_attack_flg = false;
        // -1 marks a free place and btl_target_set fills the first one it finds, so the whole
        // table is cleared, not just its first entry.
        Array.Fill(app.btl_tag_set_tbl, (short)-1);
        app.tag_set_idx_max = 0;
        app.top_tag_idx = -1;
    }

    /// <summary>Appends a target and returns who is hit: the caster itself when the target reflects.</summary>
    public int btl_target_set(GameLib app, int idx)
    {
        int actor = app.btl_act_que_tbl[0];
        // Judged by the target as it was aimed at, before a reflection can turn idx into the
        // actor.
        if (!IsParty(app, idx) && IsParty(app, actor)) app.emy_attack_flg = true;
        var entry = Array.IndexOf(app.btl_tag_set_tbl, (short)-1);
        // With no free place left nothing is recorded, and idx comes back without a look at
        // reflection.
        if (entry < 0) return idx;
        // Reflection isn't tested in the two target phases or when the actor aims at itself.
        // Otherwise each reflecting target adds 5 to reflect_cnt and the actor takes its place in
        // the list, so three of them make 15 and list the actor three times.
        if (app.btl_pha is not (BTLPHA_ALLY_TARGET or BTLPHA_ENEMY_TARGET) && idx != actor && reflect_chk(app, idx) != 0)
        {
            app.btl_ref_draw_time[idx] = 3;
            app.reflect_cnt += 5;
            if (app.btl_effect == ShowsSkill) ShowReflection(app, idx);
            idx = actor;
        }
        app.btl_tag_set_tbl[entry] = (short)idx;
        app.tag_set_idx_max = (short)Math.Max(app.tag_set_idx_max, entry + 1);
        // Follows the target with the lowest lane; on a tie the earlier one stays.
        if (app.top_tag_idx == -1 || LaneOf(app.btl_chr_area[idx]) < LaneOf(app.btl_chr_area[app.top_tag_idx])) app.top_tag_idx = (sbyte)idx;
        return idx;
    }

    void ShowReflection(GameLib app, int idx)
    {
        const int mirror = 501;
        btl_msg_log_set2(app, $"{NameOf(app, idx)}{Say("battle.reflects-it")}", 30);
        if (ShowsEffects(app)) RequestEffectAt(app, idx, mirror, 0);
    }

    /// <summary>The actor itself if it can be aimed at, else another of its side: mode 0 the foremost, else any.</summary>
    public short target_reset(GameLib app, int idx, int mode)
    {
        if (idx >= 0 && idx < app.btl_chr_max && IsUsable(idx)) return (short)idx;
        // A negative idx counts as fighter 0, so the search then runs through the party.
        var (first, end) = SideOf(app, Math.Max(idx, 0));
        var anybody = false;
        for (var other = first; other < end; other++) anybody |= IsUsable(other);
        // The random loop below ends only on a usable actor, so an empty side has to leave here.
        // The index given then is not checked.
        if (!anybody) return (short)(mode == 0 ? 0 : first);
        // Goes round the side with a roll of 50 for each usable actor until one succeeds, which
        // favours the lower places: at even odds the first of two is taken in 2 of 3 cases.
        if (mode != 0)
            for (var other = first; ; other = other + 1 < end ? other + 1 : first)
                if (IsUsable(other) && Rolls(app, 50)) return (short)other;
        var foremost = -1;
        // On a side that begins at 0 the lowest usable index stays; on the other the smallest
        // btl_chr_area wins, ties going to the lower index.
        for (var other = first; other < end; other++)
            if (IsUsable(other) && (foremost < 0 || first != 0 && app.btl_chr_area[other] < app.btl_chr_area[foremost])) foremost = other;
        return (short)foremost;

        bool IsUsable(int other) => IsAlive(app, other) && (app.btl_chr_flg[other] & FrozenActor) == 0;
    }

    /// <summary>The player watches every action in its full length.</summary>
    static bool PlaysInFull(GameLib app) => !app.btl_auto_flg_chg_chk_flg && ShowsEffects(app);

    /// <summary>Sets up a member's normal attack, but for its targets.</summary>
    public void btl_attack_dat_set(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        app.startbtlaniTime = 15;
        app.btlaniTime = (sbyte)(app.btl_auto_flg ? 9 : 15);
        // nor_atk_tag_set hands this wait to the run towards the target, or drops it, so it has to
        // be set before that call.
        app.atk_btl_wait = (sbyte)(app.btl_auto_flg ? 0 : 5);
        app.skillIdxSta = 0;
        app.atk_auto_flg = app.btl_auto_flg;
        app.btl_com_dat = CommandAttack;
        app.btl_effect = ShowsMemberAttack;
        app.selBtl = 0;
        app.btl_pha = BTLPHA_RUN;
        app.btl_chr_flg[actor] |= StrikingActor;
        MemberSpeaks(app, actor, VoiceAttack);
        ReadOut(app, NameOf(app, actor) + Say("battle.attacks"));
    }

    /// <summary>Finds the targets of a normal attack, rolls its hits and starts its movements.</summary>
    public int nor_atk_tag_set(GameLib app, int act_chr_idx, int tag_idx)
    {
        btl_target_reset(app);
        // AddWeaponMagic sets this flag; left over from the last attack, it would keep weapon
        // magic out of this one.
        app.fa_tuika_dam_flg = false;
        skl_target_set(app, tag_idx, RangeOfWeapon(app, app.btl_act_que_tbl[0]));
        if (IsParty(app, act_chr_idx))
        {
            // Only an attack on exactly one enemy runs up to it. With several targets, or none,
            // the member stays in place and the wait is dropped.
            if (app.tag_set_idx_max != 1) app.atk_btl_wait = 0;
            else if (!IsParty(app, app.btl_tag_set_tbl[0])) RunUpTo(app, act_chr_idx, app.btl_tag_set_tbl[0]);
            PlayAttack(app, CharacterOf(app, act_chr_idx));
        }
        for (var i = 0; i < app.tag_set_idx_max; i++)
        {
            int target = app.btl_tag_set_tbl[i];
            if (target < 0) continue;
            atk_hit_chk(app, act_chr_idx, target, 0);
            // atk_hit_chk leaves its result in the one attack_hit_flg, so it is copied for this
            // target before the next is checked.
            app.nor_atk_hit_flg[target] = app.attack_hit_flg;
            app.battle_efe_idx = (short)btl_nor_atk_efe_set(app, act_chr_idx, target + 1, 0);
            // Needs a roll of 33, a hit, and no magic yet in this attack, so among several targets
            // at most one gets it.
            if (Rolls(app, 33) && app.nor_atk_hit_flg[target] && !app.fa_tuika_dam_flg) AddWeaponMagic(app, act_chr_idx, target, tag_idx);
        }
        return tag_idx;
    }

    void RunUpTo(GameLib app, int member, int target)
    {
        const int back = 30;
        // Without a place beside the target, or without a model, the attack goes on and just the
        // run is missing.
        if (PlaceBeside(app, target) is not { } place || GSYS.cobj_data_obj[ModelSlot(app, member)] is not { } model) return;
        btl_chr_trans_req_set(app, member, place, 10, app.atk_btl_wait, 0);
        // The way back leads to the position the model has when the requests are made.
        btl_chr_trans_req_set(app, member, model.WorldPosition, 10, app.atk_btl_wait, back);
    }

    void PlayAttack(GameLib app, int character)
    {
        // The last argument rises from clip to clip: 10, 15, 18 and 30 after the dash, or 3 and 10
        // after the blow in the short form. Changed times have to keep that order.
        var full = PlaysInFull(app);
        btl_animation_req(character, full ? ClipDash : ClipBlow, 0, 0);
        if (full)
        {
            btl_animation_req2(app, character, ClipWindUp, 0, 0, 10);
            btl_animation_req2(app, character, ClipBlow, 0, 0, 15);
        }
        btl_animation_req2(app, character, ClipFollowThrough, 0, 0, full ? 18 : 3);
        btl_animation_req2(app, character, ClipIdle, 0, 0, full ? 30 : 10);
    }

    void AddWeaponMagic(GameLib app, int member, int target, int aimedAt)
    {
        const int begins = 30, apart = 5, stormOfHits = 24, strikesAfter = 7;
        // The first row whose weapon is worn ends the search, so the order of magicWeapons decides
        // when two of them are worn.
        foreach (var (weapon, effect, skill) in magicWeapons)
        {
            if (!IsWearing(app, member, weapon)) continue;
            var hits = skill == stormOfHits ? skl_atk_num_get(app, skill, 0, 0, 0) : 1;
            if (skill == stormOfHits) app.tuika_dam_num = (sbyte)hits;
            // Just the effects depend on playing in full; the flags and the skill below are set
            // either way. A single hit shows at 30, several at 23, 28, 33 and so on.
            for (var hit = 0; hit < hits && PlaysInFull(app); hit++)
            {
                efe_pos_set(app, target, 0);
                effect_request_sub(effect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], target + 1, begins + apart * hit - (hits > 1 ? strikesAfter : 0), 1f, 0,
                    tag_pos_vec_get(app, member), tag_pos_vec_get(app, aimedAt));
            }
            app.fa_tuika_dam_flg = true;
            app.extra_strike_target = target;
            item_kouka_msg_set(app, weapon, 1);
            app.skillIdxSta = skill;
            return;
        }
    }

    /// <summary>Prepares skill s_idx of the list; it is cast when the actor's turn comes again.</summary>
    public void btl_skill_use_dat_set(GameLib app, int s_idx, int tag)
    {
        // s_idx is a place in have_item_list, so the list must still be the one the choice was
        // made from.
        int actor = app.btl_act_que_tbl[0], skill = app.have_item_list[s_idx];
        app.btl_com_dat = CommandMagic;
        app.skillIdxSta = app.k_skl_idx = skill;
        // Flag, skill and target are kept by actor because other fighters can act before this
        // one's turn comes again, and they overwrite shared fields such as skillIdxSta.
        app.btl_chr_flg[actor] |= PreparedActor;
        app.btl_chr_skill[actor] = (short)skill;
        app.btl_chr_skill_tag[actor] = (sbyte)tag;
        app.btlaniTime = 12;
        app.moji_time = 11;
        app.btl_moji_flg |= SkillNameCaption;
        app.btl_effect = ShowsCharge;
        app.btl_pha = BTLPHA_RUN;
        if (IsInstant(skill)) app.non_pos_reset_flg = true;
        else
        {
            BeginCharge(app, actor, 0);
            ReadOut(app, Say("battle.prepares", NameOf(app, actor), SkillName(skill)));
        }
    }

    /// <summary>Casting takes no time.</summary>
    bool IsInstant(int skill) => skill_data_tbl[skill][SkillCharge] == 10;

    /// <summary>Starts the glow that stays on an actor until it casts, at this height or at that of its effects.</summary>
    void BeginCharge(GameLib app, int idx, float? height)
    {
        var party = IsParty(app, idx);
        // The effect is found again by this name, so fighters must not share one. Members use
        // their character number, enemies their index plus 10: index 4 gives efe_wait14.
        var name = "efe_wait" + (party ? CharacterOf(app, idx) : idx + 10);
        if (party) SayState(idx, ChargeWord(app, idx), PlainWord);
        efe_pos_set(app, idx, 1);
        efe_particle_set(0, app.efe_pos[0] / 100f, height ?? app.efe_pos[1] / 100f, app.efe_pos[2] / 100f, 0, 1, 1, 0, Vector3.Zero, Vector3.Zero, name);
        // FindEffect can look only after efe_particle_set has made the effect. Members are stored
        // by character, enemies by their place: with 3 members, index 4 goes to entry 1.
        if (party) app.btl_efe_obj_id[CharacterOf(app, idx)] = FindEffect(name);
        else app.btl_efe_obj_id_emy[idx - app.btl_ply_max] = FindEffect(name);
    }

    /// <summary>Uses item i_idx of the list; mode 0 for items that strike like a skill.</summary>
    public void btl_item_use_dat_set(GameLib app, int i_idx, int mode, int tag)
    {
        // The item is read before the stock changes, since have_item_list_reset can change what
        // i_idx points to.
        int actor = app.btl_act_que_tbl[0], item = app.have_item_list[i_idx];
        var effect = item_effect_no_tbl[item];
        app.btl_com_dat = CommandItem;
        app.btl_effect = ShowsItem;
        app.btl_pha = BTLPHA_RUN;
        app.btl_item_use_cnt = (sbyte)Math.Min(app.btl_item_use_cnt + 1, 4);
        // A reference into scr_flg, so the decrement spends the stock itself; the test keeps an
        // empty stock from going below zero.
        ref var held = ref app.scr_flg[SF_ITEM_CNT + item];
        if (held > 0) held--;
        if (held == 0) have_item_list_reset(app);
        app.btl_chr_flg[actor] |= UsesItem;
        app.moji_time = 20;
        if (mode == 1) app.btl_damage_point = RestoredBy(item, effect[ItemKinds]);
        else
        {
            app.btl_chr_alpha[actor] = 100;
            g3d_col_set_chr(app, actor, app.btl_chr_col[actor, 0], app.btl_chr_col[actor, 1], app.btl_chr_col[actor, 2], 1f, 0);
            // Read below for the type of the skill, and by StrikeWithItem for its number of hits.
            app.skillIdxSta = effect[ItemSkill];
        }
        btl_target_reset(app);
        skl_target_set(app, tag, effect[ItemRange]);
        tag_req_wait_set(app, tag);
        // Has to follow the gathering of targets; it is -1 when the list stayed empty, and
        // StrikeWithItem then does nothing.
        app.Attack_Target = app.btl_tag_set_tbl[0];
        if (ShowsEffects(app)) app.btl_acm_mov_wait = 32;
        // Types 1 and 2 book damage hit by hit, whether effects are shown or not; for the others
        // just the effect is requested.
        if (skill_data_tbl[app.skillIdxSta][SkillType] is 1 or 2) StrikeWithItem(app, actor, effect[ItemEffect]);
        else if (ShowsEffects(app)) ShowItem(app, effect[ItemEffect]);
        btl_msg_log_set(app, ItemName(item), "", -1);
    }

    /// <summary>What an item gives back, -1 when that is no fixed amount.</summary>
    int RestoredBy(int item, int flags)
    {
        var use = item_dat_tbl[item][ItemUse];
        // The flags pick the table, and the use number less the table's first use picks the entry:
        // an item that heals only HP, with use 3, reads entry 2. Flags and use have to match, or
        // the index is wrong or out of range.
        return (flags & ItemHealsHp, flags & ItemHealsMp) switch
        {
            (not 0, not 0) => item_heal_hmp_add_tbl[1][use - 14],
            (not 0, 0) => item_heal_hp_add_tbl[use - 1],
            (0, not 0) => item_heal_mp_add_tbl[use - 9],
            _ => (flags & ItemGivesPower) != 0 ? item_skill_gage_add_tbl[use - 66] : -1,
        };
    }

    void StrikeWithItem(GameLib app, int actor, int effect)
    {
        const int begins = 35, apart = 5;
        int target = app.Attack_Target;
        if (target < 0) return;
        var hits = skl_atk_num_get(app, app.skillIdxSta, app.btl_chr_hp_write[actor], app.btl_chr_sp_write[actor], 0);
        for (var hit = 0; hit < hits; hit++)
        {
            // Hits come at 35, 40, 45 and so on, each with its effect one step earlier. The damage
            // is booked as a negative change, and btl_damage_point ends up with the last hit
            // alone.
            var wait = begins + apart * hit;
            if (ShowsEffects(app)) ShowItemEffect(app, effect, target, wait - 1);
            app.btl_damage_point = dam_draw_req_sub(app, target, 1, wait, RowSure);
            BookDamage(app, target, -app.btl_damage_point);
            NextNumberPlace(app);
        }
    }

    void ShowItem(GameLib app, int effect)
    {
        // Places at -1 are passed over; the other effects come 34 after their target's own wait.
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is >= 0 and var target) ShowItemEffect(app, effect, target, app.btl_req_wait_time[target] + 34);
        app.not_flip_cnt = 3;
    }

    void ShowItemEffect(GameLib app, int effect, int target, int wait)
    {
        efe_pos_set(app, target, 0);
        var slot = effect_request(effect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], target + 1, wait, 1f,
            tag_pos_vec_get(app, app.btl_act_que_tbl[0]), tag_pos_vec_get(app, target));
        // A negative slot isn't stored, so battle_efe_idx keeps the last valid one.
        if (slot >= 0) app.battle_efe_idx = (short)slot;
        DarkenScene(app);
    }

    static void DarkenScene(GameLib app)
    {
        app.skl_effect_on = true;
        app.ambient_light_chg_tim = 10;
    }

    /// <summary>Number of hits of a skill, at least 1: mode 0 rolls it, 1 gives the fewest, 2 the most.</summary>
    public int skl_atk_num_get(GameLib app, int skl_no, int hp, int sp, int mode)
    {
        const int severalHits = 120, byLevel = 114, byTargets = 163, byCompany = 164, byHpDigits = 172, byMpDigit = 188, threeToFive = 99;
        var row = skill_data_tbl[skl_no];
        // byTargets and byCompany count a side by Attack_Target, so it has to be set before the
        // call. byMpDigit takes the tens digit of sp, 57 giving 5; an effect not named here keeps
        // SkillValue1.
        int effect = row[SkillEffect], hits = row[SkillValue1], more = row[SkillValue3], actor = app.btl_act_que_tbl[0];
        if (effect is severalHits or byLevel || row[SkillEffect2] == severalHits)
        {
            // 99 is no number of extra hits but means 3 to 5: a base of 3 and a roll of 0 to 2.
            if (more == threeToFive) (hits, more) = (3, 2);
            hits += mode switch { 0 => srnd(app) % (more + 1), 1 => 0, _ => more };
            // Half the level, rounded down, is added up to the cap in SkillValue2: 2 hits at level
            // 15 make 9, or 8 under a cap of 8. Enemies get neither bonus nor cap.
            if (effect == byLevel && IsParty(app, actor)) hits = Math.Min(hits + app.scr_hensu[SV_CHR_LEVEL + CharacterOf(app, actor)] / 2, row[SkillValue2]);
        }
        else
            hits = effect switch
            {
                byTargets => living_chr_get(app, IsParty(app, app.Attack_Target) ? 0 : 1),
                byMpDigit => sp % 100 / 10,
                byHpDigits => Math.Max(HitsOfDigits(hp, hits, more), 1),
                _ => hits,
            };
        // Replaces what was worked out above. It counts the living on the target's side, or of the
        // party under bcombo_ply_flg, less the actor if it belongs there: 4 living members give 3,
        // and a lone one 0, which the last line lifts to 1.
        if (effect == byCompany)
        {
            var party = IsParty(app, app.Attack_Target) || app.bcombo_ply_flg;
            hits = living_chr_get(app, party ? 0 : 1) - (IsParty(app, actor) == party ? 1 : 0);
        }
        return Math.Max(hits, 1);
    }

    static int HitsOfDigits(int hp, int rule, int more)
    {
        // For hp 1234 the digits are 4, 3 and 2: rule 2 gives 45, rule 4 gives 3 plus more, and a
        // rule outside 0 to 8 gives 4. A digit of 0 can make the result 0, which the caller lifts
        // to 1.
        int ones = hp % 10, tens = hp / 10 % 10, hundreds = hp / 100 % 10;
        return rule switch
        {
            0 => ones,
            1 => tens * 10,
            2 => tens * 15,
            3 => tens * 20,
            4 => tens + more,
            5 => tens,
            6 => tens * 3,
            7 => tens * 6,
            8 => hundreds * 10,
            _ => hundreds * 2,
        };
    }
}
