namespace Yorunami.Server;

/// <summary>
/// Boosts: items that double the experience which quests give, or the gold which enemies drop, for an hour. A boost begins when
/// the player uses it. Until then, a boost from a reward waits in the mail box.
/// </summary>
internal sealed class Boosts(CoreTables tables, GameClock clock)
{
    private const int Rate = 2;

    private static readonly TimeSpan Length = TimeSpan.FromMinutes(60);

    public bool IsBoost(Gift gift) =>
        gift.Kind == GiftKind.Item && tables.ItemKinds[gift.MasterId] is ItemKind.ExperienceBoost or ItemKind.GoldBoost;

    public int ExperienceRate(Player player) => clock.Now < player.ExperienceBoostEnd ? Rate : 1;

    public int GoldRate(Player player) => clock.Now < player.GoldBoostEnd ? Rate : 1;

    public void Start(Player player, Gift boost)
    {
        if (tables.ItemKinds[boost.MasterId] == ItemKind.ExperienceBoost)
        {
            player.ExperienceBoostEnd = Prolonged(player.ExperienceBoostEnd);
        }
        else
        {
            player.GoldBoostEnd = Prolonged(player.GoldBoostEnd);
        }

        long Prolonged(long end) => Math.Max(end, clock.Now) + boost.Amount * (long)Length.TotalMilliseconds;
    }
}
