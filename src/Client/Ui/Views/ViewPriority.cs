namespace Yorunami.Client;

/// <summary>What opens comes up beneath all that stands higher and waits for the player's answer.</summary>
public enum ViewPriority
{
    Usual,

    /// <summary>It comes uninvited.</summary>
    Visitor,

    /// <summary>Others queue behind it, perhaps the very one that the way out of a view above would ask.</summary>
    Question,
}
