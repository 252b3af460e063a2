namespace Yorunami.Client;

/// <summary>The server's names for a match: its room, and the key under which its result is asked for.</summary>
public readonly record struct PvpMatchKeys(string redisKey, string onlyIdKey);
