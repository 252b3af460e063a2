namespace Yorunami.Client;

/// <summary>
/// A message box that says that the arena is closed, and for how many minutes. That is so for an hour of each week.
/// </summary>
internal static class ArenaClosedBox
{
    private static string Words
    {
        get
        {
            // The minutes left are rounded down. The last one would otherwise be told as 0.
            var minutesLeft = Math.Max(GameTimeManager.GetInstance().ArenaIsOpen(), 1);
            return LanguageManager.Get("jingjichangjiesuanqijianshaohouchanjia", minutesLeft);
        }
    }

    /// <summary>Shows the box unless the arena is open, and returns whether it is.</summary>
    public static bool CheckIsOpen()
    {
        var isOpen = GameTimeManager.GetInstance().ArenaIsOpen() < 1;
        if (!isOpen) Show();
        return isOpen;
    }

    public static void Show(Action? then = null) => MessageBoxManage.ShowOneBtnPopup(Words, then, "OK");

    public static void ShowAfterFight(Action then) =>
        MessageBoxManage.ShowOneBtnPopup($"{LanguageManager.Get("arenaFightUncounted")}\n{Words}", then, "OK");
}
