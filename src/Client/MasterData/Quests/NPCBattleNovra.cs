namespace Yorunami.Client;

/// <summary>The labels of the story scenes around a battle; an empty label plays nothing.</summary>
public sealed class NPCBattleNovra
{
    public string novraPreBattle { get; init; } = "";
    public string novraFirstStartTop { get; init; } = "";
    public string novraFirstStartBottom { get; init; } = "";
    public string novraLastEndTop { get; init; } = "";
    public string novraLastEndBottom { get; init; } = "";
    public string novraWin { get; init; } = "";

    public bool IsExNovra =>
        new[] { novraPreBattle, novraFirstStartTop, novraFirstStartBottom, novraLastEndTop, novraLastEndBottom, novraWin }
            .Any(label => !string.IsNullOrEmpty(label));
}
