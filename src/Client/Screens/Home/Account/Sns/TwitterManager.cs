namespace Yorunami.Client;

/// <summary>What the platform's Twitter login has told of the account.</summary>
public sealed class TwitterManager : AbsSingleBase<TwitterManager>
{
    public bool isLoggedIn { get; set; }
    public string proName { get; set; } = "";
    public string twitterUserId { get; set; } = "";
    public string iconUrl { get; set; } = "";
}
