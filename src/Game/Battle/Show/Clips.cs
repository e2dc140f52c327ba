using Velmoria.Engine;

namespace Velmoria;

// Clips of the models, started and stopped at once or some steps later. Each model has a looping clip to which it returns.
public sealed partial class GameLib
{
    /// <summary>Clips that start some steps later; an entry without a model (-1) is free.</summary>
    public ObjAniReq[] btl_obj_ani_req = Rows.Made<ObjAniReq>(22);

    /// <summary>Clips that stop later, by name: model slot (-1 free) and steps to wait.</summary>
    public int[,] obj_ani_end_req_dat = new int[22, 2];
    public string[] obj_ani_end_req_name = Rows.Texts(22);

    /// <summary>Clips that stop later, by number: clip (-1 free), model slot, steps to wait.</summary>
    public sbyte[,] chr_ani_end_req = new sbyte[22, 3];
}

public sealed partial class GSYS
{
    /// <summary>Parts of a hero's model that only some clips show.</summary>
    public static Node?[][] btl_ani_gobj = Rows.Of<Node?>(8, 11);
}

public sealed partial class gameSystem
{
    /// <summary>Ways to start a clip: at once, faded in, after all others, mixed in, or from its beginning.</summary>
    const int PlayNow = 0, PlayFaded = 1, PlayQueued = 2, PlayBlended = 3, PlayRewound = 4;

    const int VariantPercent = 15;

    public void btl_obj_animation_req(int obj_idx, string ani_name, float fade_time, int mode)
    {
        if (GSYS.cobj_data_obj[obj_idx] is not { } model) return;
        btl_animation_obj_chg_sub(obj_idx, ani_name);
        if (model.Clips is { } clips)
            switch (mode)
            {
                case PlayNow: clips.Play(ani_name); break;
                case PlayQueued: clips.PlayQueued(ani_name); break;
                case PlayBlended: clips.Blend(ani_name, fade_time); break;
                case PlayRewound: clips.Rewind(ani_name); break;
                default: clips.CrossFade(ani_name, fade_time); break;
            }
        GSYS.cobj_ply_motion_name[obj_idx] = ani_name;
    }

    /// <summary>Starts a clip after wait steps; a request too many is lost.</summary>
    public void btl_obj_animation_req2(GameLib app, int obj_idx, string ani_name, float fade_time, int mode, int wait)
    {
        foreach (var request in app.btl_obj_ani_req)
        {
            if (request.obj_idx != -1) continue;
            (request.obj_idx, request.mode, request.wait, request.fade_time, request.ani_name) = (obj_idx, mode, wait, fade_time, ani_name);
            return;
        }
    }

    public void btl_obj_animation_chk(GameLib app)
    {
        foreach (var request in app.btl_obj_ani_req)
        {
            if (request.obj_idx == -1) continue;
            if (request.wait > 0)
            {
                request.wait--;
                continue;
            }
            btl_obj_animation_req(request.obj_idx, request.ani_name, request.fade_time, request.mode);
            request.obj_idx = -1;
        }
    }

    public void btl_obj_animation_req_clear(GameLib app, int obj_idx)
    {
        foreach (var request in app.btl_obj_ani_req)
            if (request.obj_idx == obj_idx) request.obj_idx = -1;
    }

    /// <summary>Starts a clip of a member. One that lasts becomes the clip to return to.</summary>
    public void btl_animation_req(int chr, int ani_idx, float fade_time, int mode)
    {
        btl_obj_animation_req(chr, anime_name_tbl[ani_idx], fade_time, mode);
        KeepLasting(chr, ani_idx);
    }

    public void btl_animation_req2(GameLib app, int chr, int ani_idx, float fade_time, int mode, int wait)
    {
        btl_obj_animation_req2(app, chr, anime_name_tbl[ani_idx], fade_time, mode, wait);
        KeepLasting(chr, ani_idx);
    }

    void KeepLasting(int slot, int clip)
    {
        if (GSYS.cobj_data_obj[slot]?.Clips is { } clips && clips.WrapOf(anime_name_tbl[clip]) != Wrap.Once) cobj_ani_type[slot] = (byte)clip;
    }

    public void btl_emy_animation_req(int chr, int ani_idx, float fade_time, int mode)
    {
        var slot = COBJ_EMY_TOP + chr;
        btl_obj_animation_req(slot, emy_anime_name_tbl[ani_idx], fade_time, mode);
        if (GSYS.cobj_data_obj[slot]?.Clips is { } clips && clips.WrapOf(emy_anime_name_tbl[ani_idx]) == Wrap.Loop) cobj_ani_type[slot] = (byte)ani_idx;
    }

    public void obj_ani_end_set(GameLib app, int obj_idx, string ani_name) => GSYS.cobj_data_obj[obj_idx]?.Clips?.Stop(ani_name);

    /// <summary>Stops a clip after wait steps.</summary>
    public void obj_ani_end_set2(GameLib app, int obj_idx, string ani_name, int wait)
    {
        for (var i = 0; i < app.obj_ani_end_req_name.Length; i++)
        {
            if (app.obj_ani_end_req_dat[i, 0] != -1) continue;
            (app.obj_ani_end_req_dat[i, 0], app.obj_ani_end_req_dat[i, 1], app.obj_ani_end_req_name[i]) = (obj_idx, wait, ani_name);
            return;
        }
    }

    public void obj_ani_end_set_chk(GameLib app)
    {
        for (var i = 0; i < app.obj_ani_end_req_name.Length; i++)
        {
            if (app.obj_ani_end_req_dat[i, 0] == -1) continue;
            if (app.obj_ani_end_req_dat[i, 1] > 0)
            {
                app.obj_ani_end_req_dat[i, 1]--;
                continue;
            }
            obj_ani_end_set(app, app.obj_ani_end_req_dat[i, 0], app.obj_ani_end_req_name[i]);
            app.obj_ani_end_req_dat[i, 0] = -1;
        }
    }

    /// <summary>Stops party clip no after wait steps; it is no longer the one to return to.</summary>
    public void obj_ani_end_set(GameLib app, int no, int obj_idx, int wait)
    {
        for (var i = 0; i < app.chr_ani_end_req.GetLength(0); i++)
        {
            if (app.chr_ani_end_req[i, 0] != -1) continue;
            (app.chr_ani_end_req[i, 0], app.chr_ani_end_req[i, 1], app.chr_ani_end_req[i, 2]) = ((sbyte)no, (sbyte)obj_idx, (sbyte)wait);
            if (cobj_ani_type[obj_idx] == no) cobj_ani_type[obj_idx] = ClipIdle;
            return;
        }
    }

    public void obj_ani_end_chk(GameLib app)
    {
        for (var i = 0; i < app.chr_ani_end_req.GetLength(0); i++)
        {
            if (app.chr_ani_end_req[i, 0] == -1) continue;
            if (app.chr_ani_end_req[i, 2] > 0)
            {
                app.chr_ani_end_req[i, 2]--;
                continue;
            }
            obj_ani_end_set(app, app.chr_ani_end_req[i, 1], anime_name_tbl[app.chr_ani_end_req[i, 0]]);
            app.chr_ani_end_req[i, 0] = -1;
        }
    }

    /// <summary>Stops all clips of a member but one.</summary>
    public void chr_btl_animation_all_stop(GameLib app, int chr, int non_ani_idx)
    {
        if (GSYS.cobj_data_obj[chr]?.Clips is not { } clips) return;
        for (var clip = 0; clip < anime_name_tbl.Length; clip++)
            if (clip != non_ani_idx && clips.IsPlaying(anime_name_tbl[clip])) clips.Stop(anime_name_tbl[clip]);
    }

    /// <summary>Puts waiting members back on their lasting clip.</summary>
    public void chr_ani_chg_chk(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            var character = CharacterOf(app, idx);
            int lasting = cobj_ani_type[character];
            if (!IsAlive(app, idx) || (app.btl_chr_flg[idx] & PreparedActor) != 0 || lasting == ClipIdle) continue;
            if (GSYS.cobj_data_obj[character]?.Clips is not { } clips) continue;
            foreach (var clip in chk_ani_name_tbl_idx_list)
                if (clip != lasting) clips.Stop(anime_name_tbl[clip]);
            btl_obj_animation_req(character, anime_name_tbl[lasting], 0, PlayNow);
        }
    }

    /// <summary>After an action the member stands as it feels.</summary>
    public void btl_skl_motion_reset(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        if (!IsParty(app, actor) || (app.other_flg & NoAction) != 0) return;
        var weak = (app.btl_chr_stat[actor] & WeakeningStatuses) != 0 || app.btl_chr_hp_write[actor] < app.btl_chr_hp_max[actor] / 5;
        btl_animation_req(CharacterOf(app, actor), weak ? ClipWeak : ClipIdle, 0, PlayNow);
    }

    /// <summary>Now and then an idle member does something else.</summary>
    public void btl_chr_ani_ctrl(GameLib app, int cha, int mode)
    {
        if (cobj_ani_type[cha] != ClipIdle || !CycleEnds(cha, c_ani_name[2 * mode]) || IsPlaying(cha, c_ani_name[2 * mode + 1]) || !Rolls(app, VariantPercent)) return;
        btl_animation_req(cha, 1, 0, PlayNow);
        if (!IsCold(app)) return;
        // One sees them breathe: in the upper half of the slots, and not waited for.
        var idx = btl_narabi_idx_get(app, cha);
        efe_pos_set(app, idx, 0);
        var place = tag_pos_vec_get(app, idx);
        var first = shared_data.efe_req_idx_start;
        shared_data.efe_req_idx_start = 50;
        effect_request_sub(ColdBreath, app.efe_pos[0], app.efe_pos[1] + 20, app.efe_pos[2], idx + 1, 0, 1f, 0, place, place);
        shared_data.efe_req_idx_start = first;
        req_efe_idx--; // A breath counts neither when it is asked for nor when it ends.
    }

    public void btl_emy_ani_ctrl(GameLib app, int emy_idx, int type)
    {
        var slot = COBJ_EMY_TOP + emy_idx;
        var first = (app.monster_dat_tbl[emy_idx][MonsterFlags] & TraitTreasure) != 0 ? 2 : 0;
        if (cobj_ani_type[slot] != first || !CycleEnds(slot, emy_anime_name_tbl[first])) return;
        if (!IsPlaying(slot, emy_anime_name_tbl[first + 1]) && Rolls(app, VariantPercent)) btl_emy_animation_req(emy_idx, first + 1, 0.1f, PlayFaded);
    }

    /// <summary>True once in each round of a looping clip, which then begins anew.</summary>
    static bool CycleEnds(int slot, string clip)
    {
        if (GSYS.cobj_data_obj[slot]?.Clips is not { } clips || !clips.Has(clip) || clips.Time(clip) < clips.Length(clip)) return false;
        clips.SetTime(clip, 0);
        return true;
    }

    static bool IsPlaying(int slot, string clip) => GSYS.cobj_data_obj[slot]?.Clips?.IsPlaying(clip) ?? false;

    public float obj_ani_time_get(int obj_idx, string ani_name) => GSYS.cobj_data_obj[obj_idx]?.Clips?.Time(ani_name) ?? 0;

    public int btl_chr_ani_name_idx_get(string ani_name) => Math.Max(0, Array.LastIndexOf(anime_name_tbl, ani_name));

    /// <summary>Finds the parts that only some clips show; a model may have none.</summary>
    public void btl_animation_gobj_set(int chr_idx)
    {
        for (var part = 0; part < anime_obj_name.Length; part++)
            if (GSYS.cobj_data_obj[chr_idx]?.Find("cha0" + chr_idx + anime_obj_name[part]) is { } found) GSYS.btl_ani_gobj[chr_idx][part] = found;
    }

    public void btl_animation_gobj_clear(int chr_idx) => Array.Clear(GSYS.btl_ani_gobj[chr_idx]);

    public void btl_animation_obj_chg(int obj_idx, int anime_idx)
    {
        if (obj_idx >= Battlers) return;
        for (var part = 0; part < anime_obj_name.Length; part++)
            if (GSYS.btl_ani_gobj[obj_idx][part] is { } node) node.Active = part == anime_on_obj[anime_idx * 4 + obj_idx];
    }

    public void btl_animation_obj_chg_sub(int obj_idx, string anime_name) => btl_animation_obj_chg(obj_idx, btl_chr_ani_name_idx_get(anime_name));
}
