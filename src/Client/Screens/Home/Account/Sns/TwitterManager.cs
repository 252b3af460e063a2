namespace Yorunami.Client;

/// <summary>
/// Keeps the player's account at the social network <see cref="SNStype.TWITTER"/>. In this game that is なみだより, whose login
/// is a popup of the game.
/// </summary>
public sealed class TwitterManager : AbsSingleBase<TwitterManager>
{
    public bool isLoggedIn { get; set; }
    public string proName { get; set; } = "";
    public string twitterUserId { get; set; } = "";
    public string iconUrl { get; set; } = "";
    public string appLinkUrl { get; set; } = "";
    public Sprite? proSprite { get; set; }

    /// <summary>Whether the id of an account is known. "0" stands for no account.</summary>
    public bool IsUserKnown => twitterUserId is not (null or "" or "0");

    public void Login() => InstantiateController.Open<SnsLoginSheet>(PrefabPaths.SETTING_SNS_LOGIN);

    public void FinishLogin(string name, string userId)
    {
        isLoggedIn = true;
        proName = name;
        twitterUserId = userId;
        EngineEventManager.Post(EngineEventType.TWITTER_LOGGED_IN);
    }

    public void LogOut()
    {
        Forget();
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.EMPTY;
    }

    /// <summary>
    /// Forgets the account. So the player has to log in there again, and the next registration isn't linked to it.
    /// </summary>
    public void Forget()
    {
        isLoggedIn = false;
        proName = "";
        twitterUserId = "";
        iconUrl = "";
        appLinkUrl = "";
        proSprite = null;
        SNSmanager.GetInstance().curLoginType = SNSmanager.SnsLoginType.EMPTY;
    }
}
