namespace Yorunami.Client;

/// <summary>The chapters that the player has opened on this device, and so has seen the opening of.</summary>
public static class ChapterMarks
{
    public static bool IsSeen(int chapterId) => Preferences.Has(KeyOf(DataManage.Player.playerId, chapterId));

    public static void Mark(int chapterId)
    {
        Preferences.SetText(KeyOf(DataManage.Player.playerId, chapterId), $"{chapterId}");
        Preferences.Save();
    }

    public static string KeyOf(int playerId, int chapterId) => $"{playerId}_newChapterId_{chapterId}";
}
