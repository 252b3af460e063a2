namespace Yorunami.Engine;

/// <summary>A line of a text: its letters from <paramref name="Start"/> to before <paramref name="End"/>.</summary>
/// <param name="Size">The size of the largest letter.</param>
internal readonly record struct TextLine(int Start, int End, float Width, float Size);
