namespace Yorunami.Server;

/// <summary>The keys of the three lists in an update block.</summary>
internal static class FriendSections
{
    public const string Friends = "playerFriends", Sent = "sentApplications", Received = "receivedApplications";
}
