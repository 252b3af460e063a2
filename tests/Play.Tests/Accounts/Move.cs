namespace Yorunami.Play.Tests;

/// <summary>Something that a player can do next in an <see cref="AccountStory"/>.</summary>
public sealed record Move(string Name, Action Do);
