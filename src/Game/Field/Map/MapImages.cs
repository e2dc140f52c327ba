/*
 * Fills the image slots that a map's characters and monsters are drawn from, empties slots for a
 * pause and loads pictures again afterwards. map_chr_img_set loads two shared sheets, then the own
 * looks of living characters, then through map_chr_img_set2 up to three different map sprites,
 * whose slot, drawing mode and size go into the map_mon tables. map_img_free picks the slots to
 * release by the game phase in gamPha. map_img_set does one step of the reload, chosen by
 * map_img_set_cnt, which it reads but does not advance.
 */
namespace Velmoria;

// Pictures that a map needs in the image slots, and their way out and back when the program is paused.
public sealed partial class GameLib
{
    /// <summary>Picture in each of the three map sprite slots: number | palette key x 256; 9999 is free.</summary>
    public short[] map_mon_use_img = new short[3];
    /// <summary>For each monster sprite of the map {image slot, drawing mode}; slot 9999 is not loaded.</summary>
    public short[][] map_mon_put_dat = Rows.Of<short>(6, 2);
    /// <summary>Cut {0, 0, width, height, 0, 0} of each map sprite slot.</summary>
    public short[][] map_mon_pat_tbl = Rows.Of<short>(3, 6);
    /// <summary>Set to 0 after each step of the reload.</summary>
    public sbyte reset_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>After a pause: -1 release asked for, -2 released, 1 coming back, 0 normal; and the step of coming back.</summary>
    public int map_img_set_flg;
    public byte map_img_set_cnt;

    const int NoPalette = 120, FirstSpriteSlot = 14;
    const short NoSprite = 9999;

    public void map_chr_img_set2(GameLib app, int map_num)
    {
        // Entries that the loop below does not reach must read as not loaded, or they would still
        // point at a slot filled for the previous map.
        foreach (var put in app.map_mon_put_dat) put[0] = NoSprite;
        Array.Fill(app.map_mon_use_img, NoSprite);
        var sprites = map_mon_png_tbl[map_num];
        // The list holds triples of picture, drawing mode and palette. It ends at -1, at an
        // incomplete triple, or after six, the rows of map_mon_put_dat.
        for (var j = 0; j < 6 && 3 * j + 2 < sprites.Length && sprites[3 * j] != -1; j++)
        {
            int picture = sprites[3 * j], palette = sprites[3 * j + 2];
            // The palette is stored one higher, so that palette 0 differs from none: picture 5
            // gives 773 with palette 2 (5 + 3 * 256), 261 with palette 0 and 5 without one.
            var key = (short)(picture | (palette == NoPalette ? 0 : palette + 1) << 8);
            // Slots fill from the front, so the first free one proves that the key is not loaded
            // further on.
            var slot = 0;
            while (slot < 3 && app.map_mon_use_img[slot] != NoSprite && app.map_mon_use_img[slot] != key) slot++;
            // A fourth different key ends the list, even if later entries would match a loaded
            // slot.
            if (slot == 3) return;
            if (app.map_mon_use_img[slot] == NoSprite)
            {
                // Picture 5 with palette 2 gives 5 + 2 * 16 = 37. Pictures above 34 load without a
                // palette, yet their key still tells palettes apart.
                var colours = palette == NoPalette || picture > 34 ? NoPalette : picture + palette * 16;
                image_ptn_set_name(app, "set", FirstSpriteSlot + slot, null, -1, picture + 9999, colours);
                app.map_mon_use_img[slot] = key;
            }
            app.map_mon_put_dat[j][0] = (short)(FirstSpriteSlot + slot);
            app.map_mon_put_dat[j][1] = sprites[3 * j + 1];
            app.map_mon_pat_tbl[slot][2] = (short)get_mon_image_size(picture, 0);
            app.map_mon_pat_tbl[slot][3] = (short)get_mon_image_size(picture, 1);
        }
    }

    public void map_chr_img_set(GameLib app, int map_num)
    {
        image_ptn_set_name_png(app, "set", 0, null, -1, 2, NoPalette);
        image_ptn_set_name_png(app, "set1", 12, null, -1, 20, NoPalette);
        for (var i = 0; i < app.gchr_own_look.Length; i++)
            if (gchr_chk_life(app, i)) LoadOwnLook(app, app.gchr_own_look[i]);
        map_chr_img_set2(app, map_num);
    }

    /// <summary>
    /// Sizes lie in pairs: picture 3 has its width at 6 and its height at 7.
    /// </summary>
    public int get_mon_image_size(int idx, int size_flg) => monster_image_size[2 * idx + (size_flg == 1 ? 1 : 0)];

    public void map_chr_img_free(GameLib app)
    {
        Iimage_free(0);
        FreeOwnLooks();
        for (var slot = 12; slot <= 16; slot++) Iimage_free(slot);
    }

    public void map_img_free(GameLib app)
    {
        var field = app.gamPha == GAMPHA_FIELD;
        FreeSlots([39, 38, 45, 52, 44, 53]);
        if (field)
            for (var i = 0; i < shared_data.sys_tex_font.Length; i++)
            {
                deleteTexture2(shared_data.sys_tex_font[i]);
                shared_data.sys_tex_font[i] = -1;
            }
        FreeSlots([35, 36, 46, 47, 54, 55, 56]);
        if (field || app.gamPha == GAMPHA_WORLD_MAP)
        {
            FreeSlots([0, 12, 11, 49, 51, 50, 57, LightSheet, PictureSheet]);
            FreeOwnLooks();
        }
        if (app.gamPha == GAMPHA_WORLD_MAP) FreeSlots([1, 2]);
        GSYS.res_unload_req_flg = 1;
    }

    void FreeOwnLooks()
    {
        Iimage_free(LargeOnesSlot);
        // The counter is an int because a byte would wrap from 255 to 0 and never end the loop.
        for (var look = 0; look <= byte.MaxValue; look++) Iimage_free(OwnSlots + look);
    }

    void FreeSlots(ReadOnlySpan<int> slots)
    {
        foreach (var slot in slots) Iimage_free(slot);
    }

    public bool map_img_set(GameLib app)
    {
        var inField = app.gamPha is GAMPHA_FIELD or GAMPHA_WORLD_MAP;
        switch (map_img_set_cnt)
        {
            case 2:
                char_font_set(app, 1);
                if (app.gamPha == GAMPHA_FIELD)
                    for (var i = 0; i <= 10; i++) image_set_tbl(i);
                menu_bup_img_set(app);
                break;
            case 3 when inField:
                int map = app.scr_hensu[SV_MAP_NO];
                map_chr_img_set(app, map);
                char_font_set(app, map < 4 ? 32 : 64);
                gctrl_map_png_set(app, map, app.scr_hensu[SV_PLACE_NO]);
                if (app.gamPha == GAMPHA_WORLD_MAP && get_now_world(app) < 4)
                    image_ptn_set_name_png(app, "set", 1, null, -1, world_map_img_tbl[get_now_world(app)], NoPalette);
                break;
        }
        // This runs at every step, also at those that load nothing.
        GSYS.res_unload_req_flg = 1;
        app.reset_cnt = 0;
        return true;
    }
}
