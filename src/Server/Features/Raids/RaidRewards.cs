/*
 * Works out what a player has earned from raid bosses and personal points, and marks it as
 * collected. Rewards for bosses go through MarkCollected, which notes them in Bosses, while those
 * for points are noted by id in the player's RaidClaims. CollectForBosses and CollectForPoints
 * give the gifts at once, but MarkAllCollected only returns them, so its caller has to deliver
 * them.
 */
namespace Yorunami.Server;

internal sealed class RaidRewards(Bosses bosses, RaidTables tables, RaidScores scores, Economy economy)
{
    /// <summary>A fight that was given up before the first blow doesn't count as an attack.</summary>
    public Share ShareOf(int playerId, Boss boss) =>
        new(
            HasFound: boss.Finder == playerId,
            HasAttacked: bosses.ContributionOf(boss, playerId).Reported > 0,
            HasCalmed: boss.Killer == playerId);

    public (List<Gift> Finding, List<Gift> Attacking, List<Gift> Calming) CollectForBosses(
        Player player, IEnumerable<int> bossIds)
    {
        var (finding, attacking, calming) = MarkCollected(player, bossIds);
        // Giving waits until every boss has passed its checks, so a refusal for one of them means
        // that no gift is given.
        economy.Give(player, [.. finding, .. attacking, .. calming]);
        return (finding, attacking, calming);
    }

    /// <summary>
    /// Marks all rewards that a player could collect now as collected, and returns them. <see cref="RewardsByMail"/> then mails
    /// them.
    /// </summary>
    public List<Gift> MarkAllCollected(Player player)
    {
        // This query asks for the same conditions that MarkCollected checks, so the bosses it
        // returns pass there.
        var waiting = bosses.WaitingFor(player.Id, skip: 0, take: int.MaxValue);
        var (finding, attacking, calming) = MarkCollected(player, waiting.Select(boss => boss.Id));

        var collected = RewardsCollectedForPoints(player);
        // The list must be made before the ids are added to the collected ones. A lazy query would
        // run again for the gifts and find nothing left.
        var reached = tables.PointRewards
            .Where(row => row.Value.Points <= scores.PointsOf(player.Id) && !collected.Contains(row.Key)).ToList();
        collected.AddRange(reached.Select(row => row.Key));
        return Gift.AddUp([.. finding, .. attacking, .. calming, .. reached.SelectMany(row => row.Value.Reward)]);
    }

    /// <summary>The rewards for personal points that a player has collected this week, by id. Callers add to this list.</summary>
    public static List<int> RewardsCollectedForPoints(Player player) => player.State<RaidClaims>().Ids;

    public void CollectForPoints(Player player, int rewardId)
    {
        Refusal.Unless(tables.PointRewards.TryGetValue(rewardId, out var row), ApiInfoCode.BadRequest);
        Refusal.Unless(scores.PointsOf(player.Id) >= row.Points, ApiInfoCode.NotYetEarned);
        Refusal.Unless(!RewardsCollectedForPoints(player).Contains(rewardId), ApiInfoCode.AlreadyTaken);
        // This is the stored list itself, so adding to it is what makes a second request fail the
        // check above.
        RewardsCollectedForPoints(player).Add(rewardId);
        economy.Give(player, row.Reward);
    }

    private (List<Gift> Finding, List<Gift> Attacking, List<Gift> Calming) MarkCollected(Player player, IEnumerable<int> bossIds)
    {
        List<Gift> finding = [], attacking = [], calming = [];
        foreach (var id in bossIds)
        {
            // Find only knows bosses of the present week, so an older boss is refused like an
            // unknown id.
            var boss = bosses.Find(id) ?? throw new Refusal(ApiInfoCode.BadRequest);
            var share = ShareOf(player.Id, boss);
            var kind = tables.Kinds[boss.Kind];
            Refusal.Unless(boss.IsCalmed && (share.HasFound || share.HasAttacked), ApiInfoCode.NotYetEarned);
            // The record is read anew for each id, so a boss named twice in one request is refused
            // the second time.
            Refusal.Unless(!bosses.ContributionOf(boss, player.Id).IsCollected, ApiInfoCode.AlreadyTaken);
            bosses.NoteCollected(boss, player.Id);
            // The shares add up. A finder who also fought and struck the last blow gets all three
            // rewards.
            if (share.HasFound) finding.AddRange(kind.Finding.Reward);
            if (share.HasAttacked) attacking.AddRange(kind.Attacking.Reward);
            if (share.HasCalmed) calming.AddRange(kind.Calming.Reward);
        }

        return (finding, attacking, calming);
    }

    public sealed record Share(bool HasFound, bool HasAttacked, bool HasCalmed);
}
