namespace Yorunami.Server;

/// <summary>What an enemy leaves once it is calmed.</summary>
internal sealed record Enemy(int Id, int Gold, int Experience);
