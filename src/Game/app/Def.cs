namespace Velmoria;

/// <summary>Limits and modes that the whole game shares.</summary>
public static class Def
{
    public const int NUL = -1;
    public const int FPS = 30;
    public const int TexMax = 80, SprMax = 1200, FontSprMax = 256, FillSprMax = 256, MAP_PARTS_MAX = 256;
    public const int SeMax = 41, BVoiMax = 99, SeMax2 = 140, ChMax = 4, SoundFileMax = 140;
    public const int TEXT_FLG_SHADOW = 1;
    public const int SPR_BLEND_NORMAL = 0, SPR_BLEND_HALF = 1, SPR_BLEND_ADD = 2, SPR_BLEND_LIGHT_OFF = 3;
    public const int IMG_MAP_SET_BTL = 0, IMG_MAP_SET_FONT = 1, IMG_MAP_SET_JYOU = 2, IMG_MAP_SET_HIJYOU = 3, IMG_MAP_SET_MAX = 4;
    public const int TexPar = 100;
}

/// <summary>Values of <see cref="Wk.GameMode"/>.</summary>
public static class En
{
    public const int GameModeinit = 0, GameModeInitStart = 1, GameModeStart = 2;
}

/// <summary>The few globals of a running game.</summary>
public static class Wk
{
    public static int GameMode = Def.NUL;
    public static gameSystem? game_system;

    /// <summary>What the game gets from outside: clock, files, devices.</summary>
    public static Engine.Platform platform = null!;
    public static int rnd_num = 13;
    public static int mv_req_flg;
    public static int sys_error_flg;
    public static string app_dir = "";
}
