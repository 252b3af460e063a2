namespace Yorunami.Client;

/// <summary>Sends today's like to all friends who haven't got it yet.</summary>
public sealed class FriendPraiseAllApi : FriendRequest
{
    public void Request() => LaunchAsPlayer(ApiPaths.FRIEND_PRAISE_ALL);
}
