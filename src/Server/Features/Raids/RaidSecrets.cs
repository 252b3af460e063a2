namespace Yorunami.Server;

/// <summary>
/// Decides who sees which bosses. A boss that gives a part of the story away is hidden from members who have yet to read it.
/// </summary>
internal sealed class RaidSecrets(RaidTables tables, QuestTables quests, PlayerStore players)
{
    /// <summary>
    /// Whether a player sees a boss of their guild. Until the finder has called for help, nobody else sees the boss.
    /// </summary>
    public bool Shows(int playerId, Boss boss) =>
        boss.Finder == playerId || (boss.IsCalled && MayKnow(playerId, tables.Kinds[boss.Kind]));

    /// <summary>
    /// Whether a player may see a kind of boss. They may not if it gives away a part of the story that they have yet to read.
    /// </summary>
    public bool MayKnow(int playerId, BossKind kind)
    {
        if (kind.After == 0 || !Player.IsPerson(playerId)) return true;

        return QuestPath.IsCleared(players.Get(playerId), quests.Quests[kind.After]);
    }

    /// <summary>The ids of the kinds of bosses that a player must not see yet.</summary>
    public List<int> KindsHiddenFrom(int playerId) =>
        [.. tables.Kinds.Values.Where(kind => !MayKnow(playerId, kind)).Select(kind => kind.Id)];
}
