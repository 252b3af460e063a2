namespace Yorunami.Engine;

/// <summary>One host's time. Only the host advances it.</summary>
internal sealed class FrameClock
{
    /// <summary>Sums of frame lengths fall a hair short of the time they stand for.</summary>
    public const double Tolerance = 1e-6;

    private const double FixedStep = 0.02;
    private double unspent;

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
        (LastFrameTime, RealTime) = (RealTime, RealTime + realSeconds);
        UnscaledTime += unscaled;
        Time += scaled;
        unspent += scaled;
        (Delta, UnscaledDelta) = ((float)scaled, (float)unscaled);
    }

    public bool TakeFixedStep()
    {
        if (unspent < FixedStep - Tolerance) return false;
        unspent = Scale == 0 ? 0 : unspent - FixedStep;
        if (Scale != 0) FixedStepCount++;
        return Scale != 0;
    }
}
