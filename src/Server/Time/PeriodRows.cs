namespace Yorunami.Server;

/// <summary>Rows that belong to a period, such as a week's scores.</summary>
/// <param name="Column">Has the period's number.</param>
/// <param name="Which">An SQL condition, where a table holds others, too.</param>
internal sealed record PeriodRows(string Table, string Column, Period Period, string Which = "TRUE");
