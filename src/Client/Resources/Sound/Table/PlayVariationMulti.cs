namespace Yorunami.Client;

/// <summary>What happens to sounds of other types when a cue is played.</summary>
public enum PlayVariationMulti
{
    /// <summary>Sounds of other types go on.</summary>
    NONE = 1,

    /// <summary>The sounds of all other types end.</summary>
    QUIT_ALL,

    /// <summary>The sounds of one other type end: that of the cue's <see cref="SoundData.TargetLayer"/>.</summary>
    QUIT_SELECTED,

    /// <summary>Sounds of other types go on, as with <see cref="NONE"/>.</summary>
    DECREASE_ALL,

    /// <summary>Sounds of other types go on, as with <see cref="NONE"/>.</summary>
    DECREASE_SELECTED,
}
