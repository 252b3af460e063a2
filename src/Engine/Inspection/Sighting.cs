namespace Yorunami.Engine;

/// <summary>A graphic as the next picture would show it.</summary>
/// <param name="Alpha">Its own with that of all groups above.</param>
/// <param name="Clip">The part of the screen that the masks above leave.</param>
public sealed record Sighting(Graphic Graphic, float Alpha, Rect Clip, Matrix3x2 ToScreen)
{
    /// <summary>What is seen of its rectangle, on the screen.</summary>
    public Rect Area => Graphic.Transform.Rect.Through(ToScreen).Intersect(Clip);

    /// <summary>All running graphics of all canvases that their groups don't hide, in drawing order.</summary>
    public static List<Sighting> All() =>
    [
        .. Shown<Graphic>().Select(each => new Sighting(
            each.Thing, each.Brush.Tint.A * each.Thing.RendererAlpha * each.Thing.Alpha, each.Brush.Clip,
            each.Brush.ToScreen(each.Thing.Transform))),
    ];

    /// <summary>The same for components of any kind, with what the objects above them have decided.</summary>
    public static IEnumerable<(T Thing, Brush Brush)> Shown<T>() where T : Component => Host.Service<CanvasStack>().BottomUp
        .Where(canvas => canvas.IsRunning)
        .SelectMany(canvas => Below<T>(canvas.Owner, new Brush(null!), canvas));

    private static IEnumerable<(T, Brush)> Below<T>(SceneObject node, Brush brush, Canvas canvas) where T : Component =>
        !CanvasStack.Enter(node, ref brush, canvas)
            ? []
            : node.Components.OfType<T>().Where(thing => thing.IsRunning).Select(thing => (thing, brush))
                .Concat(node.Children.Where(child => child.IsActive).SelectMany(child => Below<T>(child, brush, canvas)));
}
