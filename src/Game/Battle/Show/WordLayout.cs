using Velmoria.Engine;

namespace Velmoria;

// Where the words beside and under the bodies lie: not on a face, not on a bar of life, not on each other.
public sealed partial class gameSystem
{
    const int WordHeight = 28, WordMargin = 6, WordEdge = 10;

    /// <summary>Where words of enemies lie in this step.</summary>
    public readonly List<Box> wordsDrawn = [];

    /// <summary>How far from its feet each enemy's words lay a step ago. Bodies float: the words stay where they are as long as that is nearly as good.</summary>
    readonly (int Aside, int Up)[] wordsAway = new (int, int)[12];

    /// <summary>Members have room on their right, where no number falls, up to the buttons of the orders; enemies have it at their feet.</summary>
    void DrawStateWords(GameLib app)
    {
        const int besideMember = 72;
        if (app.btl_start_mov || app.btl_pha == BTLPHA_START) ForgetStateWords(app);
        var (awake, dozes) = (0, false);
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && !IsThing(app, idx)) (awake, dozes) = (awake + 1, dozes || IsAsleep(app, idx));
        if (awake >= Swarm && !dozes) Explain(app, ref explainedSwarm, Say("battle.swarm-means"));
        // There they lie on the body, below its face.
        var (room, lower) = ChoosesCommand(app) ? (FirstOrderX + 2 * screen_ofx, 16) : (screen_width - WordEdge, 0);
        wordsDrawn.Clear();
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            var party = IsParty(app, idx);
            TellNewStates(app, idx);
            if (!party) KeepEnemyWords(app, idx);
            var words = state_words[idx];
            if (words.Count == 0) continue;
            var (shown, pace) = party && words.Count > WordsBesideMember ? (WordsBesideMember, 2) : (words.Count, 1);
            set_font_type2(24);
            var widest = 0;
            foreach (var word in words) widest = Math.Max(widest, str_getWidth(word.Text));
            var middle = MiddleOf(app, idx);
            // An effect may look so closely at somebody that others are out of the picture: their words would belong to nobody.
            var seen = IsOnStage(app, idx);
            var block = party || !seen ? default : PlaceWords(app, idx, widest + 2 * WordMargin, WordHeight * words.Count);
            var y = party ? (int)middle.Y + lower - WordHeight * shown / 2 : (int)block.Y;
            for (var i = 0; i < shown; i++, y += WordHeight)
            {
                var (text, colour, left) = words[i];
                words[i] = (text, colour, left - pace);
                if (!seen) continue;
                var width = str_getWidth(text);
                var x = party ? Math.Clamp((int)middle.X + besideMember, WordEdge, Math.Max(room - width, WordEdge)) : (int)(block.X + (block.Width - width) / 2);
                setColor(0);
                fillRect_half(x - WordMargin - screen_ofx, y - screen_ofy, width + 2 * WordMargin, WordHeight - 1, 70);
                __setColor(app, colour);
                drawString_sub(app, text, x - screen_ofx, y + 2 - screen_ofy, 0);
            }
            words.RemoveAll(static word => word.Left <= 0);
        }
    }

    /// <summary>Finds room for an enemy's words at its feet, or as near to them as they cover least.</summary>
    Box PlaceWords(GameLib app, int idx, int width, int height)
    {
        const int aside = 80, up = 84, part = 10, staysFor = 20;
        var body = app.btl_chr_body[idx];
        float left = MiddleOf(app, idx).X - width / 2, feet = Math.Min(body.Bottom, FootOfStage - height);
        var (best, least, away) = (default(Box), float.MaxValue, wordsAway[idx]);
        for (var y = 0; y <= up; y += part)
            for (var x = -aside; x <= aside; x += part)
            {
                float price = Math.Abs(x) + 2 * y - ((x, y) == away ? staysFor : 0);
                if (price >= least) continue;
                var place = new Box(Math.Clamp(left + x, WordEdge, Math.Max(screen_width - WordEdge - width, WordEdge)), feet - y, width, height);
                price += CoveredBy(app, place);
                if (price < least) (best, least, wordsAway[idx]) = (place, price, (x, y));
            }
        wordsDrawn.Add(best);
        return best;
    }

    /// <summary>How much of faces, bars and other words would lie below a place.</summary>
    float CoveredBy(GameLib app, in Box place)
    {
        const int unread = 4, gap = 3, barLeft = 56, barWidth = 122, barAbove = 6, barHeight = 20;
        float covered = 0;
        foreach (var words in wordsDrawn) covered += unread * Common(new(words.X - gap, words.Y, words.Width + 2 * gap, words.Height), place);
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            var body = app.btl_chr_body[idx];
            covered += Common(new(body.X + body.Width / 8, body.Y, body.Width * 3 / 4, body.Height / 2), place);
            if (IsParty(app, idx)) continue;
            var (x, y) = app.btl_bar_at[idx - app.btl_ply_max];
            covered += Common(new(x - barLeft, y - barAbove, barWidth, barHeight), place);
        }
        return covered;

        static float Common(in Box a, in Box b) =>
            Math.Max(Math.Min(a.Right, b.Right) - Math.Max(a.X, b.X), 0) * Math.Max(Math.Min(a.Bottom, b.Bottom) - Math.Max(a.Y, b.Y), 0);
    }
}
