namespace Yorunami.Server.Tests;

public sealed class LivelyClubTests() : PvpTest(Townspeople.Lively)
{
    [Fact]
    public void ByTheMiddleOfTheWeekNearlyEverybodyHasWonAMatch()
    {
        var winless = Server.Get<Town>().All.Count(each => Server.Get<WeekCounts>().Of(each.Id).Wins == 0);
        Assert.InRange(winless, 0, 10);
    }

    [Fact]
    public void WhoStaysInTheLobbyIsInvitedAndFindsBothCampsManned()
    {
        var (seconds, reply) = (0, default(Reply));
        for (; seconds < 200 && !Me.Main.Pushes.Exists(push => (int)push["type"]! == 12); seconds += 3)
        {
            Wait(3);
            reply = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { list = 1 });
            Me.Main.Collect();
        }

        Assert.InRange(seconds, 45, 160);
        Assert.All(["red", "white"], camp => Assert.InRange((int)reply!.Update["sysRedwhite"]![camp]!, 5, 55));
        Assert.Equal("000", Me.Accept((int)Me.Main.Pushes.Single(push => (int)push["type"]! == 12)["senderId"]!));
        Me.FindRivals();
        Wait(3.1);
        Assert.Equal(["RivalsFound"], Me.Heard());
    }
}
