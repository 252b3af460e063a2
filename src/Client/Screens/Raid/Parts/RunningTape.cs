namespace Yorunami.Client;

/// <summary>A warning tape whose stripes run along it.</summary>
public sealed class RunningTape : Shift
{
    private const float StripesPerHeight = 2;

    private float way;

    /// <summary>Units a second to the right.</summary>
    public float Speed { get; set; }

    protected override void OnFrame()
    {
        if (Speed == 0) return;
        way = (way + Speed * Clock.UnscaledDelta) % (Transform.Height * StripesPerHeight);
        var slope = float.DegreesToRadians(Transform.LocalAngles.Z);
        Offset = new Vector2(MathF.Cos(slope), MathF.Sin(slope)) * way;
    }
}
