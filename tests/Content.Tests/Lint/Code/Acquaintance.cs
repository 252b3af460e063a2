namespace Yorunami.Content.Tests;

/// <summary>One class names another; the files are given from the client's folder.</summary>
internal sealed record Acquaintance(string User, string UserFile, string Known, string KnownFile);
