using Velmoria.Engine;

namespace Velmoria;

// Where the words beside and under the bodies lie: not on a face, not on each other.
public sealed partial class gameSystem
{
    /// <summary>Where words of enemies lie in this step.</summary>
    readonly List<Box> wordsDrawn = [];

    /// <summary>Members have room on their right, where no number falls, up to the buttons of the orders; enemies have it at their feet.</summary>
    void DrawStateWords(GameLib app)
    {
        const int lineHeight = 28, besideMember = 72, edge = 10, margin = 6, most = 80, gap = 4;
        if (app.btl_start_mov || app.btl_pha == BTLPHA_START) ForgetStateWords(app);
        var (awake, dozes) = (0, false);
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && !IsThing(app, idx)) (awake, dozes) = (awake + 1, dozes || IsAsleep(app, idx));
        if (awake >= Swarm && !dozes) Explain(app, ref explainedSwarm, Say("battle.swarm-means"));
        // There they lie on the body, below its face.
        var (room, lower) = ChoosesCommand(app) ? (FirstOrderX + 2 * screen_ofx, 16) : (screen_width - edge, 0);
        wordsDrawn.Clear();
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            TellNewStates(app, idx);
            if (!IsParty(app, idx)) KeepEnemyWords(app, idx);
            var words = state_words[idx];
            if (words.Count == 0) continue;
            set_font_type2(24);
            var middle = MiddleOf(app, idx);
            var party = IsParty(app, idx);
            var widest = 0;
            foreach (var word in words) widest = Math.Max(widest, str_getWidth(word.Text));
            int Left(int width) => Math.Clamp((int)middle.X + (party ? besideMember : -width / 2), edge, Math.Max((party ? room : screen_width - edge) - width, edge));
            var y = party ? (int)middle.Y + lower - lineHeight * words.Count / 2 : BelowFeet(app, idx, lineHeight * words.Count);
            var block = new Box(Left(widest) - margin, y, widest + 2 * margin, lineHeight * words.Count);
            // Neighbours stand close: the words of the second make room to the side, or go above those of the first.
            foreach (var other in wordsDrawn)
            {
                if (party || other.X >= block.Right || block.X >= other.Right || other.Y >= block.Bottom || block.Y >= other.Bottom) continue;
                var aside = block.X < other.X ? other.X - gap - block.Right : other.Right + gap - block.X;
                block = Math.Abs(aside) <= most && block.X + aside >= 0 ? block with { X = block.X + aside } : block with { Y = other.Y - block.Height };
            }
            if (!party) wordsDrawn.Add(block);
            (y, var shift) = ((int)block.Y, (int)block.X + margin - Left(widest));
            for (var i = 0; i < words.Count; i++, y += lineHeight)
            {
                var (text, colour, left) = words[i];
                var width = str_getWidth(text);
                var x = Left(width) + shift;
                setColor(0);
                fillRect_half(x - margin - screen_ofx, y - screen_ofy, width + 2 * margin, lineHeight - 1, 70);
                __setColor(app, colour);
                drawString_sub(app, text, x - screen_ofx, y + 2 - screen_ofy, 0);
                words[i] = (text, colour, left - 1);
            }
            words.RemoveAll(static word => word.Left <= 0);
        }
    }

    /// <summary>Where an enemy's words begin: under its feet, or on them where another one stands there, whose face and bar they would cover.</summary>
    static int BelowFeet(GameLib app, int idx, int height)
    {
        const int bar = 30; // of life, above the head
        var body = app.btl_chr_body[idx];
        var feet = Math.Min((int)(body.Y + body.Height), FootOfStage - height);
        for (var other = (int)app.btl_ply_max; other < app.btl_chr_max; other++)
        {
            var before = app.btl_chr_body[other];
            if (other != idx && IsAlive(app, other) && before.X < body.Right && before.Right > body.X && before.Y - bar < feet + height && before.Bottom > feet + height)
                return feet - height;
        }
        return feet;
    }
}
