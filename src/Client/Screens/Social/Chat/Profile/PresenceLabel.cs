namespace Yorunami.Client;

/// <summary>Says that a player is online, or how long ago they were.</summary>
public sealed class PresenceLabel : Component
{
    [Wired] public SceneObject online = null!;
    [Wired] public Text lastSeen = null!;

    /// <param name="lastLogin">Server milliseconds.</param>
    public void Show(PlayerStatus status, long lastLogin)
    {
        var isOffline = status == PlayerStatus.OFFLINE;
        ShowRemark(isOffline ? "最終ログイン:" + FriendManager.GetTimeFromLastLoginToNow(lastLogin / 1000) : "");
        online.SetActive(!isOffline);
    }

    /// <summary>For one whose presence is not known.</summary>
    public void ShowRemark(string text)
    {
        online.SetActive(false);
        lastSeen.Value = text;
    }
}
