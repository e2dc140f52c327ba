namespace Velmoria;

// Up to three portraits above a message: 0 middle, 1 left, 2 right.
public sealed partial class GameLib
{
    /// <summary>Pattern of the body, 0 when the place is empty.</summary>
    public short[] bupNum = new short[3];

    /// <summary>Portrait asked for last, and the one whose picture is loaded; 11 and more are whole pictures.</summary>
    public sbyte[] bupOldNum = new sbyte[3];
    public sbyte[] bupImg = new sbyte[3];

    /// <summary>Top left corner of the body.</summary>
    public short[] bupPosX = new short[3];
    public short[] bupPosY = new short[3];
    public short[] bupCnt = new short[3];

    /// <summary>Row of the face places, 30 when empty.</summary>
    public short[] bupChr = new short[3];

    /// <summary>Eyes and mouth, 1 to 15, 0 for none; and the second numbers that some texts give.</summary>
    public sbyte[] face_type = new sbyte[3];
    public sbyte[] face_sub_type = new sbyte[3];
    public sbyte[] mouth_type = new sbyte[3];
    public sbyte[] mouth_sub_type = new sbyte[3];

    /// <summary>Not 0 while blushing.</summary>
    public sbyte[] tere_type = new sbyte[3];

    /// <summary>Place of the speaker, -1 for none; the others are dimmed.</summary>
    public short bup_active_pos = -1;
}

public sealed partial class gameSystem
{
    // TODO(build): empties all places
    public void bup_init(GameLib app) { }

    // TODO(build): shows a portrait or picture; 0 clears, place 3 means all
    public void bup_set(GameLib app, int num, int pos) { }

    // TODO(build): empties one place
    public void bup_clr(GameLib app, int pos) { }

    // TODO(build): draws one portrait with its eyes and mouth
    public void msg_bup_draw(GameLib app, int x, int y, int bup_chr, int base_ptn, int face_type, int mouth_type, int tere_type, int bup_cnt, int rgb_alpha) { }
}
