namespace Yorunami.Server;

/// <summary>
/// How many points of an energy, such as stamina, a player had at a certain moment. Points come back with time. Client and server
/// compute how many have come back since that moment.
/// </summary>
internal sealed record Energy(int Points = 0, [property: Time(TimeKind.Renewal)] long LastRecovery = 0)
{
    /// <summary>The same energy at a later moment, with the points that have come back meanwhile.</summary>
    /// <param name="cap">The number up to which points come back. If the player has more, these are kept.</param>
    public Energy At(long now, int cap, int secondsPerPoint)
    {
        var step = secondsPerPoint * 1000L;
        var due = Math.Max(0, now - LastRecovery) / step;

        // Time doesn't count while the energy is full.
        if (Points + due >= cap) return new Energy(Math.Max(Points, cap), now);

        return new Energy(Points + (int)due, LastRecovery + due * step);
    }
}
