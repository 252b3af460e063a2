namespace Yorunami.Client;

/// <summary>On the new device: the account that the code unlocks, before it is taken over.</summary>
public sealed class MobileDataMigration : Component
{
    [Wired] public Text userName = null!, userRank = null!;
    [Wired] public Button btnBegin = null!, btnBack = null!, btnCancel = null!;
    [Wired] public SceneObject loss = null!;

    public void SetUserData(ChangeMobileVerifyInfo verifyInfo)
    {
        (userName.Value, userRank.Value) = (verifyInfo.name, $"{verifyInfo.rank}");
        loss.SetActive(Cookies.GetInstance().HasAccount);
    }
}
