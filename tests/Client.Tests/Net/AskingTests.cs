/*
 * Requests of one frame are merged when the same component asks for the same thing through Ask,
 * but not when they come from different components or stand for separate actions. Each test sends
 * twins, lets them settle and counts what reached the server.
 */
namespace Yorunami.Client.Tests;

/// <summary>Tests what happens when several parts of the game send the same request in one frame.</summary>
public sealed class AskingTests : NetTest
{
    [Fact]
    public void ASecondTapAsksOnceButAnotherScreenGetsItsOwnAnswer()
    {
        var screen = SceneConstant.UIContainer.Add<Asker>();
        var other = SceneConstant.UIContainer.Add<Asker>();
        AskFrom(screen, "screen");
        AskFrom(screen, "screen");
        AskFrom(other, "other");
        Settle();
        Assert.Equal(2, Main.Requests.Count);

        // Two replies answer the two requests in order. "screen" appears once in the diary, so the
        // merged tap does not run its callback a second time.
        Main.Reply();
        Main.Reply();
        Settle();
        Assert.Equal(["screen", "other"], Diary);

        void AskFrom(Asker asker, string name) =>
            asker.Ask<GetLeadCodeApi>(request => request.GetLeadCode()).Then(() => Diary.Add(name));
    }

    [Fact]
    public void TwoUnitsThatGetReadyTogetherAskForATurnEach()
    {
        var channel = SceneConstant.UIContainer.Add<ServerPvpChannel>();
        var player = new PVPUserData();
        channel.RequestTurn(player);
        channel.RequestTurn(player);
        Settle();

        Assert.Equal(2, Pvp.Requests.Count(request => request.Path == ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE));
    }

    [Fact]
    public void TwoEqualUnitsGotTogetherAreBothAnnounced()
    {
        DataManage.Player.societyId = 5;
        for (var unit = 0; unit < 2; unit++) ChatManager.AnnounceUnit(1203, stars: 5);
        Settle();

        // One request per unit on each of the two connections.
        Assert.Equal((2, 2), (Chat.Requests.Count, Main.Requests.Count));
    }

    private sealed class Asker : Component;
}
