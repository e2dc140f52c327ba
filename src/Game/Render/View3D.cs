using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// The layer of a step that shows 3D objects, and its camera with the shake.
public sealed partial class gameSystem
{
    /// <summary>Half the height of the 3D view in world units.</summary>
    const float HalfHeight3D = 3;

    /// <summary>A layer and a queue for objects that nobody sees.</summary>
    const int HiddenQueue = 200;

    /// <summary>Shakes the battle camera while set.</summary>
    public bool cam_shake_flg;

    /// <summary>Steps since the shake began.</summary>
    public int cam_shake_time;

    /// <summary>Begins a 3D layer on the current draw layer.</summary>
    public void g3d_req_init(float x, float y, float w, float h, float near, float far)
    {
        bind_layer();
        g3d_camera_init(x, y, w, h, near, far);
    }

    public void g3d_camera_init(float x, float y, float w, float h, float near, float far)
    {
        if (gcam == null) return;
        gcam.View = new Box(view_x + view_scale * x, view_y + view_scale * y, view_scale * w, view_scale * h);
        gcam.Size = HalfHeight3D;
        gcam.Near = near;
        gcam.Far = far;
        gcam.Position = Vector3.Zero;
        gcam.Rotation = Quaternion.Identity;
    }

    /// <summary>Shows a 3D object in this layer, over those requested before.</summary>
    public void g3d_req(Node? gobj)
    {
        if (gobj == null) return;
        put_on_layer(gobj, cam_layer, g3d_req_cnt);
        g3d_req_cnt++;
    }

    /// <summary>Hides a 3D object.</summary>
    public void g3d_del_req(Node? gobj)
    {
        if (gobj != null) put_on_layer(gobj, Node.HiddenLayer, HiddenQueue);
    }

    static void put_on_layer(Node gobj, int layer, int queue) => gobj.ForAll((layer, queue), static (node, to) => (node.Layer, node.Queue) = to);

    /// <summary>Places the 3D camera. The picture is orthographic: the field of view changes nothing in it.</summary>
    public void draw3d_camera2(Vector3 cam, Quaternion rot, Vector3 up, float fov)
    {
        if (gcam == null) return;
        gcam.Position = shake_cam_chk(cam);
        gcam.Rotation = rot.LengthSquared() > 0 ? Quaternion.Normalize(rot) : Quaternion.Identity;
        gcam.FieldOfView = fov;
        cam_aspect_chk();
    }

    /// <summary>The camera's place with its shake.</summary>
    public Vector3 shake_cam_chk(Vector3 cam)
    {
        if (!cam_shake_flg) return cam;
        var phase = cam_shake_time++ / 2 % 4;
        return phase switch
        {
            0 => cam + new Vector3(0, 0.1f, 0),
            2 => cam + new Vector3(0.2f, -0.1f, 0),
            _ => cam,
        };
    }

    /// <summary>Gives the 3D view the shape of the logical screen, with black bars where the window has another.</summary>
    public void cam_aspect_chk()
    {
        if (gcam == null) return;
        float width = Wk.platform.Width, height = Wk.platform.Height;
        float wanted = (float)screen_height / screen_width, given = height / width;
        if (wanted > given)
        {
            var part = given / wanted;
            gcam.View = new Box((1 - part) / 2 * width, 0, part * width, height);
        }
        else
        {
            var part = wanted / given;
            gcam.View = new Box(0, (1 - part) / 2 * height, width, part * height);
        }
    }

    /// <summary>Real-time shadows are never used.</summary>
    public int hard_shadow_chk(int mode) => 0;
}
