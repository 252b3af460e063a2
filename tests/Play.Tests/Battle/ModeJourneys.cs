/*
 * Plays the fights that are not quests: a raid, an arena fight and a live two against two, each
 * from its own setup to the screen it leads back to. The clock is tested from both sides, against
 * a program that stood still and against a victory that falls together with the end of the time.
 * The server and the other players are played by the test: a mishap is placed on the line, and
 * engine events are pushed through a recording channel. Both must be in place before the step that
 * reacts to them.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Play.Tests;

/// <summary>Raid, arena and live fights: their clocks and HUDs, and the way home at their end.</summary>
public sealed class ModeJourneys
{
    private const int RaidBoss = 700001, HpLeft = 50000;

    [Fact]
    public void ARaidRunsAgainstTheClock() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Raid(RaidBoss, HpLeft, Bands.WithHealer(level: 40)));
        game.WaitForControls();
        game.Wait(12);
        game.FightUntil<FloatingText>();
        game.Wait(0.2);
        var boss = BattleManage.GetInstance()!.enemyTroops.GetHeros()[0];
        // The boss must have been hurt but not felled, so both ends of the health it came with are
        // left out.
        Assert.InRange(boss.ShownHp, 1, HpLeft - 1);
        Assert.True(game.Shows($"{boss.ShownHp:N0} /"));

        game.FightUntil<RaidBattleResult>();
        game.Answer("raidLeftGuild");
        game.WaitForHome();
    });

    [Theory]
    [InlineData("battle-arena")]
    [InlineData("battle-raid")]
    public void TheClockWaitsForAProgramThatStoodStill(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var left = BattleManage.GetInstance()!.Countdown.SecondsLeft;
        // The standstill must not be charged to the clock. Only the half second after it may pass,
        // so with 90 seconds left the clock must show between 89 and 90.
        game.StandStill(130);
        game.Wait(0.5);

        Assert.InRange(BattleManage.GetInstance()!.Countdown.SecondsLeft, left - 1, left);
    });

    // It takes seconds to show the last blow, and the clock may run out in them.
    [Theory]
    [InlineData("battle-arena")]
    [InlineData("battle-raid")]
    public void AVictoryStandsThoughTheTimeRunsOutWhileTheLastBlowIsShown(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var battle = BattleManage.GetInstance()!;
        game.RoutUntil(() => battle.IsVictoryDue);
        // The time is made to run out right after the victory is due and before the battle is
        // over. The event is called through the concrete type of each mode.
        if (battle is ArenaBattleManage arena) arena.TimerOutEvent();
        else ((RaidBattleManage)battle).TimerOutEvent();

        game.WaitUntil(() => battle.isGameOver);
        // The late end of the clock must not turn the win into a defeat of the heroes.
        Assert.False(battle.Queue!.isAllHeroOver);
    });

    [Fact]
    public void AnArenaFightEndsEvenWhenItsReportIsRefused() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Arena(Bands.Fireworks(level: 30), Bands.Rivals(playerId: 77, level: 20)));
        game.WaitFor<VersusTitle>();
        game.WaitForCue("58_hsbattle01");
        game.Wait(1.2);
        game.WaitForControls();
        game.Tap("AutoBtn");
        game.Wait(9);

        // Set before the fight ends, so that the report sent at its end is the one refused.
        game.Line.Mishaps[ApiPaths.ARENA_BATTLE_END] = Mishap.Refused;
        game.FightUntil<MessageBox>();
        // The box needs time to be read before back may close it.
        game.Wait(Sight.SecondsToRead);
        game.PressBack();
        game.WaitFor<ArenaStandbyUI>();
    });

    [Fact]
    public void TwoAgainstTwoWaitsBehindItsTitleAndHasNoPause() => Journey.Play(game =>
    {
        game.EnterBattle(TwoAgainstTwo).Owner.Add<RecordingChannel>();
        game.WaitFor<PVPStageTitle>();
        game.Wait(4);
        // Four seconds on there is still no HUD: the title stays until the event says that the
        // fight is ready.
        Assert.Null(game.Find<HudControls>());

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_IS_READY);
        game.WaitForControls();
        game.WaitForText("スキルを選んでください");
        game.Wait(0.5);
        game.PressBack();
        // Back has just been pressed, so a pause menu would offer its resume button here.
        Assert.DoesNotContain(["AutoBtn", "SetBtn", "SpeedBtn", "resumeBtn"], game.CanTap);

        // These are the ids of both opponents below. With the two of them gone, the fight comes to
        // its end.
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, "78");
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, "79");
        game.FightUntil<MessageBox>();
        game.Tap("MessageBox/enterBtn");
        game.WaitFor<PVPUI2v2StandbyUI>();
    });

    private static void TwoAgainstTwo()
    {
        var partner = new PVPUserData();
        partner.Decode(JsonNode.Parse(TeamText(77, "ソラ", first: 3))!.AsObject());
        // The opponents go in as JSON texts, while the partner above is parsed into an object
        // first.
        var opponents = new JsonArray(TeamText(78, "みかん", first: 1), TeamText(79, "タケル", first: 0));
        BattleData.GetInstance().PVPDecode(opponents, Bands.Fireworks(level: 20)[..2], partner, []);
    }

    private static string TeamText(int playerId, string name, int first)
    {
        var units = Bands.Rivals(playerId, level: 20);
        // Takes two units that stand two places apart and wraps round at the end. Among four
        // units, first: 3 gives 3 and 1.
        var team = JsonNode.Parse(BattlePVPQuestData.PVPpbm([units[first], units[(first + 2) % units.Count]]))!;
        team["playerId"] = playerId;
        team["name"] = name;
        return team.ToJsonString();
    }
}
