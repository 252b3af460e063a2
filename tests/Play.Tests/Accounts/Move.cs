namespace Yorunami.Play.Tests;

public sealed record Move(string Name, Action Do);
