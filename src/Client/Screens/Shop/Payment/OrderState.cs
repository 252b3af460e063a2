namespace Yorunami.Client;

internal enum OrderState
{
    /// <summary>The server has not been asked yet: the game was paused.</summary>
    Reported,

    BeingVerified,

    /// <summary>The server has not answered, or could not decide. It is asked again.</summary>
    Unsettled,
}
