using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// 3D objects in numbered slots, their materials and the 3D layer.
public sealed partial class gameSystem
{
    /// <summary>Shakes the battle camera while set.</summary>
    public bool cam_shake_flg;
    /// <summary>Steps since the shake began.</summary>
    public int cam_shake_time;
    /// <summary>Clip state of each 3D object slot: time, start, end (steps), stopped, looping clip, repeats.</summary>
    public short[] cobj_ani_tim = new short[153], cobj_ani_st = new short[153], cobj_ani_ed = new short[153], cobj_ani_stop = new short[153];
    public byte[] cobj_ani_type = new byte[153];
    public bool[] cobj_ani_loop_flg = new bool[153];
    public bool[] cobj_data_del_flg = new bool[153];
    public string[] keep_read_tex_name = Rows.Texts(200);

    // TODO(build): destroy a 3D object at the start of the next step
    public void deleteSceneObjectRec(int no) { }
    // TODO(build): mark a texture slot as no longer needed
    public void deleteTexRec(int no) { }
    // TODO(build): clear the marks
    public void obj_del_flg_ini() { }
    // TODO(build): put a 3D object in its place
    public void M_postTranslate2(int cobj_num, float x, float y, float z) { }
    // TODO(build): scale of a 3D object; negative x mirrors
    public void M_postScale(int cobj_num, float x, float y, float z) { }
    // TODO(build): turn a 3D object further, in degrees
    public void M_postRotate2(int cobj_num, float x, float y, float z) { }
    // TODO(build): set the time of the default clip in steps
    public void M_animate2_sub(int cobj_num, int time, bool loop) { }
    // TODO(build): set the time of the default clip in seconds
    public void g3d_animation(Node? gobj, float time, bool loop) { }
    // TODO(build): give a 3D object a texture by name
    public void makeTexture_png_sub(int obj_idx, int tex_idx, string tex_name, int dblend, int flg, int reset_mode) { }
    // TODO(build): forget which textures are loaded
    public void keep_read_tex_name_reset() { }
    // TODO(build): tint a 3D object
    public void g3d_col_set(int gobj_idx, Colour col) { }
    // TODO(build): tint one part of a 3D object
    public void g3d_col_set2(int gobj_idx, Colour col, string ren_name) { }
    // TODO(build): begin a 3D layer
    public void g3d_req_init(float x, float y, float w, float h, float near, float far) { }
    // TODO(build): set up the 3D camera
    public void g3d_camera_init(float x, float y, float w, float h, float near, float far) { }
    // TODO(build): show a 3D object in this layer
    public void g3d_req(Node? gobj) { }
    // TODO(build): hide a 3D object
    public void g3d_del_req(Node? gobj) { }
    // TODO(build): place the 3D camera
    public void draw3d_camera2(Vector3 cam, Quaternion rot, Vector3 up, float fov) { }
    // TODO(build): the camera's place with its shake
    public Vector3 shake_cam_chk(Vector3 cam) => default!;
    // TODO(build): fit the 3D view to the picture
    public void cam_aspect_chk() { }
    // TODO(build): always 0: no real-time shadows
    public int hard_shadow_chk(int mode) => 0;
}

public sealed partial class GSYS
{
    /// <summary>3D objects: 0 to 7 party by character, 8 to 13 enemies, 36 up and 44 up their shadows.</summary>
    public static Node?[] cobj_data_obj = new Node?[153];
    public static Model?[] gobj3d_tbl = new Model?[52];
    public static string[] keep_read_fbx_name = Rows.Texts(153);
    public static string[] cobj_ply_motion_name = Rows.Texts(153);

    // TODO(build): put a new copy of a model into a slot
    public static void fbx_data_read(int obj_idx, string fname) { }
    // TODO(build): the entry that holds a model, or -1
    public static int fbx_read_chk(string fname) => -1;
    // TODO(build): load a model
    public static void makeSceneObject(int no, string name) { }
    // TODO(build): mode -1 destroys all marked objects, 0 forgets one model
    public static void deleteSceneObject(int no, int mode) { }
    // TODO(build): attach an object to a named part of another
    public static void obj_parent_set(int chr_obj_idx, int wep_obj_idx, string pname) { }
    // TODO(build): give all parts of an object a texture
    public static void set_material(int cobj_num, int tex_num, int dblend, int flg, int reset_mode) { }
}
