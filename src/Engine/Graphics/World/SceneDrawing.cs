namespace Yorunami.Engine;

/// <summary>
/// Draws the whole scene: first the cameras by rising depth, with the main canvas between them, and then the overlay canvases.
/// </summary>
internal sealed class SceneDrawing : HostService
{
    private readonly List<Renderer> renderers = [];
    private readonly List<SortKey> cameraKeys = [], rendererKeys = [];

    public List<Camera> Cameras { get; } = [];

    public List<Renderer> FullScreenRenderers { get; } = [];

    /// <summary>
    /// Whether the next frame covers the whole screen, so that the last frame's picture needn't be cleared first.
    /// </summary>
    public bool IsCovered
    {
        get
        {
            foreach (var cover in FullScreenRenderers)
            {
                foreach (var camera in Cameras)
                    if (cover.IsRunning && camera.IsRunning && camera.Shows(cover.Owner)) return true;
            }

            return false;
        }
    }

    public void Draw(Painter painter)
    {
        painter.Light = PlaceLight.Plain;
        renderers.Clear();
        cameraKeys.Clear();
        for (var i = 0; i < Cameras.Count; i++)
            if (Cameras[i].IsRunning) cameraKeys.Add(new SortKey(Order: 0, Depth: Cameras[i].Depth, Index: i));
        cameraKeys.Sort();
        if (cameraKeys.Count > 0)
            foreach (var root in Host.Scenes.Roots) Collect(root);

        foreach (var key in cameraKeys)
            if (key.Depth <= Camera.UiDepth) Draw(Cameras[key.Index], painter);
        Canvas.DrawBelowOverlays(painter);
        foreach (var key in cameraKeys)
            if (key.Depth > Camera.UiDepth) Draw(Cameras[key.Index], painter);
        Canvas.DrawOverlays(painter);

        // These pictures are drawn too faintly to be seen, only to prepare them for later frames. They come last, because a
        // picture behind an opaque one isn't really drawn.
        Host.Service<Rehearsal>().Draw(painter);
    }

    private void Collect(SceneObject thing)
    {
        // A canvas draws the renderers below it by itself.
        if (!thing.IsActive || thing.Get<Canvas>() != null) return;
        foreach (var component in thing.Components)
            if (component is Renderer { IsRunning: true } renderer) renderers.Add(renderer);
        foreach (var child in thing.Children) Collect(child);
    }

    private void Draw(Camera camera, Painter painter)
    {
        if (camera.Background is { } background) painter.Fill(Screen.Rect, background);
        var view = camera.Projection;
        rendererKeys.Clear();
        for (var i = 0; i < renderers.Count; i++)
        {
            if (camera.Shows(renderers[i].Owner))
                rendererKeys.Add(new SortKey(renderers[i].SortingOrder, -view.DistanceOf(renderers[i].SortingPoint), i));
        }

        rendererKeys.Sort();
        foreach (var key in rendererKeys) renderers[key.Index].DrawGuarded(painter, view, alpha: 1);
    }

    // Order is a renderer's sorting order, and 0 for every camera. The depth of a renderer is its distance with a minus, so that
    // far renderers come first.
    private readonly record struct SortKey(int Order, float Depth, int Index) : IComparable<SortKey>
    {
        public int CompareTo(SortKey other) => (Order, Depth, Index).CompareTo((other.Order, other.Depth, other.Index));
    }
}
