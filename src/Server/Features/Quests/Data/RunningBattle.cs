namespace Yorunami.Server;

/// <summary>A battle that was paid for and isn't settled. All that it can yield was decided at its start.</summary>
[Stored("Battle")]
internal sealed record RunningBattle(int QuestId, List<int> UnitIds, List<Wave> Waves)
{
    /// <summary>Of the boosts that ran at its start.</summary>
    public int ExperienceRate { get; init; } = 1;

    /// <inheritdoc cref="ExperienceRate"/>
    public int GoldRate { get; init; } = 1;

    /// <summary>The friend whose unit came along.</summary>
    public int? HelperId { get; init; }

    /// <summary>What its revivals have cost so far, by the kind of crystal.</summary>
    public List<Gift> Revivals { get; init; } = [];

    /// <summary>The start reply's "quest".</summary>
    public JsonObject ToJson(Quest quest, JsonObject? friendUnit = null) => new()
    {
        ["questId"] = QuestId,
        ["battleNum"] = Waves.Count,
        ["waves"] = new JsonArray([.. Waves.Select((wave, place) => wave.ToJson(place + 1, quest))]),
        ["friendUnit"] = friendUnit,
        ["expIncreaseRate"] = quest.Bonus * ExperienceRate,
        ["goldIncreaseRate"] = quest.Bonus * GoldRate,
    };
}
