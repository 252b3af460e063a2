namespace Yorunami.Client;

/// <summary>The stages of a view's life. From <see cref="Leaving"/> on the view is closed.</summary>
public enum ViewStage
{
    /// <summary>The view was created or taken back into use, but isn't opened yet.</summary>
    Made,

    /// <summary>The view was opened, but is hidden until the curtain covers the screen.</summary>
    Awaited,

    Arriving,
    Shown,

    /// <summary>The view is hidden by the one above it.</summary>
    Covered,

    /// <summary>The view was closed, but is visible until it has disappeared.</summary>
    Leaving,

    /// <summary>The view was closed. Its object is kept for a while, in case it is opened again.</summary>
    Resting,

    Gone,
}
