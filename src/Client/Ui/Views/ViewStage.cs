namespace Yorunami.Client;

/// <summary>The stages of a view's life, those of a closed one last.</summary>
public enum ViewStage
{
    /// <summary>Its opener has it and may fill it in.</summary>
    Made,

    /// <summary>Opened, and hidden until the page-change overlay covers the screen.</summary>
    Awaited,

    /// <summary>On its way up.</summary>
    Arriving,

    Shown,

    /// <summary>Hidden by the view above it.</summary>
    Covered,

    /// <summary>Closed, and still seen until the overlay covers it or it has moved out.</summary>
    Leaving,

    /// <summary>Put away, in case it is wanted again.</summary>
    Resting,

    Gone,
}
