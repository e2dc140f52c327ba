namespace Velmoria;

// What all screens have in common: colours, text styles, sounds, and the window modes by name.
public sealed partial class gameSystem
{
    // What a glance shall find first, and in which order: Golden, then White, which names and numbers have, then the rest.

    /// <summary>What a page is called and what is chosen. Always in bold letters: not everybody tells it from white.</summary>
    public const int Golden = 0xFFE27A;

    /// <summary>Names and values. Numbers are always bold, names where they stand for something that can be chosen.</summary>
    public const int White = 0xFFFFFF;

    /// <summary>What a number tells, and its unit: quieter than the number.</summary>
    public const int Muted = 0xE3C48A;

    /// <summary>Explanations.</summary>
    public const int Soft = 0xE2E8F6;

    /// <summary>Text that cannot be chosen.</summary>
    public const int Grey = 0x949494;

    /// <summary>What gear adds; what it takes away, and HP below a fifth, in a red for dark blue.</summary>
    public const int Cyan = 0x84E6F4, Warning = 0xFF8C78;

    public const int Red = 0xFF6450;

    /// <summary>Black at half opacity, laid over what a question hides.</summary>
    public const int Dim = 0x7F000000;

    /// <summary>Opacity of what is chosen.</summary>
    const int Lit = unchecked((int)0xC0000000);

    // Text styles: one of Bold, Outline and Shadow; Centred and Strong, bold letters of their own, are added to it.
    public const int Centred = 1, Bold = 2, Outline = 4, Shadow = 8, CentredShadow = Centred | Shadow, Strong = 16;

    // Sounds of menus, all on channel 1.
    public const int SoundHeal = 16, SoundCursor = 21, SoundConfirm = 22, SoundEffect = 30;

    // Interiors and frames of windows (one of these) and what changes their brightness.
    public const int WindowGradient = 0x01, WindowBand = 0x04, WindowPattern = 0x08, WindowButton = 0x10, WindowDark = 0x20,
        WindowBox = 0x40, WindowBlock = 0x80, WindowFrameOnly = 0x100, WindowPulse = 0x4000, WindowDimmed = 0x8000, WindowBlink = 0x100000;

    /// <summary>Direction and confirm keys: while one of them is held, taps are not read.</summary>
    public const long KeysHeld = DEF_KEY_MOVE | _KEY_DIR_SELECT;

    /// <summary>Focus is shown only to those who play by keys or gamepad.</summary>
    public static bool focus_shown(GameLib app) => app.sys_save[SYS_GAMEPAD] != 0;

    void sound(GameLib app, int number) => snd_req_sub(app, number, 1);

    void text(GameLib app, string str, int x, int y, int colour, int style = Shadow)
    {
        __setColor(app, colour);
        drawString_sub(app, str, x, y, style);
    }

    /// <summary>A number in full-width digits. Red ones are duller than white ones to some eyes, which read past them: they are bolder.</summary>
    void number(GameLib app, long value, int right, int y, int colour, int pitch = 16)
    {
        __setColor(app, colour);
        draw_kazu_str_sub(app, value, 1, right, y, 1, Shadow, pitch);
        if (colour == Warning) draw_kazu_str_sub(app, value, 1, right, y, 1, Bold, pitch);
    }

    const int PlateMargin = 10;

    /// <summary>A line on a dark plate of its own over the map, around a middle.</summary>
    void DrawOnPlate(GameLib app, string str, int middle, int y, int letters, int colour = White)
    {
        var before = shared_data.now_col;
        set_font_type2(letters);
        var half = str_getWidth(str) / 2 + PlateMargin;
        setColor(0);
        fillRect_half(middle - half, y, 2 * half, letters + 10, 70);
        text(app, str, middle, y + 4, colour, CentredShadow);
        setColor(before);
        set_font_type2(24);
    }

    /// <summary>A short label. Full-width letters are set closer than their cells; others have their own widths.</summary>
    void label(GameLib app, string str, int x, int y, int style, int pitch)
    {
        if (japan) drawString_sub(app, str, x, y, style, pitch);
        else drawString_sub(app, str, x, y, style);
    }

    /// <summary>The ground behind words.</summary>
    const int DeepNavy = 0x0A0C24;

    /// <summary>A ground for words that lie on a picture; it runs out towards both sides.</summary>
    void soft_ground_draw(int middle, int y, int half, int high, int alpha)
    {
        fillRectGradationRGB(middle - half, y, half, high, DeepNavy, DeepNavy, 0, alpha, 1);
        fillRectGradationRGB(middle, y, half, high, DeepNavy, DeepNavy, alpha, 0, 1);
    }

    /// <summary>Registers the whole device screen as a key, so that a tap anywhere presses it.</summary>
    void key_whole_screen(int key) => sys_key_req(key, -screen_ofx, -screen_ofy, screen_width, screen_height, KEY_DRAW_PROC, KEY_ON_PROC);

    /// <summary>Where the party's strip begins.</summary>
    const int StripTop = 544;

    /// <summary>Darkens the screen from its top down to y, side areas included. Above what stays bright the shade runs out softly.</summary>
    void dim_above(int y)
    {
        const int soft = 60;
        if (y == 640)
        {
            fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, Dim);
            return;
        }
        fillRectRGB(-screen_ofx, -screen_ofy, screen_width, y - soft + screen_ofy, Dim);
        fillRectGradationRGB(-screen_ofx, y - soft, screen_width, soft, 0, 0, 50, 0, 0);
    }

    /// <summary>The mark that asks for a tap; it sinks a pixel every four steps.</summary>
    void page_cursor(GameLib app, int x, int y, int time) => draw_ptn_sub(app, 281, x, y + time / 4 % 5, 100, 100, 0);

    /// <summary>A window that says one line and goes away at a tap anywhere.</summary>
    void notice_draw(GameLib app, string line, int cursorX = 902, int key = KEY_DIR_0)
    {
        window_draw(app, 8, 205, 944, 230, WindowPattern, 5, 100);
        text(app, line, 480, 307, White, CentredShadow);
        page_cursor(app, cursorX, 355, app.sysTim);
        key_whole_screen(key);
    }
}
