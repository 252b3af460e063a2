namespace Yorunami.Engine;

/// <summary>
/// Draws the whole scene: first the cameras by rising depth, with the main canvas between them, and then the overlay canvases.
/// </summary>
internal sealed class SceneDrawing : HostService
{
    private readonly List<Renderer> renderers = [];
    private readonly List<Turn> cameraTurns = [], rendererTurns = [];

    public List<Camera> Cameras { get; } = [];

    /// <summary>Renderers that draw over the whole screen.</summary>
    public List<Renderer> Covers { get; } = [];

    /// <summary>
    /// Whether the next frame covers the whole screen, so that the last frame's picture needn't be cleared first.
    /// </summary>
    public bool IsCovered
    {
        get
        {
            foreach (var cover in Covers)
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
        cameraTurns.Clear();
        for (var i = 0; i < Cameras.Count; i++)
            if (Cameras[i].IsRunning) cameraTurns.Add(new Turn(Order: 0, Depth: Cameras[i].Depth, Index: i));
        cameraTurns.Sort();
        if (cameraTurns.Count > 0)
            foreach (var root in Host.Scenes.Roots) Collect(root);

        foreach (var turn in cameraTurns)
            if (turn.Depth <= Camera.UiDepth) Draw(Cameras[turn.Index], painter);
        Canvas.DrawBelowOverlays(painter);
        foreach (var turn in cameraTurns)
            if (turn.Depth > Camera.UiDepth) Draw(Cameras[turn.Index], painter);
        Canvas.DrawOverlays(painter);

        // This comes last, because a picture behind an opaque one isn't really drawn.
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
        rendererTurns.Clear();
        for (var i = 0; i < renderers.Count; i++)
        {
            if (camera.Shows(renderers[i].Owner))
                rendererTurns.Add(new Turn(renderers[i].SortingOrder, -view.DistanceOf(renderers[i].SortingPoint), i));
        }

        rendererTurns.Sort();
        foreach (var turn in rendererTurns) renderers[turn.Index].DrawGuarded(painter, view, alpha: 1);
    }

    // Order is a renderer's sorting order, and 0 for every camera. The depth of a renderer is its distance with a minus, so that
    // far renderers come first.
    private readonly record struct Turn(int Order, float Depth, int Index) : IComparable<Turn>
    {
        public int CompareTo(Turn other) => (Order, Depth, Index).CompareTo((other.Order, other.Depth, other.Index));
    }
}
