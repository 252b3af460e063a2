/*
 * Runs the lobby with townspeople who act unprompted, and checks the weekly wins they collect and
 * the invitation that reaches a waiting player, whose acceptance must lead on to a match.
 */
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>What townspeople do in the lobby by themselves.</summary>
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
        var seconds = 0;
        var reply = default(Reply);
        // Ends at the first invitation or at 201 seconds, in steps of three, and the range below
        // rejects that 201 as too late.
        while (seconds < 200 && !Me.Main.Pushes.Exists(IsInvitation))
        {
            Wait(3);
            seconds += 3;
            reply = Me.Main.Ask(ApiPaths.PVP_FIND_FRIEND_LIST, new { list = 1 });
            Me.Main.Collect();
        }

        Assert.InRange(seconds, 45, 160);
        Assert.All(["red", "white"], camp => Assert.InRange((int)reply!.Update["sysRedwhite"]![camp]!, 5, 55));
        Assert.Equal(SUCCESS, Me.Accept((int)Me.Main.Pushes.Single(IsInvitation)["senderId"]!));
        Me.FindRivals();
        Wait(3.1);
        Assert.Equal(["RivalsFound"], Me.Heard());
    }
}
