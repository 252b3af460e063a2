/*
 * Closes the window at many moments of a fight and checks whether the game asks, ends or waits,
 * and what the server then holds. Tests within one run use Journey.Play. Those that need the next
 * start share an Installation between two runs, so that the second finds what the first left
 * behind. An open fight brings up a question whose key depends on its kind, while a victory that
 * is due is first reported. Several tests silence or delay the server to catch the moments in
 * between.
 */
namespace Yorunami.Play.Tests;

/// <summary>What happens to a fight when the player closes the game's window.</summary>
public sealed class ClosingJourneys
{
    private const int CrowdedQuest = 110307, QuestWithScene = 110510;

    /// <summary>
    /// The order counts: the test compares with &gt;= Fight, so Fight and the two moments after it
    /// wait for the controls first.
    /// </summary>
    public enum Moment { StartUnanswered, SceneBefore, Fight, RetireQuestion, DefeatPanel }

    public static TheoryData<Moment> Moments => [.. Enum.GetValues<Moment>()];

    /// <summary>
    /// False also while there is no battle HUD, because the pattern needs an instance.
    /// </summary>
    private static bool IsPaused => BattleUIManage.instance is { Menu.IsOpen: true };

    [Fact]
    public void ClosingAsksFirstAndTheFightWaitsForTheAnswerEvenWhileItLoads() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3);
        SceneConstant.sceneController.Load(SceneEnum.Battle, EMTipsType.GAME_STORY);
        // A tenth of a second after the load begins, the battle is not ready, so the question
        // comes up over the loading.
        game.Wait(0.1);
        game.Host.CloseWindow();
        game.WaitForBox("closeInFight");
        game.WaitUntil(() => BattleManage.GetInstance() != null);
        game.Wait(10);
        // Ten seconds after the battle object appears there is still no queue, so the question
        // holds back the fight's beginning and not merely its blows.
        Assert.Null(BattleManage.GetInstance()!.Queue);
        game.PressBack();
        game.WaitForControls();
        Assert.True(game.Host.IsPlaying);

        game.Host.CloseWindow();
        game.WaitForBox("closeInFight");
        game.Wait(2);
        // Closing again, two seconds after the question came, counts as a yes: one frame later the
        // game has ended.
        game.Host.CloseWindow();
        game.Host.StepFrames(1);
        Assert.False(game.Host.IsPlaying);
    });

    [Fact]
    public void HoldingTheCloseButtonAsksButDoesNotAnswer() => Journey.Play(game =>
    {
        game.StartAt("battle-hud");
        // A hundred requests 0.03 seconds apart make about three seconds of holding. None of them
        // may count as the second, deliberate closing that answers the question.
        for (var repeat = 0; repeat < 100; repeat++)
        {
            game.Host.CloseWindow();
            game.Wait(0.03);
        }

        Assert.Equal((true, true), (game.Host.IsPlaying, game.IsAsked("closeInFight")));
    });

    [Theory]
    [InlineData("gacha")]
    [InlineData("battle-hud")]
    public void ABoxThatHasJustComeUpDoesNotKeepTheWindowOpen(string stop) => Journey.Play(game =>
    {
        game.StartAt(stop);
        // With a message already up, closing ends the game within a frame, even in the fight,
        // where the question would otherwise come.
        MessageBoxManage.Tell("guildkaifangle");
        game.Host.CloseWindow();
        game.Host.StepFrames(1);
        Assert.False(game.Host.IsPlaying);
    });

    [Fact]
    public void TheQuestionComesAndGoesWithoutAGlimpseOfThePauseMenu() => Journey.Play(game =>
    {
        game.StartAt("battle-hud");
        // The check is set up before the window is closed, so it covers the frames in which the
        // question comes and those in which it goes. It passes if there is no menu or its dialog
        // is fully transparent.
        game.EveryFrame(() => Assert.False(game.Find<PauseMenu>() is { dialog.Alpha: > 0 }));
        game.Host.CloseWindow();
        game.Answer("closeInFight", "cancelBtn");
        game.Wait(0.5);
        Assert.False(IsPaused);
    });

    [Fact]
    public void APausedFightIsStillPausedAfterTheQuestion() => Journey.Play(game =>
    {
        game.StartAt("battle-pause");
        game.Host.CloseWindow();
        game.Answer("closeInFight", "cancelBtn");
        game.Wait(0.5);

        // The menu must be both open and fully opaque again, so a menu that stays hidden after the
        // question fails here.
        Assert.Equal((true, 1f), (IsPaused, game.Find<PauseMenu>()?.dialog.Alpha));
    });

    // The server hears of the defeat at once, or else at the next start. If the game is already asking whether to give up, it
    // doesn't ask again.
    [Theory]
    [MemberData(nameof(Moments))]
    public void ClosingTheWindowGivesUpAFightThatHasBegun(Moment moment)
    {
        using var installation = new Installation();
        // These are kept outside the two runs because the second compares the player's energy with
        // what the first one read.
        var before = 0;
        var cost = 0;
        installation.Play(game =>
        {
            // Everything up to 110509 is cleared, which leaves 110510 as the next quest, the one
            // chosen below as 5-10.
            game.StartAs(Prepared.MidGame, draft => draft.ClearUpTo(QuestWithScene - 1));
            game.GoToStandby("5-10");
            before = DataManage.Player.missionEn;
            cost = MasterDataManage.Require<MQuest>(QuestWithScene).ap;
            game.ReadsScenes = moment == Moment.SceneBefore;
            // Without its answer the start stays open, and nothing is waited for after the tap, so
            // the window closes on a fight that has not begun.
            if (moment == Moment.StartUnanswered) game.Line.Mishaps[ApiPaths.BATTLE_START_NPC] = Mishap.Late;
            game.Tap("StartBattleBtn");
            if (moment == Moment.SceneBefore) game.WaitUntil(() => NovraManager.Instance.IsPlaying);
            if (moment >= Moment.Fight) game.WaitForControls();
            if (moment == Moment.RetireQuestion)
            {
                game.Tap("SetBtn");
                game.Tap("retireBtn");
                game.WaitForBox("pauseRetireQuestion");
                game.Wait(1.2);
            }

            if (moment == Moment.DefeatPanel)
            {
                game.FellTheHeroes();
                game.WaitForControl("quitBtn");
            }

            game.Host.CloseWindow();
            // At the retreat question no second question comes: closing the window is itself the
            // answer, and the game must end without another tap.
            if (moment != Moment.RetireQuestion) game.Answer("closeInFight");
            game.WaitUntil(() => !game.Host.IsPlaying, seconds: 1);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Wait(1);

            // A fight whose start was never answered has not begun, and costs nothing.
            var isGivenBack = moment == Moment.StartUnanswered;
            // With 50 energy before and a cost of 8, the next start shows 50 if the start was
            // never answered and 42 in the other cases. Only the refunded case shows the text
            // about an interruption.
            Assert.Equal(isGivenBack ? before : before - cost, DataManage.Player.missionEn);
            Assert.Equal(isGivenBack, game.Shows("中断"));
        });
    }

    // The fight is won long before the last enemy has been seen to fall. The pause menu can still be opened then, but offers
    // no retreat.
    [Theory]
    [InlineData("battle-hud", Server.Merit.QuestWon)]
    [InlineData("arena-fight", Server.Merit.ArenaWon)]
    [InlineData("raid-standby", Server.Merit.RaidFought)]
    public void AVictoryIsReportedBeforeTheWindowCloses(string stop, Enum merit) => Journey.Play(game =>
    {
        game.StartAt(stop);
        if (stop == "raid-standby") game.Tap("StartBattleBtn");
        game.WaitForControls();
        // Read once the fight is running, so that only what the victory adds is counted.
        var before = Total();
        game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
        game.Tap("SetBtn");
        Assert.Equal((true, false), (game.CanTap("resumeBtn"), game.CanTap("retireBtn")));
        game.Host.CloseWindow();
        game.Host.StepFrames(2);
        game.Host.CloseWindow();
        // Ends on either outcome, a closed window or a box that has come up. The check below tells
        // them apart, as a box would leave the manage not idle. The total must rise by exactly
        // one, although the window was closed twice.
        game.WaitUntil(() => !game.Host.IsPlaying || !MessageBoxManage.IsIdle, seconds: 2);

        Assert.Equal((true, before + 1), (MessageBoxManage.IsIdle, Total()));

        int Total() => game.Server.Read(game.Account.PlayerId, player => Server.Merits.Total(player, (Server.Merit)merit));
    });

    [Fact]
    public void TheWindowWaitsOnlyBrieflyForASilentServerWhichHearsOfTheVictoryLater()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAt("battle-hud");
            game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
            // The server falls silent only after the victory is due, so the report has nowhere to
            // go. The window must still be open after one second and closed within two more.
            game.Server.IsStill = true;
            game.Host.CloseWindow();
            game.Wait(1);
            Assert.True(game.Host.IsPlaying);
            game.WaitUntil(() => !game.Host.IsPlaying, seconds: 2);
            game.Server.IsStill = false;
        });
        // The same installation starts again with the server answering. The quest can only count
        // as cleared if the report was kept and sent now.
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.WaitUntil(() => QuestProgress.IsCleared(MasterDataManage.Require<MQuest>(110504)), seconds: 2);
        });
    }

    [Fact]
    public void ClosingAsksOnceARevivalIsPaidForThoughTheDefeatStillShows() => Journey.Play(game =>
    {
        game.StartAt("battle-defeat");
        // The answer to the revival is delayed, so the window is closed after the player has paid
        // but while the defeat still shows. Once the question is cancelled, the revival must still
        // arrive and give back the controls.
        game.Line.Mishaps[ApiPaths.BATTLE_RELIVE] = Mishap.Late;
        game.Tap("reliveBtn");
        game.Answer("huafeishuijinfuhuoqueren");
        game.Wait(1);
        game.Host.CloseWindow();
        game.Answer("closeInFight", "cancelBtn");
        game.WaitForControls();
    });

    // The earlier fight is still there behind the team's screen. Its damage must not be reported for the new fight.
    [Fact]
    public void ClosingAlsoAsksInARaidFightThatWasJustStartedFromAResult() => Journey.Play(game =>
    {
        game.StartAt("raid-result");
        game.Tap("btn2");
        game.Tap("StartBattleBtn");
        // The first request belongs to the fight behind the result; the second shows that the new
        // one has been asked for.
        game.WaitUntil(() => game.Line.RequestsTo(ApiPaths.RaidEventFight).Count == 2);
        game.Host.StepFrames(2);
        game.Host.CloseWindow();
        game.Answer("closeInFight");
        game.WaitUntil(() => !game.Host.IsPlaying, seconds: 1);

        // The last report belongs to the new fight, in which no blow has fallen yet. Any other
        // number would come from the earlier fight.
        Assert.Contains("\"damageAmount\":0,", game.Line.RequestsTo(ApiPaths.RaidDefeat)[^1].Parameters);
    });

    [Fact]
    public void TheWindowStillClosesAfterTheGameHasRestarted() => Journey.Play(game =>
    {
        game.StartAt("battle-hud");
        game.RoutUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true });
        game.Server.IsStill = true;
        game.Host.CloseWindow();
        game.Wait(1);
        // The restart comes while the closing still waits for the silent server. That wait must
        // not survive it: at the title, a new request has to end the game in one frame.
        GameInitialization.Restart();
        game.Server.IsStill = false;
        game.WaitForControl("btnLogo");
        game.Host.CloseWindow();
        game.Host.StepFrames(1);
        Assert.False(game.Host.IsPlaying);
    });

    [Fact]
    public void TheQuestionLiesAboveASceneInTheFight() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        game.WaitUntil(() => BattleManage.GetInstance() != null);
        // Set only once the battle exists, so the scene caught here is one that plays during the
        // fight.
        game.ReadsScenes = true;
        game.WaitUntil(() => NovraManager.Instance.IsPlaying);
        game.Host.CloseWindow();
        game.Answer("closeInFirstFight", "cancelBtn");

        Assert.False(game.IsAsked("closeInFirstFight"));
        Assert.True(NovraManager.Instance.IsPlaying);
        Assert.True(game.Host.IsPlaying);
    });

    [Fact]
    public void AMatchGoesOnBehindTheQuestionAndItsEndPutsTheQuestionAway() => Journey.Play(game =>
    {
        game.StartAt("pvp-duel");
        game.Tap("btnEasy");
        game.PlayAlong();
        game.Host.CloseWindow();
        game.WaitForBox("closeInDuel");

        // The question stays unanswered while the match is fought to its end, so this only returns
        // if the match isn't held by it.
        game.FightUntil<PVPUI2v2BattleResultUI>();

        // After a victory, the result can come in the same frame as its screen. The question sees it in the next one.
        game.Host.StepFrames(1);
        Assert.False(game.IsAsked("closeInDuel"));
        game.Host.CloseWindow();
        game.Host.StepFrames(1);
        Assert.False(game.Host.IsPlaying);
    });

    [Fact]
    public void AMatchOfPairsThatIsWonIsReportedBeforeTheWindowCloses() => Journey.Play(game =>
    {
        game.StartAt("pvp-pair");
        game.GetReady();
        game.PlayAlong();
        game.WaitUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true }, seconds: 200);
        game.Host.CloseWindow();
        game.WaitUntil(() => !game.Host.IsPlaying || !MessageBoxManage.IsIdle, seconds: 4);

        var ever = game.Server.Read(game.Account.PlayerId, player => player.State<Server.PvpRecord>().Ever);
        // One match can't bring five wins, so these are totals that include the record prepared
        // for this stop. They must change along with it.
        Assert.Equal((true, 5, 2), (MessageBoxManage.IsIdle, ever.Wins, ever.Defeats));
    });

    // The program is ended without a question, as by logging out of the machine while the band cheers.
    [Fact]
    public void AMatchOfPairsThatIsWonStaysWonWhenTheProgramIsEnded()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.StartAt("pvp-pair");
            game.GetReady();
            game.PlayAlong();
            game.WaitUntil(() => BattleManage.GetInstance() is { IsVictoryDue: true }, seconds: 200);
        });
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.Wait(1);
            var ever = game.Server.Read(DataManage.Player.playerId, player => player.State<Server.PvpRecord>().Ever);
            // An idle manage shows that the next start doesn't bring up a box, such as one about a
            // lost fight.
            Assert.Equal((5, 2, true), (ever.Wins, ever.Defeats, MessageBoxManage.IsIdle));
        });
    }

    [Fact]
    public void AfterClosingAMatchOfPairsTheNextStartSaysThatItIsLost()
    {
        using var installation = new Installation();
        // The run ends while the match is undecided. Compare the test above, which first waits
        // until the victory is due and so keeps it.
        installation.Play(game =>
        {
            game.StartAt("pvp-pair");
            game.GetReady();
            game.PlayAlong();
        });
        installation.Play(game =>
        {
            game.LogIn();
            game.WaitForText(LanguageManager.Get("lastFightLost", "対バン 2対2"));
        });
    }

    [Fact]
    public void AGuidedFightGoesOnWheneverTheQuestionHasInterruptedIt() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        var asked = 0;
        var nextAt = 0.0;
        // Alternates between following the guide and interrupting it until the home page appears.
        // Home is checked first, so no question is expected there.
        while (true)
        {
            game.FollowFingerUntil(() => IsHome() || IsTimeToClose());
            if (IsHome()) break;
            asked++;
            game.Host.CloseWindow();
            game.WaitForBox("closeInFirstFight");
            game.Wait(3);
            // The fight may end during the three seconds and take the question with it, so the
            // button is only tapped if the question is still there.
            if (game.IsAsked("closeInFirstFight")) game.Tap("MessageBox/cancelBtn");
            // Leaves the guide five seconds to get on before the next question. As the value
            // starts at zero, the first question comes as soon as there is a fight.
            nextAt = Clock.RealTime + 5;
        }

        // Fewer than five questions would mean that the guided fight was hardly interrupted, and
        // the test would prove little.
        Assert.InRange(asked, 5, 100);

        bool IsHome() => game.Find<MyPage>() != null;

        bool IsTimeToClose() => Clock.RealTime > nextAt && BattleManage.GetInstance() is { isGameOver: false };
    });
}
