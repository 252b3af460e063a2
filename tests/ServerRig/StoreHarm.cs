namespace Yorunami.ServerRig;

/// <summary>What can happen to the store's file while no server runs.</summary>
public enum StoreHarm
{
    Lost,
    Emptied,
    Cut,

    /// <summary>Every other page reads as nothing.</summary>
    Zeroed,
}
