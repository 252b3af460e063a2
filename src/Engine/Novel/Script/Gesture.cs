namespace Yorunami.Engine;

/// <summary>How a character moves at the beginning of a line.</summary>
public enum Gesture
{
    None,
    Nod,
    Hop,
    Shake,
    Sink,
}
