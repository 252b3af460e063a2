namespace Yorunami.Client;

/// <summary>
/// Small things of the place that the wind carries past, nearer than whoever stands there: they move while the place lies still.
/// </summary>
public sealed class Breeze : Component
{
    private const float Margin = 60, GoldenShare = 0.618f;

    [Wired] public List<Image> things = [];

    /// <summary>How long one takes across, in seconds, and the share of the height by which it rises or sinks on its way.</summary>
    public float seconds = 18, fall = 0.5f;

    /// <summary>Between which shares of the height, from above, they are halfway: unless told otherwise, below the faces.</summary>
    public float highest = 0.56f, lowest = 0.8f;

    /// <summary>Degrees that one turns on its way.</summary>
    public float turn = 540;

    private float age;

    /// <summary>Carries what drifts through the air of that stage.</summary>
    public void Carry(StageArt stage)
    {
        var air = stage.Layers.Air;
        foreach (var thing in things)
            (thing.Sprite, thing.Color, thing.Additive) = (Resources.Find<Sprite>("Game/Fx/" + air.Name), air.Colour, air.IsLight);
    }

    protected override void OnFrame()
    {
        age += Clock.Delta;
        for (var i = 0; i < things.Count; i++) Place(things[i], i * GoldenShare % 1, (age / seconds + (float)i / things.Count) % 1);
    }

    private void Place(Image thing, float lane, float way)
    {
        var (width, height) = (Transform.Width + 2 * Margin, Transform.Height);
        var middle = float.Lerp(highest, lowest, lane);
        var sway = float.SinPi(way * 5 + lane * 2) * 0.04f;
        thing.Transform.AnchoredPosition = new Vector2((0.5f - way) * width, (0.5f - middle + (0.5f - way) * fall + sway) * height);
        thing.Transform.LocalAngles = new Vector3(0, 0, way * turn + lane * 360);
        thing.Alpha = Math.Min(1, 8 * Math.Min(way, 1 - way));
    }
}
