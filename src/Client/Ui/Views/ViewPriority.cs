namespace Yorunami.Client;

/// <summary>Decides the order of open views. A new view opens beneath all those with a higher priority.</summary>
public enum ViewPriority
{
    Usual,

    /// <summary>A view that opens by itself, such as an invitation.</summary>
    Visitor,

    /// <summary>
    /// A message box. It is always on top, since no other question is asked until it is answered. Otherwise the player could
    /// never leave a view above it that asks something before it closes.
    /// </summary>
    Question,
}
