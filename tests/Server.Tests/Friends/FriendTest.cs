using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>Speaks the friend requests, and reads the lists as a client would.</summary>
public abstract class FriendTest(Townspeople townspeople) : ServerTest(townspeople)
{
    protected const string Friends = "playerFriends", Sent = "sentApplications", Received = "receivedApplications";
    protected const int TypeField = 7, LastLoginField = 9, StatusField = 12, LikeField = 16, LoanField = 17, MutualField = 18;

    /// <summary>With the other's id under every name that a friend request has for it.</summary>
    protected static Reply Ask(BareClient client, string path, int other = 0) =>
        client.Ask(path, new { playerId = client.PlayerId, respondentId = other, applicantId = other, friendId = other });

    protected static List<string[]> Records(JsonNode? list) => [.. list!.AsArray().Select(text => ((string)text!).Split('^'))];

    protected static List<string> Names(JsonNode? list) => Records(list).ConvertAll(record => record[5]);

    protected static List<string> ListOf(BareClient client, string key) => Names(Ask(client, ApiPaths.FRIENDINFO).Update[key]);

    protected void Befriend(int one, int other) => Server.Do(() => Server.Get<Friendships>().Befriend(one, other));

    protected int PresentsOf(BareClient client) =>
        Server.Read(client.PlayerId, player => player.State<MailBox>().Waiting(MailKind.Present, Now).Count());
}
