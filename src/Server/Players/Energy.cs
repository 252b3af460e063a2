namespace Yorunami.Server;

/// <summary>Points that come back with time: so many at that moment. Both ends count on from there.</summary>
internal sealed record Energy(int Points = 0, [property: Time(TimeKind.Turn)] long LastRecovery = 0)
{
    /// <summary>With the points that have come back by now. Time doesn't count while it is full, and a surplus stays.</summary>
    public Energy At(long now, int most, int secondsPerPoint)
    {
        var step = secondsPerPoint * 1000L;
        var due = Math.Max(0, now - LastRecovery) / step;
        return Points + due >= most ? new(Math.Max(Points, most), now) : new(Points + (int)due, LastRecovery + due * step);
    }
}
