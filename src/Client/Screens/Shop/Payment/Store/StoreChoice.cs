namespace Yorunami.Client;

/// <summary>What the player chooses in the practice store.</summary>
public enum StoreChoice
{
    Cancel,
    Buy,

    /// <summary>The player buys the product, but the store reports the purchase only at the next start of the game.</summary>
    Later,
}
