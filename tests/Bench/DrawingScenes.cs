/*
 * Defines scenes that draw a fixed, repeatable picture through gameSystem: two put a heavy load on
 * sprites and on text, the third lays out the drawing styles for the eye. Each Step redraws its
 * whole picture and sets the state it needs, such as font, colour or modes. The scenes that draw
 * patterns from 98 upwards call char_font_set in Prepare first; the text scene relies on the
 * interface's default Prepare.
 */
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>As many sprites as a layer holds, of one sheet.</summary>
sealed class FullLayer : IScene
{
    public string Name => "sprites-5000";

    public void Prepare(gameSystem game) => game.char_font_set(game.gameLibWork, 1);

    public void Step(gameSystem game, int step)
    {
        // Multiplying by 37 and 61 scatters the sprites without random numbers, so each run draws
        // the same: i = 30 gives 1110 % 1100 - 80 = -70 for x. Only the last argument depends on
        // step, growing by one and wrapping at 360.
        for (var i = 0; i < gameSystem.RequestLimit; i++)
            game.draw_ptn_sub2(game.gameLibWork, 98 + i % 20, i * 37 % 1100 - 80, i * 61 % 620, 50, 50, 0, 100, 100, 0, 0, 0, 0, (i + step) % 360);
    }
}

/// <summary>A screen full of text in the style of the menus.</summary>
sealed class FullText : IScene
{
    public string Name => "text-3000";

    public void Step(gameSystem game, int step)
    {
        game.set_font_type2(24);
        game.__setColor(0xffffff);
        // Lines begin at y 0 to 600, one pixel further apart than the font size of 24.
        for (var line = 0; line < 25; line++)
            game.drawString_sub(game.gameLibWork, "The quick brown fox jumps over the lazy dog, いろはにほへと", 0, line * 25, 8);
    }
}

/// <summary>Every style of shapes and text on one page, to be looked at.</summary>
sealed class StyleSheet : IScene
{
    const string English = "Velmoria: Ratona's 1st quest!", Japanese = "ヴェルモリア 冒険の書 第１章";

    public string Name => "styles";

    public void Prepare(gameSystem game) => game.char_font_set(game.gameLibWork, 1);

    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        app.huti_col = 0x203050;
        app.shadow_col = 0x000000;
        game.fillRectGradationRGB(-88, 0, 1136, 640, 0x5a7fa8, 0x27364d, 100, 100, 0);
        Text(game, app);
        Shapes(game, app);
        Sprites(game, app);
        // The corners of the picture, one point wide.
        game.__setColor(0xff4040);
        // Point 0 lies screen_ofx to the right of the picture's left edge, hence the negative
        // start. With width 1136 and offset 88 the last column is 1136 - 88 - 1 = 1047.
        game.fillRect(-game.screen_ofx, 0, game.screen_width, 1);
        game.fillRect(-game.screen_ofx, 639, game.screen_width, 1);
        game.fillRect(-game.screen_ofx, 0, 1, 640);
        game.fillRect(game.screen_width - game.screen_ofx - 1, 0, 1, 640);
    }

    static void Text(gameSystem game, GameLib app)
    {
        // Runs on through both loops: the sizes take it from 8 to 146, the three styles to 242. A
        // further size or style would push the text into the fixed rows below.
        var y = 8;
        foreach (var size in (ReadOnlySpan<int>)[14, 18, 20, 24, 32])
        {
            game.set_font_type2(size);
            game.__setColor(0xffffff);
            game.drawString_sub(app, $"{size} {English}", 8, y, 0);
            game.drawString_sub(app, $"{size} {Japanese}", 520, y, 0);
            y += size + 6;
        }
        game.set_font_type2(24);
        foreach (var (name, type) in (ReadOnlySpan<(string, int)>)[("bold", 2), ("outline", 4), ("shadow", 8)])
        {
            game.__setColor(type == 4 ? 0xffe680 : 0xffffff);
            game.drawString_sub(app, $"{name} {English}", 8, y, type);
            game.drawString_sub(app, $"{name} {Japanese}", 520, y, type);
            y += 32;
        }
        game.drawString_sub(app, "centred ｈａｌｆ　ｆｕｌｌ １２３ 123 ｱｲｳ", 480, y, 9);
        game.draw_kazu_str_sub(app, -4567, 0, 900, y, 1, 8, 24);
        // Half below the upper edge of its clip rectangle.
        game.setClipPush();
        // Size 24 is still set, so the text covers about 276 to 300 while the clip passes 282 to
        // 296: both edges are cut.
        game.setClip(8, 282, 300, 14);
        game.drawString_sub(app, "Cut above and below " + Japanese, 8, 276, 0);
        game.setClipPop();
    }

    static void Shapes(gameSystem game, GameLib app)
    {
        game.fillRectGradationRGB(8, 310, 120, 60, 0xff0000, 0x0000ff, 100, 100, 0);
        game.fillRectGradationRGB(138, 310, 120, 60, 0xffffff, 0xffffff, 100, 0, 1);
        // The literal exceeds the int range, so the constant cast compiles only as unchecked.
        game.fillRectRGB(268, 310, 120, 60, unchecked((int)0x80000000));
        app.trans_mode = 0;
        game.shared_data.alpha_mode = 1;
        game.fillRectRGB(398, 310, 120, 60, unchecked((int)0xff404000));
        // The mode lies in shared data and would otherwise carry over to the shapes that follow.
        game.shared_data.alpha_mode = 0;
        game.drawCirclePoly(50, 30, 590, 340, 0, 0xffffff, 0, 360);
        game.fillCirclePoly2(50, 30, 710, 340, 0, 0xffff00, 0xff0000, 0, 270, 0);
        game.fillTrianglePoly(780, 370, 830, 310, 880, 370, 0, 0x40ff80, 1);
        game.__setColor(0xffffff);
        game.drawLine(890, 310, 950, 370);
        game.drawLine(890, 340, 950, 340);
    }

    static void Sprites(gameSystem game, GameLib app)
    {
        for (var i = 0; i < 10; i++) game.draw_ptn_sub(app, 98 + i, 8 + i * 76, 384, 100, 100, 0);
        // The var pattern always matches; it only names the span inside the expression, and the 0
        // is never used.
        for (var i = 0; i < 5; i++) game.draw_ptn_sub(app, 98, 8 + i * 76, 460, 100, 100, (ReadOnlySpan<int>)[0, 1, 2, 4, 5] is var modes ? modes[i] : 0);
        for (var i = 0; i < 8; i++)
        {
            app.trans_mode = i;
            game.draw_ptn_sub(app, 117, 400 + i * 66, 460, 70, 70, 0);
        }
        // The loop leaves mode 7 behind, which the sprites below must not inherit.
        app.trans_mode = 0;
        game.draw_ptn_sub2(app, 98, 8, 540, 100, 100, 0, 100, 100, 0, 0, 0, 0, 30);
        game.draw_ptn_sub2(app, 98, 90, 540, 130, 50, 0, 100, 50, 0, 0, 0, 0, 0);
        game.draw_kazu_img_sub(app, 1234567890, 0, 560, 560, 100, 100, 0, 4, 28);
        game.draw_kazu_img_sub(app, 7, 3, 700, 560, 0, 0, 0, 0, 0);
        game.setClipPush();
        // Starts 20 pixels right of and below the sprite's position, so its left and upper parts
        // must be missing.
        game.setClip(740, 560, 30, 30);
        game.draw_ptn_sub(app, 98, 720, 540, 100, 100, 0);
        game.setClipPop();
    }
}
