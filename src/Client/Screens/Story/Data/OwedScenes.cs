namespace Yorunami.Client;

/// <summary>
/// The scenes of first victories, from the start of each fight until they have been told. The result does that; who has won and
/// never saw it is told at home.
/// </summary>
public static class OwedScenes
{
    /// <summary>None before the victory is known.</summary>
    public static string? Next => MasterDataManage.All<MQuest>().Where(QuestProgress.IsCleared)
        .Select(quest => quest.battleNovra.novraWin).FirstOrDefault(Labels.Contains);

    private static string Key => $"{DataManage.Player.playerId}_owedScenes";

    private static string[] Labels
    {
        get => Preferences.GetText(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.SetText(Key, string.Join(',', value));
    }

    public static void Owe(string? label)
    {
        if (!string.IsNullOrWhiteSpace(label)) Labels = [.. Labels.Union([label])];
    }

    /// <summary>Tells the scene, if there is one; then, or else at once, goes on.</summary>
    public static void Tell(string? label, Action next) => NovraManager.PlayThen(label, () =>
    {
        if (label is not null) Labels = [.. Labels.Except([label])];
        next();
    });
}
