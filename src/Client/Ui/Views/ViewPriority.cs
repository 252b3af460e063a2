namespace Yorunami.Client;

/// <summary>Decides the order of open views. A new view opens beneath all those with a higher priority.</summary>
public enum ViewPriority
{
    Usual,

    /// <summary>A view that opens by itself, such as an invitation.</summary>
    Visitor,

    /// <summary>
    /// A message box. It is always on top, since no second message box opens until the first is answered. If a view lay above
    /// the box and had to ask something before it closes, the player could never leave that view.
    /// </summary>
    Question,
}
