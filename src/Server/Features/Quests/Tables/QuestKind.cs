namespace Yorunami.Server;

/// <summary>The first two are a story request's "difficulty".</summary>
internal enum QuestKind
{
    Normal,
    Hard,
    Dungeon,
}
