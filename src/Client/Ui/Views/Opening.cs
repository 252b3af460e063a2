namespace Yorunami.Client;

/// <summary>
/// One opening of a view, from when its opener gets it until it closes. Whoever waits for an answer on the view's behalf
/// keeps it: the same object may be open again by then, for something else.
/// </summary>
public sealed class Opening
{
    public bool IsOver { get; internal set; }
}
