namespace Yorunami.Server;

/// <summary>The keys of the friend lists in the update block.</summary>
internal static class FriendSections
{
    public const string Friends = "playerFriends", Sent = "sentApplications", Received = "receivedApplications";
}
