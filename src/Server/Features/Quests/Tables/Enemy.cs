namespace Yorunami.Server;

/// <summary>An enemy, with the gold and the experience that it leaves once it is calmed.</summary>
internal sealed record Enemy(int Id, int Gold, int Experience);
