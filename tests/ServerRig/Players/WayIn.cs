namespace Yorunami.ServerRig;

/// <summary>How another game comes by the account.</summary>
public enum WayIn
{
    /// <summary>With the code that the profile itself has, as from a copy of its folder.</summary>
    OwnCode,

    Sns,
    Handover,
}
