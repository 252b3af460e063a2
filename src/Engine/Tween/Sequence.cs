namespace Yorunami.Engine;

/// <summary>Several tweens, pauses and calls that play as one tween. A looped sequence always runs forward.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float At, Tween Tween)> parts = [];
    private readonly EngineObject owner;

    public Sequence(EngineObject owner) : base(owner, 0)
    {
        this.owner = owner;
        Eased(Ease.Linear);
    }

    /// <summary>Adds the tween after everything so far.</summary>
    public Sequence Then(Tween tween) => At(Duration, tween);

    /// <summary>Lets the tween begin with the one added last.</summary>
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

    private protected override void OnPassEnded()
    {
        Show(1);
        OnRewound();
    }

    private protected override void OnRewound()
    {
        foreach (var (_, tween) in parts) tween.Rewind();
    }

    private protected override void Show(float share)
    {
        foreach (var (at, tween) in parts)
        {
            if (share == 1) tween.Complete();
            else if (!IsDone) tween.Seek(share * Duration - at);
        }
    }

    private Tween Blank(float seconds) => Number(owner, 0, 1, seconds, _ => { });
}
