namespace Yorunami.Server;

/// <summary>An enemy, with the gold and the experience that it leaves when it is defeated.</summary>
internal sealed record Enemy(int Id, int Gold, int Experience);
