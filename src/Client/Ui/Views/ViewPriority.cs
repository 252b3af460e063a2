namespace Yorunami.Client;

/// <summary>Decides the order of open views. A new view opens beneath all those with a higher priority.</summary>
public enum ViewPriority
{
    Usual,

    /// <summary>A view that opens by itself, such as an invitation.</summary>
    Visitor,

    /// <summary>
    /// A message box. It is always on top, since other questions wait until it is answered, perhaps also one that is needed to
    /// leave the view above.
    /// </summary>
    Question,
}
