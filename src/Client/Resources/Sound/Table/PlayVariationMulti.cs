namespace Yorunami.Client;

/// <summary>What happens to sounds of other types when a cue is played.</summary>
public enum PlayVariationMulti
{
    /// <summary>They go on.</summary>
    NONE = 1,

    /// <summary>All of them end.</summary>
    QUIT_ALL,

    /// <summary>Those of one type end.</summary>
    QUIT_SELECTED,

    /// <summary>They go on, as with <see cref="NONE"/>.</summary>
    DECREASE_ALL,

    /// <summary>They go on, as with <see cref="NONE"/>.</summary>
    DECREASE_SELECTED,
}
