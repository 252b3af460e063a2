using Raylib_cs;

namespace Yorunami.Bench;

/// <summary>
/// The baseline of every frame. It draws the same batches as the scene, with the same clips, shaders and textures, by bare
/// library calls, and leaves out all that the engine and the game do before that. It needs the host's window.
/// </summary>
internal sealed unsafe class BareReplay : IRasteriser
{
    private readonly GlTextures textures = Host.Provided<HostWindow>()!.Textures;
    private readonly Dictionary<ShaderKind, GlShader> shaders = [];
    private readonly List<(Vertex[] Vertices, ushort[] Indices, Call[] Calls)> passes = [];
    private readonly BatchingPainter painter;
    private readonly uint vertexArray, vertexBuffer, indexBuffer;

    // Whether the scene leaves parts of the window free, so that it has to be cleared first.
    private bool clears;

    public BareReplay()
    {
        painter = new BatchingPainter(this);
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, BatchList.MostVertices * sizeof(Vertex), true);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, BatchList.MostIndices * sizeof(ushort), true);
        GlRasteriser.DescribeVertices();
        Rlgl.DisableVertexArray();
    }

    /// <summary>Measures our frames and their replay by turns, so that both meet the same machine.</summary>
    /// <param name="frame">Runs and shows one of our frames, and returns how long that took.</param>
    public List<(double Ours, double Replay)> Beside(Func<double> frame, int samples)
    {
        Record();
        return [.. Enumerable.Range(0, samples).Select(_ => (frame(), Timing.Once(Show)))];
    }

    /// <summary>Records the scene as it is now, and shows it once so that the display has all that it needs.</summary>
    public void Record()
    {
        passes.Clear();
        var scene = Host.Service<SceneDrawing>();
        clears = !scene.IsCovered;
        painter.Paint(Screen.Size, scale: 1, scene.Draw);
        Show();
    }

    /// <summary>Draws and shows what was recorded.</summary>
    public void Show()
    {
        if (clears) Raylib.ClearBackground(Raylib_cs.Color.Black);
        Rlgl.EnableVertexArray(vertexArray);
        Rlgl.EnableScissorTest();
        foreach (var (vertices, indices, calls) in passes)
        {
            fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);
            fixed (ushort* data = indices) Rlgl.UpdateVertexBufferElements(indexBuffer, data, indices.Length * sizeof(ushort), 0);
            foreach (var call in calls) Make(call);
        }

        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    void IRasteriser.Draw(
        ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale)
    {
        textures.StartDecodingNew(batches);
        var calls = new Call[batches.Length];
        for (var i = 0; i < calls.Length; i++)
        {
            var settings = batches[i].Settings;
            var keepsShader = i > 0 && settings.Shading == batches[i - 1].Settings.Shading;
            calls[i] = new Call(
                batches[i], textures.HandOver(settings.Texture), keepsShader ? null : ShaderOf(settings.Shading.Kind));
        }

        passes.Add((vertices.ToArray(), indices.ToArray(), calls));
    }

    private static void Make(Call call)
    {
        var (settings, first, count) = call.Batch;
        call.NewShader?.Use(new Vector4(new Vector2(2) / Screen.Size, 0, 0), settings.Shading);
        if (settings.Opaque) Rlgl.DisableColorBlend();
        else Rlgl.EnableColorBlend();
        Rlgl.Scissor((int)settings.Clip.X, (int)settings.Clip.Y, (int)settings.Clip.Width, (int)settings.Clip.Height);
        Rlgl.EnableTexture(call.Texture);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    private GlShader ShaderOf(ShaderKind kind)
    {
        if (shaders.TryGetValue(kind, out var known)) return known;

        var shader = new GlShader(kind);
        shaders[kind] = shader;
        return shader;
    }

    // NewShader: The shader to switch to, or null to keep the last one.
    private sealed record Call(Batch Batch, uint Texture, GlShader? NewShader);
}
