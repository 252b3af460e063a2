namespace Yorunami.Pack;

/// <summary>What one row of a quest table says, whether the quest is normal, hard or in a dungeon.</summary>
/// <param name="Group">The number of the quest's chapter or dungeon.</param>
/// <param name="Index">The number of the quest within its chapter or dungeon, from 1.</param>
internal sealed record QuestPlan(int Id, int Group, int Index, string Name, string Description)
{
    public required string Map { get; init; }
    public required string Music { get; init; }

    public required int Energy { get; init; }
    public required int Waves { get; init; }

    /// <summary>
    /// The number of the chapter that decides how strongly the enemies attack at their level. It is the quest's own chapter or,
    /// for a dungeon, the latest one with enemies of this level.
    /// </summary>
    public required int EnemyChapter { get; init; }

    public required int EnemyLevel { get; init; }

    /// <summary>The kinds of enemies that appear. A kind that is listed twice appears twice as often.</summary>
    public required List<SourceRow> Enemies { get; init; }

    /// <summary>How many enemies there are in the first wave, and how many at most in any wave.</summary>
    public required (int First, int Most) Crowd { get; init; }

    /// <summary>The row of lights.csv in whose light the quest is fought, or null for plain light.</summary>
    public SourceRow? Light { get; init; }

    public SourceRow? SubBoss { get; init; }
    public SourceRow? Boss { get; init; }

    /// <summary>The treasure box that the last wave can leave, and its chance in per cent.</summary>
    public (int Id, int Rate) LastBox { get; init; }

    public bool RewardsFirstClear { get; init; } = true;

    public bool IsHard { get; init; }
}
