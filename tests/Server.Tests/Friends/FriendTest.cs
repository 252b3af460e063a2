using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>A test of friendships. It sends the friend requests, and reads the lists as a client would.</summary>
public abstract class FriendTest(Townspeople townspeople) : ServerTest(townspeople)
{
    protected const string Friends = "playerFriends", Sent = "sentApplications", Received = "receivedApplications";

    // The places of some fields in a record of those lists.
    protected const int NameField = 5, TypeField = 7, LastLoginField = 9, StatusField = 12;
    protected const int LikeField = 16, LoanField = 17, MutualField = 18;

    /// <summary>
    /// Sends a friend request about another player. It holds their id under every name that one of these requests has for it.
    /// </summary>
    protected static Reply Ask(BareClient client, string path, int other = 0) =>
        client.Ask(path, new { playerId = client.PlayerId, respondentId = other, applicantId = other, friendId = other });

    /// <summary>The records in one of the lists, each split into its fields.</summary>
    protected static List<string[]> Records(JsonNode? list) => [.. list!.AsArray().Select(text => ((string)text!).Split('^'))];

    /// <summary>The names of the players in one of the lists.</summary>
    protected static List<string> Names(JsonNode? list) => Records(list).ConvertAll(record => record[NameField]);

    /// <summary>Asks for the client's lists.</summary>
    /// <returns>The names of the players in the list with this key.</returns>
    protected static List<string> ListOf(BareClient client, string key) => Names(Ask(client, ApiPaths.FRIENDINFO).Update[key]);

    protected void Befriend(int one, int other) => Server.Do(() => Server.Get<Friendships>().Befriend(one, other));

    /// <summary>How many presents from friends wait in the player's mailbox.</summary>
    protected int PresentsOf(BareClient client) =>
        Server.Read(client.PlayerId, player => player.State<MailBox>().Waiting(MailKind.Present, Now).Count());
}
