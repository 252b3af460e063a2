namespace Yorunami.Client;

/// <summary>
/// The price of something for which the player also needs room, such as a gacha draw. If there isn't enough room, the offer to
/// buy more warns the player when too little would be left for this price.
/// </summary>
/// <param name="Held">How much of the currency the player has.</param>
/// <param name="IsInCrystals">Whether the price is in crystals, with which room is bought too.</param>
public readonly record struct Cost(int Amount, int Held, bool IsInCrystals = false);
