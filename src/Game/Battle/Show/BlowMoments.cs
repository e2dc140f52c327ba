using System.Numerics;

namespace Velmoria;

// Blows that one remembers: a word above the number, a short stand-still, a push of the camera towards the target, and a sound of
// their own. Automatic battle says the word in passing.
public sealed partial class GameLib
{
    /// <summary>The word over each actor, and the steps for which it still shows.</summary>
    public (int Word, int Left)[] btl_blow_word = new (int, int)[12];

    /// <summary>How far the camera still leans towards a blow, 0 to 1.</summary>
    public float btl_push;
}

public sealed partial class gameSystem
{
    const int BlowCritical = 207, BlowOverkill = 208, BlowBreaks = 0, SoundStrikesHome = 140;

    void SayBlow(GameLib app, int target, int word)
    {
        const int steps = 21, settled = 17, inPassing = 9, heldFrames = 4;
        // Nobody is proud of the blow that ends her.
        if (word == BlowOverkill && (IsLastBoss(app, target) || app.btl_chr_img_no[target] == FirstBossImage)) return;
        // Of two blows in one, the greater has the word.
        if (app.btl_blow_word[target] is { Left: > 0, Word: var said } && word == BlowCritical && said != BlowCritical) return;
        // Of several hits only the first makes a fuss.
        var again = app.btl_blow_word[target].Left > 0;
        app.btl_blow_word[target] = (word, app.btl_auto_flg ? inPassing : again ? settled : steps);
        if (again) return;
        snd_req_sub(app, SoundStrikesHome, 1);
        if (app.btl_auto_flg || !ShowsEffects(app)) return;
        Wk.platform.Stage.Hold(heldFrames);
        (app.btl_push, app.btl_push_at) = (1, MiddleOf(app, target));
    }

    void DrawBlowWords(GameLib app)
    {
        const int aboveNumber = 118, highest = 112, wordHeight = 66, barHeight = 16, settled = 17;
        var bodyHasWord = false;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            ref var word = ref app.btl_blow_word[idx];
            if (word.Left == 0) continue;
            // It comes large and falls into place.
            var scale = 100 + 15 * Math.Max(0, word.Left - settled);
            word.Left--;
            var middle = MiddleOf(app, idx);
            int x = (int)middle.X - screen_ofx, y = Math.Max((int)middle.Y - aboveNumber, highest);
            // Over the bar, not on it.
            if (!IsParty(app, idx) && app.btl_bar_at[idx - app.btl_ply_max].Y is var bar && y > bar - wordHeight && y < bar + barHeight) y = bar - wordHeight;
            if (PartOfBoss(app, idx) != null)
            {
                // One word above the last body speaks for all its parts, or it would cover their numbers.
                if (bodyHasWord) continue;
                (bodyHasWord, x, y) = (true, (int)MiddleOf(app, app.btl_ply_max + BodyOfFinalFight).X - screen_ofx, highest - barHeight);
            }
            y -= screen_ofy;
            if (word.Word == BlowBreaks)
            {
                // Letters of another size would have to be made first: this word falls without shrinking.
                set_font_type2(30);
                __setColor(app, Golden);
                drawString_sub(app, Say("battle.limit-break"), x, y + 20 - (scale - 100) / 2, Centred | Outline);
                continue;
            }
            int width = get_ptn_width(app, word.Word) * scale / 100, height = get_ptn_height(app, word.Word) * (scale - 100) / 200;
            draw_ptn_sub(app, word.Word, Math.Clamp(x - width / 2, -screen_ofx, Math.Max(screen_width - screen_ofx - width, -screen_ofx)), y - height, scale, scale, 0);
        }
    }

    /// <summary>The camera leans towards a blow and comes back within a third of a second.</summary>
    void LeanTowardsBlow(GameLib app, ref float zoom, ref Vector2 shift)
    {
        const float most = 0.07f, fades = 0.1f;
        if (app.btl_push <= 0) return;
        var closer = 1 + most * app.btl_push * app.btl_push;
        shift += (app.btl_push_at - new Vector2(screen_width, screen_height) / 2) * (closer - 1) / (zoom * closer);
        zoom *= closer;
        app.btl_push = Math.Max(0, app.btl_push - fades);
    }
}
