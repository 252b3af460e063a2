/*
 * Plays the tutorial's first battle through a Journey, letting the guide's finger lead to a chosen
 * step and then disturbing the battle there, with a defeat, a faulty description, a message box or
 * a closing window. RunningStep, read from the guide's current logic, tells the tests how far the
 * battle has come, while the guide's stored step tells whether it is over. Since the finger only
 * leads onwards, a test has to name its steps in the order in which the battle reaches them.
 */
using System.Text.Json.Nodes;
using Step = Yorunami.Client.TutorialBattleLogic.MStep;

namespace Yorunami.Play.Tests;

/// <summary>The tutorial's first battle, which a guide leads from step to step.</summary>
public sealed class FirstBattleJourneys
{
    // The tutorial's stored step once the first battle is done.
    private const int AfterTheBattle = 509;

    private static TutorialViewController Guide => TutorialViewController.Inst;

    /// <summary>
    /// The logic's curStep is one ahead of the step these tests mean, hence the subtraction. While
    /// another logic or none is current the result is null, which equals no step, so a wait for a
    /// step simply goes on.
    /// </summary>
    private static Step? RunningStep => (Guide.curLogic as TutorialBattleLogic)?.curStep - 1;

    [Fact]
    public void ALostBattleBeginsAgainWithOneHero() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        game.FollowFingerUntil(() => RunningStep == Step.step17);
        // Kept to show that the old battle goes away. The local is never assigned again, so the
        // later comparison uses the type's own == operator; Assert.Null would look at the bare
        // reference instead.
        var lost = TutorialBattleManage.Inst;

        game.FellTheHeroes();

        // A defeat at step 17 leads back to step 9, not to the opening of the battle, and the new
        // queue holds a single hero.
        game.WaitUntil(() => RunningStep == Step.step9, seconds: 60);
        Assert.True(lost == null);
        Assert.Single(TutorialBattleManage.Inst!.Queue!.heroTroops);
        game.FollowFingerUntil(() => game.Find<MyPage>() != null);
        Assert.Equal(AfterTheBattle, Guide.curStepInt);
    });

    [Theory]
    [InlineData("missing")]
    [InlineData("unreadable")]
    [InlineData("two units")]
    [InlineData("no quest")]
    public void ADescriptionThatCannotBeUsedGivesWayToTheBuiltInOne(string flaw) => Journey.Play(game =>
    {
        game.ReadsScenes = true;
        game.StartAs(Prepared.New);
        game.WaitForScene("0000_01_before");
        // Set before the scene is skipped, so that a request for the description sent from then on
        // meets the mishap and the forged answer below can take its place.
        game.Line.Mishaps[ApiPaths.GET_TUTORIAL_JSON] = Mishap.Late;
        game.SkipScene("0000_01_before");
        game.ReadsScenes = false;
        var description = JsonNode.Parse(FirstBattleDescription.BuiltIn)!.AsObject();
        // Index 2 is the third unit. The text stays valid JSON, so this flaw and the missing quest
        // test the content, whereas "{" already fails to parse.
        if (flaw == "two units") description["units"]!.AsArray().RemoveAt(2);
        if (flaw == "no quest") description.Remove("quest");
        var text = flaw == "unreadable" ? "{" : description.ToJsonString();
        var answer = new JsonObject();
        if (flaw != "missing") answer["beginnerQuest"] = text;
        // Overwritten here, so that the text compared at the end must have been put there
        // afterwards.
        TutorialConst.beforeBattleJSon = "";
        game.Forge<GetJsonTutorialStepApi>(answer);

        // An answer without beginnerQuest is followed as far as home, the other flaws only to step
        // 9 of the battle.
        game.FollowFingerUntil(() => flaw == "missing" ? game.Find<MyPage>() != null : RunningStep == Step.step9);

        Assert.Equal(FirstBattleDescription.BuiltIn, TutorialConst.beforeBattleJSon);
    });

    [Fact]
    public void ABoxThatTheClosingSceneCoversIsAnsweredAtHome() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        game.FollowFingerUntil(() => RunningStep == Step.step20);
        // Scenes are read only from here on, so that the closing scene stays open long enough for
        // the box to arrive beneath it.
        game.ReadsScenes = true;
        game.FollowFingerUntil(() => game.ScenesSeen.Contains("0000_16_battle"));
        MessageBoxManage.Tell("guildkaifangle");

        game.SkipScene("0000_16_battle");
        game.WaitUntil(() => game.Find<MyPage>() != null, seconds: 120);

        game.Tap("MessageBox/enterBtn");
        Assert.True(MessageBoxManage.IsIdle);
    });

    [Fact]
    public void AtEveryStepTheBattleGoesOnAfterACancelledClose() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        // The steps must ascend: once one is passed, waiting for it would not end.
        foreach (var step in new[] { Step.step3, Step.step7, Step.step8, Step.step12, Step.step16, Step.step20 })
        {
            game.FollowFingerUntil(() => RunningStep == step);
            // No box may be open yet, or the answer below could go to a box other than the one
            // that the closing raises.
            Assert.True(MessageBoxManage.IsIdle);
            game.Host.CloseWindow();
            game.Answer("closeInFirstFight", "cancelBtn");
        }
    });

    [Fact]
    public void ClosingTheWindowAsksUntilTheWonBattleIsStored() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        // The battle is won here, but the stored step has not yet reached 509, so closing still
        // asks. Once it has, the same call ends the program within one frame.
        game.FollowFingerUntil(() => game.Find<BattleResultPanelScript>() is { canNext: true });
        game.Host.CloseWindow();
        game.Answer("closeInFirstFight", "cancelBtn");
        game.FollowFingerUntil(() => Guide.curStepInt == AfterTheBattle);

        game.Host.CloseWindow();
        game.Host.StepFrames(1);

        Assert.False(game.Host.IsPlaying);
    });

    [Fact]
    public void TheSpareStepsPointAtASkill() => Journey.Play(game =>
    {
        game.StartAs(Prepared.New);
        game.FollowFingerUntil(() => RunningStep == Step.step9);
        // The two steps differ in how they end: glance ends by itself within 1.1 seconds, ask only
        // by a tap on the skill. The shared counter therefore goes from 0 to 1 and then to 2.
        var glance = new TutorialBattleLogic.ShowClickSkill1();
        var ask = new TutorialBattleLogic.ShowClickSkillAdapter();
        var ended = 0;
        var hero = TutorialBattleManage.Inst!.Queue!.heroTroops[0];
        Assert.True(BattleData.GetInstance().ExistsFriendUnit(hero.unitData.mUnitId));
        glance.SetEnd(() => ended++);
        ask.SetEnd(() => ended++);

        glance.StartStep();
        game.Wait(1.1);
        ask.SetIndex(1);
        ask.StartStep();
        // Without full energy ask shows no finger and the counter stays at 1. With index 1 and
        // full energy the finger points at "SkillItem (1)", and the tap selects the skill whose
        // skillIndex is 1.
        ShowSkills(isMaxEnergy: false);
        game.Wait(0.5);
        Assert.Equal((1, false), (ended, game.IsFingerWaiting));
        ShowSkills(isMaxEnergy: true);
        game.TapFingerOn("BattleUI/AllCont/SkillBar/SkillCont/SkillItem (1)");

        Assert.Equal((2, 1), (ended, hero.currentSkill!.skillData.skillIndex));

        void ShowSkills(bool isMaxEnergy) => EngineEventManager.Post(
            EngineEventType.BATTLE_SHOW_SKILLBAR, new SkillStateDate(hero, hero.UnitSkillList(), isMaxEnergy));
    });
}
