namespace Yorunami.Client;

/// <summary>The labels of the story scenes around a battle; an empty label plays nothing.</summary>
public sealed class NPCBattleNovra
{
    public string novraPreBattle { get; set; } = "";
    public string novraFirstStartTop { get; set; } = "";
    public string novraFirstStartBottom { get; set; } = "";
    public string novraLastEndTop { get; set; } = "";
    public string novraLastEndBottom { get; set; } = "";
    public string novraWin { get; set; } = "";

    public bool IsExNovra =>
        new[] { novraPreBattle, novraFirstStartTop, novraFirstStartBottom, novraLastEndTop, novraLastEndBottom, novraWin }
            .Any(label => !string.IsNullOrEmpty(label));
}
