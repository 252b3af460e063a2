namespace Yorunami.Engine;

/// <summary>
/// Several tweens, pauses and calls that play as one tween. It can be looped, but not back and forth, since a part that has ended
/// doesn't run backwards.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<(float At, Tween Tween)> parts = [];
    private readonly EngineObject owner;

    public Sequence(EngineObject owner) : base(owner, 0)
    {
        this.owner = owner;

        // With any other ease, the parts would run too fast at some times and too slowly at others.
        Eased(Ease.Linear);
    }

    /// <summary>Adds a tween that begins when everything that was added before has ended.</summary>
    public Sequence Then(Tween tween) => At(Duration, tween);

    /// <summary>Adds a tween that begins together with the one that was added last.</summary>
    public Sequence With(Tween tween) => At(parts.Count == 0 ? 0 : parts[^1].At, tween);

    public Sequence Then(Action call) => Then(Blank(0).OnComplete(call));

    public Sequence Pause(float seconds) => Then(Blank(seconds));

    public Sequence At(float seconds, Tween tween)
    {
        tween.IsInSequence = true;
        parts.Add((seconds, tween));
        Duration = Math.Max(Duration, seconds + tween.TotalLength);
        return this;
    }

    private protected override void BetweenPasses()
    {
        Show(1);
        RewindParts();
    }

    private protected override void RewindParts()
    {
        foreach (var (_, tween) in parts) tween.Rewind();
    }

    private protected override void Show(float share)
    {
        if (share == 1)
        {
            foreach (var (_, tween) in parts) tween.Complete();
            return;
        }

        foreach (var (at, tween) in parts)
        {
            // A callback of an earlier part may have ended the sequence.
            if (IsDone) return;

            // For a part that hasn't begun yet the time is negative, and nothing happens.
            tween.Seek(share * Duration - at);
        }
    }

    private Tween Blank(float seconds) => Number(owner, 0, 1, seconds, _ => { });
}
