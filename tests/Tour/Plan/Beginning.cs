namespace Yorunami.Tour;

/// <summary>Where the way to a stop begins.</summary>
public enum Beginning
{
    /// <summary>On the home screen; for a new player, right after the login.</summary>
    LoggedIn,

    /// <summary>At the first frame, with the prepared player's account on the device.</summary>
    Logo,

    /// <summary>At the first frame of a new installation.</summary>
    FirstStart,
}
