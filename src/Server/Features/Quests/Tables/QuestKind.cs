namespace Yorunami.Server;

/// <summary>
/// The kinds of quests. A request for a story battle names one of the first two by its number, as "difficulty".
/// </summary>
internal enum QuestKind
{
    Normal,
    Hard,
    Dungeon,
}
