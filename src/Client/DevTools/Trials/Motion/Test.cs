namespace Yorunami.Client;

/// <summary>Has a small button "a" that computes which point of the world lies under it, and moves an object there.</summary>
public class Test : GuiComponent
{
    private const float PointDistance = 12;

    private static readonly Vector2 ButtonPlace = new(585.9f, 115.5f);

    // Nothing uses these two.
    public float x, y;

    /// <summary>The point of the world that was under the button "a" when it was pressed last.</summary>
    public Vector3 pos;

    /// <summary>An offset that is subtracted from the place of the button "a" before the point under it is computed.</summary>
    public Vector3 deff;

    public Transform? rectTransform;

    protected override void OnFrame() => rectTransform?.Position = pos;

    protected override void OnGui(Gui gui)
    {
        if (!gui.Button(new Rect(ButtonPlace.X, ButtonPlace.Y, 10, 10), "a", Caption)) return;

        // A canvas has no camera. So the scene has a camera that shows the same as the canvas. It is recognised by its Depth.
        if (Camera.All.FirstOrDefault(camera => camera.Depth == Camera.UiDepth) is not { } lens) return;

        pos = lens.ScreenToWorld(new Vector3(ButtonPlace, PointDistance) - deff);
        EngineLog.Error($"{pos}");
    }

    private TextStyle Caption { get; } = GuiSkin.Centred with { Size = 9, ShrinkToFit = false, LineHeight = 0.8f };
}
