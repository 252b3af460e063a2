/*
 * Checks the building blocks of the guides one by one, without playing a whole guide. A
 * ClickBtnMachine runs its steps in the order they were added and calls the action given to Start
 * after the last. The view from ShowTutorialView lays a mask over the screen and lets one control
 * through. Texts and counters filled by the callbacks show which parts ran, and how often.
 */
using Stage = Yorunami.Client.TutorialViewController.MType;

namespace Yorunami.Play.Tests;

/// <summary>The parts of which every guide is made: its steps, its mask, and the finger that points at a control.</summary>
public sealed class ClickGuideTests
{
    private const string UnitButton = "MyPagePanel/Content/UnitBtn";

    private static TutorialViewController Guide => TutorialViewController.Inst;

    [Fact]
    public void TheLowestStageBitIsTheStage() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        (int Step, Stage Stage)[] cases =
            [(511, Stage.battleTutorial), (509, Stage.makeTeam), (385, Stage.gacha), (257, Stage.end), (0, Stage.end),
            (999, Stage.end)];

        // The stage follows from the lowest set bit above bit 0: 511 gives 2, 509 gives 4, 385
        // gives 128 and 257 gives 256. By that rule 999 would give 2 as well, yet it must count as
        // the end.
        Assert.All(cases, each => Assert.Equal(each.Stage, StageAt(each.Step)));
        // Bit 0 and bit 16 do not count, so 1 and 65536 give 0, while 6 gives its lowest bit, 2.
        Assert.Equal([0, 0, 2, 32768, 0], new[] { 0, 1, 6, 32768, 65536 }.Select(TutorialViewController.GetStep));

        // After a change of account the device still holds the other player's step.
        Preferences.SetInt("TutorialStep", 511);
        Assert.Equal(Stage.end, Guide.curStep);

        static Stage StageAt(int step)
        {
            Guide.curStepInt = step;
            return Guide.curStep;
        }
    });

    [Fact]
    public void StepsWaitSkipFlashAndHoldAsTheyAreSet() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var machine = new ClickBtnMachine();
        var told = "";
        // A skipped step does not run its InitDo but does run its end call, so "never " must not
        // appear in the text.
        machine.Press(UnitButton).SetIsSkipCheck(() => true).SetInitDo(() => told += "never ")
            .SetClickEndCall(() => told += "skipped ");
        machine.Add(new()).SetEventStr("cue", e => e.eventParams is 3).SetClickEndCall(() => told += "cued ");
        machine.Add(new()).SetGlobalEvent(GlobalEventType.mNull, args => args is [_]).SetTimeDelay(1)
            .SetCheckOkDo(() => told += "paused ");
        var held = machine.Add(new()).SetFlashPath(UnitButton, 1, Vector2.Zero).SetHandOkDo();
        machine.Press(UnitButton).SetHandOkDo();
        machine.Start(() => told += "end");

        // The 1 fails the step's check, the first 3 ends the step, and the second 3 must not end
        // it again.
        foreach (var cue in new[] { 1, 3, 3 }) EngineEventManager.Post("cue", cue);
        // Sent without an argument, it does not fit the pattern for exactly one, so the step must
        // still wait after two seconds.
        GlobalEvent.inst.Dispatch(GlobalEventType.mNull);
        game.Wait(2);
        GlobalEvent.inst.Dispatch(GlobalEventType.mNull, 1);
        // The step's delay runs on the scaled clock: while that stands still, two seconds of
        // waiting must not finish it.
        Clock.Scale = 0;
        game.Wait(2);
        Assert.Equal("skipped cued ", told);
        Clock.Scale = 1;
        game.WaitFor<CircleEffect>();
        // The flash, unlike the delay, ends although the clock stands still. Its step remains the
        // current one, because SetHandOkDo leaves the ending to End.
        Clock.Scale = 0;
        game.Wait(1.5);
        Assert.Equal((null, held), (game.Find<CircleEffect>(), machine.curItem));
        Clock.Scale = 1;
        held.End();
        game.TapFingerOn(UnitButton);

        Assert.Equal("skipped cued paused end", told);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFlashOfWhatIsOutOfSightIsOverAndLeadsNoFurther(bool comesLate) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var machine = new ClickBtnMachine();
        var button = TutorialView.Find(UnitButton)!.Owner;
        var isOver = false;
        machine.Add(new()).SetFlashPath(UnitButton + "/new", 1, Vector2.Zero);
        // With true the button is hidden for the first 0.5 seconds, and the machine must be over
        // at 1.2 seconds. With false it is visible first and hidden from 0.5 to 1.1 seconds: the
        // circle must go, and the end call must not run.
        button.SetActive(!comesLate);
        machine.Start(() => isOver = true);
        game.Wait(0.5);
        button.SetActive(comesLate);
        game.Wait(0.6);
        button.SetActive(true);
        game.Wait(0.1);
        Assert.Equal((comesLate, null), (isOver, game.Find<CircleEffect>()));
    });

    [Fact]
    public void OnlyTheOneControlGetsThroughAndADoubleTapPressesOnce() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var view = Guide.ShowTutorialView();
        var presses = 0;
        var maskTaps = 0;
        // The first press sets up a second guide on the same button. The double tap below must
        // therefore use up only the first, which leaves presses at 0.
        view.ShowMaskBtnAndFinger(UnitButton, () => view.ShowMaskBtnAndFinger(UnitButton, () => presses++));
        // With autoDes the action goes after its first call, so two taps on the mask count as one.
        view.SetBgAction(() => maskTaps++, autoDes: true);
        game.WaitForFinger();
        Assert.Equal(["curBtn", "mask"], Fingers.Controls().Select(control => control.Name).Order());

        game.Tap("mask", times: 2);
        game.Tap("curBtn", times: 2);
        Assert.Equal((0, 1), (presses, maskTaps));

        game.TapFinger();
        Assert.Equal((1, 0), (presses, view.maskImg.Alpha));
        // The mask is invisible by now but still takes the taps, so nothing beneath it can be
        // pressed.
        Assert.Equal(["mask"], Fingers.Controls().Select(control => control.Name));
    });

    [Fact]
    public void AControlThatFailsLeavesTheGuideGoingOn() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var view = Guide.ShowTutorialView();
        var control = TutorialView.Find(UnitButton)!.Owner;
        var wentOn = false;
        // Counted before the guide touches the control, to show at the end that nothing was left
        // behind on it.
        var components = control.Components.Length;
        control.Get<Button>()!.Clicked.Add(() => throw new InvalidOperationException("broken button"));
        view.ShowMaskBtnAndFinger(UnitButton, () => wentOn = true);

        game.TapFinger();

        game.ExpectErrors("broken button");
        Assert.Equal((true, 0, null, components), (wentOn, view.maskImg.Alpha, view.cloneBtn, control.Components.Length));
    });

    [Fact]
    public void BoundObjectsFollowTheirOwner() => Journey.Play(_ =>
    {
        var binding = new SceneObject("owner").Add<TutorialHelper.BindObj>();
        var bound = new SceneObject("a");
        var gone = new SceneObject("b");
        var isOver = false;
        binding.Init(() => isOver = true, bound, gone);
        // One bound object is destroyed early, and the binding must cope with that in the steps
        // below.
        gone.Destroy();

        binding.Enabled = false;
        Assert.False(bound.ActiveSelf);
        binding.Enabled = true;
        Assert.True(bound.ActiveSelf);
        binding.OnDestory();
        // The variables are not set again, so these comparisons hold only because a destroyed
        // object equals null.
        Assert.True(isOver && bound == null && binding == null);
    });
}
