namespace Yorunami.Server;

/// <summary>One step of the store's schema. Once a save has had it, it is never edited: the next change is a new one.</summary>
/// <param name="Name">Its feature and a number, such as "guilds-1".</param>
/// <param name="Then">What SQL alone cannot do, in the same transaction.</param>
internal sealed record Migration(string Name, string Sql, Action? Then = null);
