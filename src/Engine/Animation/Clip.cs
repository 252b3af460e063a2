namespace Yorunami.Engine;

/// <summary>An animation with a name, a length in seconds and events. What it moves is up to the subclass.</summary>
public abstract class Clip : Asset
{
    protected Clip(string name, float length, bool loop, IEnumerable<ClipEvent> events)
    {
        Name = name;
        Length = Math.Max(length, 0);
        Loop = loop && length > 0;
        Events = [.. events.OrderBy(clipEvent => clipEvent.Time)];
    }

    public float Length { get; }
    public bool Loop { get; }

    public IReadOnlyList<ClipEvent> Events { get; }

    /// <summary>The ways from this clip to other states. The first whose condition holds is taken.</summary>
    public IReadOnlyList<ClipTransition> Transitions { get; init; } = [];
}
