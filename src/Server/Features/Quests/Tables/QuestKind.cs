namespace Yorunami.Server;

/// <summary>The kinds of quests. Requests for story battles name the first two by their numbers, as "difficulty".</summary>
internal enum QuestKind
{
    Normal,
    Hard,
    Dungeon,
}
