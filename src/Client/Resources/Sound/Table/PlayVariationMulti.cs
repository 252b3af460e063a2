namespace Yorunami.Client;

/// <summary>
/// What happens to sounds of other types when a cue starts. For those of the cue's own type, see
/// <see cref="PlayVariationSingle"/>.
/// </summary>
public enum PlayVariationMulti
{
    NONE = 1,

    QUIT_ALL,

    /// <summary>The playing sounds of one other type end: that of the cue's <see cref="SoundData.TargetLayer"/>.</summary>
    QUIT_SELECTED,

    /// <summary>
    /// The same as <see cref="NONE"/>: despite the name, sounds of other types don't become softer. No cue has this mode.
    /// </summary>
    DECREASE_ALL,

    /// <inheritdoc cref="DECREASE_ALL"/>
    DECREASE_SELECTED,
}
