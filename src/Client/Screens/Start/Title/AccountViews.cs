/*
 * Opens popups for account and data tasks, each from its own prefab path.
 */
namespace Yorunami.Client;

internal static class AccountViews
{
    public static void OpenDeviceChange()
    {
        // Set before the popup opens, so code that runs during Open already finds this value.
        DataManage.GetInstance().startUpType = StartUpType.Account;
        InstantiateController.Open<ChangeMobileControl>(PrefabPaths.SETTING_CHANGE_MOBILE);
        UiSound.Tap();
    }

    public static void OpenSupport()
    {
        InstantiateController.Open<ConsultationControl>(PrefabPaths.SETTING_CONSULTATION);
        UiSound.Tap();
    }

    /// <summary>
    /// Unlike the other two methods, this plays no tap sound itself.
    /// </summary>
    public static void OpenClearResources() =>
        InstantiateController.Open<ClearResourcePanel>(PrefabPaths.SETTING_CLEAR_ALL_RESOURCE);
}
