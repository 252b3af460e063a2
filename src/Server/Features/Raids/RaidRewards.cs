namespace Yorunami.Server;

/// <summary>Pays for calmed bosses and for personal points, each once.</summary>
internal sealed class RaidRewards(Bosses bosses, RaidTables tables, RaidScores scores, Economy economy)
{
    public Share ShareOf(int playerId, Boss boss) =>
        new(boss.Finder == playerId, bosses.BlowOf(boss, playerId).Reported > 0, boss.Killer == playerId);

    /// <summary>What each of the three deeds has brought.</summary>
    public (List<Gift> Finding, List<Gift> Attacking, List<Gift> Calming) Collect(Player player, IEnumerable<int> bossIds)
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

        economy.Give(player, [.. finding, .. attacking, .. calming]);
        return (finding, attacking, calming);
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

    public sealed record Share(bool HasFound, bool HasAttacked, bool HasCalmed);
}
