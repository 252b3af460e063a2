namespace Yorunami.Client;

/// <summary>Likes every friend who has not had today's like.</summary>
public sealed class FriendPraiseAllApi : FriendRequest
{
    public void Request() => LaunchAsPlayer(ApiPaths.FRIEND_PRAISE_ALL);
}
