namespace Yorunami.Client;

/// <summary>
/// The panel on the new device that shows to which account the code belongs, and asks whether to move the account here.
/// </summary>
public sealed class MobileDataMigration : Component
{
    [Wired] public Text userName = null!, userRank = null!;
    [Wired] public Button btnBegin = null!, btnBack = null!, btnCancel = null!;
    [Wired] public SceneObject accountLossWarning = null!;

    public void SetUserData(ChangeMobileVerifyInfo verifyInfo)
    {
        userName.Value = verifyInfo.name;
        userRank.Value = $"{verifyInfo.rank}";
        accountLossWarning.SetActive(Cookies.GetInstance().HasAccount);
    }
}
