/*
 * Starts a real ServerHost on free ports and talks to it over sockets and HTTP, so that framing,
 * the closing of connections and the serving of files are tested as a client meets them. xUnit
 * makes a new instance for each test, so each has its own ports, data folder and log.
 * InitializeAsync starts the host before the test and DisposeAsync stops it afterwards. A test
 * also fails there if the host has logged an error, so bad input may cause warnings at most.
 */
using System.Net.Sockets;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>The server's real sockets, and what they do about clients that misbehave.</summary>
public sealed class SocketTests : IAsyncLifetime
{
    private static readonly FrameCodec Codec = new(ServiceConfiguration.BuiltIn.Common.CipherKey);

    private readonly ServiceConfiguration service = SocketClient.OnFreePorts();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");
    private readonly RecordedLog log = new();
    private ServerHost host = null!;

    public async ValueTask InitializeAsync()
    {
        var settings = new ServerSettings(service, TestServer.PackedContent, data.FullName);
        // Ring has to be registered here, or the host would not know the deed that the agenda test
        // books.
        host = new ServerHost(settings with { Townspeople = Townspeople.Absent, ExtraServices = [typeof(Ring)] }, log);
        await host.StartAsync();
    }

    public async ValueTask DisposeAsync()
    {
        // The host stops before its folder is deleted and before the log is read, so errors during
        // the shutdown count too.
        await host.DisposeAsync();
        data.Delete(recursive: true);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void OnEveryConnectionEachPathIsAnsweredOnceAndTheOneWayOnesNever()
    {
        string[] oneWay =
        [
            "/player/switchStatus", "/society/senderMessage", "/message/sendChatRoomMessages", "/message/sendMessagesToSB",
            "/message/sendSystemMessages", "/message/sendArtistMessages", "/PVP/cancelFindPartner", "/PVP/findTeamTo2vs2Free",
            "/PVP/invitePartnerTo2vs2", "/PVP/ready2Battle", "/PVP/addBattleQueue", "/PVP/SendDeathStatus", "/PVP/battleCancel",
            "/chat/readChatPrivateList",
        ];
        foreach (var address in service.Production.Connections)
        {
            using var client = new SocketClient(service, address);
            if (address == service.Production.Main) client.Register("ソラ");
            foreach (var path in PathsToForge.All)
            {
                // A one-way path is only told, since Ask would wait for a reply that must not
                // come. For the others any three-digit code will do, as most requests here lack
                // sensible parameters.
                if (oneWay.Contains(path)) client.Tell(BareClient.Request(path));
                else Assert.Matches(@"^\d{3}$", client.Ask(path).Code);

                // A reply too many would arrive in this one's place.
                Assert.NotNull(client.Ask(ApiPaths.GET_SERVICE_IP).Answer["host"]);
            }
        }
    }

    [Fact]
    public void AHostileFrameClosesItsOwnConnectionAndNoOther()
    {
        // The list goes from bytes that are no proper frame to frames made with the right key.
        // Those can be decoded, so it is their JSON that must be refused: a bare null, a null
        // path, a name given twice, 10,000 open brackets, and an array of 1,000,001 numbers.
        byte[][] attacks =
        [
            "GET / HTTP/1.1\r\n\r\n"u8.ToArray(),
            "@QTX"u8.ToArray(),
            [1, 0, 0],
            [1, 0, 3, 1, 2, 3],
            [1, 255, 255, .. new byte[65535]],
            new FrameCodec("otherkey").Encode("{}"),
            Codec.Encode("null"),
            Codec.Encode("""{"path":null}"""),
            Codec.Encode("""{"parameters":{"a":1,"a":2}}"""),
            Codec.Encode("""{"parameters":{"a":""" + new string('[', 10_000)),
            Codec.Encode("""{"parameters":{"a":[0""" + string.Concat(Enumerable.Repeat(",0", 1_000_000)) + "]}}"),
        ];
        using var bystander = new SocketClient(service);
        bystander.Register("ソラ");

        foreach (var attack in attacks)
        {
            using var hostile = new SocketClient(service);
            hostile.Socket.Send(attack);
            // Receive returns 0 only when the other side has closed the connection in an orderly
            // way; a reset would throw instead.
            Assert.Equal(0, hostile.Socket.Receive(new byte[1]));
            Assert.Equal(SUCCESS, bystander.Ask(ApiPaths.GET_CHANGE_MOBILE_LEADCODE).Code);
        }

        // Exactly one warning for each attack: a second one for the same frame, or one caused by
        // the bystander, would break the count.
        Assert.Equal(attacks.Length, log.Warnings.Count);
    }

    [Fact]
    public void APeerThatAsksAndNeverReadsIsDroppedAndOneThatBreaksOffIsForgotten()
    {
        using (var breaksOff = new SocketClient(service)) breaksOff.Socket.Send([1, 9, 9, 9]);
        using var deaf = new SocketClient(service);
        // Four bytes repeated 16,384 times make 65,536 bytes for each Send.
        var probes = Enumerable.Repeat("@QT$"u8.ToArray(), 16_384).SelectMany(probe => probe).ToArray();

        // Up to 2000 sends offer about 131 MB, far more than socket buffers hold, so Send must
        // fail once the server drops the peer. Sum is what runs the lazy Range; without it nothing
        // would be sent.
        Assert.Throws<SocketException>(() => Enumerable.Range(0, 2000).Sum(_ => deaf.Socket.Send(probes)));
        // The server notices lost peers in its own time, so the test polls for up to 30 seconds
        // until both clients are gone.
        Assert.True(SpinWait.SpinUntil(() => !host.Server.HasClients, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void TheHostKeepsTheAgendaAndReallyClosesAnOlderConnection()
    {
        using SocketClient older = new(service), newer = new(service);
        var mark = QVMRequest.NewMark();
        foreach (var (client, name) in new[] { (older, "ソラ"), (newer, "カイ") })
        {
            var request = BareClient.Request(ApiPaths.PLAYER_REGISTER, new { name, platform = 2, deviceToken = "d", gender = 1 });
            // Both registrations carry ids made from the same mark; after the second one, the
            // first connection must read its end.
            request.Id = QVMRequest.NewId(mark);
            Assert.Equal(SUCCESS, client.Ask(request).Code);
        }

        Assert.Equal(0, older.Socket.Receive(new byte[1]));
        host.Server.Transact(() =>
        {
            // The push can reach the newer client only if 100002 is the id of the player
            // registered second.
            host.Server.Get<Agenda>().Book<Ring>(host.Server.Get<GameClock>().Now + 100, who: 100002);
            return true;
        });
        Assert.Equal(99, (int)newer.Hear().Model["type"]!);
    }

    [Fact]
    public async Task AFileComesWholeWithItsLengthAnnounced()
    {
        const string Bundle = "androidResource/AssetBundle/MasterCsvs.assetbundle";
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        http.BaseAddress = service.Production.ResourceServer;
        http.DefaultRequestHeaders.Add("Authorization", service.Common.BasicAuthorization());

        // With ResponseHeadersRead the body is not buffered yet. Otherwise HttpClient could work
        // out ContentLength from the buffer, and the check would pass even if the server had
        // announced nothing. The query after the name must not keep the file from being found.
        using var response = await http.GetAsync(Bundle + "?42", HttpCompletionOption.ResponseHeadersRead);

        var file = File.ReadAllBytes(Path.Combine(TestServer.PackedContent, Bundle));
        Assert.Equal(file.Length, response.Content.Headers.ContentLength);
        Assert.Equal(file, await response.Content.ReadAsByteArrayAsync());
    }

    // Sends the player a push at the booked time.
    [Stored("test-ring")]
    private sealed class Ring(Pushes pushes) : Deed
    {
        public override void Run(Appointment appointment) => pushes.Send(appointment.Who, new Push(ConnectionKind.Main, 99));
    }
}
