namespace Yorunami.Engine;

/// <summary>The text that the player is still composing with an input method.</summary>
/// <param name="Clause">The part of the text that is being converted.</param>
public sealed record Composition(string Text, int Caret, Range Clause = default);
