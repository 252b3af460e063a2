namespace Yorunami.Server;

/// <summary>A battle that was paid for and isn't settled. All that it can yield was decided at its start.</summary>
internal sealed record RunningBattle(int QuestId, List<int> UnitIds, List<Wave> Waves)
{
    /// <summary>The start reply's "quest".</summary>
    public JsonObject ToJson(Quest quest) => new()
    {
        ["questId"] = QuestId,
        ["battleNum"] = Waves.Count,
        ["waves"] = new JsonArray([.. Waves.Select((wave, place) => wave.ToJson(place + 1, quest))]),
        ["friendUnit"] = null,
        ["expIncreaseRate"] = quest.Bonus,
        ["goldIncreaseRate"] = quest.Bonus,
    };
}
