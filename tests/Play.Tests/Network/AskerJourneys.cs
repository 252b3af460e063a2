/*
 * Makes a reply late or lost while the player leaves, pauses or goes on, and checks that it does
 * no harm when it comes. Tests set a mishap for one path, carry on, and then wait until the
 * request has run its course. What must be absent is checked after that wait, since an earlier
 * look would prove nothing.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A reply that is late or lost, while the player has gone on with something else.</summary>
public sealed class AskerJourneys
{
    private const double SecondsUntilGivenUp = 16;

    [Fact]
    public void ASearchForARivalIsForgottenOnceThePlayerHasLeftTheDuels() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        var searches = game.Overhear(ApiPaths.PVP_FIND_RIVAL);
        game.Line.Mishaps[ApiPaths.PVP_FIND_RIVAL] = Mishap.Late;
        game.Tap("btnNormal");
        game.Tap("cancelBtn");
        game.PressBack();
        game.WaitForControl("btn1v1");
        game.Tap("btn1v1");
        game.WaitForControl("btnNormal");

        game.Wait(SecondsUntilGivenUp);
        // The same screen is open again, so a late reply could be taken for a new search. One
        // request in all shows that none was made.
        Assert.Single(searches);
        Assert.True(game.CanTap("btnNormal"));
    });

    [Fact]
    public void ALostReplyIsAskedForAgainInTimeAlsoWhileTheFightIsPaused() => Journey.Play(game =>
    {
        game.StartAt("battle-pause");
        var isAnswered = false;
        game.Line.Mishaps[ApiPaths.GET_TUTORIAL_JSON] = Mishap.Lost;
        // The pause menu itself asks, so the repeat has to be timed while the fight stands still.
        game.Find<PauseMenu>()!.Ask<GetJsonTutorialStepApi>(request => request.Call()).Then(() => isAnswered = true);

        game.WaitUntil(() => isAnswered, seconds: 12);
        game.ExpectErrors("api WaitTimeout");
        game.Tap("resumeBtn");
        game.WaitForControls();
        game.Wait(SecondsUntilGivenUp);
        Assert.NotNull(BattleManage.GetInstance());
    });

    [Fact]
    public void AnInvitationWhoseReplyIsLostCountsOnce() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        game.Line.Mishaps[ApiPaths.PVP_INVITER_FRIEND] = Mishap.Lost;
        var friend = game.InviteAFriend();
        friend.Do(other => other.Tap("acceptBtn"));
        game.WaitFor<PVPCombinedSkillSelectUI>();

        game.Wait(SecondsUntilGivenUp);
        game.ExpectErrors("api WaitTimeout");
        Assert.Null(MessageBoxManage.GetInstance().showData);
        Assert.NotNull(game.Find<PVPCombinedSkillSelectUI>());
    });

    [Fact]
    public void AnotherRaidFightIsNoLongerOfferedOnceTheResultIsLeft() => Journey.Play(game =>
    {
        game.StartAt("raid-result");
        game.Line.Mishaps[ApiPaths.RaidEventGetData] = Mishap.Late;
        game.Tap("btn2");
        game.Find<ComPanel>()!.Leave();
        game.WaitFor<RaidEventView>();
        // Two seconds beyond the delay make sure that the reply has arrived before its absence of
        // effect is checked.
        game.Wait(MemoryLine.LateSeconds + 2);
        Assert.Null(game.Find<StandbyUI>());
    });
}
