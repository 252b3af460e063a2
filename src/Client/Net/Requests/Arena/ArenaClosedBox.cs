namespace Yorunami.Client;

/// <summary>Tells how long the arena's closing hour still lasts.</summary>
internal static class ArenaClosedBox
{
    // Whole minutes are counted, and in the last one there are none.
    private static string Words =>
        LanguageManager.Get("jingjichangjiesuanqijianshaohouchanjia", Math.Max(GameTimeManager.GetInstance().ArenaIsOpen(), 1));

    /// <summary>Shows the box if nobody can fight there now.</summary>
    public static bool CheckIsOpen()
    {
        var isOpen = GameTimeManager.GetInstance().ArenaIsOpen() < 1;
        if (!isOpen) Show();
        return isOpen;
    }

    public static void Show(Action? then = null) => MessageBoxManage.ShowOneBtnPopup(Words, then, "OK");

    /// <summary>For a fight that the hour has caught: also what became of it.</summary>
    public static void ShowAfterFight(Action then) =>
        MessageBoxManage.ShowOneBtnPopup($"{LanguageManager.Get("arenaFightUncounted")}\n{Words}", then, "OK");
}
