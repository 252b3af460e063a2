namespace Yorunami.Server;

/// <summary>
/// What an item is for. Items for room and boosts take effect when a player gets or uses them, and are never stored.
/// </summary>
internal enum ItemKind
{
    Material = 1,
    Postcard = 3,
    UnitRoom = 5,
    ExperienceBoost = 6,
    GoldBoost = 7,
}
