namespace Yorunami.Client;

/// <summary>Opens and closes the views before a match, at most one of each kind.</summary>
public sealed class PvpWaitingPanelManager : AbsSingleBase<PvpWaitingPanelManager>
{
    public WaitingPanelControl? waitingPanel { get; private set; }

    /// <summary>The view that introduces the two players of a match. At present no match begins with it.</summary>
    public OpenPanel1v1? open1v1 { get; private set; }

    /// <summary>At present nothing shows this circle, since every search has a panel of its own.</summary>
    public WaittingCircleControl? waittingCircle { get; private set; }

    public void ShowWaitingPanel(UserUnitData? leader = null, Action? cancelled = null)
    {
        if (!IsUp(waitingPanel)) waitingPanel = InstantiateController.Open<WaitingPanelControl>(PrefabPaths.BATTLE_SELECT_WAIT);
        waitingPanel?.scene.Begin(leader);
        waitingPanel?.Cancelled = cancelled;
    }

    public void HideWaitingPanel()
    {
        waitingPanel?.Close();
        waitingPanel = null;
    }

    public void ShowOpenPanel1v1(PlayerData enemy)
    {
        if (!IsUp(open1v1)) open1v1 = InstantiateController.Open<OpenPanel1v1>(PrefabPaths.BATTLE_SELECT_OPEN_1VS1);
        open1v1?.setFriendInfo(DataManage.Player);
        open1v1?.setEnemyInfo(enemy);
    }

    public void HideOpenPanel1v1()
    {
        open1v1?.Close();
        open1v1 = null;
    }

    public void ShowWaitingCircle()
    {
        if (!IsUp(waittingCircle))
            waittingCircle = InstantiateController.Open<WaittingCircleControl>(PrefabPaths.BATTLE_SELECT_CIRCLE);
    }

    public void HideWaitingCircle()
    {
        waittingCircle?.Close();
        waittingCircle = null;
    }

    private static bool IsUp(GameView? view) => view is { IsClosed: false };
}
