using System.Numerics;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>
/// What a view of a figure shows at every sample. Following the rays is the costly part; after it, the same view can be
/// developed with other painted pictures on its surfaces, such as another face.
/// </summary>
public sealed class Photograph
{
    static readonly Vector3 ink = new(0.13f, 0.09f, 0.19f);

    /// <summary>PERF: 20 bytes a sample; a portrait has more than a million of them, and many are made at once.</summary>
    struct Hit
    {
        public Vector3 Normal;
        public short Body, Part, Clay;
        public byte Lit, Open;
    }

    readonly View view;
    readonly (Vector3 Color, Finish Finish)[] clays;
    readonly float footX, footY;
    readonly int wide, high;
    readonly float pixel;
    readonly Hit[] hits;
    readonly float[] depths, grounds;
    readonly byte[] lines;

    /// <summary>The colours without painted pictures, for parts that are developed many times.</summary>
    readonly Vector3[] plain = [];

    /// <param name="figure">what is seen</param>
    /// <param name="view">from where</param>
    /// <param name="shapeOnly">leaves colours and light out, for those who only want to know its size</param>
    public Photograph(Figure figure, View view, bool shapeOnly = false)
    {
        this.view = view;
        clays = [.. figure.Clays];
        var scene = new Scene(figure, view);
        var samples = view.Samples;
        (wide, high, pixel) = (view.Width * samples, view.Height * samples, 1 / (view.Scale * samples));
        hits = new Hit[wide * high];
        depths = new float[wide * high];
        Array.Fill(depths, float.MaxValue);
        grounds = view.Ground > 0 ? new float[wide * high] : [];
        footX = (float.IsNaN(view.FootX) ? view.Width / 2f : view.FootX) * samples;
        footY = (float.IsNaN(view.FootY) ? view.Height / 2f : view.FootY) * samples;
        Expose(scene, shapeOnly);
        lines = view.Outline > 0 && !shapeOnly ? Lines(view.Outline * samples) : [];
    }

    /// <summary>
    /// PERF: most pixels lie amid one smooth surface. So each pixel follows one ray, and the others only where its neighbours
    /// show something else; between like neighbours the samples are worked out from theirs. Large pictures begin with every
    /// second pixel of every second row.
    /// </summary>
    void Expose(Scene scene, bool shapeOnly)
    {
        const int large = 80;
        var samples = view.Samples;
        var waiting = new Queue(this, scene, shapeOnly);
        var step = view.Scale >= large ? 2 : 1;
        for (var y = 0; y < view.Height; y += 2 * step)
            for (var x = 0; x < view.Width; x += 4 * step)
            {
                // Eight neighbours, in two rows of four.
                for (var i = 0; i < Points.Count; i++)
                    if (x + i % 4 * step is var column && y + i / 4 * step is var row && column < view.Width && row < view.Height) waiting.Add(First(column, row), false);
                waiting.Follow();
            }
        var done = step > 1 ? Squares(waiting) : null;
        for (var y = 0; y < view.Height; y++)
            for (var x = 0; x < view.Width; x++)
            {
                var first = First(x, y);
                if (done != null && done[y / 2 * ((view.Width + 1) / 2) + x / 2]) continue;
                if (x + 1 < view.Width && y + 1 < view.Height && Alike(first, samples, 0.95f)) Fill(first, samples);
                else for (var sample = 1; sample < samples * samples; sample++) waiting.Add(first + sample / samples * wide + sample % samples, true);
            }
        waiting.Follow();
        if (grounds.Length > 0) Ground(scene);
    }

    int First(int x, int y) => (y * wide + x) * view.Samples;

    /// <summary>Squares of four pixels amid others that show the same smooth surface are filled at once; the other pixels get their first ray.</summary>
    bool[] Squares(Queue waiting)
    {
        int across = (view.Width + 1) / 2, down = (view.Height + 1) / 2;
        bool[] alike = new bool[across * down], done = new bool[across * down];
        for (var y = 0; y < down - 1; y++)
            for (var x = 0; x < across - 1; x++) alike[y * across + x] = Alike(First(2 * x, 2 * y), 2 * view.Samples, 0.98f);
        for (var y = 0; y < down; y++)
            for (var x = 0; x < across; x++)
            {
                var calm = x > 0 && y > 0 && x < across - 1 && y < down - 1;
                for (var i = 0; calm && i < 9; i++) calm = alike[(y + i / 3 - 1) * across + x + i % 3 - 1];
                if (calm) Fill(First(2 * x, 2 * y), 2 * view.Samples);
                else
                    for (var i = 1; i < 4; i++)
                        if (2 * x + i % 2 is var column && 2 * y + i / 2 is var row && column < view.Width && row < view.Height) waiting.Add(First(column, row), false);
                done[y * across + x] = calm;
            }
        waiting.Follow();
        return done;
    }

    /// <summary>Whether a sample and those a step to the right, below and across show the same smooth surface.</summary>
    bool Alike(int first, int step, float turned)
    {
        int right = first + step, below = first + step * wide, across = below + step;
        ref readonly var a = ref hits[first];
        ref readonly var b = ref hits[right];
        ref readonly var c = ref hits[below];
        ref readonly var d = ref hits[across];
        if (a.Body != b.Body || a.Body != c.Body || a.Body != d.Body) return false;
        return a.Body == 0 || a.Clay == b.Clay && a.Clay == c.Clay && a.Clay == d.Clay && a.Part == b.Part && a.Part == c.Part && a.Part == d.Part
            && Vector3.Dot(a.Normal, b.Normal) >= turned && Vector3.Dot(a.Normal, c.Normal) >= turned && Vector3.Dot(a.Normal, d.Normal) >= turned && Vector3.Dot(b.Normal, c.Normal) >= turned
            && MathF.Abs(depths[first] + depths[across] - depths[right] - depths[below]) <= pixel * view.Samples;
    }

    /// <summary>Works out the samples between four that are alike.</summary>
    void Fill(int first, int step)
    {
        int right = first + step, below = first + step * wide, across = below + step;
        Hit a = hits[first], b = hits[right], c = hits[below], d = hits[across];
        if (a.Body == 0) return;
        for (var sample = 1; sample < step * step; sample++)
        {
            float u = sample % step / (float)step, v = sample / step / (float)step;
            float wa = (1 - u) * (1 - v), wb = u * (1 - v), wc = (1 - u) * v, wd = u * v;
            var at = first + sample / step * wide + sample % step;
            hits[at] = a with
            {
                Normal = Vector3.Normalize(a.Normal * wa + b.Normal * wb + c.Normal * wc + d.Normal * wd),
                Lit = (byte)(a.Lit * wa + b.Lit * wb + c.Lit * wc + d.Lit * wd + 0.5f),
                Open = (byte)(a.Open * wa + b.Open * wb + c.Open * wc + d.Open * wd + 0.5f),
            };
            depths[at] = depths[first] * wa + depths[right] * wb + depths[below] * wc + depths[across] * wd;
        }
    }

    /// <summary>Samples whose rays are followed as soon as there are eight of them.</summary>
    sealed class Queue(Photograph photo, Scene scene, bool shapeOnly)
    {
        readonly int[] samples = new int[Points.Count];
        int count;
        bool sharing;

        public void Add(int sample, bool share)
        {
            sharing = share;
            samples[count++] = sample;
            if (count == Points.Count) Follow();
        }

        public void Follow()
        {
            photo.Follow(scene, samples.AsSpan(0, count), shapeOnly, sharing);
            count = 0;
        }
    }

    /// <summary>What up to eight samples show. Those that may share take the costly light from the first sample of their pixel, where it shows the same surface.</summary>
    void Follow(Scene scene, ReadOnlySpan<int> samples, bool shapeOnly, bool share)
    {
        if (samples.Length == 0) return;
        Vector256<float> x = default, y = default;
        for (var i = 0; i < Points.Count; i++)
        {
            var at = samples[Math.Min(i, samples.Length - 1)];
            x = x.WithElement(i, (at % wide + 0.5f - footX) * pixel);
            y = y.WithElement(i, (footY - at / wide - 0.5f) * pixel);
        }
        var met = scene.Meet(x, y, pixel * 0.2f, out var points);
        var which = met.ExtractMostSignificantBits() & ((1u << samples.Length) - 1);
        if (which == 0) return;
        if (shapeOnly)
        {
            for (; which != 0; which &= which - 1) depths[samples[BitOperations.TrailingZeroCount(which)]] = 0;
            return;
        }
        scene.Approach(points, met, 0.42f);
        var (shape, clay) = scene.Surface(points);
        var normal = scene.Normal(points, MathF.Max(pixel * 0.7f, 0.002f));
        Vector256<float> soft = Vector256.Create(11f), dark = default, dear = default;
        for (var left = which; left != 0; left &= left - 1)
        {
            var i = BitOperations.TrailingZeroCount(left);
            ref var hit = ref hits[samples[i]];
            ref readonly var here = ref scene[shape[i]];
            (hit.Body, hit.Part, hit.Clay, hit.Normal) = ((short)(here.Body + 1), here.Part, scene[clay[i]].Clay, normal[i]);
            depths[samples[i]] = points.Z[i];
            var finish = clays[hit.Clay].Finish;
            if (finish == Finish.Glow) continue;
            if (share)
            {
                var at = samples[i];
                ref readonly var first = ref hits[at / wide / view.Samples * view.Samples * wide + at % wide / view.Samples * view.Samples];
                if (first.Body == hit.Body && Vector3.Dot(hit.Normal, first.Normal) > 0.9f)
                {
                    (hit.Lit, hit.Open) = (first.Lit, first.Open);
                    continue;
                }
            }
            if (finish == Finish.Skin) soft = soft.WithElement(i, 7);
            dark = dark.WithElement(i, Shader.Dark(finish));
            dear = dear.WithElement(i, BitConverter.Int32BitsToSingle(-1));
        }
        if (dear.ExtractMostSignificantBits() is not (not 0 and var costly)) return;
        Vector256<float> lit = scene.Lit(points, normal, soft, dark, dear), open = scene.Open(points, normal);
        for (; costly != 0; costly &= costly - 1)
        {
            var i = BitOperations.TrailingZeroCount(costly);
            ref var hit = ref hits[samples[i]];
            (hit.Lit, hit.Open) = ((byte)(lit[i] * 255), (byte)(open[i] * 255));
        }
    }

    /// <summary>The shadow on the ground is soft: once a pixel will do.</summary>
    void Ground(Scene scene)
    {
        var samples = view.Samples;
        for (var y = 0; y < view.Height; y++)
            for (var x = 0; x < view.Width; x += Points.Count)
            {
                Vector256<float> left = (Vector256.Create(x + 0.5f) + Vector256.CreateSequence(0f, 1f)) * samples - Vector256.Create(footX);
                var shade = scene.GroundShade(left * pixel, Vector256.Create((footY - (y + 0.5f) * samples) * pixel)) * view.Ground;
                for (var i = 0; i < Points.Count && x + i < view.Width; i++)
                    for (var sample = 0; sample < samples * samples; sample++)
                        grounds[(y * samples + sample / samples) * wide + (x + i) * samples + sample % samples] = shade[i];
            }
    }

    /// <summary>A part of the same photograph, without following its rays again.</summary>
    public Photograph(Photograph whole, SKRectI part)
    {
        var samples = whole.view.Samples;
        view = whole.view with { Width = part.Width, Height = part.Height };
        (clays, pixel, wide, high) = (whole.clays, whole.pixel, part.Width * samples, part.Height * samples);
        (footX, footY) = (whole.footX - part.Left * samples, whole.footY - part.Top * samples);
        (hits, depths, grounds) = (new Hit[wide * high], new float[wide * high], []);
        lines = whole.lines.Length > 0 ? new byte[wide * high] : [];
        for (var y = 0; y < high; y++)
        {
            var from = (y + part.Top * samples) * whole.wide + part.Left * samples;
            Array.Copy(whole.hits, from, hits, y * wide, wide);
            Array.Copy(whole.depths, from, depths, y * wide, wide);
            if (lines.Length > 0) Array.Copy(whole.lines, from, lines, y * wide, wide);
        }
        plain = new Vector3[hits.Length];
        for (var at = 0; at < hits.Length; at++)
            if (hits[at].Body != 0) plain[at] = Shade(at, clays[hits[at].Clay].Color, 0);
    }

    /// <summary>Does a sample show something of the figure?</summary>
    public bool Shows(int x, int y) => depths[y * wide + x] != float.MaxValue;

    /// <summary>The samples that show something; empty when nothing does.</summary>
    public SKRectI Bounds()
    {
        int left = wide, top = high, right = 0, bottom = 0;
        for (var at = 0; at < depths.Length; at++)
        {
            if (depths[at] == float.MaxValue) continue;
            int x = at % wide, y = at / wide;
            (left, right, top, bottom) = (Math.Min(left, x), Math.Max(right, x + 1), Math.Min(top, y), Math.Max(bottom, y + 1));
        }
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }

    /// <summary>The picture with the pictures that a figure wears; the caller disposes it.</summary>
    public SKBitmap Develop(Figure figure)
    {
        var decals = Scene.Decals(figure, view);
        var colors = new Vector4[wide * high];
        for (var at = 0; at < hits.Length; at++)
        {
            ref readonly var hit = ref hits[at];
            if (hit.Body == 0)
            {
                if (grounds.Length > 0 && grounds[at] > 0.004f) colors[at] = new Vector4(ink * 0.9f * grounds[at], grounds[at]);
                continue;
            }
            var (color, finish) = clays[hit.Clay];
            var painted = 0f;
            foreach (var decal in decals)
            {
                if (decal.Onto != finish || decal.Part != hit.Part) continue;
                var point = new Vector3((at % wide + 0.5f - footX) * pixel, (footY - at / wide - 0.5f) * pixel, depths[at]);
                var paint = decal.At(point, hit.Normal);
                color = color * (1 - paint.W) + new Vector3(paint.X, paint.Y, paint.Z);
                painted = MathF.Max(painted, paint.W);
            }
            colors[at] = new Vector4(painted == 0 && plain.Length > 0 ? plain[at] : Shade(at, color, painted), 1);
        }
        Outline(colors);
        return Shrink(colors);
    }

    /// <summary>How a colour looks at a sample.</summary>
    Vector3 Shade(int at, Vector3 color, float painted)
    {
        ref readonly var hit = ref hits[at];
        var finish = clays[hit.Clay].Finish;
        if (view.Portrait && finish is Finish.Cloth or Finish.Wool or Finish.Silk or Finish.Leather)
            color *= 1 + Weave.At((at % wide + 0.5f - footX) * pixel, (footY - at / wide - 0.5f) * pixel, hit.Normal, finish);
        return Shader.Color(hit.Normal, (hit.Lit / 255f, hit.Open / 255f), finish, color, painted, view, hit.Body * 0.618034f % 1 - 0.5f);
    }

    /// <summary>Darkens what lies just behind an edge: outside the figure fully, between and on its bodies more gently and in their own colour.</summary>
    void Outline(Vector4[] colors)
    {
        for (var at = 0; at < lines.Length; at++)
        {
            if (lines[at] == 0) continue;
            var cover = lines[at] / 255f;
            if (hits[at].Body == 0) colors[at] = Vector4.Lerp(colors[at], new Vector4(ink, 1), cover);
            else
            {
                var own = new Vector3(colors[at].X, colors[at].Y, colors[at].Z);
                colors[at] = new Vector4(Vector3.Lerp(own, Vector3.Lerp(ink, own * own * 0.5f, 0.45f), cover * 0.9f), 1);
            }
        }
    }

    /// <summary>How much of each sample the outline covers, the same for all pictures developed from this one.</summary>
    byte[] Lines(float weight)
    {
        var reach = (int)MathF.Ceiling(weight);
        var jump = pixel * 5 + 0.05f;
        var covers = new byte[wide * high];
        var edges = Edges(reach);
        // The nearest neighbours first: they cover most, and nobody needs to look further.
        var around = (from dy in Enumerable.Range(-reach, 2 * reach + 1)
                      from dx in Enumerable.Range(-reach, 2 * reach + 1)
                      let far = dx * dx + dy * dy
                      let cover = Math.Clamp(weight + 0.5f - MathF.Sqrt(far), 0, 1)
                      where cover > 0
                      orderby far
                      select (X: dx, Y: dy, Cover: cover, Away: MathF.Sqrt(far))).ToArray();
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
            {
                var at = y * wide + x;
                if (!edges[at]) continue;
                ref readonly var hit = ref hits[at];
                var most = 0f;
                // Lines within a portrait swell and break off, as if drawn by hand.
                var drawn = view.Portrait && hit.Body != 0;
                float line = drawn ? weight * (0.5f + 0.2f * MathF.Sin(x * 0.037f + y * 0.061f + hit.Body)) : weight, touching = drawn ? line : weight * 0.6f;
                foreach (var (dx, dy, whole, away) in around)
                {
                    var cover = drawn ? Math.Clamp(line + 0.5f - away, 0, 1) : whole;
                    if (cover <= most) break;
                    int nx = x + dx, ny = y + dy, other = at + dy * wide + dx;
                    if ((uint)nx >= (uint)wide || (uint)ny >= (uint)high || depths[other] == float.MaxValue) continue;
                    // A brim seen from its edge is steep, but has no line on it.
                    if (hit.Body == 0 || (depths[at] - depths[other] > jump && !(drawn && hits[other].Body == hit.Body && Vector3.Dot(hit.Normal, hits[other].Normal) >= 0.97f))) most = cover;
                    else if (away <= touching && hits[other].Body != hit.Body && depths[at] > depths[other] && Vector3.Dot(hit.Normal, hits[other].Normal) < 0.9f) most = MathF.Max(most, cover * 0.6f);
                }
                covers[at] = (byte)(most * 255 + 0.5f);
            }
        return covers;
    }

    /// <summary>The samples near which the body changes or the depth jumps: only there lines can fall.</summary>
    bool[] Edges(int reach)
    {
        bool[] edges = new bool[wide * high], level = new bool[wide * high];
        for (var y = 0; y < high - 1; y++)
            for (var x = 0; x < wide - 1; x++)
            {
                int at = y * wide + x, right = at + 1, below = at + wide;
                edges[at] = hits[at].Body != hits[right].Body || hits[at].Body != hits[below].Body
                    || MathF.Abs(depths[at] - depths[right]) > 0.02f || MathF.Abs(depths[at] - depths[below]) > 0.02f;
            }
        // Grown to the sides, then up and down. An edge lies between a sample and the next one, hence one more.
        void Grow(bool[] from, bool[] to, int lines, int length, int line, int step)
        {
            for (var i = 0; i < lines; i++)
                for (int k = 0, last = int.MinValue / 2, next = -1; k < length; k++)
                {
                    for (; next < Math.Min(k + reach, length - 1); )
                        if (from[i * line + ++next * step]) last = next;
                    to[i * line + k * step] = last >= k - reach - 1;
                }
        }
        Grow(edges, level, high, wide, wide, 1);
        Grow(level, edges, wide, high, 1, wide);
        return edges;
    }

    unsafe SKBitmap Shrink(Vector4[] colors)
    {
        var samples = view.Samples;
        var picture = Sheets.Png.Blank(view.Width, view.Height);
        var pixels = (byte*)picture.GetPixels();
        for (var y = 0; y < view.Height; y++)
            for (var x = 0; x < view.Width; x++)
            {
                var sum = Vector4.Zero;
                for (var j = 0; j < samples; j++)
                    for (var i = 0; i < samples; i++)
                        sum += Vector4.Clamp(colors[(y * samples + j) * wide + x * samples + i], Vector4.Zero, Vector4.One);
                sum = sum / (samples * samples) * 255 + new Vector4(0.5f);
                var to = pixels + y * picture.RowBytes + x * 4;
                (to[0], to[1], to[2], to[3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        return picture;
    }
}
