namespace Yorunami.Server;

/// <summary>
/// Decides who sees which bosses. A boss that gives a part of the story away is hidden from members who have yet to read it.
/// </summary>
internal sealed class RaidSecrets(RaidTables tables, QuestTables quests, PlayerStore players)
{
    public bool Shows(int playerId, Boss boss) =>
        boss.Finder == playerId || (boss.IsCalled && MayKnow(playerId, tables.Kinds[boss.Kind]));

    public bool MayKnow(int playerId, BossKind kind)
    {
        if (kind.After == 0 || !Player.IsPerson(playerId)) return true;

        return QuestPath.IsCleared(players.Get(playerId), quests.Quests[kind.After]);
    }

    public List<int> KindsHiddenFrom(int playerId) =>
        [.. tables.Kinds.Values.Where(kind => !MayKnow(playerId, kind)).Select(kind => kind.Id)];
}
