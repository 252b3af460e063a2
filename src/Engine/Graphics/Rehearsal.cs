namespace Yorunami.Engine;

/// <summary>
/// A picture is decoded and sent to the display, and a shader compiled, when first drawn. What is rehearsed is drawn once,
/// unnoticeably, in the next frame: that cost then falls on a moment of loading instead of one of action.
/// </summary>
public sealed class Rehearsal : HostService
{
    private const uint Faintest = 0x01000000;

    private readonly HashSet<(Texture? Texture, Material? Material)> waiting = [];

    /// <summary>Does nothing without a window, where a picture is the exception.</summary>
    public static void Add(Texture? texture, Material? material = null)
    {
        if (HostWindow.IsOpen) Host.Service<Rehearsal>().waiting.Add((texture, material));
    }

    /// <summary>Collects what loading has left behind, which would otherwise stop one of the first frames of action.</summary>
    public static void SweepUp()
    {
        if (!HostWindow.IsOpen) return;
        // Twice: what has outlived only one collection would be moved by the next, in the midst of the action.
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
        if (waiting.Count > 0) Fade(painter);
        waiting.Clear();
    }

    // What fades as one picture takes two passes of its own.
    private static void Fade(Painter painter)
    {
        var speck = new Rect(0, 0, 1, 1);
        painter.Keep(speck);
        painter.LayBack(speck, 1 / 255f);
    }

    private static Vertex Corner(float x, float y) => new(new Vector2(x, y), default, Faintest);
}
