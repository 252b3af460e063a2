/*
 * Carries a table error's line and bare problem separately, beside the combined message.
 */
namespace Yorunami.Protocol;

public sealed class TableException(int line, string problem, Exception? cause = null)
    : FormatException($"line {line}: {problem}", cause)
{
    public int Line { get; } = line;

    public string Problem { get; } = problem;
}
