namespace Yorunami.Client;

/// <summary>The account at the social network of type 2. Here that is なみだより, whose login is a sheet of the game's own.</summary>
public sealed class TwitterManager : AbsSingleBase<TwitterManager>
{
    public bool isLoggedIn { get; set; }
    public string proName { get; set; } = "";
    public string twitterUserId { get; set; } = "";
    public string iconUrl { get; set; } = "";
    public string appLinkUrl { get; set; } = "";
    public Sprite? proSprite { get; set; }

    public bool IsUserKnown => twitterUserId is not (null or "" or "0");

    public void Login() => InstantiateController.Open<SnsLoginSheet>(PrefabPaths.SETTING_SNS_LOGIN);

    public void FinishLogin(string name, string userId)
    {
        (isLoggedIn, proName, twitterUserId) = (true, name, userId);
        EngineEventManager.Post(EngineEventType.TWITTER_LOGGED_IN);
    }

    public void LogOut()
    {
        Forget();
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.EMPTY;
    }

    /// <summary>The next use of the network asks for the account again, and no registration carries this one.</summary>
    public void Forget()
    {
        (isLoggedIn, proName, twitterUserId, iconUrl, appLinkUrl, proSprite) = (false, "", "", "", "", null);
        SNSmanager.GetInstance().curLoginType = SNSmanager.SnsLoginType.EMPTY;
    }
}
