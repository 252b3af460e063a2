namespace Yorunami.Engine;

/// <summary>One host's time, which only that host advances. <see cref="Clock"/> tells what its values mean.</summary>
internal sealed class FrameClock
{
    /// <summary>
    /// How many seconds early something counts as due. Frame lengths are rounded, so their sum may fall just short of the time
    /// that they stand for.
    /// </summary>
    public const double Tolerance = 1e-6;

    // The same as Clock.FixedStep, but exact: the sum of many steps would show the rounding of a float.
    private const double FixedStep = 0.02;

    private double unsteppedTime;

    public double Time { get; private set; }
    public double UnscaledTime { get; private set; }
    public double RealTime { get; private set; }
    public double LastFrameTime { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public long FrameCount { get; private set; }
    public long FixedStepCount { get; private set; }
    public float Scale { get; set; } = 1;
    public bool IsHeld { get; set; }

    public void Advance(double realSeconds, double longestFrame)
    {
        var unscaled = Math.Min(realSeconds, longestFrame);
        var scaled = IsHeld ? 0 : unscaled * Scale;
        FrameCount++;
        LastFrameTime = RealTime;
        RealTime += realSeconds;
        UnscaledTime += unscaled;
        Time += scaled;
        unsteppedTime += scaled;
        Delta = (float)scaled;
        UnscaledDelta = (float)unscaled;
    }

    public bool TakeFixedStep()
    {
        if (unsteppedTime < FixedStep - Tolerance) return false;

        // A step of this frame may have stopped the time. The other steps that were due are dropped then.
        if (Scale == 0)
        {
            unsteppedTime = 0;
            return false;
        }

        unsteppedTime -= FixedStep;
        FixedStepCount++;
        return true;
    }
}
