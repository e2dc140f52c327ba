/*
 * Turns a letter and a take into the samples of one drum stroke. Play looks in a shared store
 * first; on a miss it takes the letter's row of numbers and lets Make add a falling sine, the
 * skin, to filtered noise, the hiss. The samples have one channel, and Place gives the position
 * from side to side separately. Ask Has before Play, which throws for a letter without a row.
 */
using System.Collections.Concurrent;

namespace Velmoria.Content.Sound;

/// <summary>Drums and small percussion, each under one letter.</summary>
static class Drums
{
    const int Rate = Instrument.Rate;

    /// <summary>For a stroke of full strength.</summary>
    public const double Gain = 2.4;

    /// <summary>A stroke: a skin whose tone falls, and a hiss that is cut below some frequency.</summary>
    readonly record struct Stroke(double Skin, double From, double To, double Drop, double Ring, double Hiss, double Cut, double HissRing, double Top = 12000);

    /// <summary>
    /// Strokes without a skin still need Drop and Ring above 0: Make divides by both, and 0 / 0 at
    /// the first sample would be NaN, which a Skin of 0 does not cancel.
    /// </summary>
    static readonly Dictionary<char, Stroke> strokes = new()
    {
        ['k'] = new(1.0, 150, 48, 0.035, 0.32, 0.08, 2500, 0.012),
        ['K'] = new(0.8, 120, 42, 0.06, 0.9, 0.12, 200, 0.08, 2200),
        ['s'] = new(0.5, 260, 180, 0.02, 0.14, 0.55, 1200, 0.17),
        ['S'] = new(0.25, 230, 180, 0.02, 0.09, 0.22, 1500, 0.07),
        ['h'] = new(0, 0, 0, 1, 0.01, 0.3, 7000, 0.035),
        ['H'] = new(0, 0, 0, 1, 0.01, 0.28, 6500, 0.26),
        ['c'] = new(0, 0, 0, 1, 0.01, 0.5, 3800, 1.6),
        ['t'] = new(0.9, 190, 120, 0.05, 0.36, 0.08, 900, 0.03, 5000),
        ['T'] = new(1.0, 130, 78, 0.06, 0.5, 0.08, 600, 0.03, 4000),
        ['x'] = new(0, 0, 0, 1, 0.01, 0.3, 5200, 0.09),
        ['r'] = new(0, 0, 0, 1, 0.01, 0.16, 4200, 0.05),
        ['w'] = new(0.5, 1150, 1100, 0.01, 0.07, 0.1, 1500, 0.01),
        ['W'] = new(0.5, 820, 780, 0.01, 0.09, 0.1, 1200, 0.01),
        ['i'] = new(0.22, 4100, 4100, 0.01, 1.1, 0, 8000, 0.02),
        ['p'] = new(0.35, 420, 330, 0.02, 0.09, 0.3, 900, 0.06, 5000),
    };

    static readonly ConcurrentDictionary<(char, int), float[]> known = new();

    public static bool Has(char letter) => strokes.ContainsKey(letter);

    /// <summary>Where it stands, -1 left to 1 right.</summary>
    public static double Place(char letter) => letter switch { 'h' or 'H' => 0.35, 'c' => -0.4, 't' => 0.2, 'T' => -0.25, 'x' or 'w' => -0.35, 'r' or 'W' => 0.4, 'i' => 0.5, 'p' => -0.2, _ => 0 };

    /// <summary>
    /// Callers with the same letter and take get the same array, so whoever changes the samples
    /// must copy them first.
    /// </summary>
    public static float[] Play(char letter, int take) => known.GetOrAdd((letter, take), key => Make(strokes[letter], letter, take));

    static float[] Make(Stroke stroke, uint letter, int take)
    {
        var noise = new Noise(letter + 1000 * (uint)take);
        // The stick never falls on the same spot.
        var tension = 1 + 0.015 * noise.Next();
        // Both parts fall to a thousandth (e^-6.9) within their ring, so 1.3 times the longer one
        // holds the whole stroke: 'k' gets 0.32 * 1.3 = 0.416 s and 64 samples.
        var sound = new float[(int)(Math.Max(stroke.Ring, stroke.HissRing) * 1.3 * Rate) + 64];
        double phase = 0;
        float low1 = 0, low2 = 0, top = 0;
        var cut = (float)(1 - Math.Exp(-2 * Math.PI * stroke.Cut / Rate));
        var lid = (float)(1 - Math.Exp(-2 * Math.PI * stroke.Top / Rate));
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Rate;
            // Phase counts whole turns and is summed up step by step, so the wave has no jumps
            // while its pitch falls.
            phase += (stroke.To + (stroke.From - stroke.To) * Math.Exp(-time / stroke.Drop)) * tension / Rate;
            var skin = stroke.Skin * Math.Sin(2 * Math.PI * phase) * Math.Exp(-6.9 * time / stroke.Ring);
            var white = noise.Next();
            // Two low-passes in a row are taken away from the noise, which leaves what lies above
            // Cut; the third then dulls the rest above Top.
            low1 += (white - low1) * cut;
            low2 += (white - low1 - low2) * cut;
            top += (white - low1 - low2 - top) * lid;
            var hiss = stroke.Hiss * top * Math.Exp(-6.9 * time / stroke.HissRing);
            // The first 20 samples rise from 0 and the last 200 sink towards it, so neither end
            // clicks.
            sound[i] = (float)((skin + hiss) * Math.Min(i / 20.0, 1) * Math.Min((sound.Length - i) / 200.0, 1));
        }
        return sound;
    }
}
