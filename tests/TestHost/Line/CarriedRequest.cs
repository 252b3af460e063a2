namespace Yorunami.TestHost;

/// <param name="Parameters">As JSON.</param>
/// <param name="HasChanged">The server stored something while it served it.</param>
public sealed record CarriedRequest(string Path, string Parameters, bool HasChanged);
