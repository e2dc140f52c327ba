using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Models of both sides: loaded into their slots, put on their places, moved out of view and released.
// Slots: a member's character, 8 + enemy; shadows 36 + character, 44 + enemy; textures 108 + enemy.
public sealed partial class gameSystem
{
    const int FirstSister = 32, FirstBossImage = 35, EnemyTexture = 108, EnemyIcon = 114, EnemyPictures = 23, BackgroundPicture = 32, Battlers = 4, PartySlots = 6;

    /// <summary>The parts of the last body have no model of their own.</summary>
    const int FirstPart = 55;

    /// <summary>Models wait this far below the battle while a result is shown.</summary>
    const float OutOfView = 60;

    /// <summary>Prepares the model of a party slot; read_mode 2 loads it first. Only the first four slots fight.</summary>
    public void btl_chr_fbx_road_idx(GameLib app, int mode, int idx, int read_mode)
    {
        int character = app.scr_hensu[SV_PARTY + idx];
        if (character != -1)
        {
            if (app.btl_retry_flg == 0 && read_mode == 2) LoadMember(character);
            if (app.btl_retry_flg == 0) btl_animation_gobj_set(character);
            btl_chr_pos_reset(app, idx, mode, idx < Battlers ? app.btl_chr_pos[idx] * -0.5f : 0, 1.5f, 1.5f, 1.5f);
            g3d_col_set_chr(app, idx, 1, 1, 1, 1, PartySlots);
            if (GSYS.cobj_data_obj[character]?.Clips is { } clips)
                for (var clip = 0; clip < anime_name_tbl.Length; clip++) clips.SetLayer(anime_name_tbl[clip], anime_layer_tbl[clip]);
            if (idx >= Battlers) g3d_del_req(GSYS.cobj_data_obj[character]);
            else StandUp(app, idx, character);
        }
        GSYS.res_unload_req_flg = 1;
    }

    static void LoadMember(int character)
    {
        GSYS.fbx_data_read(character, "cha/cha0" + character);
        GSYS.fbx_data_read(COBJ_SHADOW_TOP + character, "cha/S");
        GSYS.obj_parent_set(character, COBJ_SHADOW_TOP + character, "shadow");
    }

    void StandUp(GameLib app, int idx, int character)
    {
        app.btl_chr_alpha_now[idx] = 1f;
        cobj_ani_type[character] = ClipIdle;
        if (GSYS.cobj_data_obj[character]?.Clips is not { } clips) return;
        clips.Stop(anime_name_tbl[ClipDeath]);
        clips.Play(anime_name_tbl[ClipIdle]);
    }

    /// <summary>Brings the party's models back after a pause.</summary>
    public void btl_chr_fbx_road(GameLib app, int mode)
    {
        for (var slot = 0; slot < PartySlots; slot++)
        {
            int character = app.scr_hensu[SV_PARTY + slot];
            if (character == -1) continue;
            g3d_col_set_chr(app, slot, app.btl_chr_col[slot, 0], app.btl_chr_col[slot, 1], app.btl_chr_col[slot, 2], app.btl_chr_alpha_now[slot], 2);
            btl_animation_req(character, cobj_ani_type[character], 0, 3);
        }
    }

    public void btl_chr_pos_reset(GameLib app, int idx, int mode, float ofsx, float sx, float sy, float sz)
    {
        int character = app.scr_hensu[SV_PARTY + idx];
        if (character < 0) return;
        M_postTranslate2(character, app.btl_chr_pos_dat[idx, 0] + ofsx, app.btl_chr_pos_dat[idx, 1], app.btl_chr_pos_dat[idx, 2]);
        M_postScale(character, app.btl_chr_vector[idx] != 0 ? -sx : sx, sy, sz);
    }

    /// <summary>Loads and places enemy no; pos -1 renews only its texture, -2 leaves it where it is. What fails leaves it unseen.</summary>
    public void btl_mon_fbx_road(GameLib app, int img_no, int col, int no, int pos)
    {
        try
        {
            btl_mon_fbx_road_sub(app, img_no, col, no, pos);
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or IndexOutOfRangeException)
        {
            Wk.platform.Log.Write($"## btl_mon_fbx_road=img_no{img_no} col={col} no={no} pos={pos}");
        }
    }

    public void btl_mon_fbx_road_sub(GameLib app, int img_no, int col, int no, int pos)
    {
        const int crate = 19, disguisedCrate = 20;
        var slot = COBJ_EMY_TOP + no;
        if (img_no < FirstBossImage)
        {
            // Shapes that stand like another one share its number; which of them it is comes with the colour.
            var sister = col / FirstSister > 0 ? $"s{col / FirstSister}" : "";
            if (pos != -1) GSYS.fbx_data_read(slot, $"mon/mon{img_no:D2}{sister}");
            makeTexture_png(EnemyIcon + no, $"mon/mon{img_no:D2}{sister}i", 1);
            makeTexture_png_sub(slot, EnemyTexture + no, $"mon/mon{(img_no == disguisedCrate ? crate : img_no):D2}{sister}p{col % FirstSister}", 0, 0, 0);
        }
        else
        {
            if (pos != -1) GSYS.fbx_data_read(slot, $"mon/boss{img_no - FirstBossImage:D2}");
            makeTexture_png(EnemyIcon + no, $"mon/boss{(img_no < FirstPart ? img_no - FirstBossImage : 1):D2}i", 1);
            app.non_tex_load_flg = true;
        }
        if (pos < 0) return;
        M_animate2_sub(slot, srnd(app) % 30, true);
        cobj_ani_type[slot] = 0;
        var idx = no + app.btl_ply_max;
        var place = PlaceOfEnemy(app, idx, pos);
        M_postTranslate2(slot, place.X, place.Y, place.Z);
        M_postRotate2(slot, emy_pos_get(app, idx, pos, 3), emy_pos_get(app, idx, pos, 4), emy_pos_get(app, idx, pos, 5));
        M_postScale(slot, app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
    }

    Vector3 PlaceOfEnemy(GameLib app, int idx, int area) => new(emy_pos_get(app, idx, area, 0), emy_pos_get(app, idx, area, 1), emy_pos_get(app, idx, area, 2));

    /// <summary>Number pos of an enemy's place in an area 0 to 8: x, y, z and three angles.</summary>
    public float emy_pos_get(GameLib app, int emy_idx, int area, int pos) =>
        emy_pos_get_sub(app, emy_idx, area is 0 or 1 && MasterLeads(app) ? 1 - area : area, pos, app.monster_dat_tbl[emy_idx - app.btl_ply_max][MonsterSize]);

    /// <summary>A master of the story stands before its company, and changes lanes with whoever would: it would hide them otherwise.</summary>
    static bool MasterLeads(GameLib app) => app.scr_hensu[SV_EVENT_ARG] >= FirstStoryBattle && app.now_monster_group_tbl[0] is >= 0 and < FirstNameless;

    public float emy_pos_get_sub(GameLib app, int emy_idx, int area, int pos, int size)
    {
        var row = area > 8 ? area : area + size switch { 1 => 9, SizeTall => 18, SizeGiant => 27, 8 => 36, _ => 0 };
        var value = btl_mon_pos_dat[row, pos];
        if (size == 8 && area <= 8 && pos == 0) value += screen_ofx / 100f;
        int image = app.btl_chr_img_no[emy_idx];
        if (pos < 3 && image >= 0 && image < monster_pos_hosei.Length) value += monster_pos_hosei[image][pos];
        return pos == 0 && size != 8 && area <= 8 ? value - StepsIn(app, emy_idx, value) : value;
    }

    /// <summary>
    /// Whoever would stand half outside the picture steps towards the party, by as much as its body needs, whichever way it faces.
    /// Who shrinks or grows later stays there: effects must find it.
    /// </summary>
    float StepsIn(GameLib app, int idx, float x)
    {
        if (GSYS.cobj_data_obj[ModelSlot(app, idx)]?.Clips?.Room is not { Width: > 0 } room) return 0;
        var edge = x + Math.Abs(app.btl_chr_scale_kp[idx, 0]) * Math.Max(-room.X, room.Right);
        return Math.Max(edge - btl_cam_dat[0, 0] - SeenOfEnemies / PointsPerUnit, 0);
    }

    /// <summary>Moves all models out of view when the battle gives way to another screen.</summary>
    public void btl_end_fbx_mov(GameLib app) => MoveAll(app, OutOfView, app.btl_short_cut_num < OutclassedFrom);

    public void btl_end_fbx_mov_reset(GameLib app) => MoveAll(app, 0, true);

    void MoveAll(GameLib app, float down, bool enemies)
    {
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (app.btl_chr_alpha[idx] != 0)
                M_postTranslate2(CharacterOf(app, idx), app.btl_chr_pos_dat[idx, 0] - app.btl_chr_pos[idx] * 0.5f, app.btl_chr_pos_dat[idx, 1] - down,
                    app.btl_chr_pos_dat[idx, 2]);
        for (int idx = app.btl_ply_max; enemies && idx < app.btl_chr_max; idx++) PutEnemy(app, idx, -down);
    }

    void PutEnemy(GameLib app, int idx, float up)
    {
        var place = PlaceOfEnemy(app, idx, app.btl_chr_area[idx] - FirstEnemyArea);
        M_postTranslate2(ModelSlot(app, idx), place.X, place.Y + up, place.Z + app.btl_chr_pos_ofsz[idx]);
    }

    /// <summary>Takes a floating actor down.</summary>
    public void btl_fuyuu_pos_reset(GameLib app, int chr_idx)
    {
        var shadow = IsParty(app, chr_idx) ? COBJ_SHADOW_TOP + CharacterOf(app, chr_idx) : COBJ_EMY_SHADOW_TOP + chr_idx - app.btl_ply_max;
        if (GSYS.cobj_data_obj[shadow] is { } below) below.Position = Vector3.Zero;
        if (GSYS.cobj_data_obj[ModelSlot(app, chr_idx)] is { } model) model.Position -= new Vector3(0, app.kp_add_fuyuu_ofs_y[chr_idx], 0);
        app.kp_add_fuyuu_ofs_y[chr_idx] = 0;
    }

    /// <summary>Enemies of one image share a picture slot; -1 when all six are taken.</summary>
    public short btl_chr_img_set(GameLib app, int img_no, int pal_flg, int idx)
    {
        var slot = pal_flg == 0 ? Array.IndexOf(app.mst_img_tbl, (short)img_no) : -1;
        if (slot >= 0) return (short)(EnemyPictures + slot);
        slot = Array.IndexOf(app.mst_img_tbl, (short)-1);
        if (slot < 0) return -1;
        app.mst_img_tbl[slot] = (short)img_no;
        return (short)(EnemyPictures + slot);
    }

    /// <summary>Frees what a battle had loaded, but for the heroes that stay.</summary>
    public void btl_chr_img_init(GameLib app)
    {
        foreach (var picture in (ReadOnlySpan<int>)[17, 18, BackgroundPicture, 7, 37]) image_delete(app, picture);
        for (var i = 0; i < Enemies; i++) image_delete(app, EnemyPictures + i);
        Array.Fill(app.mst_img_tbl, (short)-1);
        for (int character = app.sys_save[SYS_KEPT_MODELS]; character < PartySlots; character++)
        {
            btl_animation_gobj_clear(character);
            deleteSceneObjectRec(character);
            deleteSceneObjectRec(COBJ_SHADOW_TOP + character);
        }
        for (var enemy = 0; enemy < Enemies && app.btl_short_cut_num < OutclassedFrom; enemy++)
        {
            deleteSceneObjectRec(COBJ_EMY_TOP + enemy);
            deleteSceneObjectRec(COBJ_EMY_SHADOW_TOP + enemy);
            deleteTexRec(EnemyTexture + enemy);
        }
        foreach (var request in app.btl_obj_ani_req) request.obj_idx = -1;
        EndKeptEffect(ref app.lboss_gokou_id);
        EndKeptEffects(app.btl_efe_obj_id_tag);
        EndKeptEffects(app.btl_efe_obj_id);
        EndKeptEffects(app.btl_efe_obj_id_ijou);
        EndKeptEffects(app.btl_efe_obj_id_emy);
        keep_read_tex_name_reset();
        GSYS.game_btl_flg = false;
    }

    /// <summary>While nobody sees the game: lets go of the pictures and shadows of a battle's enemies, or of the heroes that wait for the next battle.</summary>
    public void btl_fbx_tex_release(GameLib app)
    {
        if (GSYS.game_btl_flg)
        {
            for (var enemy = 0; enemy < Enemies && !app.non_tex_load_flg; enemy++)
            {
                deleteTexture2(EnemyTexture + enemy);
                GSYS.RemoveNow(COBJ_EMY_SHADOW_TOP + enemy);
            }
            keep_read_tex_name_reset();
            GSYS.btl_release_tex_flg = true;
        }
        else if (!BattleIsBeingBuilt(app))
            for (var character = 0; character < app.sys_save[SYS_KEPT_MODELS]; character++)
            {
                btl_animation_gobj_clear(character);
                GSYS.RemoveNow(character);
            }
    }

    /// <summary>What is loaded then stands in its place already, and would lose it.</summary>
    static bool BattleIsBeingBuilt(GameLib app) =>
        app.gamPha is GAMPHA_BTL_INI or GAMPHA_BTL_RETRY_INI or GAMPHA_BTL_INI_MAP or GAMPHA_BTL_INI_MAP2 or GAMPHA_BTL_LOADING or GAMPHA_BTL_INI2 or GAMPHA_BTL_INI3;

    /// <summary>Brings back what the pause has taken.</summary>
    public void btl_fbx_tex_reset(GameLib app)
    {
        if (!GSYS.btl_release_tex_flg)
        {
            for (var character = 0; character < app.sys_save[SYS_KEPT_MODELS] && !BattleIsBeingBuilt(app); character++)
            {
                LoadMember(character);
                btl_animation_gobj_set(character);
            }
            return;
        }
        btl_chr_fbx_road(app, 1);
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max && !app.non_tex_load_flg; idx++)
        {
            var enemy = idx - app.btl_ply_max;
            btl_mon_fbx_road(app, app.btl_chr_img_no[idx], ColourOfEnemy(app, idx), enemy, -1);
            LoadEnemyShadow(enemy);
        }
        btl_chr_keypad_reset(app);
        btl_map_png_set(app, app.keep_btl_field);
        btl_alpha_pos_rreset(app);
        GSYS.btl_release_tex_flg = false;
    }

    static int ColourOfEnemy(GameLib app, int idx) =>
        (app.btl_chr_flg2[idx] & MetalActor) != 0 ? 27 + app.btl_chr_col_no[idx] / FirstSister * FirstSister : app.btl_chr_col_no[idx];

    static void LoadEnemyShadow(int enemy)
    {
        GSYS.fbx_data_read(COBJ_EMY_SHADOW_TOP + enemy, "cha/S");
        GSYS.obj_parent_set(COBJ_EMY_TOP + enemy, COBJ_EMY_SHADOW_TOP + enemy, "shadow");
    }

    /// <summary>Hides the heroes until their battle begins.</summary>
    public void btl_chr_obj_layer_reset()
    {
        for (var character = 0; character < Battlers; character++) g3d_del_req(GSYS.cobj_data_obj[character]);
    }

    public void btl_chr_work_init()
    {
        var app = gameLibWork;
        foreach (var anchors in (ReadOnlySpan<short[]>)[app.btl_chr_pos, app.btl_chr_down_x, app.btl_chr_down_y, app.btl_chr_cen_x, app.btl_chr_cen_y])
            Array.Clear(anchors);
    }

    /// <summary>Materials come with the models.</summary>
    public void btl_chr_material_load() { }
    public void btl_chr_material_set(int obj_idx) { }

    /// <summary>Nothing to do: sizes and places are set with the models.</summary>
    public void cha_btl_trans_obj_set(GameLib app, int cha, int mode) { }
    public void cha_btl_trans_obj_reset(GameLib app, int chr) { }
    public void obj_size_set(GameLib app) { }
}
