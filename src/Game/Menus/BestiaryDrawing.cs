/*
 * Draws a frame of the monster guide: the figure or a loading line, a band of values, the rolling
 * list and two buttons. menu_zukan_draw gets the entry from guide_entry, and its number decides
 * the rest: zero or more gives figure and values, -1 gives the values as dashes, and anything
 * lower gives neither. The figure and the values are both read from monster_dat_tbl[0], so that
 * row must already hold the monster that is shown. While the map is open the figure is left out.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// The look of the monster guide.
public sealed partial class gameSystem
{
    /// <summary>Shown HP in percent, by difficulty.</summary>
    static readonly int[] guide_hp_tbl = [60, 100, 150, 200];

    public void menu_zukan_draw(GameLib app)
    {
        int entry = guide_entry(app);
        var mapOpen = app.zukan_jump_flg != 0;
        app.shadow_col = 0;
        if (entry >= 0 && !mapOpen)
        {
            if (app.genCnt != 0) text(app, Say("common.now-loading"), 480, 320, White, CentredShadow);
            else guide_figure_draw(app);
        }
        window_draw(app, 6, 8, 948, 138, WindowBand, 1, 100);
        if (entry >= -1) guide_values_draw(app, entry);

        dram_area_set(GuideDrum, 14, 210, 14, 160, 300, 362);
        dram_roll_item_draw(app, GuideDrum, 14, 210, ref app.itemIdxSta, 1, 5);
        for (var button = 0; button < 2; button++)
        {
            var lit = button == app.selAsk && app.selGrp == GuideButtons && focus_shown(app);
            var useless = button == GuideHome && !guide_home_known(app);
            int y = 240 + 130 * button;
            // While the map is open both buttons pass 0 instead of their own key and stop pulsing.
            // A useless button is only dimmed to 50 and greyed; it keeps its key.
            draw_win_cur_area(app, 766, y, 180, 70, lit && !mapOpen ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, useless ? 50 : 100,
                mapOpen ? 0 : KEY_DIR_0 + button);
            text(app, button == GuideHome ? Say("bestiary.location") : Say("bestiary.search"), 856, y + 24, useless ? Grey : lit ? Golden : White, CentredShadow | Strong);
        }
        if (mapOpen) world_map_show(app);
    }

    void guide_figure_draw(GameLib app)
    {
        var figure = GSYS.cobj_data_obj[GuideObject];
        if (figure == null) return;
        var looks = app.monster_dat_tbl[0][MonsterLooks];
        // The low byte picks the camera row: 0x0105 gives row 5. A negative value takes row 0, and
        // a number beyond the table takes its last row.
        var model = looks < 0 ? 0 : Math.Min(looks & 0xFF, zukan_mon_cam_tbl.GetLength(0) - 1);
        // The two flushes enclose the 3D part, so that 2D requests queued earlier and the figure
        // itself are each sent out before the projection changes.
        req_flush(1);
        g3d_req_init(0, 0, 960, 640, -50, 1000);
        var camera = new Vector3(zukan_mon_cam_tbl[model, 0], zukan_mon_cam_tbl[model, 1], zukan_cam_tbl[0, 2]);
        // The last masters hang in the air or stand, as high as they like: the camera looks at their middle.
        if (model is 36 or 37 && figure.Clips?.Room is { } room) (camera.X, camera.Y) = (0.3f, figure.Scale.Y * (room.Y + room.Height / 2) + 0.6f);
        draw3d_camera2(camera,
            Node.Euler(zukan_cam_tbl[0, 3], zukan_cam_tbl[0, 4], zukan_cam_tbl[0, 5]), Vector3.UnitY, zukan_cam_tbl[0, 6]);
        g3d_req(figure);
        req_flush(1);
        g2d_req_init(layer_zoom[cam_layer]);
    }

    void guide_values_draw(GameLib app, int monster)
    {
        var seen = monster >= 0;
        var data = app.monster_dat_tbl[0];
        text(app, Say("bestiary.no"), japan ? 22 : 21, 20, Muted);
        Number(zukan_no_get(app, app.itemIdx), japan ? 118 : 86, 3);
        var element = seen ? (japan ? zukan_zoku_name_tbl : e_zukan_zoku_name_tbl)[Math.Clamp(data[MonsterElement], 0, 3)] : "－";
        text(app, Say("bestiary.type"), japan ? 153 : 121, 20, Muted);
        text(app, element, (japan ? 153 : 121) + str_getWidth(Say("bestiary.type")), 20, White);
        text(app, Say("bestiary.hp"), japan ? 294 : 310, 20, Muted);
        text(app, Say("bestiary.exp"), 484, 20, Muted);
        text(app, Say("bestiary.gold"), 688, 20, Muted);
        if (seen)
        {
            int difficulty = Math.Clamp((int)app.scr_flg[SF_DIFFICULTY], 0, 3), most = (data[MonsterFlags] & TraitRichRewards) != 0 ? 10 : 1;
            // Entries up to 29 store their HP in hundreds. A stored 50 on difficulty 2 gives 50 *
            // 100 * 150 / 100 = 7500. The product is a long because the factors alone can reach
            // 200000. A result of 0 is shown as endless.
            var hp = (long)data[MonsterHp] * (monster <= 29 ? 100 : 1) * ((data[MonsterFlags] & TraitTenfold) != 0 ? 10 : 1) * guide_hp_tbl[difficulty] / 100;
            if (hp == 0) text(app, "∞", japan ? 439 : 455, 20, White);
            else Number(hp, 439);
            // Rewards don't use the HP table: difficulties 0 and 1 both pay 100 percent. With rich
            // rewards, 30 experience on difficulty 2 shows 30 * 10 * 150 / 100 = 450.
            var reward = difficulty == 3 ? 200 : difficulty == 2 ? 150 : 100;
            Number((long)data[MonsterExp] * most * reward / 100, 646);
            Number((long)data[MonsterGold] * most * reward / 100, 884);
        }
        else
        {
            __setColor(app, White);
            foreach (var x in (ReadOnlySpan<int>)[439, 646, 884]) minus_draw_str(app, x, 20, 5, 1, Shadow, 16);
        }

        for (var drop = 0; drop < 3; drop++)
        {
            // A negative item draws no icon. The name then tells the two cases apart: dashes for
            // an unseen monster, the word for none for an empty drop.
            int y = 49 + 32 * drop, item = seen ? data[MonsterDrop + drop] : -1;
            text(app, SayLines("bestiary.drops")[drop], japan ? 215 : 231, y, Muted);
            if (item >= 0) draw_ptn_sub(app, get_item_icon(item), japan ? 500 : 516, y - 3, 45, 45, 0);
            var name = !seen ? "－－－" : item < 0 ? Say("bestiary.none") : ItemName(item);
            text(app, name, japan ? 534 : 550, y, White);
        }

        void Number(long value, int right, int digits = 1)
        {
            __setColor(app, White);
            draw_kazu_str_sub(app, value, digits, right, 20, 1, Shadow, 16);
        }
    }
}
