using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>
/// Looks at a figure and paints it: warm light from the upper left in two tones, violet shade, a faint rim of light,
/// and a dark outline where depth jumps. One picture runs on one core; builds run many pictures at once.
/// </summary>
public static class ClayRenderer
{
    static readonly Vector3 ink = new(0.13f, 0.09f, 0.19f);

    /// <summary>The picture, RGBA premultiplied; the caller disposes it.</summary>
    public static SKBitmap Render(Figure figure, View view)
    {
var scene = new Scene(figure, view);
        int samples = view.Samples, wide = view.Width * samples, high = view.Height * samples;
        var canvas = new Canvas(wide, high);
        var pixel = 1 / (view.Scale * samples);
        var footX = (float.IsNaN(view.FootX) ? view.Width / 2f : view.FootX) * samples;
        var footY = (float.IsNaN(view.FootY) ? view.Height / 2f : view.FootY) * samples;
        // All samples of a pixel follow each other, so that they can share the costly light.
        for (var sample = 0; sample < wide * high; sample++)
        {
            var (inPixel, within) = Math.DivRem(sample, samples * samples);
            int row = inPixel / view.Width * samples + within / samples, column = inPixel % view.Width * samples + within % samples;
            if (within == 0) canvas.NextPixel();
            float x = (column + 0.5f - footX) * pixel, y = (footY - row - 0.5f) * pixel;
            var at = row * wide + column;
            if (scene.Meet(x, y, pixel * 0.2f, out var point, out var near)) canvas.Set(at, point.Z, scene, point, near, pixel, view);
            else if (view.Ground > 0) canvas.Shade(at, scene, x, y, view.Ground);
        }
        if (view.Outline > 0) canvas.Outline(view.Outline * samples, pixel);
        return canvas.Shrink(samples);
    }

    sealed class Canvas(int wide, int high)
    {
        readonly Vector4[] colors = new Vector4[wide * high];
        readonly float[] depths = Filled(wide * high);
        readonly short[] bodies = new short[wide * high];
        readonly Vector3[] normals = new Vector3[wide * high];

        static float[] Filled(int count)
        {
            var depths = new float[count];
            Array.Fill(depths, float.MaxValue);
            return depths;
        }

        int litBody = -1;
        Vector3 litNormal;
        (float Lit, float Open) light;

        public void NextPixel() => litBody = -1;

        public void Set(int at, float depth, Scene scene, Vector3 point, int[] near, float pixel, View view)
        {
            var normal = scene.Normal(point, near, MathF.Max(pixel * 0.7f, 0.002f));
            var (body, finish, color, painted) = scene.Surface(point, normal, near);
            if (finish != Finish.Glow && (body != litBody || Vector3.Dot(normal, litNormal) < 0.9f))
            {
                light = (scene.Lit(point, normal, finish == Finish.Skin ? 7 : 11), scene.Open(point, normal, near));
                (litBody, litNormal) = (body, normal);
            }
            depths[at] = depth;
            bodies[at] = (short)(body + 1);
            normals[at] = normal;
            colors[at] = new Vector4(Shader.Color(normal, light, finish, color, painted, view), 1);
        }

        /// <summary>The shadow on the ground, where the ray passes the figure.</summary>
        public void Shade(int at, Scene scene, float x, float y, float strength)
        {
            var n = scene.GroundNormal;
            if (MathF.Abs(n.Z) < 0.05f) return;
            var ground = new Vector3(x, y, -(n.X * x + n.Y * y) / n.Z);
            var dark = (1 - scene.Lit(ground, n, 9)) * strength;
            if (dark > 0.004f) colors[at] = new Vector4(ink * 0.9f * dark, dark);
        }

        /// <summary>
        /// Darkens what lies just behind an edge: outside the figure fully, between and on its bodies more gently
        /// and in their own colour.
        /// </summary>
        public void Outline(float weight, float pixel)
        {
            var before = (Vector4[])colors.Clone();
            var reach = (int)MathF.Ceiling(weight);
            var jump = pixel * 5 + 0.05f;
            for (var y = 0; y < high; y++)
                for (var x = 0; x < wide; x++)
                {
                    var at = y * wide + x;
                    float outside = 0, inside = 0;
                    for (var dy = -reach; dy <= reach; dy++)
                        for (var dx = -reach; dx <= reach; dx++)
                        {
                            int nx = x + dx, ny = y + dy;
                            if (nx < 0 || ny < 0 || nx >= wide || ny >= high) continue;
                            var other = ny * wide + nx;
                            if (depths[other] == float.MaxValue) continue;
                            var cover = Math.Clamp(weight + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                            if (cover <= 0) continue;
                            if (bodies[at] == 0) outside = MathF.Max(outside, cover);
                            else if (depths[at] - depths[other] > jump) inside = MathF.Max(inside, cover);
                            else if (bodies[other] != bodies[at] && depths[at] > depths[other]
                                && dx * dx + dy * dy <= weight * weight * 0.36f && Vector3.Dot(normals[at], normals[other]) < 0.9f) inside = MathF.Max(inside, cover * 0.6f);
                        }
                    if (outside > 0) colors[at] = Vector4.Lerp(before[at], new Vector4(ink, 1), outside);
                    else if (inside > 0)
                    {
                        var own = new Vector3(before[at].X, before[at].Y, before[at].Z);
                        colors[at] = new Vector4(Vector3.Lerp(own, Vector3.Lerp(ink, own * own * 0.5f, 0.45f), inside * 0.9f), 1);
                    }
                }
        }

        public unsafe SKBitmap Shrink(int samples)
        {
            int width = wide / samples, height = high / samples;
            var picture = Sheets.Png.Blank(width, height);
            var pixels = (byte*)picture.GetPixels();
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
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
}
