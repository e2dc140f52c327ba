using Velmoria.Engine;

namespace Velmoria;

// What the result of a battle stands on: its ground in the dusk, confetti, a ribbon for each member, and the band of the victory,
// which rises and becomes the head of the page. genCnt counts the steps since.
public sealed partial class gameSystem
{
    const int HeadHeight = 73, FootTop = 564, FootHeight = 76, RibbonTop = 77, RibbonHeight = 111;
    const int BandDark = 0x20124A, BandLight = 0x3A2478, BandEdge = 0xFFD850, WarmLight = 0xFFF0B0;

    /// <summary>The page is there after a third of a second, even for four.</summary>
    const int BandSteps = 4, RibbonSteps = 5;

    /// <summary>Whose ribbon it is, by character.</summary>
    static readonly int[] ribbonColours = [0x3E6BD6, 0xD08A20, 0x7E52C8, 0xE0609C, 0x5A70A8, 0x3F9464, 0x8A86C0, 0x9A4E8E];

    /// <summary>How high a portrait jumps while its level's banner slides in.</summary>
    static readonly int[] hop = [0, 6, 10, 12, 12, 10, 6, 2, 0];

    int HopOf(GameLib app, int idx) => LevelRises(app, idx) ? hop[app.lvup_ani[0][idx]] : 0;

    /// <summary>Fills a strip from one edge of the picture to the other.</summary>
    void FillAcross(int y, int high, int above, int below, int alphaAbove, int alphaBelow) =>
        fillRectGradationRGB(-screen_ofx, y, screen_width, high, above, below, alphaAbove, alphaBelow, 0);

    void DrawResultGround(GameLib app)
    {
        const int steps = 6, above = 42, below = 70;
        var part = Math.Min(app.genCnt, steps);
        FillAcross(-screen_ofy, screen_height, 0x0A0820, 0x281430, above * part / steps, below * part / steps);
        DrawBusts(app);
        DrawConfetti(app.genCnt);
    }

    /// <summary>One or two leave room to be seen larger, too.</summary>
    void DrawBusts(GameLib app)
    {
        const int most = 2, wide = 270, high = 217, hidden = 26, uncut = 5;
        if (app.btl_ply_max > most) return;
        var foot = FootTop + screen_ofy;
        setClip(-screen_ofx, -screen_ofy, screen_width, foot + screen_ofy);
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            var risen = high * Math.Clamp(app.genCnt - BandSteps - 3 * idx, 0, RibbonSteps) / RibbonSteps;
            if (risen == 0 || !IsAlive(app, idx) || (app.btl_chr_flg[idx] & HiddenActor) != 0) continue;
            var middle = 480 + (2 * idx + 1 - app.btl_ply_max) * wide / 2;
            DrawRays(middle, foot - high / 3, 280 * risen / high, 190 * risen / high, 0.28f, app.genCnt);
            menu_bup_draw_sub(app, middle - wide / 2, foot + hidden - risen - 2 * HopOf(app, idx), CharacterOf(app, idx), uncut, 3, 0, 0, -2);
        }
        setClip(-screen_ofx, -screen_ofy, screen_width, screen_height);
    }

    /// <summary>Falls once, from the head of the page to its foot.</summary>
    void DrawConfetti(int steps)
    {
        const int pieces = 60, spread = 45;
        for (var i = 0; i < pieces; i++)
        {
            int fallen = steps - BandSteps - i * 7 % spread, y = HeadHeight + fallen * (7 + i % 4);
            if (fallen < 0 || y > FootTop + screen_ofy) continue;
            var x = -screen_ofx + i * 671 % screen_width + 14 * MathF.Sin(fallen * 0.12f + i);
            var turned = MathF.Abs(MathF.Cos(fallen * 0.2f + i));
            var colour = Colour.Rgb(i % 5 == 4 ? BandEdge : ribbonColours[i % 4], 0.9f);
            fillRect(x, y, 8, 2 + 7 * turned, 0, colour, colour, colour, colour);
        }
    }

    /// <summary>The head grows out of the word of victory; the foot rises from below.</summary>
    void DrawResultBands(GameLib app)
    {
        const int wordTop = 93, wordFoot = 203;
        var part = Math.Min(app.genCnt, BandSteps);
        int top = Between(wordTop, 0) - screen_ofy, foot = Between(0, FootHeight);
        DrawResultBand(top, Between(wordFoot - screen_ofy, HeadHeight) - top, BandLight, BandDark);
        DrawResultBand(screen_ofy + FootTop + FootHeight - foot, foot, BandDark, BandLight);

        int Between(int from, int to) => from + (to - from) * part / BandSteps;
    }

    void DrawResultBand(int y, int high, int above, int below, int alpha = 90)
    {
        FillAcross(y, high, above, below, alpha, alpha);
        FillAcross(y, 2, BandEdge, BandEdge, 100, 100);
        FillAcross(y + high - 2, 2, BandEdge, BandEdge, 100, 100);
    }

    /// <summary>Each ribbon sweeps in from the right after the one above it; true once it lies there and can be written on.</summary>
    bool DrawRibbon(GameLib app, int idx, int down)
    {
        const int faces = 140, middle = 420, faded = 0x505058, night = 0x140C28;
        var steps = app.genCnt - BandSteps - idx;
        if (steps < 0) return false;
        var alive = IsAlive(app, idx);
        int own = alive ? ribbonColours[CharacterOf(app, idx)] : faded, y = RibbonTop + down;
        var rest = Math.Max(RibbonSteps - steps, 0);
        int away = screen_width * rest * rest / (RibbonSteps * RibbonSteps), left = away - screen_ofx, half = middle + screen_ofx;
        fillRectGradationRGB(left, y, half, RibbonHeight, own, own, 96, 70, 1);
        fillRectGradationRGB(left + half, y, screen_width - half, RibbonHeight, own, night, 70, 55, 1);
        // The numbers stand in the shade of its lower half.
        fillRectGradationRGB(left, y, screen_width, RibbonHeight, night, night, 8, 70, 0);
        fillRectGradationRGB(left, y, screen_width, 2, White, White, 75, 10, 1);
        if (rest > 0) return false;
        if (alive) DrawRays(faces, y + RibbonHeight / 2, 170, RibbonHeight / 2, 0.45f, app.genCnt);
        // Only over the first of several levels: the next ones follow so fast that it would flicker.
        if (LevelRises(app, idx) && (app.btl_chr_flg[idx] & LevelRose) == 0) DrawSweep(y, app.lvup_ani[0][idx]);
        return true;
    }

    /// <summary>Light runs over the ribbon of whoever grows.</summary>
    void DrawSweep(int y, int step)
    {
        const int half = 130, bright = 55;
        var x = -screen_ofx - half + (screen_width + 2 * half) * step / BannerSteps;
        fillRectGradationRGB(x - half, y, half, RibbonHeight, WarmLight, WarmLight, 0, bright, 1);
        fillRectGradationRGB(x, y, half, RibbonHeight, WarmLight, WarmLight, bright, 0, 1);
    }

    /// <summary>Rays that turn slowly around a place and reach so far sideways and up.</summary>
    void DrawRays(int x, int y, int wide, int high, float bright, int steps)
    {
        const int rays = 12;
        const float half = 0.12f, slowness = 40;
        Colour middle = Colour.Rgb(WarmLight, bright), edge = Colour.Rgb(WarmLight, 0);
        for (var ray = 0; ray < rays; ray++)
        {
            var angle = (ray + steps / slowness) * MathF.Tau / rays;
            var (from, to) = (End(angle - half), End(angle + half));
            fillTriangle(x, y, from.X, from.Y, to.X, to.Y, Adding, middle, edge, edge);
        }

        (float X, float Y) End(float angle) => (x + wide * MathF.Cos(angle), y + high * MathF.Sin(angle));
    }

    /// <summary>The heroes fade from the ground, with all that surrounds them, and its enemies are gone.</summary>
    void FadeActors(GameLib app)
    {
        const int steps = 5;
        for (var i = 0; i < shown_actors; i++)
        {
            int idx = app.disp_pri_tbl[i];
            var member = IsParty(app, idx);
            g3d_del_req(member ? app.btl_efe_obj_id[CharacterOf(app, idx)] : app.btl_efe_obj_id_emy[idx - app.btl_ply_max]);
            if (member) g3d_del_req(app.btl_efe_obj_id_ijou[idx]);
            var model = GSYS.cobj_data_obj[ModelSlot(app, idx)];
            if (member && app.genCnt < steps && (app.btl_chr_flg[idx] & HiddenActor) == 0)
            {
                Tint(app, idx, 1 - (float)app.genCnt / steps);
                g3d_req(model);
            }
            else g3d_del_req(model);
        }
        req_flush(1);
        g2d_req_init(1f);
        (draw_ofx, draw_ofy) = (screen_ofx, screen_ofy);
    }
}
