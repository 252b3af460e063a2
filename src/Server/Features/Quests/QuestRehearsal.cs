namespace Yorunami.Server;

/// <summary>Start replies without a player or a running server, for balancing and for tests of the battle.</summary>
/// <param name="contentFolder">As in <see cref="ServerSettings"/>.</param>
public sealed class QuestRehearsal(string contentFolder)
{
    private readonly QuestTables tables = new(new GameTables(contentFolder));

    /// <summary>The "quest" of a normal, hard or dungeon quest; none when no table has the id.</summary>
    public JsonObject? Start(int questId, int seed) => tables.Quests.GetValueOrDefault(questId) is { } quest
        ? new RunningBattle(questId, [], new WaveComposer(tables, new Random(seed)).Compose(quest)).ToJson(quest)
        : null;

    /// <summary>The description of the tutorial's battle.</summary>
    public JsonObject FirstBattle() => Server.FirstBattle.Describe(tables);
}
