namespace Yorunami.Server;

/// <summary>A weekly reward for who has at least so many points, or that class, and stands no lower than that place.</summary>
internal sealed record ArenaTier(int Least, int LowestPlace, List<Gift> Reward)
{
    /// <param name="tiers">The best first.</param>
    public static List<Gift> BestOf(List<ArenaTier> tiers, long reached, int place) =>
        tiers.Find(tier => reached >= tier.Least && place <= tier.LowestPlace)?.Reward ?? [];
}
