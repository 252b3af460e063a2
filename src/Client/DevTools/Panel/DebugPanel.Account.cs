namespace Yorunami.Client;

// The account, the environment and the stored files. What changes them ends the program, and counts from its next start.
public sealed partial class DebugPanel
{
    private const string NoData = "No Find Data!";

    public void ChangeService(int devEnvironment)
    {
        Preferences.DeleteAll();
        Preferences.SetInt("Environment", devEnvironment);
        Preferences.Save();
        CleraResources();
    }

    public void DeletePlayer()
    {
        ConnectService.CloseAll();
        Cookies.GetInstance().DeletePlayer();
        Open();
        CleraResources();
    }

    public void CleraResources()
    {
        ResFileVersionInfoManage.DeleteFileVersionInfo();
        Device.Quit();
    }

    public void ChangePlayerEvent()
    {
        // The stand-in for a missing value would take the place of an account that can't be had back.
        if (changePlayerIdTxt.Text is "" or NoData || playerCodeTxt.Text is "" or NoData) return;

        Cookies.GetInstance().WriteInData(Cookies.PlayerIdKey, changePlayerIdTxt.Text);
        Cookies.GetInstance().WriteInData(PlayerID.VerificationCode, playerCodeTxt.Text);
        Device.Quit();
    }

    /// <summary>Fills in the account of the last login. Its code shows as dots, and can't be copied.</summary>
    public void ResetPlayer()
    {
        changePlayerIdTxt.Text = Preferences.GetText(Cookies.PlayerIdKey, NoData);
        playerCodeTxt.Text = AccountCode.Reveal(Preferences.GetText(PlayerID.VerificationCode, NoData));
    }

    public void OnTwitterLogOut() => TwitterManager.GetInstance().LogOut();
}
