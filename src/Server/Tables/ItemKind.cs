namespace Yorunami.Server;

/// <summary>
/// What an item is for. Boosts, and tickets for a larger unit box, take effect when a player gets or uses them. They are never
/// stored among the player's items.
/// </summary>
internal enum ItemKind
{
    Material = 1,
    Postcard = 3,
    UnitRoom = 5,
    ExperienceBoost = 6,
    GoldBoost = 7,
}
