namespace Yorunami.Server;

/// <summary>Makes the replies that start battles without a running server, for balancing and tests of the battle.</summary>
public sealed class QuestRehearsal(string contentFolder)
{
    private readonly QuestTables tables = new(new GameTables(contentFolder));

    /// <summary>The "quest" of the reply that starts a quest of any kind, or null when no table has the quest's id.</summary>
    public JsonObject? Start(int questId, int seed)
    {
        if (!tables.Quests.TryGetValue(questId, out var quest)) return null;

        var waves = new WaveComposer(tables, new Random(seed)).Compose(quest);
        return new RunningBattle(questId, [], waves).ToJson(quest);
    }

    public JsonObject FirstBattle() => Server.FirstBattle.Describe(tables);
}
