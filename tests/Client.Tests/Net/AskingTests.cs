namespace Yorunami.Client.Tests;

/// <summary>Several who ask for the same within one frame.</summary>
public sealed class AskingTests : NetTest
{
    [Fact]
    public void ASecondTapAsksOnceButAnotherScreenGetsItsOwnAnswer()
    {
        var (screen, other) = (SceneConstant.UIContainer.Add<Asker>(), SceneConstant.UIContainer.Add<Asker>());
        foreach (var asker in (Asker[])[screen, screen, other])
            asker.Ask<GetLeadCodeApi>(request => request.GetLeadCode()).Then(() => Diary.Add(asker == screen ? "screen" : "other"));
        Settle();
        Assert.Equal(2, Main.Requests.Count);

        Main.Reply();
        Main.Reply();
        Settle();
        Assert.Equal(["screen", "other"], Diary);
    }

    [Fact]
    public void TwoUnitsThatGetReadyTogetherAskForATurnEach()
    {
        var (channel, player) = (SceneConstant.UIContainer.Add<ServerPvpChannel>(), new PVPUserData());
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

        Assert.Equal((2, 2), (Chat.Requests.Count, Main.Requests.Count));
    }

    private sealed class Asker : Component;
}
