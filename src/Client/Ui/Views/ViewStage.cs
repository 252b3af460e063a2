namespace Yorunami.Client;

/// <summary>The stages of a view's life. From <see cref="Leaving"/> on the view is closed.</summary>
public enum ViewStage
{
    /// <summary>Created, but not opened yet.</summary>
    Made,

    /// <summary>Opened, but hidden until the curtain covers the screen.</summary>
    Awaited,

    /// <summary>Appearing.</summary>
    Arriving,

    Shown,

    /// <summary>Hidden by the view above it.</summary>
    Covered,

    /// <summary>Closed, but still visible until it has disappeared.</summary>
    Leaving,

    /// <summary>Hidden and kept for a while, in case it is opened again.</summary>
    Resting,

    /// <summary>Destroyed.</summary>
    Gone,
}
