namespace Yorunami.Server;

/// <summary>
/// The keys of the update block for a player's friends, and for the applications that they have sent and received.
/// </summary>
internal static class FriendSections
{
    public const string Friends = "playerFriends", Sent = "sentApplications", Received = "receivedApplications";
}
