using System.Numerics;

namespace Velmoria;

// The player points at a target: a member (selUse is its slot) or an enemy (its number, area_check its place on the grid of nine).
// The display rebuilds the target list from the cursor in every step.
public sealed partial class gameSystem
{
    const int RefusalSteps = 25, MemberKey = KEY_DIR_0, SwitchedMemberKey = KEY_DIR_4, MemberPanelKey = KEY_DIR_8, EnemyAreaKey = KEY_DIR_1, EnemyModelKey = KEY_DIR_10, StageKey = KEY_DIR_24;
    const long SideSwitchKey = _KEY_DIR_13;

    /// <summary>True when the choice began with a press on an enemy: the Attack button stays where it is, and strikes that enemy.</summary>
    bool attackStays;

    public void RunTargetChoice(GameLib app)
    {
        var party = app.btl_pha == BTLPHA_ALLY_TARGET;
        app.cptDrw |= LayerBattleOrders;
        app.btl_auto_chg_flg = false;
        if (party && (app.btl_moji_flg & RefusalShows) != 0)
        {
            if (app.joyTrg == 0) return;
            DismissLine(app);
            app.not_flip_cnt = 1;
            if (!IsForUser(app)) return;
            CancelTarget(app, true); // it would be refused again at once
            app.btl_moji_flg &= ~RefusalShows;
            return;
        }
        SlideBack(app);
        if (app.menu_act_time != 0 || app.b_menu_act_time_now != app.b_menu_act_time) return;
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            CancelTarget(app, party);
            return;
        }
        bool touched = false, confirmed = !party && app.semi_auto_flg && living_chr_get(app, 1) == 1; // "Again" has nobody else to mean
        if ((app.joyCnt & KeysHeld) == 0) touched = party ? TouchMember(app, out confirmed) : !confirmed && TouchEnemy(app, out confirmed);
        var pressed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (party && IsForUser(app) || (confirmed || pressed) && app.tag_set_flg)
        {
            if (party) ConfirmMember(app);
            else ConfirmEnemy(app);
            return;
        }
        if (touched || AimByMouse(app, party)) return;
        // The repeat of a key that is held on would lead back again.
        if ((app.joyCnt & SideSwitchKey) != 0 && app.joyCnt_cnt == 0 && tag_emy_chr_chg_chk(app) != 0) AimAcross(app, party);
        else if (party) MoveMemberCursor(app);
        else MoveEnemyCursor(app);
    }

    /// <summary>The cursor goes to the other side.</summary>
    void AimAcross(GameLib app, bool party)
    {
        app.tag_set_flg = app.semi_auto_flg = false;
        app.selUse = 0;
        app.btl_pha = party ? BTLPHA_ENEMY_TARGET : BTLPHA_ALLY_TARGET;
        fast_tag_set(app, party ? 1 : 0);
        sound(app, SoundCursor);
    }

    /// <summary>Panels slide a step; sliding back to the start is a cancel.</summary>
    static void SlideBack(GameLib app)
    {
        if (app.not_flip_cnt != 0 || app.b_menu_act_time_now == app.b_menu_act_time) return;
        var back = app.b_menu_act_time_now > app.b_menu_act_time;
        app.b_menu_act_time_now += (sbyte)(back ? -1 : 1);
        if (back && app.b_menu_act_time_now == app.b_menu_act_time) app.joyTrg |= _KEY_DIR_SOFT1;
    }

    void CancelTarget(GameLib app, bool party)
    {
        int actor = app.btl_act_que_tbl[0];
        sound(app, SoundConfirm);
        PopState(app);
        if (app.ret_btl_pha_idx == 0)
        {
            order_cursor(app, app.selBtl);
            app.sftKeyChg = app.sftKeyChg2 = 0;
        }
        else app.btl_hint_time = 0; // the list lies there again
        app.skillIdxSta = 0;
        app.btl_chr_flg[actor] &= ~(PreparedActor | (party ? UsesItem : StrikingActor));
        app.btl_tag_set_tbl[0] = -1;
        app.brave_target_idx[actor] = -1;
        app.semi_auto_flg = false;
        btl_chr_keypad_reset(app);
        app.not_flip_cnt = 2;
        (app.itemIdx, app.itemIdxSta) = (app.itemIdxKeep, app.itemIdxStaKeep);
        if (!party) return;
        app.moji_time = 0;
        btl_cha_alpha_reset(app, 1);
    }

    // --- Who may be chosen ---

    int RangeOfChoice(GameLib app) => skill_data_tbl[app.skillIdxSta][SkillRange];

    /// <summary>Where a whole side is meant nobody has to be pointed at: a click anywhere will do.</summary>
    bool AllAreMeant(GameLib app) => app.btl_com_dat != CommandAttack && RangeOfCommand(app) >= RangeSide;

    bool IsForUser(GameLib app) => app.btl_com_dat != CommandAttack && RangeOfChoice(app) == RangeSelf;

    /// <summary>An item that neither heals nor cures, or that an enemy wants: whoever presses an enemy with it in hand means him.</summary>
    bool SuitsEnemies(GameLib app) => app.selBtl == OrderItem && ((item_effect_no_tbl[ChosenItem(app)][ItemKinds] & (ItemEnrages | ItemIdles | ItemFloats)) != 0
        || Array.IndexOf(app.emy_req_use_item, (short)ChosenItem(app)) >= 0);

    /// <summary>What is for all would go to the friends.</summary>
    bool WantsChosen(GameLib app, int idx) => idx >= app.btl_ply_max && app.selBtl == OrderItem && app.emy_req_use_item[idx - app.btl_ply_max] == ChosenItem(app);

    bool ChoiceRevives(GameLib app) =>
        app.btl_com_dat == CommandMagic && skill_data_tbl[app.skillIdxSta][SkillEffect] == Does.Revive || ItemUseOf(app) is UseRevives or UseRevivesToo;

    /// <summary>Who can't be meant at all has no button.</summary>
    bool MayBeMeant(GameLib app, int member) =>
        (app.btl_chr_flg[member] & HiddenActor) == 0 && (ItemUseOf(app) == UseOnAnybody || ChoiceRevives(app) != IsAlive(app, member));

    bool MemberSuits(GameLib app, int member, bool byKeys)
    {
        if ((app.btl_chr_flg[member] & (HiddenActor | FrozenActor)) != 0) return false;
        if (ChoiceRevives(app)) return !IsAlive(app, member);
        if (ItemUseOf(app) == UseOnAnybody) return true;
        if (!IsAlive(app, member)) return false;
        var range = RangeOfChoice(app);
        var inFront = app.btl_com_dat != CommandAttack && (HitsFront(range) || range == RangeReached && !byKeys);
        return !inFront || app.btl_chr_pos[member] == 0;
    }

    bool EnemySuits(GameLib app, int idx, bool byKeys)
    {
        if (!IsAlive(app, idx)) return false;
        if (app.btl_com_dat == CommandAttack) return btl_atk_chk(app, idx) != 0;
        var range = RangeOfChoice(app);
        if (HitsFront(range)) return app.btl_chr_pos[idx] == 0 || app.btl_chr_size[idx] == SizeGiant;
        var mustReach = app.btl_com_dat != CommandItem && range is 1 or RangeReached && (byKeys || app.selBtl != OrderUnison);
        return !mustReach || btl_atk_chk(app, idx) != 0;
    }

    /// <summary>What nobody means to strike at first: 0 is a foe who is awake, then comes luggage that a blow opens or who calls for ever, a rock, and last a sleeper.</summary>
    int Reluctance(GameLib app, int enemy) =>
        IsAsleep(app, enemy) ? 3 : app.scr_hensu[SV_EVENT_ARG] == EndlessFight && enemy == app.btl_ply_max + 1 ? 1
        : !IsThing(app, enemy) ? 0 : app.btl_emy_no[enemy - app.btl_ply_max] > LastBarrel ? 2 : 1;

    /// <summary>The choice begins at whom a blow is meant for, if he can be reached.</summary>
    void AimWhereMeant(GameLib app)
    {
        if (BetterAim(app, app.btl_ply_max + app.selUse) is >= 0 and var idx) AimAtEnemy(app, idx, false);
        var strikes = app.btl_com_dat == CommandAttack;
        if (!strikes && skill_data_tbl[app.skillIdxSta][SkillType] == TypeWeaken) return; // what only weakens wakes nobody
        var range = strikes ? RangeOfWeapon(app, app.btl_act_que_tbl[0]) : RangeOfChoice(app);
        var sleeperNear = false;
        for (var enemy = (int)app.btl_ply_max; enemy < app.btl_chr_max; enemy++) sleeperNear |= IsAlive(app, enemy) && IsAsleep(app, enemy);
        if (!sleeperNear || range < RangeLane && !IsAsleep(app, app.btl_ply_max + app.selUse)) return;
        if (range >= RangeSide) Hint(app, Say("battle.dozing-means"));
    }

    /// <summary>Somebody in reach for whom a blow is meant rather than for the one aimed at; -1 for nobody.</summary>
    int BetterAim(GameLib app, int aimed)
    {
        var (best, least) = (-1, Reluctance(app, aimed));
        for (var area = FirstEnemyArea; area < FirstEnemyArea + 9 && least > 0; area++)
        {
            var idx = area_emy_idx_get(app, area);
            if (idx < app.btl_ply_max || (app.btl_chr_flg[idx] & BlownOff) != 0 || !EnemySuits(app, idx, true) || Reluctance(app, idx) >= least) continue;
            (best, least) = (idx, Reluctance(app, idx));
        }
        return best;
    }

    // --- Touches ---

    /// <summary>The member who is meant by a button, its face, body or panel, and by the place of the touch; -1 for none.</summary>
    int TouchedMember(GameLib app, int button, Vector2 at)
    {
        const int bodies = SwitchedMemberKey - KEY_DIR_0, panels = MemberPanelKey - KEY_DIR_0;
        var member = button < bodies ? button : button >= panels ? button - panels : button < bodies + app.btl_ply_max
            ? ActorAt(app, at, static (game, app, idx) => IsParty(app, idx) && game.MayBeMeant(app, idx)) : -1;
        return member < app.btl_ply_max ? member : -1;
    }

    /// <summary>The living enemy who is meant by a button, its icon or the stage, and by the place of the touch; -1 for none.</summary>
    int TouchedEnemy(GameLib app, int button, Vector2 at)
    {
        const int icons = EnemyAreaKey - KEY_DIR_0 + FirstEnemyArea, bodies = EnemyModelKey - KEY_DIR_0 + FirstEnemyArea, places = 9;
        var idx = button >= icons && button < icons + places ? area_emy_idx_get(app, button - icons + FirstEnemyArea)
            : button >= bodies && button < bodies + places || button == StageKey - KEY_DIR_0 ? EnemyAt(app, at) : -1;
        return idx >= app.btl_ply_max && idx < app.btl_chr_max ? idx : -1;
    }

    int EnemyAt(GameLib app, Vector2 at) => ActorAt(app, at, static (_, app, idx) => !IsParty(app, idx) && IsAlive(app, idx));

    bool TouchMember(GameLib app, out bool confirmed)
    {
        confirmed = false;
        app.tag_chg_flg = false;
        var button = get_sc_key_idx(app.joyTrg);
        var enemy = button == StageKey - KEY_DIR_0 ? EnemyAt(app, LiftedAt()) : -1;
        if (button == StageKey - KEY_DIR_0 && AllAreMeant(app) && !WantsChosen(app, enemy)) return confirmed = true;
        if (enemy >= 0)
        {
            AimAcross(app, true);
            AimAtEnemy(app, enemy, false);
            return true;
        }
        var member = TouchedMember(app, button, LiftedAt());
        if (member < 0) return false;
        confirmed = target_set_chk(app, member) != 0;
        if (confirmed) return true;
        if (app.btl_com_dat is CommandSkill or CommandMagic && member == app.btl_act_que_tbl[0] && zen_tag_chk(app, member) == 0) Hint(app, Say("battle.cannot-use-on-self"));
        else if (member != app.selUse && MemberSuits(app, member, false)) AimAtMember(app, member);
        return true;
    }

    void AimAtMember(GameLib app, int member)
    {
        app.selUse = member;
        app.area_check = (sbyte)app.btl_chr_area[member];
        sound(app, SoundCursor);
    }

    bool TouchEnemy(GameLib app, out bool confirmed)
    {
        confirmed = false;
        app.tag_chg_flg = false;
        var button = get_sc_key_idx(app.joyTrg);
        if (attackStays && button == FirstOrderKey - KEY_DIR_0) return confirmed = true;
        var idx = TouchedEnemy(app, button, LiftedAt());
        if (idx < 0)
        {
            if (button != StageKey - KEY_DIR_0) return false;
            if (AllAreMeant(app)) return confirmed = true;
            Hint(app, Say("battle.choose-whom"));
            return true;
        }
        app.joy_wait = 2;
        if (!CommandReaches(app, idx))
        {
            SayOutOfReach(app);
            return true;
        }
        confirmed = target_set_chk(app, idx) != 0;
        if (!confirmed && EnemySuits(app, idx, false)) AimAtEnemy(app, idx, RangeOfChoice(app) < RangeSide);
        return true;
    }

    void AimAtEnemy(GameLib app, int idx, bool sounds)
    {
        var place = app.btl_chr_area[idx] - FirstEnemyArea;
        if (sounds && app.area_check != place) sound(app, SoundCursor);
        app.selUse = idx - app.btl_ply_max;
        app.area_check = (sbyte)place;
    }

    /// <summary>
    /// A target to which the mouse comes is aimed at, so that one click strikes. One that came to the mouse isn't, nor one on the way from
    /// a pressed enemy to the Attack button.
    /// </summary>
    bool AimByMouse(GameLib app, bool party)
    {
        if (pointedButton < 0 || app.joyTrg != 0 || HandRests() || !party && attackStays) return false;
        var idx = party ? TouchedMember(app, pointedButton, new(pointedX, pointedY)) : TouchedEnemy(app, pointedButton, new(pointedX, pointedY));
        if (idx < 0 || idx == (party ? app.selUse : app.btl_ply_max + app.selUse)) return false;
        if (party ? !MemberSuits(app, idx, false) : !CommandReaches(app, idx) || !EnemySuits(app, idx, false)) return false;
        if (party) AimAtMember(app, idx);
        else AimAtEnemy(app, idx, true);
        return true;
    }

    void SayOutOfReach(GameLib app) => Hint(app, app.btl_com_dat == CommandAttack ? Say("battle.front-row-only") : Say("battle.out-of-reach"));

    /// <summary>A press on an enemy instead of an order: means to strike it. It is aimed at, and the next press strikes.</summary>
    bool AimAtPressed(GameLib app, int actor)
    {
        const long besideOrders = _KEY_DIR_12 | _KEY_DIR_13 | _KEY_DIR_14;
        if ((app.joyTrg & besideOrders) == 0 || (app.btl_chr_flg2[actor] & IgnoresRows) != 0 || EnemyAt(app, LiftedAt()) is not (>= 0 and var enemy)) return false;
        app.selBtl = app.selBtlBk = OrderAttack;
        app.btl_com_pha = 0;
        app.semi_auto_flg = false;
        order_cursor(app, OrderAttack);
        TakeOrder(app, actor, OrderAttack);
        attackStays = true;
        if (!CommandReaches(app, enemy)) SayOutOfReach(app);
        else
        {
            AimAtEnemy(app, enemy, false);
            // A double click strikes: the enemy was there before. But it wakes nobody.
            if (!IsAsleep(app, enemy) && !WouldWake(app, RangeOfWeapon(app, actor), enemy)) unseenFor = 0;
        }
        return true;
    }

    // --- Cursor keys ---

    void MoveMemberCursor(GameLib app)
    {
        var step = (app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_LEFT)) != 0 ? -1 : (app.joyCnt & (_KEY_DIR_DOWN | _KEY_DIR_RIGHT)) != 0 ? 1 : 0;
        int members = app.btl_ply_max, from = app.selUse;
        if (step == 0 || members < 2) return;
        // Four have their faces two by two: a key leads to the one beside or below, and past it to the one across.
        var beside = (app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0 ? 2 : 1;
        int Next(int i) => members == 4 ? from ^ (i == 1 ? beside : 3) : (from + i * step + i * members) % members;
        for (var i = 1; i < Math.Min(members, 3); i++)
        {
            if (!MemberSuits(app, Next(i), true)) continue;
            app.selUse = Next(i);
            break;
        }
        var next = Next(1);
        if (app.selUse == from && ChoiceRevives(app) && IsAlive(app, from) && (app.btl_chr_flg[next] & (HiddenActor | FrozenActor)) == 0) app.selUse = next;
        if (app.selUse == from) return;
        app.area_check = (sbyte)app.btl_chr_area[app.selUse];
        sound(app, SoundCursor);
    }

    void MoveEnemyCursor(GameLib app)
    {
        var step = (app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_RIGHT)) != 0 ? -1 : (app.joyCnt & (_KEY_DIR_DOWN | _KEY_DIR_LEFT)) != 0 ? 1 : 0;
        if (step == 0) return;
        var sideways = (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0;
        var range = app.btl_com_dat == CommandItem ? item_effect_no_tbl[ChosenItem(app)][ItemRange] : app.btl_com_dat == CommandAttack ? RangeOne : RangeOfChoice(app);
        // A whole lane or row is aimed at: only the way across it leads to another.
        if (sideways ? range is 7 or 8 or 9 or 4 or 5 or 6 : range is 10 or 11) return;
        var found = sideways ? NextColumn(app, step, range is 10 or 11) : NextRow(app, step);
        if (found < 0 || found == app.btl_ply_max + app.selUse)
        {
            for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
                if (IsAlive(app, idx) && !EnemySuits(app, idx, true))
                {
                    SayOutOfReach(app);
                    return;
                }
            return;
        }
        // Who is passed over lies where the key pointed.
        int column = app.area_check / 3, row = app.area_check % 3;
        var (atColumn, atRow) = sideways ? (column + step, row) : (column, row + step);
        if (atColumn is >= 0 and < 3 && atRow is >= 0 and < 2 && LivingEnemyIn(app, 3 * atColumn + atRow) is >= 0 and var passed && !EnemySuits(app, passed, true)) SayOutOfReach(app);
        app.selUse = found - app.btl_ply_max;
        app.area_check = (sbyte)(app.btl_chr_area[found] - FirstEnemyArea);
        if (range < RangeSide) sound(app, SoundCursor);
    }

    /// <summary>Enough to come round the whole grid.</summary>
    const int GridSteps = 12;

    int NextColumn(GameLib app, int step, bool whole)
    {
        int column = app.area_check / 3, row = app.area_check % 3;
        // Who stands in the same row comes first, however far; where a whole column is meant, the next one that anybody stands in.
        for (var further = 1; further < 3 && !whole; further++)
            if (LivingEnemyIn(app, 3 * ((column + further * step + 6) % 3) + row) is >= 0 and var beside && EnemySuits(app, beside, true)) return beside;
        for (var i = 0; i < GridSteps; i++)
        {
            column = (column + step + 3) % 3;
            var idx = LivingEnemyIn(app, 3 * column + row);
            if (idx < 0) idx = LivingHolderOf(app, 3 * column + (row == 1 ? 0 : 1));
            if (idx < 0) continue;
            if (EnemySuits(app, idx, true)) return idx;
            row = (app.btl_chr_area[idx] - FirstEnemyArea) % 3;
        }
        return -1;
    }

    int NextRow(GameLib app, int step)
    {
        int column = app.area_check / 3, row = app.area_check % 3;
        for (var i = 0; i < GridSteps; i++)
        {
            row += step;
            if (row is < 0 or > 1)
            {
                row = row < 0 ? 1 : 0;
                column = (column + step + 3) % 3;
            }
            var idx = LivingEnemyIn(app, 3 * column + row);
            for (var further = 1; further < 3 && idx < 0 && i == 0; further++) idx = LivingHolderOf(app, 3 * ((column + further * step + 3) % 3) + row);
            if (idx >= 0 && EnemySuits(app, idx, true)) return idx;
        }
        return -1;
    }

    /// <summary>The living enemy that stands at a place of the grid, -1 for none.</summary>
    static int LivingEnemyIn(GameLib app, int place)
    {
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && app.btl_chr_area[idx] == FirstEnemyArea + place) return idx;
        return -1;
    }

    /// <summary>The same for large bodies, which also hold places where they don't stand.</summary>
    static int LivingHolderOf(GameLib app, int place) => app.area_emy_idx_tbl[place] is >= 0 and var idx && IsAlive(app, idx) ? idx : -1;

    // --- Confirming ---

    void Refuse(GameLib app, string line)
    {
        btl_msg_log_clear(app);
        app.joyTrg = 0;
        btl_msg_log_set(app, line, "", 20);
        app.btl_moji_flg |= RefusalShows;
        app.btlaniTime = RefusalSteps;
        app.moji_time = RefusalSteps;
    }

    /// <summary>Scripted battles may leave few targets free.</summary>
    static bool IsLocked(GameLib app, int idx) => app.btl_menu_sel_chr != 0 && (app.btl_menu_sel_chr >> idx & 1) == 0;

    bool RefusesMember(GameLib app, int actor)
    {
        const int onlyOthers = -1;
        var row = skill_data_tbl[app.skillIdxSta];
        int range = row[SkillRange], type = row[SkillType], living = living_chr_get(app, 0);
        if (IsLocked(app, app.selUse)) Refuse(app, Say("battle.cannot-select-now"));
        else if (app.selUse == actor && (row[SkillEffect] == Does.Hasten && (range == RangeOne || living < 2)
            || row[SkillEffect] == Does.BlowAway && row[SkillValue1] == onlyOthers))
            Refuse(app, Say("battle.cannot-use-on-self"));
        else if (app.selBtl != OrderAttack && app.skillIdxSta < FirstHeroSkill && type != TypeSupport && living < 2
            && (range is 6 or 8 or 11 or 13 || type is 1 or 2 && range == RangeSide)) Refuse(app, Say("battle.cannot-use-only-on-self"));
        else return false;
        return true;
    }

    void ConfirmMember(GameLib app)
    {
        const int itemGesture = 14;
        int actor = app.btl_act_que_tbl[0];
        app.btl_auto_chg_flg = app.semi_auto_flg = false;
        app.joy_wait = 2;
        if (RangeOfChoice(app) != RangeSelf) sound(app, SoundConfirm);
        if (!RefusesMember(app, actor))
        {
            app.sftKeyChg = app.sftKeyChg2 = 0;
            app.b_menu_act_time = app.b_menu_act_time_now = 0;
            if (app.selBtl != OrderAttack) app.btl_damage_point = 0;
            CarryOutChoice(app, actor, app.selUse, 0, itemGesture);
            app.nakama_kougeki_flg = true;
            btl_chr_keypad_reset(app);
            app.not_flip_cnt = 2;
        }
        app.btl_keep_sp = app.btl_chr_sp_write[actor];
    }

    void ConfirmEnemy(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0], target = app.btl_ply_max + app.selUse;
        if (IsLocked(app, target)) Refuse(app, Say("battle.cannot-select-now"));
        else
        {
            app.semi_auto_flg = app.btl_auto_chg_flg = false;
            sound(app, SoundConfirm);
            app.b_menu_act_time = app.b_menu_act_time_now = 0;
            app.sftKeyChg = app.sftKeyChg2 = 0;
            btl_chr_keypad_reset(app);
            CarryOutChoice(app, actor, target, null, CastSteps);
            if (app.selBtl == OrderItem && app.sys_save[SYS_BATTLE_EFFECTS] == 0)
            {
                btl_cha_alpha_reset(app, 0);
                btl_default_cam_type_get(app, 1);
                app.not_flip_cnt = 2;
            }
        }
        app.btl_keep_sp = app.btl_chr_sp_write[actor];
    }

    /// <summary>Attacks and items begin at once. Skills end the turn, which takes their casting time, and are carried out in the next.</summary>
    void CarryOutChoice(GameLib app, int actor, int target, float? chargeHeight, int gestureSteps)
    {
        app.btl_hint_time = 0;
        switch ((int)app.selBtl)
        {
            case OrderAttack:
                semi_auto_dat_set(app, actor, OrderAttack, 0);
                btl_attack_dat_set(app);
                app.Attack_Target = (short)nor_atk_tag_set(app, actor, target);
                break;
            case OrderItem:
                UseItemOn(app, actor, target, gestureSteps);
                break;
            default:
                PrepareSkillOn(app, actor, target, chargeHeight);
                break;
        }
    }

    void PrepareSkillOn(GameLib app, int actor, int target, float? chargeHeight)
    {
        var unison = app.selBtl == OrderUnison;
        app.btl_chr_skill_tag[actor] = (sbyte)target;
        app.btl_pha = BTLPHA_TURN_END;
        if (!unison) semi_auto_dat_set(app, actor, app.selBtl, app.skillIdxSta);
        skl_pos_dat_set(app, actor, app.itemIdx);
        if (CanBeBrokenOff(skill_data_tbl[app.skillIdxSta])) app.btl_chr_flg2[actor] |= ChargingActor;
        if ((app.btl_chr_flg[actor] & (HiddenActor | FrozenActor)) == 0)
        {
            if (unison || !IsInstant(app.skillIdxSta))
            {
                BeginCharge(app, actor, chargeHeight);
                btl_animation_req(CharacterOf(app, actor), ClipCharge, 0, 0);
            }
            else
            {
                app.non_pos_reset_flg = true;
                app.not_flip_cnt = 4;
            }
        }
        if (unison) JoinUnison(app, actor);
    }

    void JoinUnison(GameLib app, int leader)
    {
        var partner = btl_narabi_idx_get(app, app.have_item_list[app.itemIdx] >> 12 & 15);
        app.brave_target_idx[leader] = (short)partner;
        app.btl_chr_flg2[leader] |= UnisonLeader;
        app.btl_chr_flg2[partner] |= UnisonPartner;
        if ((app.btl_chr_flg2[leader] & PartnerFollowsAtOnce) != 0) app.btl_act_que_time_cnt[partner] = 0;
    }

    void UseItemOn(GameLib app, int actor, int target, int gestureSteps)
    {
        int item = ChosenItem(app), character = CharacterOf(app, actor);
        var strikes = item_dat_tbl[item][ItemUse] == UseAttacks;
        app.Attack_Target = (short)target;
        btl_item_use_dat_set(app, app.itemIdx, strikes ? 0 : 1, target);
        MemberSpeaks(app, actor, strikes ? VoiceMagic : target != actor || item_effect_no_tbl[item][ItemRange] != 0 ? VoiceItemForOther : VoiceItemForSelf);
        semi_auto_dat_set(app, actor, OrderItem, item);
        sound(app, SoundEffect);
        btl_chr_keypad_reset(app);
        btl_animation_req(character, ClipCast, 0, 0);
        btl_animation_req2(app, character, ClipRelease, 0, 0, gestureSteps);
    }
}
