namespace Yorunami.Tour;

/// <summary>Where the way to a stop begins.</summary>
public enum Beginning
{
    /// <summary>The way begins on the home screen; for a new player, right after the login.</summary>
    LoggedIn,

    /// <summary>The way begins at the first frame, with the prepared player's account on the device.</summary>
    Logo,

    /// <summary>The way begins at the first frame of a new installation.</summary>
    FirstStart,
}
