using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmoria.Engine;

/// <summary>Draws a stage with the graphics device. It reads the stage and changes nothing in it.</summary>
internal sealed class Presenter : IDisposable
{
    /// <summary>A picture that nobody has drawn for half a minute gives its graphics memory back.</summary>
    const int Forgotten = 900;

    // Each device needs its own: such a state belongs to the first device that uses it.
    readonly BlendState normal = new()
    {
        ColorSourceBlend = Blend.One, AlphaSourceBlend = Blend.One,
        ColorDestinationBlend = Blend.InverseSourceAlpha, AlphaDestinationBlend = Blend.InverseSourceAlpha,
    };

    readonly BlendState adding = new()
    {
        ColorSourceBlend = Blend.One, AlphaSourceBlend = Blend.Zero,
        ColorDestinationBlend = Blend.One, AlphaDestinationBlend = Blend.One,
    };

    readonly GraphicsDevice device;
    readonly BasicEffect effect;
    readonly Texture2D white;
    readonly RasterizerState cut = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    readonly Mesh nodes = new("nodes");
    readonly List<Seen> seen = [];
    readonly List<Camera> cameras = [];
    readonly List<Texture> held = [];
    DynamicVertexBuffer? vertices;
    DynamicIndexBuffer? indices;
    int presented;

    public Presenter(GraphicsDevice device)
    {
        this.device = device;
        effect = new BasicEffect(device) { VertexColorEnabled = true, TextureEnabled = true };
        white = new Texture2D(device, 1, 1);
        white.SetData([Xna.Color.White]);
    }

    /// <summary>A part to be drawn, and how far from the camera the thing stands to which it belongs.</summary>
    readonly record struct Seen(Node Node, Sheet Sheet, float Distance)
    {
        public bool After(in Seen other) =>
            Node.Queue != other.Node.Queue ? Node.Queue > other.Node.Queue
            : Distance != other.Distance ? Distance < other.Distance
            : Sheet.Order > other.Sheet.Order;
    }

    sealed class GpuTexture(Texture2D texture)
    {
        public Texture2D Texture = texture;
        public int LastUsed;
    }

    /// <summary>The last picture before a pause, and what it was made of.</summary>
    Canvas? kept;
    readonly List<Texture> released = [];
    bool restores;

    /// <summary>Nobody looks: one picture is kept, and the graphics memory gives back all others.</summary>
    public void Release(Stage stage, int width, int height)
    {
        if (kept == null)
        {
            var last = new Canvas(device);
            last.Begin(width, height);
            Present(stage, width, height);
            last.End();
            kept = last;
            released.AddRange(held.Where(texture => ((GpuTexture)texture.Loaded!).LastUsed == presented));
        }
        restores = false;
        LetGo(0);
    }

    /// <summary>Somebody looks again: what was seen last comes back in portions, while the kept picture is shown.</summary>
    public void Restore(Textures textures)
    {
        restores = true;
        foreach (var texture in released) textures.Expect(texture);
    }

    public void Present(Stage stage, int width, int height)
    {
        presented++;
        // Making a texture leaves it bound, which the device doesn't notice: a picture that begins with the last one's texture showed it.
        device.Textures[0] = null;
        if (kept != null && (!restores || stage.Rests))
        {
            kept.Show(width, height);
            if (!restores) return;
            UpdateGlyphs(stage);
            // Nothing moves, so nothing can stutter.
            SendExpected(stage.Textures, 60);
            return;
        }
        if (kept != null) Forget();
        UpdateGlyphs(stage);
        device.Viewport = new Viewport(0, 0, width, height);
        device.Clear(Xna.Color.Black);
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = cut;

        cameras.Clear();
        foreach (var camera in stage.Cameras)
            if (camera.Active) cameras.Add(camera);
        cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        foreach (var camera in cameras)
        {
            if (!Aim(camera, width, height)) continue;
            foreach (var mesh in stage.Meshes)
                if (mesh.Active && mesh.Layer == camera.Layer) Draw(mesh);
            DrawNodes(stage, camera);
        }
        SendExpected(stage.Textures);
        if (presented % 60 == 0) LetGo(Forgotten);
    }

    void Forget()
    {
        kept?.Dispose();
        kept = null;
        released.Clear();
    }

    /// <summary>Sets the projection and the rectangle outside of which nothing shows.</summary>
    bool Aim(Camera camera, int width, int height)
    {
        // The origin is put on a whole pixel: unscaled pictures then stay sharp whatever the window's size is.
        float x = MathF.Round(camera.View.X), y = MathF.Round(camera.View.Y);
        int left = Math.Clamp((int)x, 0, width), top = Math.Clamp((int)y, 0, height);
        int right = Math.Clamp((int)MathF.Round(x + camera.View.Width), 0, width);
        int bottom = Math.Clamp((int)MathF.Round(y + camera.View.Height), 0, height);
        if (right <= left || bottom <= top) return false;
        device.ScissorRectangle = new Xna.Rectangle(left, top, right - left, bottom - top);

        // From the world into the camera's space, then into pixels of the window, then into the device's -1 to 1.
        var scale = camera.View.Height / 2 / camera.Size;
        var matrix = Matrix4x4.CreateTranslation(-camera.Position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(camera.Rotation))
            * Matrix4x4.CreateScale(scale, -scale, 0)
            * Matrix4x4.CreateTranslation(x + camera.View.Width / 2, y + camera.View.Height / 2, 0)
            * Matrix4x4.CreateScale(2f / width, -2f / height, 0)
            * Matrix4x4.CreateTranslation(-1, 1, 0.5f);
        effect.Projection = matrix;
        return true;
    }

    void Draw(Mesh mesh)
    {
        if (mesh.IndexCount == 0) return;
        // One transfer for the whole layer; each run then only names its part.
        if (vertices == null || vertices.VertexCount < mesh.VertexCount)
        {
            vertices?.Dispose();
            vertices = new DynamicVertexBuffer(device, VertexPositionColorTexture.VertexDeclaration, mesh.Vertices.Length, BufferUsage.WriteOnly);
        }
        if (indices == null || indices.IndexCount < mesh.IndexCount)
        {
            indices?.Dispose();
            indices = new DynamicIndexBuffer(device, IndexElementSize.ThirtyTwoBits, mesh.Indices.Length, BufferUsage.WriteOnly);
        }
        vertices.SetData(mesh.Vertices, 0, mesh.VertexCount, SetDataOptions.Discard);
        indices.SetData(mesh.Indices, 0, mesh.IndexCount, SetDataOptions.Discard);
        device.SetVertexBuffer(vertices);
        device.Indices = indices;
        for (var i = 0; i < mesh.Runs; i++)
        {
            ref var run = ref mesh.RunList[i];
            if (run.IndexCount == 0 || run.Hidden) continue;
            var texture = run.Texture == null ? white : Load(run.Texture);
            if (texture == null) continue;
            device.BlendState = run.Additive ? adding : normal;
            effect.Texture = texture;
            effect.CurrentTechnique.Passes[0].Apply();
            device.SamplerStates[0] = run.Texture is { Smooth: false } ? SamplerState.PointClamp : SamplerState.LinearClamp;
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, run.FirstIndex, run.IndexCount / 3);
        }
    }

    void DrawNodes(Stage stage, Camera camera)
    {
        seen.Clear();
        var back = Quaternion.Conjugate(camera.Rotation);
        foreach (var node in stage.Nodes) Collect(node, camera.Layer, Vector3.Transform(node.Position - camera.Position, back).Z);
        if (seen.Count == 0) return;
        // Stable: parts of equal order keep the order of the tree.
        for (var i = 1; i < seen.Count; i++)
        {
            var moved = seen[i];
            var j = i - 1;
            while (j >= 0 && seen[j].After(moved)) seen[j + 1] = seen[j--];
            seen[j + 1] = moved;
        }

        nodes.Clear();
        Sheet? last = null;
        Span<Vector3> corners = stackalloc Vector3[4];
        Span<Vector2> cuts = stackalloc Vector2[4];
        Span<Colour> colours = stackalloc Colour[4];
        foreach (var (node, sheet, _) in seen)
        {
            if (last == null || last.Texture != sheet.Texture || last.Additive != sheet.Additive) nodes.BeginRun(sheet.Texture, sheet.Additive);
            last = sheet;
            var world = node.World;
            if (node.Particles is { } particles)
            {
                AddParticles(particles, sheet, world, camera.Rotation, corners, cuts, colours);
                continue;
            }
            if (node.Trail is { } trail)
            {
                AddTrail(trail, sheet, camera.Rotation, corners, cuts, colours);
                continue;
            }
            var shape = sheet.Shape;
            corners[0] = Vector3.Transform(new(shape.X, shape.Bottom, 0), world);
            corners[1] = Vector3.Transform(new(shape.Right, shape.Bottom, 0), world);
            corners[2] = Vector3.Transform(new(shape.Right, shape.Y, 0), world);
            corners[3] = Vector3.Transform(new(shape.X, shape.Y, 0), world);
            SetCuts(sheet, cuts, false);
            colours.Fill(sheet.Colour with { a = sheet.Colour.a * sheet.Fade });
            nodes.Add(corners, cuts, colours, 4);
            if (sheet.Glow <= 0) continue;
            nodes.BeginRun(sheet.Texture, true);
            colours.Fill(sheet.Colour with { a = sheet.Colour.a * sheet.Fade * sheet.Glow });
            nodes.Add(corners, cuts, colours, 4);
            last = null;
        }
        Draw(nodes);
    }

    static void SetCuts(Sheet sheet, Span<Vector2> cuts, bool mirrored)
    {
        float w = sheet.Texture?.Width ?? 1, h = sheet.Texture?.Height ?? 1;
        float left = sheet.Cut.X / w, right = sheet.Cut.Right / w, top = 1 - sheet.Cut.Y / h, bottom = 1 - sheet.Cut.Bottom / h;
        if (mirrored) (left, right) = (right, left);
        cuts[0] = new(left, top);
        cuts[1] = new(right, top);
        cuts[2] = new(right, bottom);
        cuts[3] = new(left, bottom);
    }

    /// <summary>Particles always face the camera; in a node that is turned round, everything but letters is mirrored.</summary>
    void AddParticles(Particles particles, Sheet sheet, in Matrix4x4 world, Quaternion facing, Span<Vector3> corners, Span<Vector2> cuts, Span<Colour> colours)
    {
        var spray = particles.Spray;
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing), up = Vector3.Transform(Vector3.UnitY, facing);
        // Sprays are written as seen from the side from which +x runs to the left.
        var mirrored = Vector3.Dot(Vector3.TransformNormal(-Vector3.UnitX, world), right) < 0;
        SetCuts(sheet, cuts, mirrored && !spray.Upright);
        for (var i = 0; i < spray.Count; i++)
        {
            if (!particles.Find(i, out var p)) continue;
            var place = Vector3.Transform(new Vector3(-p.Place.X, p.Place.Y, 0), world);
            var (sin, cos) = MathF.SinCos(mirrored ? -p.Angle : p.Angle);
            Vector3 across = (right * cos + up * sin) * (p.Size.X / 2), along = (up * cos - right * sin) * (p.Size.Y / 2);
            if (spray.Standing) place += along;
            corners[0] = place - across + along;
            corners[1] = place + across + along;
            corners[2] = place + across - along;
            corners[3] = place - across - along;
            var c = p.Colour;
            colours.Fill(new Colour(c.r * sheet.Colour.r, c.g * sheet.Colour.g, c.b * sheet.Colour.b, c.a * sheet.Colour.a * sheet.Fade));
            nodes.Add(corners, cuts, colours, 4);
        }
    }

    /// <summary>The picture is stretched along the way, its upper edge on the left of who goes there.</summary>
    void AddTrail(Trail trail, Sheet sheet, Quaternion facing, Span<Vector3> corners, Span<Vector2> cuts, Span<Colour> colours)
    {
        SetCuts(sheet, cuts, false);
        var ahead = Vector3.Transform(Vector3.UnitZ, facing);
        for (var i = 0; i + 1 < trail.Count; i++)
        {
            var (from, to) = (trail[i], trail[i + 1]);
            var side = Vector3.Cross(from.Place - to.Place, ahead);
            if (side.LengthSquared() < 1e-9f) continue;
            side = Vector3.Normalize(side);
            corners[0] = to.Place + side * to.Half;
            corners[1] = from.Place + side * from.Half;
            corners[2] = from.Place - side * from.Half;
            corners[3] = to.Place - side * to.Half;
            var colour = sheet.Colour with { a = sheet.Colour.a * sheet.Fade };
            colours[0] = colours[3] = colour with { a = colour.a * to.Opacity };
            colours[1] = colours[2] = colour with { a = colour.a * from.Opacity };
            nodes.Add(corners, cuts, colours, 4);
        }
    }

    void Collect(Node node, int layer, float distance)
    {
        if (!node.Active) return;
        if (node.Layer == layer && node.Sheet is { Colour.a: > 0, Fade: > 0 } sheet) seen.Add(new(node, sheet, distance));
        for (var i = 0; i < node.Children.Count; i++) Collect(node.Children[i], layer, distance);
    }

    /// <summary>Brings over the rows in which new glyphs have been drawn.</summary>
    void UpdateGlyphs(Stage stage)
    {
        foreach (var font in stage.Fonts.FoundSoFar)
        {
            var atlas = font.Atlas;
            // Since it was made the atlas may have grown, or been let go of.
            var known = (atlas.Loaded as GpuTexture)?.Texture;
            if (known?.Height != atlas.Height) font.RenewAll();
            if (font.DirtyTop >= font.DirtyBottom) continue;
            if (known?.Height != atlas.Height)
            {
                known?.Dispose();
                held.Remove(atlas);
                known = new Texture2D(device, atlas.Width, atlas.Height);
                atlas.Loaded = new GpuTexture(known);
                held.Add(atlas);
            }
            var rows = StripBytes / (atlas.Width * 4);
            for (var top = font.DirtyTop; top < font.DirtyBottom; top += rows)
            {
                rows = Math.Min(rows, font.DirtyBottom - top);
                font.CopyRows(top, rows, strip);
                known!.SetData(0, new Xna.Rectangle(0, top, atlas.Width, rows), strip, 0, rows * atlas.Width * 4);
            }
            (font.DirtyTop, font.DirtyBottom) = (atlas.Height, 0);
        }
    }

    const int StripBytes = 256 << 10;

    /// <summary>What goes to the graphics card at once.</summary>
    readonly byte[] strip = new byte[StripBytes];

    /// <summary>A texture on its way to the graphics card, and its first row that isn't there yet.</summary>
    sealed class Transfer(Texture texture, Pixels pixels, Texture2D goal)
    {
        public readonly Texture Texture = texture;
        public readonly Pixels Pixels = pixels;
        public readonly Texture2D Goal = goal;
        public int Row;
    }

    Transfer? sending;

    /// <summary>Sends what will be drawn soon, for a part of the time that each picture has.</summary>
    void SendExpected(Textures textures, double mostMilliseconds = 10)
    {
        var started = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(started).TotalMilliseconds < mostMilliseconds)
        {
            if (sending == null && textures.NextExpected() is { } next) sending = Begin(next);
            if (sending == null) return;
            if (Send(sending)) sending = null;
        }
    }

    /// <summary>The texture in the graphics memory; null when its file is damaged.</summary>
    Texture2D? Load(Texture texture)
    {
        if (texture.Loaded == null)
        {
            var transfer = sending?.Texture == texture ? sending : Begin(texture);
            if (transfer == null) return null;
            while (!Send(transfer)) { }
            if (transfer == sending) sending = null;
        }
        var gpu = (GpuTexture)texture.Loaded!;
        gpu.LastUsed = presented;
        return gpu.Texture;
    }

    Transfer? Begin(Texture texture) =>
        texture.TakePixels() is { } pixels ? new(texture, pixels, new Texture2D(device, pixels.Width, pixels.Height, texture.Shrinks, SurfaceFormat.Color)) : null;

    /// <summary>Sends a strip; true when the texture is there.</summary>
    bool Send(Transfer transfer)
    {
        transfer.Row += SendStrip(transfer.Goal, 0, transfer.Pixels, transfer.Row);
        if (transfer.Row < transfer.Pixels.Height) return false;
        var pixels = transfer.Pixels;
        for (var level = 1; level < transfer.Goal.LevelCount; level++)
        {
            var half = pixels.Half();
            pixels.Dispose();
            pixels = half;
            for (var row = 0; row < pixels.Height;) row += SendStrip(transfer.Goal, level, pixels, row);
        }
        pixels.Dispose();
        transfer.Texture.Loaded = new GpuTexture(transfer.Goal) { LastUsed = presented };
        held.Add(transfer.Texture);
        return true;
    }

    int SendStrip(Texture2D goal, int level, Pixels pixels, int row)
    {
        var rows = Math.Min(StripBytes / (pixels.Width * 4), pixels.Height - row);
        var bytes = pixels.Rows(row, rows);
        bytes.CopyTo(strip);
        goal.SetData(level, new Xna.Rectangle(0, row, pixels.Width, rows), strip, 0, bytes.Length);
        return rows;
    }

    void LetGo(int unseen)
    {
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (held[i].Loaded is not GpuTexture gpu || presented - gpu.LastUsed < unseen) continue;
            gpu.Texture.Dispose();
            held[i].Loaded = null;
            held.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var texture in held)
        {
            (texture.Loaded as GpuTexture)?.Texture.Dispose();
            texture.Loaded = null;
        }
        held.Clear();
        Forget();
        sending?.Goal.Dispose();
        sending?.Pixels.Dispose();
        vertices?.Dispose();
        indices?.Dispose();
        effect.Dispose();
        white.Dispose();
        cut.Dispose();
        normal.Dispose();
        adding.Dispose();
    }
}
