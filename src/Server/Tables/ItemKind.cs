namespace Yorunami.Server;

/// <summary>The last three work on receipt and are never stored.</summary>
internal enum ItemKind
{
    Material = 1,
    Postcard = 3,
    UnitRoom = 5,
    ExperienceBoost = 6,
    GoldBoost = 7,
}
