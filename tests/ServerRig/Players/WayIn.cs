namespace Yorunami.ServerRig;

/// <summary>How another game gets access to an account.</summary>
public enum WayIn
{
    /// <summary>The other game uses the same account code, as from a copy of the profile's folder.</summary>
    OwnCode,

    /// <summary>The other game logs in through a social network.</summary>
    Sns,

    /// <summary>The other game takes the account over with a handover code.</summary>
    Handover,
}
