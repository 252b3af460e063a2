namespace Yorunami.Client;

/// <summary>Opens the screens about the account, to which the title, the registration and the home screen lead.</summary>
internal static class AccountViews
{
    public static void OpenDeviceChange()
    {
        DataManage.GetInstance().startUpType = StartUpType.Account;
        InstantiateController.Open<ChangeMobileControl>(PrefabPaths.SETTING_CHANGE_MOBILE);
        UiSound.Tap();
    }

    public static void OpenSupport()
    {
        InstantiateController.Open<ConsultationControl>(PrefabPaths.SETTING_CONSULTATION);
        UiSound.Tap();
    }

    public static void OpenClearResources() =>
        InstantiateController.Open<ClearResourcePanel>(PrefabPaths.SETTING_CLEAR_ALL_RESOURCE);
}
