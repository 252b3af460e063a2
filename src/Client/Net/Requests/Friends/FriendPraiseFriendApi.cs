namespace Yorunami.Client;

/// <summary>Likes one friend.</summary>
public sealed class FriendPraiseFriendApi : FriendRequest
{
    public void Request(int friendId) => LaunchAsPlayer(ApiPaths.FRIEND_PRAISE, ("friendId", friendId));
}
