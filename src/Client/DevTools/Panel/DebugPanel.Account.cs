namespace Yorunami.Client;

// Changes the account, the environment and the stored files. Such a change takes effect at the next start, so it ends the
// program.
public sealed partial class DebugPanel
{
    private const string NoData = "No Find Data!";

    /// <summary>
    /// The next start uses the servers of another environment. All preferences are lost, such as the volumes. The account has a
    /// file of its own and stays.
    /// </summary>
    public void ChangeService(int devEnvironment)
    {
        Preferences.DeleteAll();
        Preferences.SetInt(ServiceConfigUtil.EnvironmentPreference, devEnvironment);
        Preferences.Save();
        CleraResources();
    }

    /// <summary>Removes the account from the device. The server keeps it.</summary>
    public void DeletePlayer()
    {
        ConnectService.CloseAll();
        Cookies.GetInstance().DeletePlayer();
        Close();
        CleraResources();
    }

    /// <summary>Ends the program. At the next start, the game downloads all content again.</summary>
    public void CleraResources()
    {
        ResFileVersionInfoManage.DeleteFileVersionInfo();
        Device.Quit();
    }

    /// <summary>At the next start, the game logs in with the account whose id and code were typed.</summary>
    public void ChangePlayerEvent()
    {
        if (changePlayerIdTxt.Text is "" or NoData || playerCodeTxt.Text is "" or NoData) return;

        Cookies.GetInstance().WriteInData(Cookies.PlayerIdKey, changePlayerIdTxt.Text);
        Cookies.GetInstance().WriteInData(PlayerID.VerificationCode, playerCodeTxt.Text);
        Device.Quit();
    }

    /// <summary>Fills the fields with the account of the last login. The code is shown as dots and can't be copied.</summary>
    public void ResetPlayer()
    {
        changePlayerIdTxt.Text = Preferences.GetText(Cookies.PlayerIdKey, NoData);

        // Reveal decrypts the code, and returns NoData as it is.
        var storedCode = Preferences.GetText(PlayerID.VerificationCode, NoData);
        playerCodeTxt.Text = AccountCode.Reveal(storedCode);
    }

    public void OnTwitterLogOut() => TwitterManager.GetInstance().LogOut();
}
