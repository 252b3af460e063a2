namespace Yorunami.Server;

/// <summary>Describes rows of which each belongs to a certain period, such as the scores of a week.</summary>
/// <param name="Column">The column that holds the period's number.</param>
/// <param name="Which">An SQL condition that picks out these rows, if the table also holds others.</param>
internal sealed record PeriodRows(string Table, string Column, Period Period, string Which = "TRUE");
