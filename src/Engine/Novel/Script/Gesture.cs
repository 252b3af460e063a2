namespace Yorunami.Engine;

/// <summary>How a figure moves as it begins a line.</summary>
public enum Gesture
{
    None,
    Nod,
    Hop,
    Shake,
    Sink,
}
