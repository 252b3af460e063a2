namespace Yorunami.Client;

/// <summary>Sends today's like to a friend.</summary>
public sealed class FriendPraiseFriendApi : FriendRequest
{
    public void Request(int friendId) => LaunchAsPlayer(ApiPaths.FRIEND_PRAISE, ("friendId", friendId));
}
