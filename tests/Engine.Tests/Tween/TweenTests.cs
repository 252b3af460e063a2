/*
 * Checks tweens, which move a value or a transform towards an end over time, and sequences made of
 * them. Most tests build a tween on the value field through To, run the host for a known time, and
 * compare the value or the diary. A tween's time starts to count after the first step it sees,
 * which is why tests of a halfway point begin with an empty Step.
 */
namespace Yorunami.Engine.Tests;

public sealed class TweenTests : HostTest
{
    private readonly Transform thing;
    private float value = 1;

    public TweenTests() => thing = new SceneObject("thing").Transform;

    [Fact]
    public void ToReadsItsStartValueWhenItsDelayIsOver()
    {
        To(20, 1).Eased(Ease.Linear).Delayed(0.5f);
        Host.Step();
        Host.Step(0.3);
        value = 10;
        // One second has now passed since the first step: 0.5 s of delay and half of the tween.
        // Halfway from 10 to 20 is 15; a start value read at creation would give 10.5.
        Host.Step(0.7);
        Assert.Equal(15, value, 0.001);
    }

    [Fact]
    public void FromJumpsAtOnceAndEndsAtTheOldValue()
    {
        To(3, 1).From().Delayed(0.5f);
        Assert.Equal(3, value);
        Host.Run(2);
        Assert.Equal(1, value);
    }

    [Fact]
    public void AChainOfInstantTweensTakesAFrameEach()
    {
        // A tween made in a completion must wait for the next frame even if it takes no time, so
        // the value climbs by one per step.
        To(2, 0).OnComplete(() => To(3, 0).OnComplete(() => To(4, 0)));
        foreach (var expected in new[] { 1, 2, 3, 4 })
        {
            Assert.Equal(expected, value);
            Host.Step();
        }
    }

    [Fact]
    public void CompletingInsideTheCompletionCallsNothingTwice()
    {
        var tween = To(2, 1);
        tween.OnComplete(Note("done") + tween.Complete).Complete();
        Host.Run(2);
        Saw("done");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.001f)]
    public void BackAndForthPassesEndWhereTheyBeganAndEachIsTold(float seconds)
    {
        // Two passes, there and back, end at the start value 1. With 0.001 s a pass is far shorter
        // than a frame, yet each is still reported.
        To(5, seconds).Looped(2, backAndForth: true).OnPass(Note("pass")).OnComplete(Note("done"));
        Host.Run(3);
        Assert.Equal(1, value);
        Saw("pass", "pass", "done");
    }

    [Fact]
    public void ATweenEndsSilentlyWithItsObject()
    {
        To(2, 0.1f).OnComplete(Note("done"));
        thing.Owner.Destroy();
        Host.Run(1);
        Saw();
    }

    [Theory]
    [InlineData(0, 180, 90)]
    [InlineData(180, 360, 270)]
    [InlineData(0, 360, 180)]
    [InlineData(350, 10, 0)]
    [InlineData(10, 270, 320)]
    public void RotationTakesTheShortWay(float from, float to, float halfway)
    {
        // From 10 to 270 the way is 100 degrees down, so halfway is 320. A difference of exactly
        // 360 is kept as a full turn.
        thing.LocalAngles = new Vector3(0, 0, from);
        thing.TweenRotation(new Vector3(0, 0, to), 1).Eased(Ease.Linear);
        Host.Step();
        Host.Step(0.5);
        Assert.Equal(halfway, thing.LocalAngles.Z, 0.01);
    }

    [Fact]
    public void ALoopedSequencePlaysItsPartsInTurn()
    {
        // The second round starts from 7 and still reaches 2 before the callback, so each part
        // reads its start value when its turn comes.
        new Sequence(thing).Then(To(2, 0.5f)).Then(() => Diary.Add($"{value}")).Pause(0.2f).Then(To(7, 0.5f)).Looped(2)
            .OnComplete(() => Diary.Add($"{value}"));
        Host.Run(3);
        Saw("2", "2", "7");
    }

    private Tween To(float end, float seconds) => Tween.To(thing, () => value, next => value = next, end, seconds);
}
