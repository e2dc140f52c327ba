/*
 * Keeps the portraits as parallel arrays of three, in which one index, 0 to 2, means the same
 * portrait throughout, so clearing or moving one has to touch that index in each.
 */
namespace Velmoria;

// The up to three portraits beside a message.
public sealed partial class GameLib
{
    public short[] bupNum = new short[3];
    public short[] bupPosX = new short[3];
    public short[] bupPosY = new short[3];
    public short[] bupCnt = new short[3];
    public short[] bupChr = new short[3];
    public sbyte[] bupOldNum = new sbyte[3];
    public sbyte[] bupImg = new sbyte[3];
    public sbyte[] face_type = new sbyte[3];
    public sbyte[] face_sub_type = new sbyte[3];
    public sbyte[] mouth_type = new sbyte[3];
    public sbyte[] mouth_sub_type = new sbyte[3];
    public sbyte[] tere_type = new sbyte[3];
}
