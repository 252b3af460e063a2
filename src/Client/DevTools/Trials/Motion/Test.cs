namespace Yorunami.Client;

/// <summary>Has a small button that computes which point of the world lies under it, and moves an object there.</summary>
public class Test : GuiComponent
{
    /// <summary>The button's place on the screen, and the distance from the camera at which the point is looked for.</summary>
    private static readonly Vector3 Probe = new(585.9f, 115.5f, 12);

    public float x, y;

    /// <summary>The point of the world that was found.</summary>
    public Vector3 pos;

    /// <summary>A correction that is subtracted from the place on the screen.</summary>
    public Vector3 deff;

    /// <summary>The object that is moved to the point.</summary>
    public Transform? rectTransform;

    protected override void OnFrame() => rectTransform?.Position = pos;

    protected override void OnGui(Gui gui)
    {
        if (!gui.Button(new Rect(Probe.X, Probe.Y, 10, 10), "a", Caption)) return;

        // A canvas has no camera. So the scene has one that shows the same as the canvas, with the depth of the user interface.
        if (Camera.All.FirstOrDefault(camera => camera.Depth == Camera.UiDepth) is not { } lens) return;

        pos = lens.ScreenToWorld(Probe - deff);
        EngineLog.Error($"{pos}");
    }

    private TextStyle Caption { get; } = GuiSkin.Centred with { Size = 9, ShrinkToFit = false, LineHeight = 0.8f };
}
