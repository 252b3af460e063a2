/*
 * Plays battles and checks which story scenes are told, in what order, and how music and controls
 * behave around them. Some tests enter a battle directly, with BattleSetUp filling in the data
 * inside EnterBattle, and one walks there from home. The journey records the scenes in ScenesSeen.
 * Where ReadsScenes is set, a scene stays open for the test to look at.
 */
namespace Yorunami.Play.Tests;

/// <summary>The story's scenes before, during and after a fight.</summary>
public sealed class BattleSceneJourneys
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABossSpeaksOnlyInANewQuestAndWaitsForTheSlowestReader(bool isNew) => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            BattleSetUp.Quest(110110, BattleSetUp.StartingTeam(level: 30));
            // The choice is set after the quest, and its IsNew alone separates the two cases: same
            // quest, same team, but a repeated quest must stay silent.
            MyPageManager.GetInstance().Chosen = BattleSetUp.ChoiceOf(110110) with { IsNew = isNew };
        });
        game.ReadsScenes = true;
        game.WaitForControls();
        BattleManage.GetInstance()!.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        if (isNew)
        {
            game.WaitForScene("110110_boss", seconds: 200);
            // Half a minute without a tap must not move the scene on. The back key must not open
            // the battle's menu over it either, while the battle stays paused.
            game.Wait(30);
            game.PressBack();
            Assert.Equal((true, false), (BattleManage.GetInstance()!.gamePause, BattleUIManage.instance!.Menu.IsOpen));
            game.ReadScene("110110_boss");
        }

        game.WaitUntil(() => BattleManage.GetInstance()!.isGameOver, seconds: 300);
        Assert.Equal(isNew ? ["110110_boss"] : [], game.ScenesSeen);
    });

    [Fact]
    public void ARaidTellsNoStoryOfTheQuestWhoseStageItBorrows() => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            BattleSetUp.Raid(700001, hpLeft: 60000, BattleSetUp.StartingTeam());
            // The borrowed quest's scenes are put into the raid's data on purpose. Without them
            // there would be nothing to tell, and the check would prove nothing.
            BattleData.GetInstance().questData.battleNovra = MasterDataManage.Require<MQuest>(110110).battleNovra;
        });

        game.WaitForControls();

        Assert.Empty(game.ScenesSeen);
    });

    [Theory]
    [InlineData("5-10", 110510)]
    [InlineData("7-10", 110710)]
    public void ANewBossQuestTellsItsWholeStoryAndTheGamesMusicTakesTurnsWithIt(string number, int id) => Journey.Play(game =>
    {
        // Everything before the quest is cleared but not the quest itself: for 110510 that is up
        // to 110509, so 5-10 is open and still new.
        game.StartAs(Prepared.MidGame, draft => draft.ClearUpTo(id - 1));
        game.GoToStandby(number);
        game.Tap("StartBattleBtn");

        // When the scene ends under the loading screen, it stops all music. So the battle's music must begin only after that.
        game.WaitUntil(() => BattleManage.GetInstance() != null && Music(game).Count > 0);
        Assert.False(SceneConstant.changeSceneLoading.IsUp);
        game.WaitForControls();
        AssertOnePiecePlays();
        game.RoutUntil<BossWarning>();
        game.WaitUntil(() => game.ScenesSeen.Contains($"{id}_boss"));
        game.WaitForControls();
        AssertOnePiecePlays();

        game.RoutUntil<BattleResultPanelScript>();
        // Set only now, so the earlier scenes pass by themselves, while the one after the victory
        // stays open long enough to check that the game's music is silent.
        game.ReadsScenes = true;
        game.TapThroughResultUntil<NovelReader>();
        game.Wait(10);
        Assert.Empty(Music(game));
        game.SkipScene($"{id}_win");
        game.FightToResult();
        AssertOnePiecePlays();
        game.Tap("worldMapBtn");
        game.WaitFor<MapWorldQuestScript>();
        AssertOnePiecePlays();
        Assert.Equal([$"{id}_before", $"{id}_boss", $"{id}_win"], game.ScenesSeen);

        void AssertOnePiecePlays()
        {
            // Two seconds let one piece give way to the next. Two looping pieces would fail here
            // just as silence would.
            game.Wait(2);
            Assert.Single(Music(game));
        }
    });

    [Fact]
    public void AllFourPlacesOfABattleTellTheirScenesInOrder() => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            BattleSetUp.Quest(110101, BattleSetUp.StartingTeam(level: 30));
            MyPageManager.GetInstance().Chosen = BattleSetUp.ChoiceOf(110101) with { IsNew = true };
            BattleData.GetInstance().questData.battleNovra = new NPCBattleNovra
            {
                novraFirstStartTop = "c1", novraFirstStartBottom = "c2", novraLastEndTop = "c3", novraLastEndBottom = "c4",
            };
        });
        game.WaitForControls();
        // The third scene, despite its field's name, is told before the player gets the controls.
        // Only the fourth waits for the end of the fight.
        Assert.Equal(["c1", "c2", "c3"], game.ScenesSeen);

        BattleManage.GetInstance()!.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        game.WaitForScene("c4", seconds: 200);
    });

    [Fact]
    public void InTheFirstBattleTwoFriendsJoinAtTheSecondWave() => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            BattleSetUp.Quest(110102, BattleSetUp.StartingTeam(level: 30));
            BattleUIManage.isBeforTutorial = true;
        });
        game.WaitForControls();
        Assert.Empty(game.ScenesSeen);

        BattleManage.GetInstance()!.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        // The test sets this flag and the battle clears it, which marks the point where both
        // scenes must have been told.
        game.WaitUntil(() => !BattleUIManage.isBeforTutorial, seconds: 200);
        Assert.Equal(["0000_02_battle", "0000_03_battle"], game.ScenesSeen);
    });

    /// <summary>
    /// Only sources that loop and are playing count as music, so sound effects that play once don't
    /// disturb the count. A source without a clip still counts, with null as its name.
    /// </summary>
    private static List<string?> Music(Journey game) =>
        [.. game.All<GameAudioSource>().Where(sound => sound.loop && sound.isPlaying).Select(sound => sound.clip?.Name)];
}
