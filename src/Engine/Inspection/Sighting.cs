namespace Yorunami.Engine;

/// <summary>A graphic as the next picture would show it.</summary>
/// <param name="Alpha">Its own with that of all groups above.</param>
/// <param name="Clip">The part of the screen that the masks above leave.</param>
public sealed record Sighting(Graphic Graphic, float Alpha, Rect Clip, Matrix3x2 ToScreen)
{
    /// <summary>What is seen of its rectangle, on the screen.</summary>
    public Rect Area => Graphic.Transform.Rect.Through(ToScreen).Intersect(Clip);

    /// <summary>All running graphics of all canvases that their groups don't hide, in drawing order.</summary>
    public static List<Sighting> All()
    {
        List<Sighting> seen = [];
        foreach (var canvas in Host.Service<CanvasStack>().BottomUp.Where(canvas => canvas.IsRunning))
            Collect(canvas.Owner, new Brush(null!), canvas, seen);
        return seen;
    }

    private static void Collect(SceneObject node, Brush brush, Canvas canvas, List<Sighting> seen)
    {
        if (!CanvasStack.Enter(node, ref brush, canvas)) return;
        foreach (var graphic in node.Components.OfType<Graphic>().Where(graphic => graphic.IsRunning))
        {
            var alpha = brush.Tint.A * graphic.RendererAlpha * graphic.Alpha;
            seen.Add(new Sighting(graphic, alpha, brush.Clip, brush.ToScreen(graphic.Transform)));
        }
        foreach (var child in node.Children.Where(child => child.IsActive)) Collect(child, brush, canvas, seen);
    }
}
