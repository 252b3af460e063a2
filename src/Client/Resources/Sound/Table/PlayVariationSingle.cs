namespace Yorunami.Client;

/// <summary>How a request for a cue treats what is playing already.</summary>
public enum PlayVariationSingle
{
    ONE = 1,
    MULTIPLE,
    QUIT_AND_START,
    QUITALL_AND_START,
}
