namespace Yorunami.Client;

/// <summary>Remembers which chapters of the story the player has entered. On entering one, the player sees its opening.</summary>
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

    // Whether the player has won a quest of this chapter or a later one, maybe on another device. They must have entered the
    // chapter for that. Quest 1-1 doesn't count, since the tutorial leads there without entering the chapter.
    private static bool WasPlayedIn(int chapterId)
    {
        if (DataManage.GetInstance().npcBattleProcess?.normalProcess is not { } reached) return false;

        var isFirstQuest = reached.chapterId == 1 && reached.questIndex == 1;
        return reached.chapterId >= chapterId && !isFirstQuest;
    }
}
