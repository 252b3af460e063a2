namespace Yorunami.TestHost;

/// <summary>A request that has reached the server's end of a <see cref="MemoryLine"/>.</summary>
/// <param name="Parameters">The request's parameters as JSON.</param>
/// <param name="HasChanged">Whether the server has stored something for this request.</param>
public sealed record CarriedRequest(string Path, string Parameters, bool HasChanged);
