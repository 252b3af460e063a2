namespace Yorunami.Client;

/// <summary>The arena is closed for an hour of each week.</summary>
internal static class ArenaClosedBox
{
    // For how many more minutes the arena is closed, rounded down, or 0 if it is open.
    private static int MinutesLeft => GameTimeManager.GetInstance().ArenaIsOpen();

    // The last minute would otherwise be told as 0.
    private static string Words => LanguageManager.Get("jingjichangjiesuanqijianshaohouchanjia", Math.Max(MinutesLeft, 1));

    /// <summary>Shows the box unless the arena is open, and returns whether it is.</summary>
    public static bool CheckIsOpen()
    {
        var isOpen = MinutesLeft < 1;
        if (!isOpen) Show();
        return isOpen;
    }

    public static void Show(Action? then = null) => MessageBoxManage.ShowOneBtnPopup(Words, then, "OK");

    public static void ShowAfterFight(Action then) =>
        MessageBoxManage.ShowOneBtnPopup($"{LanguageManager.Get("arenaFightUncounted")}\n{Words}", then, "OK");
}
