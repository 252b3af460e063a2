namespace Yorunami.Client;

/// <summary>Lets small things, such as leaves, drift over the screen from right to left, in front of the characters.</summary>
public sealed class Breeze : Component
{
    private const float Margin = 60, GoldenShare = 0.618f, FadeShare = 0.125f;

    private const float SwaysPerCrossing = 5, SwayShareOfHeight = 0.04f;

    [Wired] public List<Image> things = [];

    /// <summary>How many seconds a thing needs to cross the screen.</summary>
    public float seconds = 18;

    /// <summary>How far a thing falls while it crosses the screen, as a share of the screen's height.</summary>
    public float fall = 0.5f;

    /// <summary>
    /// How far below the screen's upper edge the highest and the lowest thing are when they are halfway across the screen, as
    /// shares of the screen's height. Unless these are set, everything drifts below the faces of the characters.
    /// </summary>
    public float highest = 0.56f, lowest = 0.8f;

    /// <summary>By how many degrees a thing turns while it crosses the screen.</summary>
    public float turn = 540;

    private float age;

    /// <summary>Replaces the drifting things by those of a battle's map, such as petals.</summary>
    public void Carry(StageArt stage)
    {
        var air = stage.Layers.Air;
        foreach (var thing in things)
        {
            thing.Sprite = Resources.Find<Sprite>("Game/Fx/" + air.Name);
            thing.Color = air.Colour;
            thing.Additive = air.IsLight;
        }
    }

    protected override void OnFrame()
    {
        age += Clock.Delta;
        for (var i = 0; i < things.Count; i++)
        {
            // Multiples of the golden ratio spread the things evenly over the height, without a visible pattern.
            var laneShare = i * GoldenShare % 1;
            var crossedShare = (age / seconds + (float)i / things.Count) % 1;
            Place(things[i], laneShare, crossedShare);
        }
    }

    private void Place(Image thing, float laneShare, float crossedShare)
    {
        var width = Transform.Width + 2 * Margin;
        var height = Transform.Height;

        // All places are shares of the screen's size, measured from its centre.
        var x = 0.5f - crossedShare;
        var heightHalfway = 0.5f - float.Lerp(highest, lowest, laneShare);
        var sway = float.SinPi(crossedShare * SwaysPerCrossing + laneShare * 2) * SwayShareOfHeight;
        var y = heightHalfway + x * fall + sway;
        thing.Transform.AnchoredPosition = new Vector2(x, y) * new Vector2(width, height);
        thing.Transform.LocalAngles = new Vector3(0, 0, crossedShare * turn + laneShare * 360);

        thing.Alpha = Math.Min(1, Math.Min(crossedShare, 1 - crossedShare) / FadeShare);
    }
}
