namespace Yorunami.Client;

/// <summary>The keys that the server has given a live match.</summary>
/// <param name="redisKey">The key that each message during the match has to hold.</param>
/// <param name="onlyIdKey">The key by which the report of the result names the match.</param>
public readonly record struct PvpMatchKeys(string redisKey, string onlyIdKey);
