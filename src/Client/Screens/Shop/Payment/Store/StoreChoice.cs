namespace Yorunami.Client;

public enum StoreChoice
{
    Cancel,
    Buy,

    /// <summary>The order is placed, and reported only at the next start.</summary>
    Later,
}
