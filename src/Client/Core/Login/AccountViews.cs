/*
 * Pairs the type of each screen with its path, so that callers can open a screen without knowing
 * either.
 */
namespace Yorunami.Client;

/// <summary>The screens that the title, the registration and the home screen lead to.</summary>
internal static class AccountViews
{
    public static void OpenDeviceChange()
    {
        // Set before the view opens, so that code running during the opening already finds this
        // value.
        DataManage.GetInstance().startUpType = StartUpType.Account;
        InstantiateController.Open<ChangeMobileControl>("Game/Setting/UIPrefab/SettingChangeMobile");
        UiSound.Tap();
    }

    public static void OpenSupport()
    {
        InstantiateController.Open<ConsultationControl>("Game/Setting/UIPrefab/SettingConsultation");
        UiSound.Tap();
    }

    /// <summary>
    /// Unlike the other two methods, this plays no tap sound.
    /// </summary>
    public static void OpenClearResources() =>
        InstantiateController.Open<ClearResourcePanel>("Game/Setting/UIPrefab/ClearResourcePanel");
}
