/*
 * Holds the requests of a battle in fixed tables of slots: changes to actors, damage rows and
 * animation clips in GameLib, visual effects in SHARED_DATA. Values of different types that belong
 * to one request sit in tables of equal length under the same slot number, so they have to be
 * filled and cleared together. The tables do not grow; an index past the end throws.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Timed changes, damage numbers, animation and effect requests of a battle.
public sealed partial class GameLib
{
    public short[,] btl_chr_alpha_req = new short[30, 5];
    public short[,] btl_chr_color_req = new short[30, 7];
    public short[,] btl_chr_trans_req = new short[30, 6];
    public short[,] btl_chr_scale_req = new short[30, 6];
    public short[,] btl_chr_rotate_req = new short[30, 4];
    public Vector3[,] btl_chr_trans_reqf = new Vector3[30, 2];
    /// <summary>
    /// A default Quaternion is all zeros, not the identity, so both entries of a slot need a value
    /// before they serve as rotations.
    /// </summary>
    public Quaternion[,] btl_chr_rotate_reqf = new Quaternion[30, 2];
    public short[] btl_wep_trans = new short[30];
    public float[,] btl_chr_pos_dat = new float[6, 6];
    public short[][] req_dam_tbl = Rows.Of<short>(4000, 9);
    /// <summary>
    /// An int beside the short cells of req_dam_tbl: 40000 fits here but would wrap to -25536
    /// there.
    /// </summary>
    public int[] req_dam_tbl_num = new int[4000];
    public short[] btl_tag_set_tbl = new short[4000];
    public sbyte[][][] btl_dam_moji = Rows.Of<sbyte>(4000, 6, 3);
    public Node?[] btl_efe_obj_id = new Node?[8];
    public Node?[] btl_efe_obj_id_ijou = new Node?[8];
    public Node?[] btl_efe_obj_id_emy = new Node?[6];
    public Node?[] btl_efe_obj_id_tag = new Node?[10];
    public sbyte[,] chr_ani_end_req = new sbyte[22, 3];
    public int[,] obj_ani_end_req_dat = new int[22, 2];
    public string[] obj_ani_end_req_name = Rows.Texts(22);
    public ObjAniReq[] btl_obj_ani_req = Rows.Made<ObjAniReq>(22);
    public short[] btbg_act_koma = new short[20];
    public sbyte[] req_sound = new sbyte[2];
}

public sealed partial class SHARED_DATA
{
    /// <summary>
    /// Five parallel arrays, one effect per index.
    /// </summary>
    public short[] efe_buff_data_x = new short[100];
    public short[] efe_buff_data_y = new short[100];
    public short[] efe_buff_data_z = new short[100];
    public short[] efe_buff_data_flg = new short[100];
    public short[] efe_buff_data_efe_no = new short[100];
    public short[] one_draw_efe_idx = new short[10];
    public int efe_pri;
    public int eve_skip_adr;
    public int kyu_timer;
    public int btl_scr_ofs_x;
    public int btl_scr_ofs_x_sub;
    public int btl_scr_ofs_spd;
    public int cut_cen_idx;
    public int efe_req_idx_start;
    public int back_shake;
    public int effect_data_num;
    public int now_effect_draw_flg;
    public int efe_chr_draw_flg;
    public int wait_ofs;
    public int draw_3d_flg;
    public int effect_req_cnt;
}
