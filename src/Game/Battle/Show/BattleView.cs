using System.Numerics;

namespace Velmoria;

// What the player sees of the stage. Effects drive the camera, and the painted place follows it; while a command is chosen,
// it moves aside, so that the panel covers nobody.
public sealed partial class gameSystem
{
    /// <summary>Points of the screen for one unit of the scene.</summary>
    const float PointsPerUnit = 320 / HalfHeight3D;

    const float WholeView = 20;

    /// <summary>How wide the panel of orders is, and how far from the middle members and enemies reach, in points.</summary>
    const float PanelWidth = 314, PanelGap = 8, MemberEdge = 322, EnemyEdge = 397;

    /// <summary>How far from the middle of the battle a body is seen while orders are chosen.</summary>
    float SeenOfEnemies => Math.Max(EnemyEdge, screen_width - PanelWidth - 2 * PanelGap - MemberEdge);

    /// <summary>How far the view has moved aside for the panel, 0 to 1.</summary>
    float view_aside;

    /// <summary>How many times stage and actors are enlarged.</summary>
    float view_zoom = 1, actor_zoom = 1;

    /// <summary>An effect has moved the camera in this step.</summary>
    internal bool camera_is_driven;

    /// <summary>When no effect holds it any more, the camera glides back.</summary>
    void ReleaseCamera()
    {
        const float pull = 0.3f, near = 0.01f;
        if (!camera_is_driven)
        {
            var home = new Vector3(btl_cam_dat[0, 0], btl_cam_dat[0, 1], btl_cam_dat[0, 2]);
            var close = Vector3.Distance(_cam, home) < near && Math.Abs(field_of_view - WholeView) < near;
            _cam = close ? home : Vector3.Lerp(_cam, home, pull);
            field_of_view = close ? WholeView : field_of_view + (WholeView - field_of_view) * pull;
        }
        camera_is_driven = false;
    }

    /// <summary>Effects that still play hold the camera no longer.</summary>
    void LetCameraGo()
    {
        foreach (var effect in living_effects)
            if (effect.Get<CameraScript>() is { } camera) camera.Enabled = false;
    }

    /// <summary>Finds the view of this step. It never shows more than is painted.</summary>
    void FindView(GameLib app)
    {
        ReleaseCamera();
        const float slowness = 8, stageLeft = -580, stageRight = 956;
        view_aside = Math.Clamp(view_aside + (ChoosesCommand(app) ? 1 : -1) / slowness, 0, 1);
        var eased = view_aside * view_aside * (3 - 2 * view_aside);
        view_zoom = Math.Clamp(WholeView / Math.Max(field_of_view, 1), 1, 4);
        var lean = Vector2.Zero;
        LeanTowardsBlow(app, ref view_zoom, ref lean);
        // Beside the panel the actors may have to look smaller.
        var members = ReachOfMembers(app);
        var smaller = 1 + eased * (Math.Min(1, (screen_width - PanelWidth - 2 * PanelGap) / (members + SeenOfEnemies)) - 1);
        actor_zoom = view_zoom * smaller;

        float half = screen_width / 2f, high = 320 - 320 / view_zoom;
        var x = (btl_cam_dat[0, 0] - _cam.X) * PointsPerUnit + eased * Math.Max(0, PanelWidth + PanelGap + members * smaller - half);
        view_shift = new(Math.Clamp(x + lean.X, stageLeft + half / view_zoom, stageRight - half / view_zoom),
            Math.Clamp((btl_cam_dat[0, 1] - _cam.Y) * PointsPerUnit + lean.Y, -high, high));
    }

    /// <summary>How far from the middle the party stands; who is in the rear row stands further back.</summary>
    float ReachOfMembers(GameLib app)
    {
        const float halfMember = 45;
        var reach = MemberEdge;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            reach = Math.Max(reach, (btl_cam_dat[0, 0] - app.btl_chr_pos_dat[idx, 0] + 0.5f * app.btl_chr_pos[idx]) * PointsPerUnit + halfMember);
        return reach;
    }

    /// <summary>The player is about to choose. The orders slide in first; who is quick chooses a target before they have come to rest.</summary>
    bool ChoosesCommand(GameLib app) => !app.btl_auto_flg && !app.btl_start_mov && app.btl_pha switch
    {
        BTLPHA_ACT => app.btl_menu_move_time == 0 && IsParty(app, app.btl_act_que_tbl[0]) && (app.btl_chr_flg[app.btl_act_que_tbl[0]] & PreparedActor) == 0,
        BTLPHA_ALLY_TARGET or BTLPHA_ENEMY_TARGET or BTLPHA_FLEE_ASK or BTLPHA_ITEM_MENU or BTLPHA_SKILL_MENU => true,
        _ => false,
    };

    /// <summary>Shows the painted place behind the actors as the camera sees it.</summary>
    void ViewStage()
    {
        if (gcam == null) return;
        gcam.Size /= view_zoom;
        gcam.Position += new Vector3(view_shift, 0);
    }

    void ViewActors()
    {
        if (gcam == null) return;
        var shake = gcam.Position - _cam;
        var shift = view_shift * view_zoom / actor_zoom / PointsPerUnit;
        gcam.Size = HalfHeight3D / actor_zoom;
        gcam.Position = new Vector3(btl_cam_dat[0, 0] - shift.X, btl_cam_dat[0, 1] - shift.Y, _cam.Z) + shake;
    }

    /// <summary>Where a point of the stage lies in the view.</summary>
    Vector2 InView(float x, float y) => new Vector2(480, 320) + (new Vector2(x - 480, y - 320) - view_shift) * view_zoom;
}
