/*
 * Opens several connections for one client and checks to whom the server ties them, which of them
 * it closes and when it refuses a request. Open sends a first request on a connection beside the
 * main one, and the path makes it a chat or a PVP connection. The Lobby feature answers both paths
 * and notes each coming and going in one list, from which the tests read the order of events.
 */
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>
/// A player's connections of three kinds: main, chat and PVP. The mark that a client sends says whose a connection is.
/// </summary>
public sealed class ConnectionTests() : ServerTest(typeof(Lobby))
{
    private const string Chat = "/message/joinChatRoom", Pvp = "/PVP/test";

    private List<string> Heard => Server.Get<Lobby>().Heard;

    [Fact]
    public void APushReachesOnlyTheConnectionOfItsKind()
    {
        BareClient chat = Open(Sora, Chat), pvp = Open(Sora, Pvp), other = Open(Join("カイ"), Pvp);
        Server.Do(() => Server.Get<Pushes>().Send(Sora.PlayerId, new Push(ConnectionKind.Pvp, 7)));

        // Only Sora's PVP connection gets the push. Her other two are of the wrong kind, and the
        // last belongs to another player.
        Assert.Equal([0, 0, 1, 0], new[] { Sora, chat, pvp, other }.Select(client => client.TakePushes().Count));
    }

    [Fact]
    public void AForeignOrMissingMarkAndAnotherSenderAreRefused()
    {
        var kai = Join("カイ");
        var asSora = new { playerId = Sora.PlayerId };

        // The cases in turn: a client that never logged in, a request without the mark, and Kai's
        // mark with Sora's id. The chat path refuses in its own way, with a result of 1.
        Assert.Equal(NotAllowed, new BareClient(Server).Ask(Pvp, asSora).Code);
        Assert.Equal(NotAllowed, Sora.Beside().Ask(BareClient.Request(Pvp, asSora)).Code);
        Assert.Equal(NotAllowed, kai.Beside().Ask(Pvp, asSora).Code);
        Assert.Equal(1, (int)kai.Beside().Ask(Chat, asSora).Answer["result"]!);
        // A connection that has been accepted still has to send the mark with its next request.
        Assert.Equal(NotAllowed, Open(Sora, Pvp).Ask(BareClient.Request(Pvp, asSora)).Code);
    }

    [Fact]
    public void AConnectionKeepsTheKindOfItsFirstRequest()
    {
        var chat = Open(Sora, Chat);

        Assert.Equal(NotAllowed, chat.Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
        Assert.Equal(NotAllowed, chat.LogIn(Sora.PlayerId, Sora.AccountCode).Code);
        Assert.Equal(NotAllowed, Sora.Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
    }

    [Fact]
    public void AMarkOutlastsItsMainConnectionByAMinuteAndANewLoginTiesItAgain()
    {
        var pvp = Open(Sora, Pvp);
        // The mark does not age while the main connection is open. Its minute begins only when
        // that connection ends, so it is good after 59 seconds and refused after 60.
        Server.Now += TimeSpan.FromHours(1);
        Sora.Dispose();
        Assert.Equal(Presence.Offline, Server.Get<Presence>().StatusOf(Sora.PlayerId));

        Server.Now += TimeSpan.FromSeconds(59);
        Assert.Equal(SUCCESS, pvp.Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
        Server.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(NotAllowed, pvp.Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
        Sora.Beside().LogIn(Sora.PlayerId, Sora.AccountCode);
        // The PVP connection itself stayed open all along, and after the new login its old mark is
        // good again.
        Assert.Equal(SUCCESS, pvp.Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
    }

    [Fact]
    public void ANewerConnectionClosesTheOlderBeforeItIsServed()
    {
        BareClient older = Open(Sora, Chat), pvp = Open(Sora, Pvp), newer = Open(Sora, Chat);
        // The older connection has already been closed by the newer. Disposing of it now must not
        // add a second "Chat went" or harm its successor.
        older.Dispose();

        Assert.Equal(["Chat came", "Pvp came", "Chat went", "Chat came"], Heard);
        Assert.True(newer.IsOpen && pvp.IsOpen);
    }

    [Fact]
    public void AClientThatLogsInAgainLosesItsOldMainConnectionAndAsAnotherPlayerTheOthersToo()
    {
        BareClient kai = Join("カイ"), chat = Open(Sora, Chat), again = Sora.Beside();
        again.LogIn(Sora.PlayerId, Sora.AccountCode);
        Assert.Equal((false, true), (Sora.IsOpen, chat.IsOpen));
        // The old main connection ends after the player has a new one, so its end must not make
        // them offline.
        Assert.Equal(Presence.Online, Server.Get<Presence>().StatusOf(Sora.PlayerId));

        again.LogIn(kai.PlayerId, kai.AccountCode);
        // The chat connection was Sora's and closes when the client becomes Kai. Kai's connection
        // from another client stays open.
        Assert.Equal((false, true), (chat.IsOpen, kai.IsOpen));
        Assert.Equal(["Chat came", "Main went", "Chat went"], Heard);
    }

    [Fact]
    public void AMovedAccountTakesItsMarksAlong()
    {
        var pvp = Open(Sora, Pvp);
        var record = Sora.Ask(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, new { leadPass = "pass" }).Answer["record"]!;
        var move = new { deviceToken = "new", leadCode = $"{record["leadCode"]}", leadPass = "pass", queryFlag = false };
        new BareClient(Server).Ask(ApiPaths.DEVICE_CHANGE_VERIFY, move);

        Assert.False(pvp.IsOpen);
        Assert.Empty(pvp.TakePushes());
        // The old client still has its mark, but the account has moved to the new device and the
        // mark is worth nothing.
        Assert.Equal(NotAllowed, Sora.Beside().Ask(Pvp, new { playerId = Sora.PlayerId }).Code);
    }

    [Fact]
    public void TheFeaturesHearOfAConnectionThatOneOfThemClosesButOfNoneAfterAKill()
    {
        var pvp = Open(Sora, Pvp);
        // Keeps the list itself, as the server cannot be asked for it after the kill. Later notes
        // still appear in it.
        var heard = Heard;
        Open(Sora, Chat);
        Server.Do(() => Server.Get<Pushes>().Close(Sora.PlayerId, ConnectionKind.Pvp));
        Assert.False(pvp.IsOpen);

        Server.Kill();
        // The main and the chat connection were open at the kill, and no "went" is noted for
        // either.
        Assert.Equal(["Pvp came", "Chat came", "Pvp went"], heard);
    }

    // Opens another connection of the same client. The request decides of which kind it is.
    private static BareClient Open(BareClient main, string path)
    {
        var side = main.Beside();
        var reply = side.Ask(path, new { playerId = main.PlayerId });
        // The code alone would not do, because the chat path reports a wrong mark in the result.
        Assert.Equal((SUCCESS, 0), (reply.Code, (int)reply.Answer["result"]!));
        return side;
    }

    // A feature that notes when connections come and go.
    private sealed class Lobby : Feature
    {
        public List<string> Heard { get; } = [];

        public override void AddRoutes(Routes routes)
        {
            // The server has a route of its own for this path, which must go before the feature
            // can add another.
            routes.Remove(Chat);
            routes.AddMarked(Chat, "playerId", Come, onWrongMark: call => call.Answer["result"] = 1);
            routes.AddMarked(Pvp, "playerId", Come);
        }

        public override void OnDisconnect(int playerId, ConnectionKind kind) => Heard.Add($"{kind} went");

        /// <summary>
        /// Runs for every request that is let through, so a second one on the same connection is
        /// noted as another coming.
        /// </summary>
        private void Come(Call call)
        {
            Heard.Add($"{call.Session.Kind} came");
            call.Answer["result"] = 0;
        }
    }
}
