namespace Yorunami.Engine;

/// <summary>How a graphic would be seen in the next picture. Tests use it to look at a screen without drawing it.</summary>
/// <param name="Alpha">The graphic's two alphas, multiplied with those of all groups above it.</param>
/// <param name="Clip">The part of the screen to which the masks above limit the graphic.</param>
public sealed record Sighting(Graphic Graphic, float Alpha, Rect Clip, Matrix3x2 ToScreen)
{
    public Rect Area => Graphic.Transform.Rect.Through(ToScreen).Intersect(Clip);

    public static List<Sighting> All()
    {
        var all = new List<Sighting>();
        foreach (var (graphic, brush) in Shown<Graphic>())
        {
            var alpha = brush.Tint.A * graphic.RendererAlpha * graphic.Alpha;
            all.Add(new Sighting(graphic, alpha, brush.Clip, brush.ToScreen(graphic.Transform)));
        }

        return all;
    }

    /// <summary>
    /// All running components of a kind on all canvases in drawing order, except those that a group hides. Each comes with the
    /// brush with which it would be drawn.
    /// </summary>
    public static IEnumerable<(T Thing, Brush Brush)> Shown<T>() where T : Component => Host.Service<CanvasStack>().SortBottomUp()
        .Where(canvas => canvas.IsRunning)

        // The brush needs no painter, since nothing is drawn with it.
        .SelectMany(canvas => Below<T>(canvas.Owner, new Brush(painter: null!), canvas));

    private static IEnumerable<(T, Brush)> Below<T>(SceneObject node, Brush brush, Canvas canvas) where T : Component
    {
        var canBeSeen = CanvasStack.Enter(node, ref brush, canvas);
        if (!canBeSeen) yield break;

        foreach (var component in node.Components)
            if (component is T { IsRunning: true } thing) yield return (thing, brush);

        foreach (var child in node.Children)
        {
            if (!child.IsActive) continue;
            foreach (var found in Below<T>(child, brush, canvas)) yield return found;
        }
    }
}
