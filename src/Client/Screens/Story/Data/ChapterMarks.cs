namespace Yorunami.Client;

/// <summary>The chapters that the player has entered, and so has seen the opening of.</summary>
public static class ChapterMarks
{
    public static bool IsSeen(int chapterId) =>
        WasPlayedIn(chapterId) || Preferences.Has(KeyOf(DataManage.Player.playerId, chapterId));

    public static void Mark(int chapterId)
    {
        Preferences.SetText(KeyOf(DataManage.Player.playerId, chapterId), $"{chapterId}");
        Preferences.Save();
    }

    public static string KeyOf(int playerId, int chapterId) => $"{playerId}_newChapterId_{chapterId}";

    // Maybe on another device. Only the tutorial leads to a quest, 1-1, without entering its chapter.
    private static bool WasPlayedIn(int chapterId) =>
        DataManage.GetInstance().npcBattleProcess?.normalProcess is { } reached
        && reached.chapterId >= chapterId && (reached.chapterId, reached.questIndex) != (1, 1);
}
