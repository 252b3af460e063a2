namespace Yorunami.Engine;

/// <summary>
/// Draws pictures and materials once before they are needed, so faintly that nobody notices. When a picture is first drawn, it is
/// decoded and handed to OpenGL, and a shader is compiled. A rehearsal does this slow work while something is loading, and not in
/// the middle of the action.
/// </summary>
public sealed class Rehearsal : HostService
{
    private static readonly uint Faintest = Color.Black.WithAlpha(1 / 255f).Packed();

    private readonly HashSet<(Texture? Texture, Material? Material)> waiting = [];

    /// <summary>Draws the texture and the material in the next frame. Without a window it does nothing.</summary>
    public static void Add(Texture? texture, Material? material = null)
    {
        if (HostWindow.IsOpen) Host.Service<Rehearsal>().waiting.Add((texture, material));
    }

    /// <summary>
    /// Collects the garbage of loading now. Otherwise that would hold up one of the first frames of the action.
    /// </summary>
    public static void SweepUp()
    {
        if (!HostWindow.IsOpen) return;

        // The quick collections during the action leave an object alone once it has survived two. So two take place now.
        GC.Collect(1);
        GC.Collect(1);
    }

    internal void Draw(Painter painter)
    {
        foreach (var (texture, material) in waiting)
        {
            painter.Material = material;
            painter.Quads(texture, [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)]);
        }
        painter.Material = null;
        if (waiting.Count > 0) RehearseFading(painter);
        waiting.Clear();
    }

    private static void RehearseFading(Painter painter)
    {
        var speck = new Rect(0, 0, 1, 1);
        painter.KeepPicture(speck);
        painter.CoverWithKept(speck, 1 / 255f);
    }

    private static Vertex Corner(float x, float y) => new(new Vector2(x, y), default, Faintest);
}
