namespace Velmoria;

// What a party member does in automatic battle. Its tactics and its nature give it a row of seven wishes with their weights; chance
// picks one, and whatever finds nothing to do becomes an attack, a guard or another wish.
public sealed partial class gameSystem
{
    /// <summary>Tactics of a character (SV_TACTICS).</summary>
    const int Onslaught = 0, BalancedStrike = 1, Pulverize = 2, LifeWatcher = 3, Defender = 4;

    /// <summary>What a member can wish for.</summary>
    const int WishNothing = -1, WishAttack = 0, WishMagic = 1, WishHelp = 2, WishSkill = 3, WishItem = 5, WishGuard = 6;

    /// <summary>Rounds after which a member that finds nothing gives up.</summary>
    const int MostWishes = 100;

    static int TacticsOf(GameLib app, int member) => app.scr_hensu[SV_TACTICS + CharacterOf(app, member)];

    /// <summary>Takes over each member's row for this battle. Guests that don't belong to the four are never set to plain extremes.</summary>
    public void btl_brain_set(GameLib app)
    {
        const int natures = 3;
        for (var slot = 0; slot < 6; slot++)
        {
            int character = app.scr_hensu[SV_PARTY + slot];
            if (character < 0) continue;
            int tactics = Math.Clamp((int)app.scr_hensu[SV_TACTICS + character], Onslaught, Defender);
            if (slot >= 4 && tactics is Pulverize or Defender) tactics = BalancedStrike;
            for (var i = 0; i < 14; i++) app.job_brain_tbl[character, i] = job_brain_tbl_sub[chr_brain_idx_tbl[character] + natures * tactics, i];
        }
    }

    /// <summary>
    /// A number of the member's tactics. Mode 0: percent of trying candidate dat; 1: HP in percent below which members count as hurt;
    /// 2: candidates to try; 4: factor on the weight of wish dat; 5: percent of guarding when badly hurt.
    /// </summary>
    public int sakusen_num_chg_get(GameLib app, int dat, int mode, int chr_idx)
    {
        const int badlyHurt = 20;
        var tactics = TacticsOf(app, chr_idx);
        switch (mode)
        {
            case 0:
                if (IsInstant(app.have_item_list[app.bh_item_list[dat]])) return 100;
                return !app.bcombo_ply_flg && app.btl_chr_turn[chr_idx] == 1 ? 0 : tactics == Onslaught ? 100 : 50;
            case 1: return tactics == LifeWatcher ? 60 : 40;
            case 2: return tactics == Onslaught ? app.bh_item_list_max : Math.Min(app.bh_item_list_max, 4);
            case 4 when tactics == Onslaught: return 1;
            case 4 when dat == WishGuard: return hp_down_chr_get(app, badlyHurt, app.btl_act_que_tbl[0] + 1) >= 0 ? 2 : 1;
            case 4 when dat is WishHelp or WishItem: return hp_down_chr_get(app, badlyHurt, 0) >= 1 ? 10 : 1;
            case 5: return tactics == LifeWatcher ? 40 : 20;
            default: return 1;
        }
    }

    /// <summary>Chooses and sets up the command of the member whose turn it is. In a chain of limit breaks it only names a skill.</summary>
    public void auto_brain_set(GameLib app, int chr_idx)
    {
        var character = CharacterOf(app, chr_idx);
        app.skillIdxSta = app.k_skl_idx = 0;
        btl_target_reset(app);
        use_zoku_set(app, character, 0);
        var enemy = (int)target_reset(app, FirstEnemyInReach(app), 0);
        app.Attack_Target = (short)enemy;

        if (HelpsInNeed(app, chr_idx, character) || !app.bcombo_ply_flg && OnlySleepersAreLeft(app) && Fulfil(app, chr_idx, character, WishGuard, out _)) return;
        // Where a leader, spines or armour make blows useless, whoever may cast does so instead.
        var castsInstead = !app.bcombo_ply_flg && TacticsOf(app, chr_idx) is not (Pulverize or Defender) && !IsDenied(app, chr_idx, WishMagic)
            && OutcomeAt(app, AimOfBlow(app), blow: true) <= 0;
        var wish = WishNothing;
        var returns = false;
        for (var round = 0; round < MostWishes; round++)
        {
            if (!app.bcombo_ply_flg && TacticsOf(app, chr_idx) == Onslaught && app.auto_brain_hosei_chk[chr_idx] >= 1)
            {
                app.auto_brain_hosei_chk[chr_idx] = 0;
                wish = FirstWish(app, chr_idx, character);
                returns = true;
            }
            else if (wish == WishNothing) wish = DrawWish(app, chr_idx, character);
            if (wish == WishNothing) break;
            if (wish == WishAttack && TacticsOf(app, chr_idx) == Defender) wish = WishGuard;
            if (castsInstead && wish == WishAttack) (wish, castsInstead) = (WishMagic, false);
            if (Fulfil(app, chr_idx, character, wish, out var knowsNothing))
            {
                NoteWish(app, chr_idx, character, wish);
                return;
            }
            app.Attack_Target = (short)enemy;
            // Whoever returns in vain to what he likes best tries something else: he would return to it for ever.
            wish = app.bcombo_ply_flg || returns ? WishNothing : WishInstead(app, chr_idx, knowsNothing);
        }
        // Nothing came of it: a chain ends, and outside of one a plain blow always works.
        if (app.bcombo_ply_flg) app.bcombo_num_idx = app.bcombo_num_max;
        AttackByTactics(app, chr_idx);
    }

    /// <summary>Whoever can heal does so first when somebody is near death; only the reckless look away.</summary>
    bool HelpsInNeed(GameLib app, int member, int character)
    {
        const int nearDeath = 30;
        if (app.bcombo_ply_flg || TacticsOf(app, member) is Onslaught or Pulverize || hp_down_chr_get(app, nearDeath, 0) == 0) return false;
        var enemy = app.Attack_Target;
        app.have_item_list_max = 0;
        app.itemIdx = app.itemIdxSta = 0;
        var wish = !IsDenied(app, member, WishHelp) && HelpByMagic(app, member, character, supports: false) ? WishHelp
            : HelpByItem(app, member, inNeed: true) ? WishItem : WishNothing;
        if (wish != WishNothing)
        {
            NoteWish(app, member, character, wish);
            return true;
        }
        app.Attack_Target = enemy;
        return false;
    }

    /// <summary>Whether a blow or spell at several, aimed at this enemy, would also wake somebody who is about to go. A sleeper who bars the way is woken by any.</summary>
    bool WouldWake(GameLib app, int range, int aim)
    {
        if (app.bcombo_ply_flg || IsAsleep(app, aim)) return false;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && IsAsleep(app, idx) && ReachesToo(app, range, aim, idx)) return true;
        return false;
    }

    /// <summary>Whether what is aimed at one enemy reaches this other one as well.</summary>
    static bool ReachesToo(GameLib app, int range, int aim, int other) =>
        range >= RangeSide || (range >= RangeLane || HitsFront(range)) && InRange(app, aim, other, range);

    /// <summary>Whoever would wake a sleeper leaves the others to his friends, if one of them can strike without doing so.</summary>
    bool LeavesItToFriends(GameLib app, int member)
    {
        var aim = AimOfBlow(app);
        if (!WouldWake(app, RangeOfWeapon(app, member), aim)) return false;
        for (var friend = 0; friend < app.btl_ply_max; friend++)
            if (friend != member && IsAlive(app, friend) && (app.btl_chr_stat[friend] & UnableStatuses) == 0 && TacticsOf(app, friend) != Defender &&
                !WouldWake(app, RangeOfWeapon(app, friend), aim)) return true;
        return false;
    }

    /// <summary>The enemy at whom a plain blow by tactics goes: one who is awake, and of whom something comes, if there is any in reach.</summary>
    int AimOfBlow(GameLib app)
    {
        var (command, first) = (app.btl_com_dat, fast_area_tag_get(app, 1, 0, 0));
        app.btl_com_dat = CommandAttack;
        var aim = BetterAim(app, first) is >= 0 and var better ? better : first;
        if (OpenTo(app, aim, blow: true) is >= 0 and var open) aim = open;
        app.btl_com_dat = command;
        return aim;
    }

    static int FirstEnemyInReach(GameLib app)
    {
        for (var place = 0; place < 4; place++)
            if (app.area_emy_idx_tbl[place] is >= 0 and var idx) return idx;
        return app.btl_ply_max;
    }

    /// <summary>Somebody for whom the current skill is meant rather than for this enemy, if it reaches anybody.</summary>
    short AimOfSkill(GameLib app, short enemy)
    {
        if (enemy < app.btl_ply_max) return enemy;
        var command = app.btl_com_dat;
        app.btl_com_dat = CommandMagic;
        var better = BetterAim(app, enemy);
        app.btl_com_dat = command;
        return better < 0 ? enemy : target_reset(app, better, 0);
    }

    /// <summary>The aim itself, if something comes of the blow or of the current skill there; else another enemy of whom that is true; -1 for nobody.</summary>
    int OpenTo(GameLib app, int aim, bool blow)
    {
        if (OutcomeAt(app, aim, blow) > 0) return aim;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (MayAimInstead(app, idx, blow)) return idx;
        return -1;
    }

    /// <summary>Whether the blow or the current skill may be turned to this enemy: he is in reach, it wakes nobody, and something comes of it.</summary>
    bool MayAimInstead(GameLib app, int enemy, bool blow) =>
        IsAlive(app, enemy) && Reluctance(app, enemy) == 0 && EnemySuits(app, enemy, true)
        && !WouldWake(app, RangeOf(app, blow), enemy) && OutcomeAt(app, enemy, blow) > 0;

    int RangeOf(GameLib app, bool blow) => blow ? RangeOfWeapon(app, app.btl_act_que_tbl[0]) : RangeOfChoice(app);

    /// <summary>
    /// 1 when the blow or the current skill, aimed at this enemy, does something to anybody, 0 when barriers or armour let nothing through,
    /// -1 when somebody sends it back, unless it is magic that hurts three others for that.
    /// </summary>
    int OutcomeAt(GameLib app, int aim, bool blow)
    {
        const int worthIt = 3;
        var row = skill_data_tbl[app.skillIdxSta];
        int command = blow ? CommandAttack : KindOf(row), range = RangeOf(app, blow);
        var (returns, ward) = command == CommandMagic ? (app.bcombo_ply_flg ? 0 : ReturnsMagic, MagicWard) : (ReturnsStrikes, PhysicalWard);
        var harmless = command != CommandMagic && app.leader_kouka == LeaderNoPhysical;
        var onMetal = blow || row[SkillType] is 1 or 2; // only a critical blow gets through, or many hits scratch it
        int hurt = 0, back = 0;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx) || idx != aim && !ReachesToo(app, range, aim, idx)) continue;
            if (Reflects(app, idx, command) || (app.btl_chr_flg2[idx] & returns) != 0) back++;
            else if (!harmless && !Repels(app, idx, command) && (app.btl_chr_flg2[idx] & ward) == 0 && (onMetal || IsReal(app, idx))) hurt++;
        }
        return back > 0 && (command != CommandMagic || hurt < worthIt * back) ? -1 : Math.Min(hurt, 1);
    }

    static (int Weight, int Wish) WishOf(GameLib app, int character, int place) =>
        (app.job_brain_tbl[character, 2 * place], app.job_brain_tbl[character, 2 * place + 1]);

    static bool IsDenied(GameLib app, int member, int wish) =>
        wish == WishSkill && (app.btl_chr_flg2[member] & ShrunkActor) != 0 || wish is WishMagic or WishHelp && ArenaBout(app) == BoutWithoutMagic
        || wish == WishMagic && app.leader_kouka == LeaderNoMagic;

    /// <summary>The reckless return to what they like best after every digression.</summary>
    static int FirstWish(GameLib app, int member, int character)
    {
        var wish = WishOf(app, character, 0).Wish;
        return IsDenied(app, member, wish) ? WishAttack : wish;
    }

    int DrawWish(GameLib app, int member, int character)
    {
        const int places = 7, mostRolls = 1000;
        for (var roll = 0; roll < mostRolls; roll++)
        {
            var (weight, wish) = WishOf(app, character, roll % places);
            if (srnd(app) % 100 + 1 >= weight * sakusen_num_chg_get(app, wish, 4, member)) continue;
            if (app.bcombo_ply_flg ? wish is WishMagic or WishHelp or WishSkill : !IsDenied(app, member, wish)) return wish;
            // A refused wish begins the row anew.
            if (!app.bcombo_ply_flg) roll += places - 1 - roll % places;
        }
        return app.bcombo_ply_flg ? WishNothing : WishAttack;
    }

    /// <summary>What to do when a wish came to nothing: mostly strike, seldom guard, else wish again.</summary>
    int WishInstead(GameLib app, int member, bool knowsNothing)
    {
        var wish = WishNothing;
        if (Rolls(app, 90) || knowsNothing) wish = WishAttack;
        else if (Rolls(app, 5) && Rolls(app, 50)) wish = WishGuard;
        if (sakusen_num_chg_get(app, WishGuard, 4, member) == 2 && Rolls(app, sakusen_num_chg_get(app, 0, 5, member))) wish = WishGuard;
        return wish;
    }

    static void NoteWish(GameLib app, int member, int character, int wish)
    {
        if (app.bcombo_ply_flg) return;
        if (wish is not (WishAttack or WishGuard)) app.brain_action_time[member] = (sbyte)Math.Min(app.brain_action_time[member] + 1, sbyte.MaxValue);
        if (TacticsOf(app, member) == Onslaught && wish != FirstWish(app, member, character)) app.auto_brain_hosei_chk[member]++;
    }

    bool Fulfil(GameLib app, int member, int character, int wish, out bool knowsNothing)
    {
        knowsNothing = false;
        app.have_item_list_max = 0;
        app.itemIdx = app.itemIdxSta = 0;
        switch (wish)
        {
            case WishAttack when !LeavesItToFriends(app, member) && OutcomeAt(app, AimOfBlow(app), blow: true) >= 0:
                AttackByTactics(app, member);
                return true;
            case WishMagic: return UseOffensively(app, member, character, wish, 1, out knowsNothing);
            case WishSkill: return UseOffensively(app, member, character, wish, 5, out knowsNothing);
            case WishHelp: return HelpByMagic(app, member, character, supports: true);
            case WishItem: return HelpByItem(app, member, inNeed: false);
            case WishGuard or WishAttack:
                app.btl_chr_flg[member] |= GuardingActor;
                btl_animation_req(character, ClipGuard, 0, 0);
                app.btl_pha = BTLPHA_TURN_END;
                return true;
            default: return false;
        }
    }

    void AttackByTactics(GameLib app, int member)
    {
        btl_attack_dat_set(app);
        btl_target_reset(app);
        fast_tag_set(app, 1);
        app.selUse = AimOfBlow(app) - app.btl_ply_max;
        app.Attack_Target = target_reset(app, app.selUse + app.btl_ply_max, 0);
        app.Attack_Target = (short)nor_atk_tag_set(app, member, app.Attack_Target);
    }

    /// <summary>Tries spells (list 1) or weapon skills (list 5), the strongest first; now and then in a great battle one that supports itself.</summary>
    bool UseOffensively(GameLib app, int member, int character, int wish, int list, out bool knowsNothing)
    {
        use_skill_list_set(app, -1, character, list);
        var ownPlan = TacticsOf(app, member) == LifeWatcher;
        knowsNothing = app.have_item_list_max == 0 && !ownPlan;
        if (app.have_item_list_max == 0) return false;
        var support = !app.bcombo_ply_flg && (app.brain_action_time[member] > 5 || app.btl_chr_turn[member] == 1) && !app.btl_esc_flg && Rolls(app, 60);
        if (support)
        {
            have_skill_list_data_get(app, TypeSupport, TypeSupport);
            app.brain_action_time[member] = 0;
        }
        else
        {
            have_skill_list_data_get(app, 0, 8);
            bh_item_list_sort(app, member);
        }
        knowsNothing = app.bh_item_list_max == 0 && !ownPlan;

        var enemy = app.Attack_Target;
        var tries = sakusen_num_chg_get(app, 0, 2, member);
        for (var candidate = 0; candidate < tries; candidate++)
        {
            var taken = Rolls(app, sakusen_num_chg_get(app, candidate, 0, member));
            if (!taken && candidate != app.bh_item_list_max - 1) continue;
            app.skillIdxSta = app.k_skl_idx = app.have_item_list[app.bh_item_list[candidate]];
            if (!support)
            {
                app.Attack_Target = AimOfSkill(app, enemy);
                if (app.Attack_Target >= app.btl_ply_max && WouldWake(app, skill_data_tbl[app.skillIdxSta][SkillRange], app.Attack_Target)) continue;
                if (app.Attack_Target >= app.btl_ply_max && (app.Attack_Target = (short)OpenTo(app, app.Attack_Target, blow: false)) < 0) continue;
            }
            var revives = skill_data_tbl[app.skillIdxSta][SkillEffect] is Does.Revive or Does.ReviveToo;
            if (app.Attack_Target == -1 || koudou_ply_chk(app, wish, app.Attack_Target, member) == 0 || revives
                || support && !AnybodyGains(app, member)) continue;
            if (app.bcombo_ply_flg) return true;
            if (support) app.Attack_Target = (short)member;
            app.selUse = support ? member : app.Attack_Target - app.btl_ply_max;
            btl_skill_use_dat_set(app, app.bh_item_list[candidate], app.Attack_Target);
            return true;
        }
        app.skillIdxSta = app.k_skl_idx = 0;
        return false;
    }

    /// <summary>Heals the badly hurt, revives, heals the hurt, and supports, unless somebody is near death.</summary>
    bool HelpByMagic(GameLib app, int member, int character, bool supports)
    {
        const int reviveSkill = 6;
        use_skill_list_set(app, -1, character, 1);
        have_skill_list_data_get(app, TypeHealing, TypeSupport);
        if (app.bh_item_list_max == 0) return false;

        int target = WorstOffInReach(app, 30, member), place = target < 0 ? -1 : best_heel_skill_get(app, target, 0, member);
        if (place < 0) (target, place) = (WorstOffInReach(app, 0, member), PayableSpell(app, member, reviveSkill));
        if (target < 0 || place < 0)
        {
            target = WorstOffInReach(app, sakusen_num_chg_get(app, 0, 1, member), member);
            place = target < 0 ? -1 : best_heel_skill_get(app, target, 0, member);
        }
        if (place < 0 && supports) (target, place) = (skill_all_up_kouka_tag_chk(app, 0), app.itemIdx);
        if (target < 0 || place < 0) return false;

        app.Attack_Target = (short)target;
        app.skillIdxSta = app.k_skl_idx = app.have_item_list[place];
        if (koudou_ply_chk(app, WishHelp, target, member) == 0) return false;
        if (app.bcombo_ply_flg) return true;
        app.selUse = target;
        btl_target_set(app, target);
        btl_skill_use_dat_set(app, place, target);
        return true;
    }

    /// <summary>Heals the badly hurt, revives, cures, gives magic back, and heals the hurt. In need only the first two will do.</summary>
    bool HelpByItem(GameLib app, int member, bool inNeed)
    {
        const int firstUse = 1, lastUse = 27, revival = 19, strongRevival = 20;
        app.have_item_list_max = 0; // where spells were looked for just now
        btl_item_list_set(app, FirstWeapon, firstUse, lastUse);
        app.itemIdx = -1;
        if (app.have_item_list_max == 0) return false;

        int target = hp_down_chr_get(app, 30, -1), place = target < 0 ? -1 : best_heel_item_get(app, target, 0);
        if (place < 0)
        {
            target = hp_down_chr_get(app, 0, -1);
            if (target >= 0) place = have_item_list_idx_get(app, revival, 0);
            if (target >= 0 && place < 0) place = have_item_list_idx_get(app, strongRevival, 0);
        }
        if (place < 0 && !inNeed && stat_abnormal_chr_get(app, 0) == 1) (target, place) = (app.Attack_Target, app.itemIdx);
        if (place < 0 && !inNeed)
        {
            // Magic is given back to who can use it, not to the fallen.
            target = FindLow(app, app.btl_chr_sp_write, app.btl_chr_sp_max, 50, -1, friend => IsAlive(app, friend));
            place = target < 0 ? -1 : best_heel_item_get(app, target, 1);
        }
        if (place < 0 && !inNeed)
        {
            target = hp_down_chr_get(app, sakusen_num_chg_get(app, 0, 1, member), -1);
            place = target < 0 ? -1 : best_heel_item_get(app, target, 0);
        }
        if (target < 0 || place < 0) return false;

        app.Attack_Target = (short)target;
        app.itemIdx = app.itemIdxKeep = place;
        app.selUse = target;
        int item = app.have_item_list[place], actor = app.btl_act_que_tbl[0];
        btl_target_set(app, target);
        btl_item_use_dat_set(app, place, 1, target);
        MemberSpeaks(app, actor, target == actor && item_effect_no_tbl[item][ItemRange] == 0 ? VoiceItemForSelf : VoiceItemForOther);
        return true;
    }
}
