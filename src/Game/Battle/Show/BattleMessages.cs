namespace Velmoria;

// What enemies say, and the caption of the command that repeats a member's last action.
public sealed partial class gameSystem
{
    /// <summary>Shows line sp_idx of the enemies' speeches; 0, and whatever has not been written, is an empty line.</summary>
    public void btl_msg_set(GameLib app, int sp_idx, int time)
    {
        var lines = japan ? btl_speech_tbl : e_btl_speech_tbl;
        btl_msg_log_set(app, "", sp_idx >= 0 && sp_idx < lines.Length ? lines[sp_idx] : "", time);
    }

    /// <summary>Names the last action of the member in a slot, as the button that repeats it shows it.</summary>
    public void semi_auto_msg_get(GameLib app, int idx)
    {
        const int attack = 0, skill = 1, magic = 4, item = 5, guard = 6, flee = 8;
        var character = CharacterOf(app, idx);
        int stored = app.scr_hensu[SV_SEMI_AUTO_DAT + character], kind = app.scr_hensu[SV_SEMI_AUTO_ACT + character];
        app.semi_auto_msg = kind switch
        {
            attack => Say("battle.attack"),
            skill or magic when CanRepeat(app, idx, character, stored, kind == magic ? 1 : 5) => SkillName(stored),
            skill => Say("battle.skill"),
            magic => Say("battle.magic"),
            item when HasBattleItem(app, stored) => ItemName(stored),
            item => Say("battle.item"),
            guard => Say("battle.guard"),
            flee => Say("battle.flee"),
            _ => "",
        };
    }

    bool CanRepeat(GameLib app, int idx, int character, int skill, int list)
    {
        use_zoku_set(app, character, 0);
        use_skill_list_set(app, -1, character, list);
        if (skill < 0 || Array.IndexOf(app.have_item_list, (short)skill, 0, app.have_item_list_max) < 0) return false;
        var row = skill_data_tbl[skill];
        if (row[SkillEffect] == Does.Revive && !AnybodyToRevive(app) || row[SkillEffect] == Does.Flee && !app.btl_esc_flg) return false;
        var points = (row[SkillElement] & 7) != 0 ? app.btl_chr_sp_write[idx] : app.btl_chr_bp_write[idx];
        return skill_use_chk(app, character, skill, points, 1) == 0;
    }

    /// <summary>Lists what can be used in battle and says whether this item is among it.</summary>
    bool HasBattleItem(GameLib app, int item)
    {
        app.have_item_list_max = 0;
        for (var i = 0; i < FirstWeapon; i++)
            if (app.scr_flg[SF_ITEM_CNT + i] >= 1 && (item_dat_tbl[i][ItemFlags] & UsableInBattle) != 0) app.have_item_list[app.have_item_list_max++] = (short)i;
        return Array.IndexOf(app.have_item_list, (short)item, 0, app.have_item_list_max) >= 0;
    }
}
