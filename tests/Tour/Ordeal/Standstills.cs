namespace Yorunami.Tour;

/// <summary>
/// A player's program stands still for a while, as on a slow disk, while a live match is sought, loaded or fought.
/// </summary>
internal sealed class Standstills(Journey game, Random random, List<string> chronicle)
{
    private const double SecondsPerStandstill = 20;
    private const int Longest = 70;

    /// <summary>To be called between two frames.</summary>
    public void Move()
    {
        if (!PvpMatching.IsUnderWay || random.NextDouble() > game.Host.OrdinaryFrame / SecondsPerStandstill) return;
        var (seconds, place) = (random.Next(1, Longest), ViewController.GetInstance().Peek()?.Owner.Name);
        chronicle.Add($"standstills: for {seconds} s at {Clock.RealTime:0.00}, on {place}");
        game.StandStill(seconds);
    }
}
