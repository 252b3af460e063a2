using Raylib_cs;

namespace Yorunami.Bench;

/// <summary>
/// The baseline of every frame: the very batches that the scene comes to, with the same clips, shaders and textures, drawn
/// by bare library calls. All that the engine and the game do to arrive at them is left out. It needs the host's window.
/// </summary>
internal sealed unsafe class BareReplay : IRasteriser
{
    private readonly GlTextures textures = Host.Provided<HostWindow>()!.Textures;
    private readonly Dictionary<ShaderKind, GlShader> shaders = [];
    private readonly List<(Vertex[] Vertices, ushort[] Indices, Call[] Calls)> passes = [];
    private readonly BatchingPainter painter;
    private readonly uint vertexArray, vertexBuffer, indexBuffer;
    private bool clears;

    public BareReplay()
    {
        painter = new BatchingPainter(this);
        Rlgl.EnableVertexArray(vertexArray = Rlgl.LoadVertexArray());
        vertexBuffer = Rlgl.LoadVertexBuffer(null, BatchList.MostVertices * sizeof(Vertex), true);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, BatchList.MostIndices * sizeof(ushort), true);
        GlRasteriser.DescribeVertices();
        Rlgl.DisableVertexArray();
    }

    /// <summary>Runs both by turns, so that they meet the same machine.</summary>
    /// <param name="frame">Runs and shows one of our frames, and says how long that took.</param>
    public List<(double Ours, double Replay)> Beside(Func<double> frame, int samples)
    {
        Record();
        return [.. Enumerable.Range(0, samples).Select(_ => (frame(), Timing.Once(Show)))];
    }

    /// <summary>Takes the scene as it stands, and shows it once so that all it needs is on the display.</summary>
    public void Record()
    {
        passes.Clear();
        var scene = Host.Service<SceneDrawing>();
        clears = !scene.IsCovered;
        painter.Paint(Screen.Size, scale: 1, scene.Draw);
        Show();
    }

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
        textures.Expect(batches);
        var calls = new Call[batches.Length];
        for (var i = 0; i < calls.Length; i++)
        {
            var settings = batches[i].Settings;
            var shader = i > 0 && settings.Shading == batches[i - 1].Settings.Shading ? null : ShaderOf(settings.Shading.Kind);
            calls[i] = new Call(batches[i], textures.IdOf(settings.Texture), shader);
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

    private GlShader ShaderOf(ShaderKind kind) => shaders.GetValueOrDefault(kind) ?? (shaders[kind] = new GlShader(kind));

    private sealed record Call(Batch Batch, uint Texture, GlShader? NewShader);
}
