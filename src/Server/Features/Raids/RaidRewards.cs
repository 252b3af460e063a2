namespace Yorunami.Server;

/// <summary>Pays for calmed bosses and for personal points, each once.</summary>
internal sealed class RaidRewards(Bosses bosses, RaidTables tables, RaidScores scores, Economy economy)
{
    public Share ShareOf(int playerId, Boss boss) =>
        new(boss.Finder == playerId, bosses.BlowOf(boss, playerId).Reported > 0, boss.Killer == playerId);

    /// <summary>What each of the three deeds has brought.</summary>
    public (List<Gift> Finding, List<Gift> Attacking, List<Gift> Calming) Collect(Player player, IEnumerable<int> bossIds)
    {
        var (finding, attacking, calming) = Take(player, bossIds);
        economy.Give(player, [.. finding, .. attacking, .. calming]);
        return (finding, attacking, calming);
    }

    /// <summary>All that the player could collect. From here on it is the caller's to deliver.</summary>
    public List<Gift> TakeAll(Player player)
    {
        var (finding, attacking, calming) = Take(player, bosses.WaitingFor(player.Id, 0, int.MaxValue).Select(boss => boss.Id));
        var reached = tables.PointRewards
            .Where(row => row.Value.Points <= scores.PointsOf(player.Id) && !ClaimedBy(player).Contains(row.Key)).ToList();
        ClaimedBy(player).AddRange(reached.Select(row => row.Key));
        return Gift.AddUp([.. finding, .. attacking, .. calming, .. reached.SelectMany(row => row.Value.Reward)]);
    }

    /// <summary>The point rewards taken this week.</summary>
    public static List<int> ClaimedBy(Player player) => player.State<RaidClaims>().Ids;

    public void Claim(Player player, int rewardId)
    {
        Refusal.Unless(tables.PointRewards.TryGetValue(rewardId, out var row), ApiInfoCode.BadRequest);
        Refusal.Unless(scores.PointsOf(player.Id) >= row.Points, ApiInfoCode.NotYetEarned);
        Refusal.Unless(!ClaimedBy(player).Contains(rewardId), ApiInfoCode.AlreadyTaken);
        ClaimedBy(player).Add(rewardId);
        economy.Give(player, row.Reward);
    }

    private (List<Gift> Finding, List<Gift> Attacking, List<Gift> Calming) Take(Player player, IEnumerable<int> bossIds)
    {
        List<Gift> finding = [], attacking = [], calming = [];
        foreach (var id in bossIds)
        {
            var boss = bosses.Find(id) ?? throw new Refusal(ApiInfoCode.BadRequest);
            var (share, kind) = (ShareOf(player.Id, boss), tables.Kinds[boss.Kind]);
            Refusal.Unless(boss.IsCalmed && (share.HasFound || share.HasAttacked), ApiInfoCode.NotYetEarned);
            Refusal.Unless(!bosses.BlowOf(boss, player.Id).IsCollected, ApiInfoCode.AlreadyTaken);
            bosses.NoteCollected(boss, player.Id);
            if (share.HasFound) finding.AddRange(kind.Finding.Reward);
            if (share.HasAttacked) attacking.AddRange(kind.Attacking.Reward);
            if (share.HasCalmed) calming.AddRange(kind.Calming.Reward);
        }

        return (finding, attacking, calming);
    }

    public sealed record Share(bool HasFound, bool HasAttacked, bool HasCalmed);
}
