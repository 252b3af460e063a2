namespace Yorunami.Client;

internal static class MaintenanceCheck
{
    /// <summary>Ends the game with a message if maintenance keeps the player out now, and returns whether it does.</summary>
    public static bool IsMaintenance()
    {
        var global = GlobalManager.GetInstance();
        var now = global.NowTotaMilillisecond;
        var isInWindow = global.maintenanceTimeStart > 0 && global.maintenanceTimeStart <= now && now < global.maintenanceTimeEnd;
        if (!isInWindow || global.MayPlayDuringMaintenance) return false;
        ServerMaintain();
        return true;
    }

    private static void ServerMaintain() => MessageBoxData.Unavoidable(GlobalManager.GetInstance().maintenanceStr, QutApp).Show();

    private static void QutApp() => Device.Quit();
}
