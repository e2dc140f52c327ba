namespace Velmoria;

/// <summary>Limits and modes that the whole game shares.</summary>
public static class Def
{
    /// <summary>Stands for none.</summary>
    public const int NUL = -1;

    /// <summary>Logic steps a second.</summary>
    public const int FPS = 30;

    /// <summary>Most textures, sprites, letters, rectangles and map parts of a picture.</summary>
    public const int TexMax = 80, SprMax = 1200, FontSprMax = 256, FillSprMax = 256, MAP_PARTS_MAX = 256;

    /// <summary>The table of sounds: its first voice, the number of battle voices, its length; channels; sound files.</summary>
    public const int SeMax = 41, BVoiMax = 99, SeMax2 = 140, ChMax = 4, SoundFileMax = 148;

    /// <summary>Flag of texts with a shadow.</summary>
    public const int TEXT_FLG_SHADOW = 1;

    /// <summary>How a sprite mixes with what is behind it.</summary>
    public const int SPR_BLEND_NORMAL = 0, SPR_BLEND_HALF = 1, SPR_BLEND_ADD = 2, SPR_BLEND_LIGHT_OFF = 3;

    /// <summary>Groups of pictures: battle, fonts, those that always stay, those of the map; and their number.</summary>
    public const int IMG_MAP_SET_BTL = 0, IMG_MAP_SET_FONT = 1, IMG_MAP_SET_JYOU = 2, IMG_MAP_SET_HIJYOU = 3, IMG_MAP_SET_MAX = 4;

    /// <summary>Size of textures, in percent.</summary>
    public const int TexPar = 100;
}

/// <summary>Values of <see cref="Wk.GameMode"/>.</summary>
public static class En
{
    /// <summary>Load the splash; not used; run the game.</summary>
    public const int GameModeinit = 0, GameModeInitStart = 1, GameModeStart = 2;
}

/// <summary>The few globals of a running game.</summary>
public static class Wk
{
    /// <summary>What the next step does, one of <see cref="En"/>; -1 before the start.</summary>
    public static int GameMode = Def.NUL;

    /// <summary>The running game, null before the start.</summary>
    public static gameSystem? game_system;

    /// <summary>What the game gets from outside: clock, files, devices.</summary>
    public static Engine.Platform platform = null!;

    /// <summary>State of <see cref="GSYS.srnd"/>.</summary>
    public static int rnd_num = 13;

    /// <summary>1 while a film fills the screen.</summary>
    public static int mv_req_flg;

    // Without a use in the game; declared because tools read and write the state by name.
    public static int sys_error_flg;
    public static string app_dir = "";
}
