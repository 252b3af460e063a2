namespace Yorunami.Client;

public enum StoreChoice
{
    Cancel,
    Buy,

    /// <summary>The player buys the product, but the store reports the purchase only at the next start of the game.</summary>
    Later,
}
