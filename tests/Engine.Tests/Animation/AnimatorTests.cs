/*
 * Drives an Animator by hand through the host's clock and checks its states, the pose of a child
 * object and the events it raises. The constructor builds two clips of one second that move the
 * child from 0 to 100, so X reads as hundredths of a second into the clip. The events reach
 * Listener, which writes them into the test's diary for Saw to compare.
 */
namespace Yorunami.Engine.Tests;

public class AnimatorTests : HostTest
{
    private readonly Animator animator;
    private readonly SceneObject child;

    public AnimatorTests()
    {
        var root = new SceneObject("root");
        child = new SceneObject("child", root);
        root.Add<Listener>().Diary = Diary;
        animator = root.Add<Animator>();
        ClipTrack slide = new("child", ClipProperty.X, [new(0, new(0)), new(1, new(100))]);
        ClipTrack vanish = new("child", ClipProperty.Active, [new(0, new(1)), new(0.5f, new(0))]);
        // "idle" stands first and so plays unasked. The events of "once" are listed with the later
        // one first, yet must be raised in order of time.
        animator.Clips =
        [
            new("idle", 1, true, [slide], [new(0, "Say", "start"), new(1, "Beat")]),
            new("once", 1, false, [slide, vanish], [new(0.6f, "Say", "late"), new(0.2f, "Say", "early")]),
        ];
    }

    private float X => MathF.Round(child.Transform.AnchoredPosition.X);

    [Fact]
    public void AnIntegerChoosesTheNextStateAtTheEndOfAClipOrAtOnce()
    {
        animator.Clips =
        [
            new("intro", 1, false, [], []) { Transitions = [new("three", "Run", 3), new("four", "Run", 4)] },
            new("three", 1, true, [], []) { Transitions = [new("intro", "Run", 0, AtOnce: true)] },
            new("four", 1, true, [], []),
        ];
        // At 0.6 s "intro" still runs, and at 1.2 s it has ended and gives way to "three". A 0
        // leads back at once. Then "intro" ends with no transition for 0 and stays, until a 4
        // releases it.
        animator.SetInteger("Run", 3);
        string[] states = [After(0.6), After(0.6), After(0.1, run: 0), After(5), After(0.1, run: 4)];

        Assert.Equal(["intro", "three", "intro", "intro", "four"], states);

        string After(double seconds, int? run = null)
        {
            if (run is { } value) animator.SetInteger("Run", value);
            Host.Step(seconds);
            return animator.CurrentState!;
        }
    }

    [Fact]
    public void ALoopRaisesItsEventsOncePerPassAlsoInALongFrame()
    {
        // One frame covers two whole passes and a quarter: "start" at 0, "beat" and "start" at 1
        // and again at 2, then X at 25.
        Host.Step(2.25);
        Saw("start", "beat", "start", "beat", "start");
        Assert.Equal(25, X);
    }

    [Fact]
    public void PlayingTheSameStateBeginsAgainAndAnUnknownOneChangesNothing()
    {
        animator.Play("once");
        Host.Step(0.3);
        Assert.False(animator.Play("nothing"));
        Assert.Equal(("once", 30), (animator.CurrentState, X));
        animator.Play("once");
        animator.Speed = 2;
        Host.Run(3);
        // "early" at 0.2 s comes once from each start, while "late" at 0.6 s is reached only by
        // the second.
        Saw("early", "early", "late");
        Assert.Equal((100, false), (X, child.ActiveSelf));
    }

    [Fact]
    public void DisablingHoldsThePoseAndReactivatingBeginsWithTheFirstState()
    {
        animator.Play("once");
        Host.Step(0.1);
        animator.Enabled = false;
        Host.Step(0.3);
        animator.Enabled = true;
        Host.Step(0.05);
        // Only 0.1 and 0.05 s count, not the 0.3 s while disabled.
        Assert.Equal(15, X);
        animator.Owner.SetActive(false);
        animator.Owner.SetActive(true);
        Assert.Equal(("idle", 0), (animator.CurrentState, X));
    }

    [Fact]
    public void ASampledAndFrozenPoseStaysWithoutEvents()
    {
        animator.Play("once");
        animator.Sample("once", 0.8f);
        animator.Freeze();
        Host.Run(1);
        Assert.Equal(80, X);
        Saw();
    }

    [Fact]
    public void TheEndOfAPassMayStartAnotherState()
    {
        animator.PassEnded.Add(_ => animator.Play("once"));
        Host.Step(2.5);
        // The beat at 1 s comes before the end of the pass. The frame's other 1.5 s don't go into
        // "once", which stands at 0.
        Saw("start", "beat");
        Assert.Equal(("once", 0), (animator.CurrentState, X));
    }

    /// <summary>
    /// The clips name these methods in text, so renaming one means changing the events too.
    /// </summary>
    private sealed class Listener : Component
    {
        public List<string> Diary { get; set; } = [];

        public void Say(string text) => Diary.Add(text);

        public void Beat() => Diary.Add("beat");
    }
}
