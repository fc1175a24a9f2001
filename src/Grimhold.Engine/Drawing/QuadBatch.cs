using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Microsoft.Xna.Framework.Graphics;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Shader = Microsoft.Xna.Framework.Graphics.Effect;

namespace Grimhold.Engine;

/// <summary>One corner of a quad: place in pixels, colour (premultiplied), place in the texture, and the colour laid over it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Corner : IVertexType
{
    public float X, Y;
    public Color Colour;
    public float U, V;
    public Color Overlay;

    /// <summary>Takes the first or the second of two places and of two points in the texture, each pair of numbers in one move.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Set(Vector128<float> places, Vector128<float> points, int which, Color colour, Color overlay)
    {
        Unsafe.WriteUnaligned(ref Unsafe.As<float, byte>(ref X), places.AsDouble()[which]);
        Unsafe.WriteUnaligned(ref Unsafe.As<float, byte>(ref U), points.AsDouble()[which]);
        Colour = colour;
        Overlay = overlay;
    }

    static readonly VertexDeclaration declaration = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(12, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    readonly VertexDeclaration IVertexType.VertexDeclaration => declaration;
}

/// <summary>
/// Collects a frame's quads and sends them in one upload; a new texture or target costs one more draw call. Where textures
/// change often, up to four share one.
/// </summary>
sealed class QuadBatch : IDisposable
{
    public struct Run
    {
        public Textures Textures;
        public RenderTarget2D? Target;
        public int Kinds, First, Count; // of textures and quads
        public bool Clears;
    }

    [InlineArray(QuadShader.Textures)]
    public struct Textures
    {
        Texture2D? first;
    }

    const int LargestDraw = 16384; // quads that 16-bit indices reach
    // of textures in a frame: fewer cost less than a shader that looks into all, at least without a graphics card
    const int ManyChanges = 32;

    readonly GraphicsDevice device;
    readonly Shader shader;
    Shader? shaderOfMany; // compiled after the first frame, which seldom needs it
    readonly SamplerState sampler;
    readonly IndexBuffer indices;
    readonly DynamicVertexBuffer?[] buffers = new DynamicVertexBuffer?[3];
    Corner[] corners = new Corner[4 * 4096], lastCorners = [];
    List<Run> runs = [], lastRuns = [];
    Run now;
    Texture2D? last;
    int changes, most = 1; // most: textures in a run
    int count, turn;
    bool mayRepeat;

    public QuadBatch(GraphicsDevice device)
    {
        this.device = device;
        shader = QuadShader.Create(device, ofMany: false);
        sampler = new()
        {
            Filter = TextureFilter.Linear,
            AddressU = TextureAddressMode.Clamp,
            AddressV = TextureAddressMode.Clamp,
            MaxMipLevel = AtlasPage.Levels - 1,
            MipMapLevelOfDetailBias = -0.5f
        };
        indices = new(device, IndexElementSize.SixteenBits, LargestDraw * 6, BufferUsage.WriteOnly);
        var order = new ushort[LargestDraw * 6];
        for (int q = 0, i = 0; q < LargestDraw; q++)
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) order[i++] = (ushort)(q * 4 + corner);
        indices.SetData(order);
    }

    /// <summary>How many quads the last frame had, for those who measure; Draws tells its draw calls.</summary>
    public int Quads => count;
    public int Draws => runs.Count;

    /// <summary>The number of frames drawn up to now.</summary>
    public int Frame { get; private set; }

    /// <summary>Begins a new frame, or another attempt at it.</summary>
    public void Begin(bool isNew)
    {
        if (isNew) Frame++;
        if (isNew && mayRepeat)
        {
            (corners, lastCorners) = (lastCorners, corners);
            (runs, lastRuns) = (lastRuns, runs);
            mayRepeat = false;
            if (corners.Length < lastCorners.Length) corners = new Corner[lastCorners.Length];
        }
        runs.Clear();
        now = default;
        last = null;
        most = changes > ManyChanges ? QuadShader.Textures : 1;
        if (most > 1 || Frame > 1) shaderOfMany ??= QuadShader.Create(device, ofMany: true);
        count = changes = 0;
    }

    /// <summary>Draws what comes now into another picture; none is the window.</summary>
    public void Into(RenderTarget2D? target)
    {
        Close();
        now = new() { Target = target, First = count, Clears = target != null };
    }

    /// <summary>A number to be added to U of each corner: by it the shader knows which of the run's textures the quad shows.</summary>
    public float Apart { get; private set; }

    /// <summary>Adds a quad and answers its four corners to be filled, in one direction round it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Corner> Add(Texture2D texture)
    {
        if (!ReferenceEquals(texture, last) || corners.Length == count * 4) MakeRoom(texture);
        return corners.AsSpan(count++ * 4, 4);
    }

    /// <summary>Adds a quad whose corners are ready.</summary>
    public void Add(Texture2D texture, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        var q = Add(texture);
        q[0] = a;
        q[1] = b;
        q[2] = c;
        q[3] = d;
        foreach (ref var corner in q) corner.U += Apart;
    }

    /// <summary>Makes all that was added since a certain quad a little lighter, but for what has a colour over it already.</summary>
    public void Lighten(int first)
    {
        foreach (ref var corner in corners.AsSpan(first * 4, (count - first) * 4))
            if (corner.Overlay.A == 0) corner.Overlay = light;
    }

    static readonly Microsoft.Xna.Framework.Color light = new(255, 255, 255, 30);

    void MakeRoom(Texture2D texture)
    {
        if (corners.Length == count * 4) Array.Resize(ref corners, corners.Length * 2);
        if (ReferenceEquals(texture, last)) return;
        changes++;
        int place = ((ReadOnlySpan<Texture2D?>)now.Textures)[..now.Kinds].IndexOf(texture);
        if (place < 0)
        {
            if (now.Kinds == most)
            {
                var target = now.Target;
                Close();
                now = new() { Target = target, First = count };
            }
            place = now.Kinds++;
            now.Textures[place] = texture;
        }
        last = texture;
        Apart = place * QuadShader.Apart;
    }

    // ---------------------------------------------------------------- what can be repeated

    /// <summary>How far a frame has been put together, so that it can return to there.</summary>
    public readonly record struct Point(int Count, int Runs, int Changes, Texture2D? Last, float Apart, Run Now);

    /// <summary>Some quads that follow each other.</summary>
    public readonly record struct Stretch(int First, int Count);

    /// <summary>Answers how far this frame has come. What comes from now on can be taken back, and repeated in the next one.</summary>
    public Point Open()
    {
        mayRepeat = true;
        return new(count, runs.Count, changes, last, Apart, now);
    }

    public Stretch Since(in Point start) => new(start.Count, count - start.Count);

    /// <summary>Forgets what was added to the frame since a certain point.</summary>
    public void Return(in Point to)
    {
        runs.RemoveRange(to.Runs, runs.Count - to.Runs);
        count = to.Count;
        changes = to.Changes;
        last = to.Last;
        Apart = to.Apart;
        now = to.Now;
    }

    /// <summary>Shows once more a stretch of quads that the last frame drew.</summary>
    public void Repeat(Stretch shown)
    {
        foreach (ref var run in CollectionsMarshal.AsSpan(lastRuns))
            for (int q = Math.Max(shown.First, run.First); q < Math.Min(shown.First + shown.Count, run.First + run.Count); q++)
            {
                var quad = lastCorners.AsSpan(q * 4, 4);
                int place = (int)(quad[0].U / QuadShader.Apart);
                if (run.Textures[place] is not { IsDisposed: false } texture) continue;
                var again = Add(texture);
                quad.CopyTo(again);
                foreach (ref var corner in again) corner.U += Apart - place * QuadShader.Apart;
            }
    }

    void Close()
    {
        now.Count = count - now.First;
        if (now.Count > 0 || now.Clears) runs.Add(now);
        now = default;
        last = null;
    }

    public void End()
    {
        Close();
        if (count > 0) Upload();
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        for (int i = 0; i < QuadShader.Textures; i++) device.SamplerStates[i] = sampler;
        RenderTarget2D? target = null;
        foreach (ref var run in CollectionsMarshal.AsSpan(runs))
        {
            if (!ReferenceEquals(run.Target, target) || run.Clears)
            {
                target = run.Target;
                device.SetRenderTarget(target);
                if (run.Clears) device.Clear(Color.Transparent);
            }
            if (run.Count == 0) continue;
            Aim(run.Kinds > 1 ? shaderOfMany! : shader, target);
            for (int i = 0; i < QuadShader.Textures; i++) device.Textures[i] = run.Textures[i < run.Kinds ? i : 0];
            for (int done = 0; done < run.Count; done += LargestDraw)
                device.DrawIndexedPrimitives(PrimitiveType.TriangleList, (run.First + done) * 4, 0,
                    Math.Min(LargestDraw, run.Count - done) * 2);
        }
        if (target != null) device.SetRenderTarget(null);
    }

    /// <summary>Sends all corners to the card, in one of three buffers in turn: the card may still read the last two.</summary>
    void Upload()
    {
        turn = (turn + 1) % buffers.Length;
        if (buffers[turn] is not { } buffer || buffer.VertexCount < count * 4)
        {
            buffers[turn]?.Dispose();
            buffers[turn] = buffer = new(device, typeof(Corner), corners.Length, BufferUsage.WriteOnly);
        }
        buffer.SetData(corners, 0, count * 4, SetDataOptions.NoOverwrite);
        device.SetVertexBuffer(buffer);
        device.Indices = indices;
    }

    void Aim(Shader shader, RenderTarget2D? target)
    {
        var (w, h) = target is null ? (device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight)
            : (target.Width, target.Height);
        shader.Parameters["MatrixTransform"].SetValue(Matrix.CreateOrthographicOffCenter(0, w, h, 0, 0, -1));
        shader.CurrentTechnique.Passes[0].Apply();
    }

    public void Dispose()
    {
        foreach (var b in buffers) b?.Dispose();
        indices.Dispose();
        shader.Dispose();
        shaderOfMany?.Dispose();
        sampler.Dispose();
    }
}
