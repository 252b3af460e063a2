/*
 * Plays quests against the server from the standby screen to the result and on to the next fight,
 * the map or home. Each journey starts from a prepared account and follows one way a fight can
 * end: won, lost, given up, revived, overtaken by a new day or ended by a newer fight. Defeats and
 * waits are forced on the battle or the clock to save time, while the choices that follow are made
 * with the buttons. Stamina and crystals are compared with values noted before the step that
 * spends them.
 */
namespace Yorunami.Play.Tests;

/// <summary>Quests from the home screen to the result and back, against the server.</summary>
public sealed class QuestJourneys
{
    private static BattleManage Battle => BattleManage.GetInstance()!;

    [Fact]
    public void ANewPlayerWinsTheFirstQuestsAndComesHomeRicher() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // Gold and stamina are read before the quest starts, because starting it already takes the
        // stamina.
        var gold = DataManage.Player.gold;
        var stamina = DataManage.Player.missionEn;
        game.GoToStandby("1-1");
        game.Tap("StartBattleBtn");
        game.WaitFor<WaveTitle>();
        game.Wait(0.8);
        game.WaitForControls();
        Assert.Equal(stamina - 5, DataManage.Player.missionEn);
        game.Tap("SpeedBtn");
        // One tap changes nothing in the first quest; from the second on, the button goes through
        // ×1.5 to ×2.
        Assert.Equal(1, Clock.Scale);

        game.FightUntil<FloatingText>();
        game.Wait(0.15);
        Assert.NotEmpty(game.FightToResult().panel_1.rewards.firstRewards.Children);
        Assert.True(DataManage.Player.gold > gold);

        game.Tap("nextBtn");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.WaitForText("1-2");
        game.Tap("SpeedBtn");
        Assert.Equal((1.5f, true), (Clock.Scale, game.Shows("×1.5")));
        game.Tap("SpeedBtn");
        Assert.Equal((2, true), (Clock.Scale, game.Shows("×2")));
        game.Tap("AutoBtn");
        Assert.Equal(EBattleOperationMode.AUTOMATIC_MODE, Battle.battleOperationMode);
        game.Wait(1);
        game.FightToResult();
        game.Tap("myPageBtn");
        game.WaitForHome();

        game.StartQuest("1-3");
        Assert.Equal(2, Clock.Scale);
    });

    [Fact]
    public void ANewDayWaitsUntilTheDefeatIsReportedAndItsResultLeft() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.StartQuest("5-4");
        // The day turns in the middle of the fight. Its news must hold back until the defeat is
        // reported and the result has been left.
        game.SkipAhead(TimeSpan.FromDays(1));
        Battle.LoseFinishBattle();
        Assert.False(game.FightToResult().isWin);

        game.Tap("myPageBtn");
        game.Answer("jintiandedenglujianglikelingqu");
        // The new day sends the player back to the start, so the account enters again, and no
        // fight may be left open.
        game.StartAsReturningPlayer();
        Assert.False(GlobalManager.GetInstance().isFight);
    });

    [Fact]
    public void AClearedChapterOpensTheNextOneAndItsOwnHardQuests() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        for (var quest = 1; quest <= 10; quest++)
        {
            game.WinToResult();
            // The tenth quest closes the chapter and has no next one, so its result is left
            // standing for the checks below.
            if (quest == 10) break;
            game.Tap("nextBtn");
            game.Tap("StartBattleBtn");
            game.WaitForControls();
        }

        // The ten fights needed neither a refill nor a wait, because each new rank fills the stamina.
        Assert.Equal(5, DataManage.Player.rank);
        Assert.False(game.CanTap("nextBtn"));
        // The chapter just opened is remembered until the map has shown it, after which the value
        // goes back to 0.
        Assert.Equal(2, MyPageManager.GetInstance().OpenAreanId);
        game.Tap("worldMapBtn");
        game.WaitForMap();
        game.WaitUntil(() => MyPageManager.GetInstance().OpenAreanId == 0);
        game.ChooseQuest("2-1");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.WinToResult();
        game.Tap("myPageBtn");
        game.WaitForHome();
        // Hard quests of chapter 1 open with its last normal quest, so this could not be reached
        // before the loop.
        game.GoToStandby("1-1", isHard: true);
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        Assert.IsType<MQuestHard>(QuestCaption.FoughtQuest);
    });

    [Fact]
    public void TheMenuHoldsTheBattleAndLetsThePlayerGiveUp() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        game.Tap("SetBtn");
        // The heroes' progress towards their turns, copied into a list. It must be the same after
        // three seconds in the menu.
        var energy = Battle.battleContext.frendTroops.ConvertAll(hero => hero.speedTime);
        game.Tap("music/slider");
        game.Wait(3);
        Assert.Equal(energy, Battle.battleContext.frendTroops.ConvertAll(hero => hero.speedTime));
        // The tap on the slider sets the volume to about half, so 0.45 to 0.55 is accepted.
        Assert.Equal(0.5, SoundControll.GetInstance().GetSoundVolume(SoundType.BGM), tolerance: 0.05);
        Assert.False(game.CanTap("AutoBtn"));

        game.PressBack();
        Assert.Equal(1, Clock.Scale);
        // The back before this one closed the menu and let the clock run. This one opens it again,
        // since giving up is offered there.
        game.PressBack();
        game.Tap("retireBtn");
        game.WaitForBox("pauseRetireQuestion");
        Assert.True(MessageBoxManage.GetInstance().showData!.isDanger);
        game.Answer("pauseRetireQuestion");
        game.FightToResult();
        Assert.False(game.CanTap("nextBtn"));

        game.Tap("myPageBtn");
        game.WaitForHome();
        // A quest that was given up must leave nothing behind that blocks a new start.
        game.StartQuest("1-1");
    });

    [Fact]
    public void AWonBattleCannotBeGivenUpWhileTheWinnersCheer() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        // The fight is decided here, but its result is not yet shown. Back must not open the menu
        // in this gap.
        game.WaitUntil(() => Battle.Queue!.isGameOver);

        game.PressBack();
        Assert.False(BattleUIManage.instance!.Menu.IsOpen);
    });

    [Fact]
    public void ADefeatCanBeUndoneForCrystalsOrAccepted() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        var crystals = DataManage.Player.coin;
        game.FellTheHeroes();
        game.FightUntil<BattleStoryLose>();
        game.Wait(1.6);
        game.Tap("reliveBtn");
        // The question names the crystals that would be left, not only the price.
        game.WaitForText($"{crystals - DataManage.Parameters.reviveCostCoin}");
        Assert.True(game.Shows(Money.Crystals.Caption));
        game.Answer("huafeishuijinfuhuoqueren");
        game.WaitForControls();
        Assert.Equal(crystals - DataManage.Parameters.reviveCostCoin, DataManage.Player.coin);
        Assert.DoesNotContain(Battle.battleContext.frendTroops, hero => hero.IsDead);

        // A second defeat in the same fight, so that the refusal is tried after a revival as well.
        game.FellTheHeroes();
        game.Tap("quitBtn");
        game.Answer("fangqifuhuoqueren");
        game.FightToResult();
        game.Tap("restartBtn");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
        game.WaitForText("1-1");
    });

    [Fact]
    public void AQuestThatCostsTooMuchOffersARefill() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        // Loses on purpose until the stamina is short. Each start costs 5, so 17 left after the
        // first start goes to 12, 7 and 2, and at 2 the next restart brings the offer.
        while (true)
        {
            Battle.LoseFinishBattle();
            game.FightToResult();
            // Noted before the tap, because the offer comes in place of the standby screen and the
            // start button would not be there.
            var isShort = DataManage.Player.missionEn < 5;
            game.Tap("restartBtn");
            if (isShort) break;
            game.Tap("StartBattleBtn");
            game.WaitForControls();
        }

        game.Answer("huifuapqueren");
        game.WaitForText("行動力を回復しました");
        game.Tap("MessageBox/enterBtn");
        // The refill does not go on to the quest by itself, so the restart is tapped again.
        game.Tap("restartBtn");
        game.Tap("StartBattleBtn");
        game.WaitForControls();
    });

    [Fact]
    public void AFightThatANewerOneOfTheSameAccountHasEndedSaysSoAndLeadsHome() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.StartQuest("1-1");
        // Raises the number of the latest paid fight on the server only, as a newer fight would.
        // The running one then no longer matches, which shows when its result is reported.
        game.Server.Change(game.Account.PlayerId, player => player.State<Server.PaidFights>().Latest++);
        game.FightUntil<BattleResultPanelScript>();
        game.Answer(ApiInfoCode.NoBattle);
        game.WaitForHome();
    });
}
