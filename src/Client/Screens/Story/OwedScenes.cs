namespace Yorunami.Client;

/// <summary>
/// Remembers the story scenes that follow on first victories, until the player has seen them. Such a scene plays after the
/// fight's result. If the player has won but the scene didn't play there, it plays on the home screen.
/// </summary>
public static class OwedScenes
{
    /// <summary>The first scene that the player has earned and not seen yet, or null.</summary>
    public static string? Next => MasterDataManage.All<MQuest>().Where(QuestProgress.IsCleared)
        .Select(quest => quest.battleNovra.novraWin).FirstOrDefault(Labels.Contains);

    private static string Key => $"{DataManage.Player.playerId}_owedScenes";

    private static string[] Labels
    {
        get => Preferences.GetText(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.SetText(Key, string.Join(',', value));
    }

    /// <summary>Called at the start of the fight that the scene follows.</summary>
    public static void Owe(string? label)
    {
        if (!string.IsNullOrWhiteSpace(label)) Labels = [.. Labels.Union([label])];
    }

    /// <summary>Plays a scene and forgets it. Then, or at once if there is no scene, it calls <paramref name="next"/>.</summary>
    public static void Play(string? label, Action next) => NovraManager.PlayThen(label, () =>
    {
        if (label is not null) Labels = [.. Labels.Except([label])];
        next();
    });
}
