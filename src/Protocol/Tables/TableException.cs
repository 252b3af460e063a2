namespace Yorunami.Protocol;

/// <summary>A table that can't be read, with the line of its text at which reading failed.</summary>
public sealed class TableException(int line, string problem, Exception? cause = null)
    : FormatException($"line {line}: {problem}", cause)
{
    public int Line { get; } = line;

    public string Problem { get; } = problem;
}
