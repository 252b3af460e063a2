namespace Yorunami.Client;

/// <summary>The labels of the story scenes around a battle. Where a label is empty, no scene plays.</summary>
public sealed class NPCBattleNovra
{
    public string novraPreBattle { get; init; } = "";

    /// <summary>Plays before the title of the first wave.</summary>
    public string novraFirstStartTop { get; init; } = "";

    /// <summary>Plays after the title of the first wave.</summary>
    public string novraFirstStartBottom { get; init; } = "";

    /// <summary>Plays after the title of the last wave.</summary>
    public string novraLastEndTop { get; init; } = "";

    /// <summary>Plays after the last wave.</summary>
    public string novraLastEndBottom { get; init; } = "";

    public string novraWin { get; init; } = "";

    public bool IsExNovra =>
        new[] { novraPreBattle, novraFirstStartTop, novraFirstStartBottom, novraLastEndTop, novraLastEndBottom, novraWin }
            .Any(label => !string.IsNullOrEmpty(label));
}
