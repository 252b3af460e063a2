namespace Yorunami.Pack;

/// <summary>A quest of any of the three tables, before it is spread over their columns.</summary>
/// <param name="Group">Its chapter or its dungeon.</param>
/// <param name="Stage">The chapter whose map and music it has.</param>
internal sealed record QuestPlan(int Id, int Group, int Index, string Name, string Description, SourceRow Stage)
{
    /// <summary>The map of the fight.</summary>
    public required string Map { get; init; }

    public required int Energy { get; init; }
    public required int Waves { get; init; }

    /// <summary>The chapter whose curves its enemies follow.</summary>
    public required int Chapter { get; init; }

    public required int Level { get; init; }

    /// <summary>A kind that is listed twice appears twice as often.</summary>
    public required List<SourceRow> Enemies { get; init; }

    /// <summary>How many come in the first wave, and at most; each wave has one more than the one before.</summary>
    public required (int First, int Most) Crowd { get; init; }

    /// <summary>A row of lights.csv.</summary>
    public SourceRow? Light { get; init; }

    public SourceRow? SubBoss { get; init; }
    public SourceRow? Boss { get; init; }

    /// <summary>The treasure box that the last wave leaves, and how often in a hundred.</summary>
    public (int Box, int Rate) LastBox { get; init; }

    public bool RewardsFirstClear { get; init; } = true;
    public bool IsHard { get; init; }
}
