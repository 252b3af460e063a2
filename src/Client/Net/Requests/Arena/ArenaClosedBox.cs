namespace Yorunami.Client;

/// <summary>Tells how long the arena's closing hour still lasts.</summary>
internal static class ArenaClosedBox
{
    // Whole minutes are counted, and in the last one there are none.
    public static void Show(Action? then = null) => MessageBoxManage.ShowOneBtnPopup(
        LanguageManager.Get("jingjichangjiesuanqijianshaohouchanjia", Math.Max(GameTimeManager.GetInstance().ArenaIsOpen(), 1)),
        then, "OK");
}
