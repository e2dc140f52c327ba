namespace Velmoria;

// The picture of a world with its places, for the map screen, the warp menu and the bestiary.
public sealed partial class GameLib
{
    /// <summary>Pixels of the world picture for one pixel of the world map.</summary>
    public float map_scale_f, map_scale_f2;
}

public sealed partial class gameSystem
{
    const int NoWorld = 99, WorldSheet = 1, WarpMenuOpen = 0x100000;
    /// <summary>Where the picture stands on the screen at full size, and in the warp menu at 70 %.</summary>
    const int PictureX = 75, PictureY = 119, SmallPictureX = 200, SmallPictureY = 48;
    /// <summary>Points to which the ring around a monster's home grows.</summary>
    const int HomeRing = 30;
    /// <summary>Text style of drawString_sub: centred with drop shadow.</summary>
    const int ShadowedName = 9;

    static readonly byte[] worldOfMap =
    [
        0, 1, 2, 3, 0, 0, 1, 1, 2, 2, 1, 3, 2, 3, NoWorld, 0, 0, 1, 1, 2, 2,
        3, 3, 2, 0, 0, 1, 2, 2, 1, 3, 0, 0, 3, 0, NoWorld, 1, NoWorld, NoWorld, NoWorld, NoWorld,
    ];

    /// <summary>World 0 to 3 of the current map, 99 for none.</summary>
    public int get_now_world(GameLib app) => worldOfMap[app.scr_hensu[SV_MAP_NO]];

    /// <summary>Parked ship (0) or third vehicle (1) of the current world: its x (0), y (1) or facing (2).</summary>
    public short world_ride_pos_get(GameLib app, int mode, int pos_mode)
    {
        var world = get_now_world(app);
        if (world > 3) return 0;
        var place = world_ride_pos_idx_tbl[pos_mode == 2 ? 4 + mode : 2 * mode + pos_mode, world];
        if (place < 0) return 0;
        return pos_mode == 2 ? app.scr_flg[place] : app.scr_hensu[place];
    }

    /// <summary>The world that the screen shows: that of a monster's home, or the player's.</summary>
    int ShownWorld(GameLib app) => app.zukan_jump_flg != 0 ? app.zukan_jump_flg - 1 : get_now_world(app);

    public void world_map_show_init(GameLib app)
    {
        var world = ShownWorld(app);
        if (world < world_map_img_tbl.Length) image_ptn_set_name_png(app, "set", WorldSheet, null, -1, world_map_img_tbl[world], NoPalette);
        app.map_scale_f = 0.057763532f;
        app.map_scale_f2 = 0.054880951f;
        app.menu_title = Say("world-map.world-map");
        app.scr_hensu[SV_NOW_QUEST] = get_now_quest(app, app.scr_flg, 0);
    }

    /// <summary>Draws the screen for this step; its callers read the keys.</summary>
    public void world_map_show(GameLib app)
    {
        var warp = (app.mnuFlg & WarpMenuOpen) != 0;
        var habitat = !warp && app.zukan_jump_flg != 0;
        if ((warp || habitat) && app.genCnt > 2) return;
        var opacity = 100;
        if (warp || habitat)
        {
            var fade = 3 - app.genCnt;
            opacity = app.genCnt == 0 ? 100 : fade * 30;
            fillRectRGB(-screen_ofx, 0, screen_width, 640, (app.genCnt == 0 ? 178 : fade * 7650 / 100) << 24, 0, 0);
        }
        else menu_backdrop_draw(app);
        var zoom = warp ? 70 : 100;
        SprReqSub(shared_data.all_img[WorldSheet], warp ? SmallPictureX : PictureX - 1, warp ? SmallPictureY : PictureY,
            -1, 0, 0, 0, 0, 0, zoom, zoom, 0, 0, 0, opacity, 100);
        var home = habitat ? HabitatOnDisplay(app) : -1;
        if (!warp) DrawWorldHeader(app, habitat, home);
        if (warp) DrawWarpTowns(app);
        else DrawOpenedPlaces(app, home, travellers: !habitat);
        if (!warp && !habitat) Travellers(app, draw: true);
        if (warp && app.genFlg != 0) AskForWarp(app);
        if (home >= 0) DrawHomeRing(app, home);
    }

    /// <summary>Row of the habitat table for the monster that the bestiary shows, -1 for none.</summary>
    int HabitatOnDisplay(GameLib app)
    {
        var home = app.monster_dat_tbl[0][5];
        return home >= 0 && home < seisoku_point_tbl.Length ? home : -1;
    }

    void DrawWorldHeader(GameLib app, bool habitat, int home)
    {
        window_draw(app, 6, 8, 948, 102, 4, 1, 100);
        __setColor(app, 0xFFFFFF);
        app.shadow_col = 0;
        if (habitat)
        {
            if (home >= 0) drawString_sub(app, japan ? seisoku_point_name[home] : e_seisoku_point_name[home], 480, 55, ShadowedName);
            return;
        }
        int quest = app.scr_hensu[SV_NOW_QUEST], last = quest_narabi_tbl[MainQuests - 1];
        if (quest < 0 && app.scr_flg[SF_QUEST + last] == QuestResolved) quest = last; // all is told
        if (quest < 0) return;
        var lines = quest_text(app, quest);
        for (var i = 0; i < lines.Length; i++) drawString_sub(app, get_quest_setumei_chg(app, lines[i]), 480, 16 + 30 * i, ShadowedName);
        DrawWayBetweenWorlds(app);
    }

    /// <summary>A destination in another world has no mark on this one: below the picture stands how one comes there.</summary>
    void DrawWayBetweenWorlds(GameLib app)
    {
        const int top = 552, line = 24;
        int goal = app.scr_hensu[SV_WORLD_DEST];
        if (goal < 0 || goal >= point_place_tbl.Length || way_between_worlds(app, goal) is not { Length: > 0 } way) return;
        window_draw(app, PictureX, top, 795, 3 * line + 10, WindowBand, 1, 100);
        set_font_type2(20);
        drawString_sub(app, Say("world-map.elsewhere", PlaceName(goal)), 472, top + 6, ShadowedName);
        for (var i = 0; i < way.Length; i++) drawString_sub(app, way[i], 472, top + 6 + line * (i + 1), ShadowedName);
        set_font_type2(24);
    }

    /// <summary>Places and their names, which leave room for the ring around a monster's home and for whoever is under way.</summary>
    void DrawOpenedPlaces(GameLib app, int home, bool travellers)
    {
        var world = ShownWorld(app);
        bool isOpen(int p) => world_point_tbl[p] is [>= 0, >= 0, ..] place && place[4] == world && sint_bit_get(app.scr_hensu, SV_WARP_BITS, 3, p + 1) != 0;
        names.Clear();
        set_font_type2(20);
        for (var p = 0; p < world_point_tbl.Length; p++)
        {
            if (!isOpen(p)) continue;
            int x = world_point_tbl[p][0] + PictureX, y = world_point_tbl[p][1] + PictureY;
            if (world_point_tbl[p][2] >= 0) DrawCentred(app, point_col_tb[world_point_tbl[p][2]], x, y);
            names.Keep(x - 9, y - 9, 18, 18);
            if (world_point_tbl[p][3] != 0) AddName(p, x, y, world_point_str_pos_tbl[p, 0], world_point_str_pos_tbl[p, 1], 20);
        }
        if (travellers) Travellers(app, draw: false);
        if (home >= 0) names.Keep(seisoku_point_tbl[home, 0] + PictureX - HomeRing, seisoku_point_tbl[home, 1] + PictureY - HomeRing, 2 * HomeRing, 2 * HomeRing);
        DrawNames(app);
    }

    readonly NamePlates names = new();

    void AddName(int place, int x, int y, int offX, int offY, int size) => names.Add(PlaceName(place), x, y, offX, offY, str_getWidth(PlaceName(place)) + 12, size + 6);

    /// <summary>Each name on a plate of its own beside its place, as near as possible to where it is meant to stand.</summary>
    void DrawNames(GameLib app)
    {
        names.Arrange();
        foreach (var (name, left, top, width, height) in names.Plates)
        {
            fillRectRGB(left, top, width, height, unchecked((int)0xB8281C3C), 0, 0);
            __setColor(app, 0xFFF4DC);
            drawString_sub(app, name, left + width / 2, top + 3, ShadowedName);
        }
        set_font_type2(24);
    }

    static string PlaceName(int place) => japan ? mini_map_str[place] : e_mini_map_str[place];

    void DrawCentred(GameLib app, int ptn, int x, int y) =>
        draw_ptn_sub2(app, ptn, x - get_ptn_width(app, ptn) / 2, y - get_ptn_height(app, ptn) / 2, 100, 100, 0, 100, 100, 0, 0, 0, 0, 0);

    void DrawWarpTowns(GameLib app)
    {
        const int listX = 330, listY = 350;
        dram_area_set(0, listX, listY, 280, 300, 400, 362);
        dram_roll_item_draw(app, 0, listX, listY, ref app.menu_idx_start, 0, 0);
        names.Clear();
        names.Keep(listX, listY, 300, 300);
        set_font_type2(18);
        for (var k = 0; k < app.mnuMax; k++)
        {
            int p = app.shop_item_list[k];
            var place = world_point_tbl[p];
            int x = place[0] * 70 / 100 + SmallPictureX, y = place[1] * 70 / 100 + SmallPictureY;
            var chosen = p == app.shop_item_list[app.selOpt] && drag_mode[0] == 0;
            if (place[2] >= 0)
            {
                var ptn = point_col_tb[place[2]];
                draw_ptn_sub2(app, ptn, x - get_ptn_width(app, ptn) * 70 / 200, y - get_ptn_height(app, ptn) * 70 / 200, 70, 70, 0, 100,
                    chosen ? glow_get() : 100, 0, 0, 0, 0, 0);
            }
            names.Keep(x - 8, y - 8, 16, 16);
            if (place[3] != 0) AddName(p, x, y, world_point_str_pos_tbl[p, 2], world_point_str_pos_tbl[p, 3], 18);
        }
        DrawNames(app);
    }

    /// <summary>Draws the parked vehicles, the player and the destination of the story, or keeps names away from where they will stand.</summary>
    void Travellers(GameLib app, bool draw)
    {
        if (world_flg_ride_map_get(app, 2) != 0 && app.scr_flg[SF_VEHICLE] != 5)
            OnWorld(202, world_ride_pos_get(app, 1, 0), world_ride_pos_get(app, 1, 1));
        if (world_flg_ride_map_get(app, 1) != 0 && app.scr_flg[SF_VEHICLE] != 1)
            OnWorld(203, world_ride_pos_get(app, 0, 0), world_ride_pos_get(app, 0, 1));
        if (app.scr_hensu[SV_WORLD_X] > 0 && app.scr_hensu[SV_WORLD_Y] > 0) // some places lie on no world
            OnWorld(201, app.scr_hensu[SV_WORLD_X], app.scr_hensu[SV_WORLD_Y]);
        int goal = app.scr_hensu[SV_WORLD_DEST];
        if (goal < 0 || goal >= world_point_tbl.Length) return;
        var place = world_point_tbl[goal];
        if (place.Length > 4 && place[4] == ShownWorld(app)) Show(204 + app.sysTim / 3 % 3, place[0] + PictureX, place[1] + PictureY);

        void OnWorld(int ptn, int x, int y) => Show(ptn, (int)(app.map_scale_f * (x - LoopMargin) + PictureX), (int)(app.map_scale_f2 * (y - LoopMargin) + PictureY));
        void Show(int ptn, int x, int y)
        {
            int width = get_ptn_width(app, ptn), height = get_ptn_height(app, ptn);
            if (draw) DrawCentred(app, ptn, x, y);
            else names.Keep(x - width / 2, y - height / 2, width, height);
        }
    }

    void AskForWarp(GameLib app)
    {
        fillRectRGB(0, 0, 960, 640, 0x7F000000, 0, 0);
        var town = PlaceName(app.shop_item_list[app.selOpt]);
        if (!ReferenceEquals(town, warpQuestionTown))
        {
            warpQuestionTown = town;
            warpQuestion[0] = Say("world-map.warp-to", town);
        }
        sel_window_draw_sub(app, 8, 205, warpQuestion, menu_answers(AskWarpTo), null, 2, app.selAsk, KEY_DIR_0, 0);
    }

    readonly string[] warpQuestion = ["", ""];
    string warpQuestionTown = "";

    void DrawHomeRing(GameLib app, int home)
    {
        int x = seisoku_point_tbl[home, 0] + PictureX, y = seisoku_point_tbl[home, 1] + PictureY;
        shared_data.alpha_mode = 0;
        // White is seen on grass and sea, its dark rims on snow.
        foreach (var beside in (ReadOnlySpan<int>)[-3, 3, -2, 2, -1, 1, 0])
            if (app.genFlg + beside is >= 0 and var wide) drawCirclePoly(wide, wide, x, y, 0, beside is -1 or 0 or 1 ? 0xFFFFFF : 0x281C3C, 0, 360);
        app.genFlg += 2;
        if (app.genFlg > HomeRing) app.genFlg = 0;
    }
}
