namespace Yorunami.Client;

/// <summary>The keys that the server has given a live match.</summary>
/// <param name="redisKey">The key that each message during the match has to hold.</param>
/// <param name="onlyIdKey">The key under which the result of the match can be asked for.</param>
public readonly record struct PvpMatchKeys(string redisKey, string onlyIdKey);
