namespace Yorunami.Client;

/// <summary>The screens that the title and the registration both lead to.</summary>
internal static class AccountViews
{
    public static void OpenDeviceChange()
    {
        DataManage.GetInstance().startUpType = StartUpType.Account;
        InstantiateController.Open<GameView>("Game/Setting/UIPrefab/SettingChangeMobile");
        UiSound.Tap();
    }

    public static void OpenSupport()
    {
        InstantiateController.Open<GameView>("Game/Setting/UIPrefab/SettingConsultation");
        UiSound.Tap();
    }

    public static void OpenClearResources() => InstantiateController.Open<GameView>("Game/Setting/UIPrefab/ClearResourcePanel");
}
