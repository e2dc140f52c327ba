namespace Velmoria;

// The sheets that the whole game uses, loaded in groups, and the pictures of the on-screen pad.
public sealed partial class gameSystem
{
    /// <summary>Texture slot of the first system picture; the start-up picture is the last of twelve.</summary>
    const int SystemTexture = 58, StartUpPicture = 11;

    /// <summary>Loads one of the system's own pictures.</summary>
    public void image_set_tbl(int idx)
    {
        var name = (japan ? texture_tbl : e_texture_tbl)[idx];
        if (idx == StartUpPicture) name += "1";
        shared_data.sys_tex_font[idx] = makeTexture_png(SystemTexture + idx, name, 1);
    }

    /// <summary>Loads the button and the pad.</summary>
    public void app_image_load()
    {
        for (var i = 0; i < StartUpPicture; i++) image_set_tbl(i);
    }

    /// <summary>Lets go of the button and the pad.</summary>
    public void app_image_delate(GameLib? app = null)
    {
        for (var i = 0; i < StartUpPicture; i++)
        {
            deleteTexture2(SystemTexture + i);
            shared_data.sys_tex_font[i] = -1;
        }
        GSYS.res_unload_req_flg = 1;
    }

    /// <summary>Frees the portraits beside a message.</summary>
    public void ctl_img_free(GameLib app)
    {
        bup_init(app);
        image_delete(app, 4);
        image_delete(app, 5);
        image_delete(app, 6);
        image_delete(app, 3);
    }

    /// <summary>
    /// Loads groups of sheets: 1 system sheets, 0x80 cell sizes and pad, 0x10 the battle model of the next party member,
    /// 2 pictures of the field characters, 0x20 the sheets of a world map, 0x40 those of other maps.
    /// </summary>
    public void char_font_set(GameLib app, int flg)
    {
        if ((flg & 1) != 0)
        {
            load("set", 6, 52, sys00_ptn, 0);
            load("set", 5, 44, sys01_ptn, 375);
            load("set", 18, 45, sys02_ptn, 407);
            load("set1", 25, 39, null, -1);
        }
        if ((flg & 0x80) != 0)
        {
            app.map_cel_size = 60;
            app.map_put_size_x = app.map_cel_line_x = (screen_width + 59) / 60;
            app.map_put_size_y = (screen_height + 59) / 60;
            mov_yuka_chk_init(app);
            app_image_load();
            menu_bup_img_set(app);
        }
        if ((flg & 0x10) != 0) load_battle_model(app);
        if ((flg & 2) != 0)
        {
            for (var i = 1; i < Math.Min(chr_ptn_idx_tbl.Length, app.image_ptn.Length); i++) app.image_ptn[i] = chr_ptn_idx_tbl[i][0];
            app.image_ptn[1] = 53;
        }
        var map = app.scr_hensu[SV_MAP_NO];
        if ((flg & 0x20) != 0)
        {
            load("set1", 21, 11, null, -1); // the only one with the airship, which comes to every world
            load("set1", 24, 49, kumo01_ptn, 409);
            reload_after_map();
        }
        if ((flg & 0x40) != 0)
        {
            load("set1", 19, 11, null, -1);
            if (map >= 4 && top_obj_make_area_tbl[map - 4][0] == 2) load("set1", 26, 49, kumo02_ptn, 412);
            else load("set1", 23, 49, kumo00_ptn, 409);
            reload_after_map();
        }

        void load(string name, int num, int slot, short[]? patterns, int first) =>
            image_ptn_set_name_png(app, name, slot, patterns, first, num, OwnPalette);

        void reload_after_map()
        {
            if (app.map_op_del_flg == 0) return;
            load("set1", 25, 39, null, -1);
            menu_bup_img_reset(app);
            app_image_load();
        }
    }

    /// <summary>Prepares the party members' battle models one by one; the variants known already need no new file.</summary>
    void load_battle_model(GameLib app)
    {
        shared_data.cut_cen_idx = 0;
        app.cut_cen_data_flg = 1;
        var character = app.scr_hensu[SV_PARTY + app.ply_fbx_load_idx];
        btl_chr_fbx_road_idx(app, 0, app.ply_fbx_load_idx, character == -1 || character < app.sys_save[SYS_KEPT_MODELS] ? 1 : 2);
        app.cut_cen_data_flg = 0;
    }
}
