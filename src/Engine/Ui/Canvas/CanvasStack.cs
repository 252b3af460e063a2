namespace Yorunami.Engine;

/// <summary>
/// The running canvases. Walks over the objects on them to draw these objects, and to find the graphic that is touched.
/// </summary>
internal sealed class CanvasStack : HostService
{
    // A destroyed canvas stays in this list until the frame's removal phase, but no longer runs.
    private readonly List<Canvas> canvases = [];

    public List<Canvas> SortBottomUp()
    {
        canvases.Sort((a, b) =>
            (a.IsOverlay, a.SortOrder, a.FirstActivation).CompareTo((b.IsOverlay, b.SortOrder, b.FirstActivation)));
        return canvases;
    }

    /// <summary>
    /// Applies the object's styles to the brush. Returns whether anything of the object, or below it, can be visible on this
    /// canvas.
    /// </summary>
    public static bool Enter(SceneObject node, ref Brush brush, Canvas canvas)
    {
        foreach (var component in node.Components)
        {
            // A canvas within this one is drawn by itself, at its own place among all canvases.
            if (component is Canvas && !ReferenceEquals(component, canvas)) return false;
            if (component.IsRunning && component is CanvasGroupStyle style) style.Apply(ref brush);
        }
        return brush is { Tint.A: > 0, Clip: { Width: > 0, Height: > 0 } };
    }

    public void Add(Canvas canvas) => canvases.Add(canvas);

    public void Remove(Canvas canvas) => canvases.Remove(canvas);

    public void Draw(Painter painter, bool overlays)
    {
        foreach (var canvas in SortBottomUp())
            if (canvas.IsRunning && canvas.IsOverlay == overlays) Draw(canvas.Owner, new Brush(painter), canvas);
    }

    public Graphic? GraphicAt(Vector2 point)
    {
        var bottomUp = SortBottomUp();
        for (var i = bottomUp.Count - 1; i >= 0; i--)
        {
            if (bottomUp[i] is { IsRunning: true, TakesTouches: true } canvas
                && GraphicAt(canvas.Owner, point, canvas) is { } hit)
            {
                return hit;
            }
        }

        return null;
    }

    public static void Draw(SceneObject node, Brush brush, Canvas canvas)
    {
        var outerClip = brush.Clip;
        if (!Enter(node, ref brush, canvas)) return;

        var narrowsClip = brush.Clip != outerClip;
        if (narrowsClip) brush.Painter.PushClip(brush.Clip);
        foreach (var component in node.Components)
            if (component.IsRunning) Draw(component, brush, canvas);
        foreach (var child in node.Children)
            if (child.IsActive) Draw(child, brush, canvas);
        if (narrowsClip) brush.Painter.PopClip();
    }

    private static void Draw(Component component, in Brush brush, Canvas canvas)
    {
        try
        {
            // A likeness draws another object once more, with all below it. For this it needs the canvas.
            if (component is Graphic graphic) graphic.DrawIfSeen(brush);
            else if (component is Likeness likeness) likeness.Draw(brush, canvas);
            else if (component is ICanvasDrawable guest)
                guest.DrawOnCanvas(brush.Painter, new Matrix4x4(brush.WorldToScreen), brush.Tint.A);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, component);
        }
    }

    private static Graphic? GraphicAt(SceneObject node, Vector2 point, Canvas canvas)
    {
        Graphic? own = null;
        foreach (var component in node.Components)
        {
            if (component is Canvas && !ReferenceEquals(component, canvas)) return null;
            if (!component.IsRunning) continue;
            if (component is AlphaGroup { TakesTouches: false }) return null;
            if (component is Mask && !node.Transform.ContainsScreenPoint(point)) return null;
            if (component is Graphic { Touchable: true } graphic) own = graphic;
        }
        for (var i = node.Children.Length - 1; i >= 0; i--)
            if (node.Children[i].IsActive && GraphicAt(node.Children[i], point, canvas) is { } hit) return hit;
        return own is not null && node.Transform.ContainsScreenPoint(point, own.TouchMargin) ? own : null;
    }
}
