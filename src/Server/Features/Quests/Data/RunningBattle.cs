namespace Yorunami.Server;

/// <summary>A battle that was paid for and isn't settled yet. Everything that it can yield was decided at its start.</summary>
[Stored("Battle")]
internal sealed record RunningBattle(int QuestId, List<int> UnitIds, List<Wave> Waves)
{
    /// <summary>By how much the boosts that ran at the battle's start multiply its experience and its gold.</summary>
    public int ExperienceRate { get; init; } = 1;
    public int GoldRate { get; init; } = 1;

    /// <summary>The id of the friend whose unit came along, or null.</summary>
    public int? HelperId { get; init; }

    /// <summary>The crystals that revivals in this battle have cost so far, free and paid ones apart.</summary>
    public List<Gift> Revivals { get; init; } = [];

    /// <summary>Writes the battle as the "quest" of the reply that starts it.</summary>
    public JsonObject ToJson(Quest quest, JsonObject? friendUnit = null) => new()
    {
        ["questId"] = QuestId,
        ["battleNum"] = Waves.Count,
        ["waves"] = new JsonArray([.. Waves.Select((wave, place) => wave.ToJson(place + 1, quest))]),
        ["friendUnit"] = friendUnit,
        ["expIncreaseRate"] = quest.EnemyYieldFactor * ExperienceRate,
        ["goldIncreaseRate"] = quest.EnemyYieldFactor * GoldRate,
    };
}
