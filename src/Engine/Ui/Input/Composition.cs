namespace Yorunami.Engine;

/// <summary>What an input method is still working on: the text, its caret, and the clause that is being converted.</summary>
public sealed record Composition(string Text, int Caret, Range Clause = default);
