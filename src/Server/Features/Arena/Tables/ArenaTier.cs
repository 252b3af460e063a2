namespace Yorunami.Server;

/// <summary>A weekly reward for all who have reached a certain number of points, or a class, and a certain place.</summary>
/// <param name="Least">The least points, or the lowest class, for which there is this reward.</param>
internal sealed record ArenaTier(int Least, int LowestPlace, List<Gift> Reward)
{
    /// <summary>The best reward that a fighter has earned. It is empty if there is none.</summary>
    /// <param name="tiers">The rewards, the best first.</param>
    /// <param name="reached">The fighter's points or class.</param>
    public static List<Gift> BestOf(List<ArenaTier> tiers, long reached, int place) =>
        tiers.Find(tier => reached >= tier.Least && place <= tier.LowestPlace)?.Reward ?? [];
}
