namespace Yorunami.ServerRig;

/// <summary>How the store's file can be damaged while no server runs.</summary>
public enum StoreHarm
{
    /// <summary>The file is gone.</summary>
    Lost,

    /// <summary>The file is empty.</summary>
    Emptied,

    /// <summary>The second half of the file is gone.</summary>
    Cut,

    /// <summary>Every other page of the file holds nothing but zeros.</summary>
    Zeroed,
}
