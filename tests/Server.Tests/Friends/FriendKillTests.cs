namespace Yorunami.Server.Tests;

/// <summary>
/// A friendship from its beginning to its end, while the server is killed within each request: at its first write, at its second,
/// and so on.
/// </summary>
public sealed class FriendKillTests() : FriendTest(Townspeople.Absent)
{
    [Fact]
    public void NoRequestLeavesAFriendshipOrAnApplicationOnOneSideOnly()
    {
        var umi = Join("ウミ");
        (BareClient Who, string Path, string Leaves)[] life =
        [
            (Sora, ApiPaths.FRIEND_APPLY, Sent),
            (Sora, ApiPaths.FRIEND_DELETE_MY_APPLY, ""),
            (umi, ApiPaths.FRIEND_APPLY, Received),
            (Sora, ApiPaths.FRIEND_DELETE_RECEIVED_APPLY, ""),
            (umi, ApiPaths.FRIEND_APPLY, Received),
            (Sora, ApiPaths.FRIEND_AGREE_APPLY, Friends),
            (Sora, ApiPaths.FRIEND_PRAISE, Friends),
            (umi, ApiPaths.FRIEND_DELETE_FRIEND, ""),
            (Sora, ApiPaths.FRIEND_APPLY, Sent),
            (umi, ApiPaths.FRIEND_APPLY, Friends),
        ];

        foreach (var (who, path, leaves) in life)
        {
            var deaths = 0;
            while (DiesAfter(deaths, who, path, who == umi ? Sora : umi)) deaths++;

            // At least once in the change itself, and once in keeping its reply.
            Assert.True(deaths >= 2, path);
            var mirrored = leaves switch { Sent => Received, Received => Sent, _ => leaves };
            Assert.Equal((leaves, mirrored), (FilledLists(Sora), FilledLists(umi)));
        }

        Assert.Equal(1, PresentsOf(umi));
    }

    // Sends a request to a server that is killed after so many writes, and checks that a killed request has changed nothing.
    // Returns whether the server was killed before the request was done.
    private bool DiesAfter(int writes, BareClient who, string path, BareClient other)
    {
        using var client = Returned(who);
        var before = Server.Fingerprint();
        Server.FailAfter(writes);
        var code = Ask(client, path, other.PlayerId).Code;
        Server.Restart();
        if (code == ApiInfoCode.SUCCESS) return false;

        Assert.Contains("killed", Assert.Single(Server.Log.Errors));
        Server.Log.Errors.Clear();
        Assert.Equal(before, Server.Fingerprint());
        return true;
    }

    // The names of those of the player's friend lists that aren't empty.
    private string FilledLists(BareClient who)
    {
        using var client = Returned(who);
        return string.Join(' ', ((string[])[Friends, Sent, Received]).Where(key => ListOf(client, key).Count > 0));
    }

    // Logs the player in on a new connection.
    private BareClient Returned(BareClient who)
    {
        var client = new BareClient(Server);
        client.LogIn(who.PlayerId, who.AccountCode);
        return client;
    }
}
