/*
 * Attacks the rare paths one by one with the Forger. For each path the test builds a request that
 * the server would grant, since forgeries are variations of a true one, and sends it over the kind
 * of connection the path belongs to. The constructor logs in to a prepared mid-game account, and
 * as xUnit makes a new instance for each case, no path sees what another has changed.
 */
namespace Yorunami.Server.Tests;

/// <summary>Forges the requests that no stop of the tour sends. The tour does it with all others.</summary>
public sealed class RarePathTests : IDisposable
{
    private const int RecordFair = 130701;

    private readonly TestServer server = new();
    private readonly BareClient client;

    public RarePathTests()
    {
        client = new BareClient(server);
        var account = server.Prepare(Prepared.MidGame);
        client.LogIn(account.PlayerId, account.Code);
    }

    public static TheoryData<string> Paths => [.. PathsToForge.Rare];

    public void Dispose() => server.Dispose();

    [Theory]
    [MemberData(nameof(Paths))]
    public void ARequestThatNoStopSendsWithstandsForgery(string path)
    {
        var request = BareClient.Request(path, TrueForm(path));
        request.Id = QVMRequest.NewId(client.Mark);
        var forger = new Forger(server, request);
        using var beside = client.Beside();

        Assert.Empty(forger.Attack(ApiPaths.ConnectionOf(path) == ConnectionKind.Main ? client.End : beside.End));
        // An empty list of faults would also come from a true request that was refused and so
        // never forged. This catches that, for instance when a new rare path needs more than the
        // default parameters below.
        Assert.True(forger.HasTried, "The true request is refused");
    }

    // The parameters with which the server would grant this request. The player is prepared for it where that is needed.
    private object TrueForm(string path)
    {
        switch (path)
        {
            case ApiPaths.ARENA_REFRESH_ENEMY_DATALIST:
                return new { playerId = client.PlayerId, classId = 1 };
            case ApiPaths.BATTLE_DEFEAT_SPECIAL:
                // The list ends in a comma even for one unit. The same text serves as the team, as
                // its members and as the dead.
                var units = $"{server.Read(client.PlayerId, player => player.Units[0].Id)},";
                // The fight has to be started first, because client.Fight is read for the request
                // below.
                client.Ask(ApiPaths.BATTLE_START_SPECIAL, new { questId = RecordFair, dungeonType = 1, units });
                return new
                {
                    playerId = client.PlayerId, fight = client.Fight, deadMembers = units, allMembers = units, killDetail = "0:1",
                    fitSkillNum = 0,
                };
            case ApiPaths.GACHA_REQUEST_FOR_TUTORIAL:
                // The mid-game account is put back to fresh tutorial progress for the tutorial's
                // draw.
                server.Change(client.PlayerId, player => player.Set(new TutorialProgress()));
                return new { playerId = client.PlayerId, gachaId = 1 };
            case ApiPaths.CHAT_JOIN_WITH_ROOM_ID:
                return new { playerId = client.PlayerId, oldRoomId = 1 };
            case ApiPaths.SEND_IOS_PRODUCT_INFO:
                var now = server.Now.ToUnixTimeMilliseconds();
                var key = server.Settings.Service.Common.StoreKey;
                client.Ask(ApiPaths.AGE_CHECK, new { playerId = client.PlayerId, birthday = "19990412" });
                // Written with the server's own key and clock and for this very player, after the
                // birthday has been given, so that the purchase can be granted.
                var receipt = StoreReceipt.ForNewOrder("yorunami.crystals.480", client.PlayerId, now, key).Write();
                return new { playerId = client.PlayerId, platform = 1, receipt };
            case ApiPaths.PVP_SEND_DEATH_STATUS:
                return new { playerId = client.PlayerId, redisKey = "" };
            case ApiPaths.SET_TUTORIAL_INFO_VALUE:
                return new { playerId = client.PlayerId, tutorialInfo = "1,2" };
            default:
                return new { playerId = client.PlayerId };
        }
    }
}
