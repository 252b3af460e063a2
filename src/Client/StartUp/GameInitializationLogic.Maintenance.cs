/*
 * Decides whether the start-up may go on, from the maintenance document and the list of debug
 * players. OnFrame has set the step to Wait before this routine runs, and only CheckVersion leads
 * on to a later step. A failed request or a shut-out player therefore holds the start-up here.
 */
namespace Yorunami.Client;

public sealed partial class GameInitializationLogic
{
    private IEnumerable<Wait> CheckMaintenance()
    {
        // Just after a restart, all message boxes are removed. So this check, which may show one, has to wait.
        while (Boot.DropsLateMessages) yield return Wait.NextFrame;
        // A restart usually skips Init, so the server has to be awaited here too.
        yield return Wait.For(OwnServer.Await());
        var document = MaintenanceDocument.Request();
        yield return Wait.For(document);
        // Null means that the document failed, which ends in the same error box as a failed list.
        var playerList = MaintenanceDocument.TryApply(document) ? MaintenanceDocument.RequestDebugPlayers() : null;
        if (playerList is not null) yield return Wait.For(playerList);

        if (playerList is { Error: null })
        {
            FindOutWhetherDebugPlayer(playerList.Text.Split(','));
            if (GlobalManager.GetInstance().IsShutOut) ShowMaintenanceMessage();
            else CheckVersion();
        }
        else
        {
            ShowNetworkError();
        }

        EngineLog.Info("CheckMaintenance end");
    }

    private void ShowNetworkError()
    {
        // Trying again repeats the whole check with new requests, not just the one that failed.
        var box = MessageBoxData.NetworkError(() => StartRoutine(CheckMaintenance()));
        box.isShowCommonBg = true;
        box.Show();
    }

    private static void FindOutWhetherDebugPlayer(string[] debugPlayerIds)
    {
        var playerId = Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey);
        // An empty list splits into one empty entry, which an empty id would match without the
        // first test.
        GlobalManager.GetInstance().isDebugPlayer = playerId != "" && debugPlayerIds.Contains(playerId);
    }

    private void ShowMaintenanceMessage() =>
        InstantiateController.Open<MaintainMessageBox>(PrefabPaths.MAINTAIN_MESSAGE_POPUP, view =>
        {
            var end = GlobalManager.GetInstance().maintenanceTimeEnd;
            view.SetData(end > 0 ? $"{GlobalManager.GetTime(end):yyyy/MM/dd H:mm}" : LanguageManager.Get("maintenanceOpenEnd"));
            view.callBack = AskToQuit;
        });

    /// <summary>
    /// Cancelling opens the maintenance message again, so neither answer leads into the game.
    /// </summary>
    private void AskToQuit() => MessageBoxManage.ShowTwoButtonPopup(
        LanguageManager.Get("weihuqijianshifouguanbiapp"), Quit, cancel: ShowMaintenanceMessage, needsReading: true);

    private void Quit()
    {
        StopRoutines();
        Device.Quit();
    }
}
