namespace Yorunami.Engine;

/// <summary>A clip that moves, tints and switches the objects of a template.</summary>
public sealed class AnimationClip(
    string name, float length, bool loop, IEnumerable<ClipTrack> tracks, IEnumerable<ClipEvent> events)
    : Clip(name, length, loop, events)
{
    public IReadOnlyList<ClipTrack> Tracks { get; } = [.. tracks];
}
