namespace Yorunami.Client;

/// <summary>What a request for a cue does to other layers. The two that decrease do nothing.</summary>
public enum PlayVariationMulti
{
    NONE = 1,
    QUIT_ALL,
    QUIT_SELECTED,
    DECREASE_ALL,
    DECREASE_SELECTED,
}
