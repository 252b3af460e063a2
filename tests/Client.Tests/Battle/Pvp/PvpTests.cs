/*
 * Drives the client of player 1 through a match. RecordingChannel takes the place of the
 * connection: Push posts what the server would send, and Sent keeps what the client has said, in
 * order. Join decodes the teams, makes the units plain and opens the battle; Go then announces the
 * start and notes its time, from which Receive works out the step of a command. So Receive may be
 * called only after Go. The base class fails a test that leaves errors in the host, so expected
 * ones must be removed.
 */
using System.Text.Json.Nodes;
using Kind = Yorunami.Client.EBuffTargetType;

namespace Yorunami.Client.Tests;

/// <summary>Tests one client of a PVP match. The test plays the server and the other players.</summary>
public sealed class PvpTests : BattleTest
{
    private const int Rival = 2;
    private const int Partner = 3;
    private const int SecondRival = 4;

    private RecordingChannel channel = null!;
    /// <summary>
    /// The real time at which Go announced the start. Receive divides the time since then by the
    /// length of a step to get the command's randomSeed.
    /// </summary>
    private double began;

    [Fact]
    public void ACommandTravelsAsCompactTextAndReadsBack()
    {
        const string Text = """{"attacker":[7],"defenders":[],"skill":5,"randomSeed":-9,"pvpParams":"""
            + """{"7_8":[{"isCrit":1,"isStun":0,"hp":-3,"elementalStatus":2}]},"playerId":1}""";
        var command = new PVPData();

        command.Decode(JsonNode.Parse(Text)!.AsObject());

        // The texts are compared whole, so the order of the fields counts, and so does the lack of
        // spaces.
        Assert.Equal(Text, command.ToString());
        Assert.True(command.GetParam(8)!.isCrit);
    }

    [Fact]
    public void ATeamTextIsTheOtherClientsOpponent()
    {
        // The quotes, the backslash and the letters outside ASCII would expose a mistake in the
        // escaping.
        DataManage.Player.name = "\"DJ\" ソラ\\";
        var team = BattleSetUp.StartingTeam(level: 7);
        var text = BattlePVPQuestData.PVPpbm([team[0], null, team[2]]);

        Data.PVPDecode(new JsonArray(text), team, new PvpMatchKeys("room", "match"), []);

        Assert.Equal(DataManage.Player.name, ((BattlePVPQuestData)Data.questData).enemyPVPDataList[0].name);
        // The empty seat in the middle stays empty: the units keep places 0 and 2 instead of
        // moving together.
        Assert.Equal([(0, 7, true), (2, 7, false)], Data.enemys!.Select(unit => (unit.pos, unit.lv, unit.isLeader)));
    }

    [Fact]
    public void AMatchDoesNotBearTheNameOfTheStageThatWasChosenBeforeIt()
    {
        MyPageManager.GetInstance().Chosen = BattleSetUp.ChoiceOf(130101);
        Join();
        Assert.Equal("", QuestCaption.OfBattle().Title);
    }

    [Fact]
    public void NothingMovesBeforeAllAreReadyAndAnOwnActionWaitsForItsTurn()
    {
        Join();
        Host.Run(3);
        Assert.Equal(["ready 1"], channel.Sent);
        Assert.Null(Queue.GetContextHero());

        Go();
        // Using the skill only asks the server for a turn. The action is shown, and its command
        // sent, after the turn has been granted below.
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        Host.Run(1);
        Assert.Empty(Shown);

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        var action = NextAction();
        Assert.Equal(["ready 1", "turn", $"command {PVPData.Of(action)}"], channel.Sent);
    }

    [Fact]
    public void CommandsRunInTheOrderOfTheirArrivalAheadOfOwnActions()
    {
        Join();
        Go();
        // The own action is lined up and granted before either command arrives, and still has to
        // come last.
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        Receive(Enemies[0], Hero);
        Receive(Enemies[1], Hero);

        Host.StepFrames(2);
        Assert.Equal(UnitLogicActionStatus.Wait, Enemies[0].status);
        Battle.Until(() => Shown.Count == 3);

        Assert.Equal([Enemies[0], Enemies[1], Hero], Shown.Select(item => item.attacker));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"attacker":[20000]}""")]
    [InlineData("""{"attacker":["x"],"defenders":[],"skill":5,"randomSeed":1,"pvpParams":{},"playerId":2}""")]
    [InlineData("""{"attacker":[1,2],"defenders":[],"skill":5,"randomSeed":1,"pvpParams":{},"playerId":2}""")]
    public void ACommandThatCannotBeReadIsLoggedAndNothingRuns(string text)
    {
        Join();
        Go();

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_COMMAND, text);
        Host.Run(1);

        Assert.Empty(Shown);
        // RemoveAll counts the expected error and also takes it away, since Dispose would fail the
        // test for it.
        Assert.Equal(1, Host.Errors.RemoveAll(error => error.ToString()!.Contains("Unreadable")));
    }

    [Fact]
    public void OnlyTheHoldersClientAsksForACounterAttack()
    {
        Join();
        Go();
        var counter = Rows.Buff(Kind.CounterAttckBuffLogic, moment: EComputingTimeType.Get_Hurt);
        // All units would strike back. The enemy's blow makes Hero counter, for which this client
        // asks a turn; that counter hits Enemy in turn, whose answer is the other client's
        // business. Hence there is one "turn" in the list, not two.
        Enemies.Append(Hero).ToList().ForEach(unit => Lay(counter, unit));

        Receive(Enemy, Hero);
        NextAction();
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        NextAction();

        Assert.Equal(["ready", "turn", "command"], channel.Sent.Select(said => said.Split(' ')[0]));
    }

    [Fact]
    public void ATurnIsGivenBackWhenItsUnitHasFallen()
    {
        Join();
        Go();
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        // Hero falls after asking for the turn and before getting it, so the turn can't be used
        // and must be handed back.
        Hero.AddHP(-PlainHp);

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        Host.Run(0.1);

        Assert.Equal("drop", channel.Sent[^1]);
    }

    /// <summary>
    /// Each side has two units of 1,000 HP. Without damage the shares are equal, which isn't a win;
    /// with 1 HP gone the rival has 1,999 of 2,000, and that is enough.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void AtTimeOverOnlyTheGreaterShareOfHPWins(int damageDone, bool isWon)
    {
        Join();
        Go();
        Enemy.AddHP(-damageDone);

        Battle.Until(() => Battle.IsWon is not null, seconds: 105);

        Assert.Equal(new BattleEnding(BattleEndingKind.PvpResult, isWon), Ending);
        Assert.Contains("finish", channel.Sent);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void TheCountdownEndsWithTheLastOwnActionHoweverLateTheStartWasRead(int secondsLate)
    {
        // The game reads its connections before the battle has its frame.
        var reader = new SceneObject("Connections").Add<FrameAction>();
        Join();
        // The start is read within the long frame itself. With a frame of 8 s the countdown must
        // stand at 91 afterwards, so the delay is taken off it.
        reader.Next = () => RecordingChannel.Push(EngineEventType.PVP_BATTLE_IS_READY);
        Host.StepAsWindow(secondsLate);
        Assert.Equal(99 - secondsLate, Manager.Countdown.SecondsLeft);

        Battle.Until(() => Manager.Countdown.SecondsLeft == 1);
        TakeTurn(Hero);
        NextAction();
        Battle.Until(() => Manager.Countdown.SecondsLeft == 0);
        // At zero the turn is still granted, but the client gives it back. Only the action from
        // the last second has been shown.
        TakeTurn(Heroes[1]);
        Host.StepFrames(2);

        Assert.Equal((1, "drop"), (Shown.Count, channel.Sent[^1]));
    }

    [Fact]
    public void ACommandThatWasSentInTimeCountsAndAnOwnActionAfterTheCountdownDoesNot()
    {
        Join();
        Go();
        // This puts the own side 150 HP ahead. The test expects a defeat, so both commands below
        // have to count, and the own action must not.
        Enemy.AddHP(-150);
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        Host.Run(99);

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        Host.StepFrames(2);
        // Go ran for 0.5 s and the test for 99 s more, so a command from one second ago was sent
        // about 98.5 s into the match, just within the countdown of 99.
        Receive(Enemies[0], Hero, secondsAgo: 1);
        Receive(Enemies[1], Hero, secondsAgo: 1);

        Assert.False(Battle.Until(() => Battle.IsWon is not null, seconds: 10).IsWon);
        Assert.Equal(Enemies, Shown.Select(item => item.attacker));
        Assert.Contains("drop", channel.Sent);
    }

    /// <summary>
    /// A delay of 1.5 s is accepted and one of 2.5 s is too late, unless the client itself was held
    /// up by a frame of that length. Even the late command is carried out, as NextAction shows; it
    /// only logs an error.
    /// </summary>
    [Theory]
    [InlineData(1.5, 0, false)]
    [InlineData(2.5, 2.5, false)]
    [InlineData(2.5, 0, true)]
    public void ACommandMeetsItsStepAfterASlowWayOrALongFrame(double secondsAgo, double longFrame, bool isTooLate)
    {
        Join();
        Go();
        Host.Run(5);
        Host.StepAsWindow(longFrame);

        Receive(Enemy, Hero, secondsAgo);
        NextAction();

        Assert.Equal(isTooLate ? 1 : 0, Host.Errors.RemoveAll(error => error.Text.Contains("too late")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATurnThatPoisonSpoilsAsItComesStillTellsTheOthersTheStep(bool fellsTargets)
    {
        Join();
        Go();
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        foreach (var victim in fellsTargets ? Enemies : [Hero])
        {
            // This leaves 1 HP, so that the poison fells the victim.
            victim.AddHP(1 - PlainHp);
            Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), victim);
            Lay(Rows.Buff(Kind.PoisonBuffLogic, 50, lasts: 5000, every: 500, isDebuff: true), victim, caster: victim);
        }

        Host.Run(1);
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        Host.StepFrames(2);

        Assert.Equal((!fellsTargets, fellsTargets), (Hero.IsDead, Enemies.All(enemy => enemy.IsDead)));
        // The last message is a command and not a "drop", although no action is shown.
        Assert.Equal(["ready", "turn", "command"], channel.Sent.Select(said => said.Split(' ')[0]));
        Assert.Empty(Shown);
    }

    [Fact]
    public void ACommandWithoutATargetIsDropped()
    {
        Join();
        Go();
        // No target means an empty list of defenders. The command must vanish without an error and
        // without holding up the one behind it.
        Receive(Enemy, defender: null);
        Receive(Enemies[1], Hero);

        Host.Run(3);
        Assert.Equal([Enemies[1]], Shown.Select(item => item.attacker));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(9.5)]
    public void AHitchAtTheStartOrOverTheEndLosesNoCommand(double overTheEnd)
    {
        Join();
        Go();
        Host.StepAsWindow(2.5);
        // By now 0.5 s and 2.5 s have passed, so this command belongs to a moment 0.1 s after the
        // start, before the long frame.
        Receive(Enemy, Hero, secondsAgo: 2.9);

        Host.Run(93.5);
        Host.StepAsWindow(overTheEnd);
        Host.StepFrames(3);
        // The long frame began 96.5 s into the match, and this command was sent about 0.1 s later.
        // That is before the countdown's end at 99 s, although the frame ran past it.
        Receive(Enemy, Hero, secondsAgo: overTheEnd - 0.1);

        Battle.Until(() => Battle.IsWon is not null, seconds: 15);
        Assert.Equal(2, Shown.Count);
    }

    [Fact]
    public void BuffsRunOutAndTheFallenRiseWhileNobodyActs()
    {
        Join();
        Go();
        Lay(Rows.Buff(Kind.IceBuffLogic, lasts: 2000, isDebuff: true), Hero);
        Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), Enemy);
        Enemy.AddHP(-PlainHp);

        Host.Run(5);

        // The ice lasted 2 s of the 5. Enemy has risen with 20 percent of 1,000 HP, and its view
        // must have stood up too.
        Assert.Equal((false, 200, false), (Hero.IsKnockedOut, Enemy.hp, ViewOf(Enemy).HasFallen));
    }

    [Fact]
    public void APartnerWhoLeavesIsStoodInForAndOpponentsWhoLeaveLose()
    {
        Join(withPartner: true);
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, $"{Partner}");
        // The client reports itself ready, and then once more in the name of the partner who has
        // left.
        Assert.Equal(["ready 1", $"ready {Partner}"], channel.Sent);

        Go();
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
        // The test orders no skill here: the client chooses an action for the partner's units by
        // itself, and sends it under the partner's id.
        Assert.Equal(Partner, PVPData.Of(NextAction()).playerId);

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, $"{Rival}");
        Host.Run(5);
        Assert.Null(Battle.IsWon);

        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, $"{SecondRival}");
        Assert.True(Battle.Until(() => Battle.IsWon is not null, seconds: 5).IsWon);
        var stations = JsonNode.Parse((string)Battle.Result![1])!["stations"]!;
        // The partner who left is reported with 1 and the player who stayed with 0.
        Assert.Equal([(1, 0), (Partner, 1)],
            stations["stationA"]!.AsArray().Select(seat => ((int)seat!["playerId"]!, (int)seat["isOnline"]!)));
        Assert.True(Battle.Hud.Get<PVP2v2BattleResultApi>()!.launch);
    }

    [Fact]
    public void AnOpponentWhoGoesAfterTheLastBlowHasWonAllTheSame()
    {
        Join();
        Go();
        // The match is lost at this point, before the opponent leaves, and the escape must not
        // turn it into a win.
        foreach (var hero in Heroes) hero.AddHP(-PlainHp);
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_ESCAPE, $"{Rival}");

        Assert.False(Battle.Until(() => Battle.IsWon is not null, seconds: 10).IsWon);
    }

    [Fact]
    public void AMatchThatGoesTakesItsListenersAndClosesItsConnection()
    {
        Join();
        Go();
        // The event's name is taken while the battle still exists. Post returns false if nobody
        // listens, which is how the check below sees that the listeners are gone.
        var touch = BattleManage.TouchEventOf(Hero);

        Battle.Dispose();

        Assert.All(
            [touch, EngineEventType.PVP_BATTLE_TURN, EngineEventType.PVP_BATTLE_COMMAND, EngineEventType.PVP_BATTLE_ESCAPE],
            name => Assert.False(EngineEventManager.Post(name)));
        Assert.Equal("close", channel.Sent[^1]);
    }

    private static List<UserUnitData> TeamOf(int playerId) =>
        BattleSetUp.TeamOf(playerId, 1, [BattleSetUp.Hokuto, BattleSetUp.Chirin]);

    private static JsonObject TeamTextOf(int playerId)
    {
        var team = JsonNode.Parse(BattlePVPQuestData.PVPpbm(TeamOf(playerId)))!.AsObject();
        team["playerId"] = playerId;
        return team;
    }

    // Lets a command for a blow arrive from another player.
    // secondsAgo: How many seconds ago the command was sent.
    private void Receive(UnitLogic attacker, UnitLogic? defender, double secondsAgo = 0) => RecordingChannel.Push(
        EngineEventType.PVP_BATTLE_COMMAND,
        new PVPData
        {
            playerId = attacker.unitData.playerId,
            attackers = [attacker.unitId],
            defenders = defender is null ? [] : [defender.unitId],
            skill = attacker.UnitSkillList()[0].mSkillData.id,
            randomSeed = (int)((Clock.RealTime - secondsAgo - began) * 1000 / BattleQueueManage.StepMilliseconds),
        }.ToString());

    /// <summary>
    /// Grants the turn at once, without waiting for the client's request to show up in Sent.
    /// </summary>
    private void TakeTurn(UnitLogic hero)
    {
        HeadlessBattle.Touch(hero);
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, hero);
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_TURN);
    }

    private void Join(bool withPartner = false)
    {
        var message = new JsonArray(TeamTextOf(Rival).ToJsonString());
        if (withPartner)
        {
            var partner = new PVPUserData { redisKey = "room", onlyIdKey = "match" };
            partner.Decode(TeamTextOf(Partner));
            message.Add(TeamTextOf(SecondRival).ToJsonString());
            Data.PVPDecode(message, TeamOf(1), partner, []);
        }
        else
        {
            Data.PVPDecode(message, TeamOf(1), new PvpMatchKeys("room", "match"), []);
        }

        // The fighters are made from these records when the battle opens, so they must be made
        // plain before that. Unlike Start, this doesn't hold the sides back; the match itself does
        // so until turns and commands come.
        Data.friends.Concat(Data.enemys!).ToList().ForEach(MakePlain);
        Open(scene => channel = scene.Add<RecordingChannel>());
    }

    private void Go()
    {
        RecordingChannel.Push(EngineEventType.PVP_BATTLE_IS_READY);
        // Noted before any frame runs, so that the steps of commands count from the start and not
        // from the end of the half second below.
        began = Clock.RealTime;
        Host.Run(0.5);
    }

    /// <summary>
    /// Runs an action once, inside a frame. Next is cleared before the call, so an action could set
    /// the one for the next frame without losing it.
    /// </summary>
    private sealed class FrameAction : Component
    {
        public Action? Next { get; set; }

        protected override void OnFrame()
        {
            var action = Next;
            Next = null;
            action?.Invoke();
        }
    }
}
