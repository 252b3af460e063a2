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
        online.SetActive(!isOffline);
        lastSeen.Value = isOffline ? "最終ログイン:" + FriendManager.GetTimeFromLastLoginToNow(lastLogin / 1000) : "";
    }
}
