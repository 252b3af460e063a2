namespace Yorunami.Content.Tests;

/// <summary>A class of the client that names another one in its code. The files' paths begin in the client's folder.</summary>
internal sealed record Acquaintance(string User, string UserFile, string Known, string KnownFile);
