/*
 * Drives routines, delayed calls, fixed steps and the clock frame by frame, and checks what has
 * happened by which frame. The test framework builds a new instance for each test, so the
 * constructor gives each one its own component. Count and After write to the diary as they
 * advance; a test steps the host and then calls Saw, which expects just the entries made since the
 * last Saw.
 */
namespace Yorunami.Engine.Tests;

public sealed class TimingTests : HostTest
{
    private readonly StepCounter host;

    public TimingTests() => host = new SceneObject("host").Add<StepCounter>();

    [Fact]
    public void ARoutineOnADestroyedComponentRunsItsFirstStretchOnly()
    {
        host.Destroy();
        // StartRoutine runs the routine up to its first yield within the call, so Count has
        // written 1 before any frame passes.
        host.StartRoutine(Count(3));
        Host.StepFrames(3);
        Saw("1");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoutineThatIsCutShortGivesBackWhatItIsUsing(bool byDestruction)
    {
        var file = new MemoryStream();
        host.StartRoutine(Read());
        if (byDestruction) host.Destroy();
        else host.StopRoutines();
        Host.Step();
        Assert.False(file.CanRead);

        IEnumerable<Wait> Read()
        {
            // Cutting the routine short has to dispose its iterator, which leaves this using block
            // and closes the stream. That works only because StartRoutine has already brought the
            // iterator inside the block.
            using (file) yield return Wait.Seconds(10);
        }
    }

    [Fact]
    public void WaitingForARoutineLosesNoFrame()
    {
        host.StartRoutine(After(Wait.For(Array.Empty<Wait>())));
        Saw("on");

        // Count writes 1 at the start and ends in the next frame; its waiter must go on in that
        // same frame.
        host.StartRoutine(After(Wait.For(Count(1))));
        Host.Step();
        Saw("1", "on");
    }

    [Fact]
    public void WhoeverWaitsForACompletionGoesOnWithinTheCall()
    {
        var tapped = new Completion();
        host.StartRoutine(After(Wait.For(tapped)));
        Host.StepFrames(3);
        Saw();

        tapped.Complete();
        tapped.Complete();
        Saw("on");
    }

    [Fact]
    public void ARoutineRestsWhileItsObjectIsHidden()
    {
        host.StartRoutine(Count(5));
        Host.StepFrames(2);
        host.Owner.SetActive(false);
        Host.StepFrames(9);
        Saw("1", "2", "3");

        host.Owner.SetActive(true);
        Host.StepFrames(2);
        Saw("4", "5");
    }

    [Fact]
    public void WhoeverWaitsForAFailingRoutineGoesOn()
    {
        var failing = host.StartRoutine(After(Wait.Until(FailInTheFirstFrame)));
        host.StartRoutine(After(Wait.For(failing)));
        Host.Step();

        // The one entry comes from the waiting routine, as the failing one never gets past its own
        // wait.
        Saw("on");
        Assert.True(failing.Failed);
        Assert.Single(Host.Errors);

        static bool FailInTheFirstFrame()
        {
            // The frame count is still zero during StartRoutine, so the throw comes only in the
            // first step.
            if (Clock.FrameCount > 0) throw new InvalidOperationException();
            return false;
        }
    }

    [Fact]
    public void StoppingARoutineStopsTheOneItWaitsFor()
    {
        host.StartRoutine(After(Wait.For(Count(3)))).Stop();
        Host.StepFrames(5);
        Saw("1");
    }

    [Theory]
    [InlineData(1, false, true)]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    public void AWaitOfTwoHundredthsEndsInTheSecondFrameIfItsClockRuns(float scale, bool unscaled, bool ends)
    {
        Clock.Scale = scale;
        var routine = host.StartRoutine(After(unscaled ? Wait.UnscaledSeconds(0.02f) : Wait.Seconds(0.02f)));
        Host.Step();
        Assert.False(routine.IsDone);
        Host.Step();
        Assert.Equal(ends, routine.IsDone);
    }

    [Fact]
    public void DelayedCallsFireByDueTimeEvenOnAHiddenObject()
    {
        var cancelled = Note("cancelled");
        host.Owner.SetActive(false);
        host.Delay(Note("late"), 0.2f);
        host.Delay(cancelled, 0.1f);
        // A call without delay that is made while calls are firing waits for the next step,
        // although this step covers a whole second.
        host.Delay(() => host.Delay(Note("next turn"), 0), 0.1f);
        host.Delay(Note("early"), 0.1f);
        host.CancelDelayed(cancelled);

        Host.Step(1);
        Saw("early", "late");
        Host.Step();
        Saw("next turn");
    }

    [Fact]
    public void ACallForTheNextTurnHoldsUpNoneThatIsDue()
    {
        host.Delay(() => host.Delay(Note("next turn"), 0), 0.1f);
        host.Delay(Note("due"), 0.1f);
        Host.StepFrames(6);
        Saw("due");
    }

    [Fact]
    public void FixedStepsCarryTheirRestOver()
    {
        // A fixed step is 0.02 s. At scale 1.5 a frame of 0.05 s brings 0.075 s, which makes three
        // steps and leaves 0.015; the next has 0.09 s and makes four. At scale 0 the 0.01 s left
        // over is too little for a step.
        var steps = new[] { 1.5f, 1.5f, 0 }.Select(scale =>
        {
            Clock.Scale = scale;
            host.Steps = 0;
            Host.Step(0.05);
            return host.Steps;
        });
        // Select is lazy, so the frames run only when the assertion walks the query.
        Assert.Equal([3, 4, 0], steps);
    }

    [Fact]
    public void AHeldClockStandsStillAndGoesOnAtTheSpeedThatWasChosenMeanwhile()
    {
        var isHeld = true;
        Host.HoldsTime = () => isHeld;
        Clock.Scale = 2;
        Host.Step(0.1);
        Assert.Equal((0, 0, 0.1), (host.Steps, Clock.Time, Clock.UnscaledTime));

        isHeld = false;
        // The scale set during the hold counts now: 0.1 s doubled is 0.2 s, or ten fixed steps.
        Host.Step(0.1);
        Assert.Equal((10, 0.2), (host.Steps, Clock.Time));
    }

    private IEnumerable<Wait> Count(int last)
    {
        for (var i = 1; i <= last; i++)
        {
            Diary.Add($"{i}");
            yield return Wait.NextFrame;
        }
    }

    private IEnumerable<Wait> After(Wait wait)
    {
        yield return wait;
        Diary.Add("on");
    }

    private sealed class StepCounter : Component
    {
        public int Steps;

        protected override void OnFixedStep() => Steps++;
    }
}
