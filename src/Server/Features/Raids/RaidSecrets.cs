namespace Yorunami.Server;

/// <summary>Who sees which bosses: one that gives a story away is hidden from members who have yet to read it.</summary>
internal sealed class RaidSecrets(RaidTables tables, QuestTables quests, PlayerStore players)
{
    /// <summary>The finder's boss is the guild's from the call on.</summary>
    public bool Shows(int playerId, Boss boss) =>
        boss.Finder == playerId || (boss.IsCalled && MayKnow(playerId, tables.Kinds[boss.Kind]));

    public bool MayKnow(int playerId, BossKind kind) => kind.After == 0
        || !Player.IsPerson(playerId) || QuestPath.IsCleared(players.Get(playerId), quests.Quests[kind.After]);

    public List<int> KindsHiddenFrom(int playerId) =>
        [.. tables.Kinds.Values.Where(kind => !MayKnow(playerId, kind)).Select(kind => kind.Id)];
}
