namespace Yorunami.Client;

/// <summary>How far the server has come with verifying a purchase.</summary>
internal enum OrderState
{
    /// <summary>The server has not been asked yet, because the game was paused when the store reported the purchase.</summary>
    Reported,

    BeingVerified,

    /// <summary>The server has not answered, or could not decide. It will be asked again.</summary>
    Unsettled,
}
