namespace Yorunami.Client;

/// <summary>Who closes the window in a fight has lost it, and is asked first. Closing it once more is an answer too.</summary>
public static class ClosingQuestion
{
    private static readonly PerHost<BattleUIManage?> Asked = new();

    /// <summary>True keeps the window open for now.</summary>
    public static bool HoldsWindow()
    {
        if (BattleUIManage.instance is not { IsFightOn: true, Canvas.OffersMenu: true } hud || Asked.Value == hud) return false;
        Asked.Value = hud;
        hud.Menu.Open();
        new MessageBoxData
        {
            msg = LanguageManager.Get("closeInFight"),
            enterLabel = LanguageManager.Get("closeInFightDeed"),
            cancelLabel = LanguageManager.Get("pauseGoOn"),
            enterCallBack = Device.Quit,
            cancelCallBack = GoOn,
            hasHeadline = true,
            isDanger = true,
        }.Show();
        return true;

        void GoOn()
        {
            Asked.Value = null;
            hud.Menu.Close();
        }
    }
}
