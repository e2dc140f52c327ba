/*
 * Writes a table that shows composers the balance of a piece. To reads the score, performs it once
 * whole and once more for each part alone, cuts both into sections and compares their loudness in
 * decibels. The first row sets each section against the whole piece; the others set a part against
 * everything that sounds in the same section.
 */
using System.Globalization;
using System.Text;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>Tells composers what their ears would: how loud each part is beside the whole, section by section.</summary>
static class Listening
{
    public static string To(Source source, string name)
    {
        var problems = new Problems();
        var score = Score.Read(source, $"sound/{name}.music", problems);
        // Mistakes in the score come back as the text instead of the table.
        if (problems.Count > 0) return string.Join('\n', problems.Lines);
        var loop = name.StartsWith("bgm", StringComparison.Ordinal);
        var all = SoundWorkshop.Perform(score, loop).Sound(score.Hall);
        var whole = Loudness.Measure(all);
        // A section ends where the next begins, the last with the piece. A name that returns is
        // measured at its first place: A, B, A gives two columns.
        var course = score.Course.Select((s, i) => (s.Name, Start: score.Seconds(s.Start), End: score.Seconds(i + 1 < score.Course.Count ? score.Course[i + 1].Start : score.LengthInBeats))).DistinctBy(s => s.Name).ToList();
        var table = new StringBuilder();
        void Row(string first, Func<(string Name, double Start, double End), double> cell, string after = "")
        {
            table.Append(CultureInfo.InvariantCulture, $"{first,-10}");
            // At -40 or less a dash stands for the number. A silent part measures -70, so beside a
            // section at -20 it comes to -50 and shows as a dash.
            foreach (var section in course) table.Append(cell(section) is > -40 and var value ? string.Create(CultureInfo.InvariantCulture, $"{value,7:0.0}") : "      -");
            table.AppendLine(after);
        }
        table.AppendLine(CultureInfo.InvariantCulture, $"{name}: {score.Seconds(score.LengthInBeats):0} s, {Bass(all) * 100:0} % of the energy below 300 Hz");
        table.Append("          ").AppendLine(string.Concat(course.Select(s => $"{s.Name,7}")));
        Row("whole", s => Loudness.Measure(Cut(all, s)) - whole, "  beside the piece");
        foreach (var part in score.Notes.Select(n => n.Part).DistinctBy(p => p.Name))
        {
            var alone = SoundWorkshop.Perform(score, loop, part.Name).Sound(score.Hall);
            Row(part.Name, s => Loudness.Measure(Cut(alone, s)) - Loudness.Measure(Cut(all, s)));
        }
        return table.ToString();
    }

    /// <summary>
    /// The end is held to the length of the samples, because a section may reach past them after
    /// rounding.
    /// </summary>
    static float[][] Cut(float[][] sides, (string, double Start, double End) section) =>
        [.. sides.Select(side => side[(int)(section.Start * Instrument.Rate)..Math.Min(side.Length, (int)(section.End * Instrument.Rate))])];

    /// <summary>The share of the deep tones: above a half a piece sounds muddy.</summary>
    static double Bass(float[][] sides)
    {
        double low = 0, all = 0;
        var keep = Math.Exp(-2 * Math.PI * 300 / Instrument.Rate);
        foreach (var side in sides)
        {
            // Each side starts its two low-passes afresh, so nothing of the left runs into the
            // right.
            double once = 0, twice = 0;
            foreach (var value in side)
            {
                once = value + (once - value) * keep;
                twice = once + (twice - once) * keep;
                low += twice * twice;
                all += value * value;
            }
        }
        // The tiny addend makes a silent piece give 0 instead of 0 / 0.
        return low / (all + 1e-12);
    }
}
