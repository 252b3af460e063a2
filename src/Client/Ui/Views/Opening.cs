namespace Yorunami.Client;

/// <summary>
/// The time from a view's creation until it is closed. Keep this while you wait for a reply that is meant for the view. When the
/// reply comes, the same view object may have been closed and opened again.
/// </summary>
public sealed class Opening
{
    public bool IsOver { get; internal set; }
}
