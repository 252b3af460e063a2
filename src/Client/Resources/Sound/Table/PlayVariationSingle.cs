namespace Yorunami.Client;

/// <summary>What happens to sounds of the same type when a cue is played.</summary>
public enum PlayVariationSingle
{
    /// <summary>If the cue is playing already, it isn't started again.</summary>
    ONE = 1,

    /// <summary>The cue can be heard several times at once.</summary>
    MULTIPLE,

    /// <summary>If the cue is playing already, it ends and starts anew. But if it is music, it just goes on.</summary>
    QUIT_AND_START,

    QUITALL_AND_START,
}
