namespace Yorunami.Engine;

/// <summary>The letters from <paramref name="Start"/> to before <paramref name="End"/>, and the size of the largest.</summary>
internal readonly record struct TextLine(int Start, int End, float Width, float Size);
