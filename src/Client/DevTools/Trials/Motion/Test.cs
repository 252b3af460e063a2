namespace Yorunami.Client;

/// <summary>Finds the world point under its small button, and keeps a rectangle there.</summary>
public class Test : GuiComponent
{
    private static readonly Vector3 Probe = new(585.9f, 115.5f, 12);

    public float x, y;
    public Vector3 pos;

    /// <summary>Is taken off the probe's screen point.</summary>
    public Vector3 deff;
    public Transform? rectTransform;

    protected override void OnFrame() => rectTransform?.Position = pos;

    // Canvases have no camera of their own: a scene brings one that sees as they do, at their depth.
    protected override void OnGui(Gui gui)
    {
        if (!gui.Button(new Rect(Probe.X, Probe.Y, 10, 10), "a", Caption)) return;
        if (Camera.All.FirstOrDefault(camera => camera.Depth == Camera.UiDepth) is not { } lens) return;

        pos = lens.ScreenToWorld(Probe - deff);
        EngineLog.Error($"{pos}");
    }

    private TextStyle Caption { get; } = GuiSkin.Centred with { Size = 9, ShrinkToFit = false, LineHeight = 0.8f };
}
