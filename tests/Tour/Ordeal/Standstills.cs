namespace Yorunami.Tour;

/// <summary>
/// Makes a player's program stand still now and then, as on a slow disk, while a live match is sought, loaded or fought.
/// </summary>
internal sealed class Standstills(Journey game, Random random, List<string> chronicle)
{
    private const double SecondsPerStandstill = 20;
    private const int LongestSeconds = 70;

    /// <summary>Makes the program stand still now, if chance says so. To be called between two frames.</summary>
    public void Move()
    {
        if (!PvpMatching.IsUnderWay) return;

        var chance = game.Host.OrdinaryFrame / SecondsPerStandstill;
        if (random.NextDouble() > chance) return;
        var seconds = random.Next(1, LongestSeconds);
        var place = ViewController.GetInstance().Peek()?.Owner.Name;
        chronicle.Add($"standstills: for {seconds} s at {Clock.RealTime:0.00}, on {place}");
        game.StandStill(seconds);
    }
}
