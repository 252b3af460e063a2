namespace Yorunami.Engine;

public static class Easing
{
    // With this value, InBack first goes back by a tenth of the way.
    private const float Backswing = 1.70158f;

    /// <summary>How much of the way is done when the share t of the time has passed; exactly 0 and 1 at the ends.</summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Linear) return t;

        // After Linear, the eases come in threes: in, out and in-out. The last two are made of mirror images of "in".
        var form = ((int)ease - 1) % 3;
        var family = ease - form;
        return form switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(Ease family, float t) => family switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => MathF.Pow(2, 10 * t - 10),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InBack => t * t * ((Backswing + 1) * t - Backswing),
        Ease.InElastic => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((10 * t - 10.75f) * MathF.Tau / 3),

        // This is InBounce. A template can also give an ease as a number, and an unknown number must not stop the animation.
        _ => 1 - Bounce(1 - t),
    };

    // The way of a ball that reaches the end after one beat. Then it jumps back three times, for 1, 1/2 and 1/4 of a beat. In the
    // middle of a jump it turns round, and comes nearer to the end again.
    private static float Bounce(float t)
    {
        var beats = t * 2.75f;
        var (turningBeat, lowestShare) = beats switch
        {
            < 1 => (0, 0),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return MathF.Pow(beats - turningBeat, 2) + lowestShare;
    }
}
