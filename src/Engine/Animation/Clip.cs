namespace Yorunami.Engine;

/// <summary>What every kind of clip has: a name, a length and events. A subclass adds what it moves.</summary>
public abstract class Clip : Asset
{
    protected Clip(string name, float length, bool loop, IEnumerable<ClipEvent> events)
    {
        (Name, Length, Loop) = (name, Math.Max(length, 0), loop && length > 0);
        Events = [.. events.OrderBy(clipEvent => clipEvent.Time)];
    }

    public float Length { get; }
    public bool Loop { get; }

    /// <summary>In order of time.</summary>
    public IReadOnlyList<ClipEvent> Events { get; }

    /// <summary>The first that holds is taken.</summary>
    public IReadOnlyList<ClipTransition> Transitions { get; init; } = [];
}
