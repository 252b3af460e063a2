using CsvHelper;

namespace Yorunami.Protocol;

/// <summary>
/// Walks the rows of a CSV table that has a header row. Empty lines and lines that begin with '#' are skipped, unquoted cells are
/// trimmed, and every row must be as wide as the header. <see cref="CellRules"/> reads the cells as numbers, dates and so on.
/// </summary>
public sealed class TableReader : IDisposable
{
    private static readonly CsvReaderOptions Format = new()
    {
        Separator = ',',
        HasHeader = false, // The constructor reads it, and names the columns that have no name.
        CommentPrefix = '#',
        TrimWhitespace = true,
        TrackLineNumbers = true,
    };

    private readonly CsvReader reader;
    private readonly Dictionary<string, int> columns = new(StringComparer.OrdinalIgnoreCase);
    private readonly string[] headers;
    private bool repeatRow;

    public TableReader(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        reader = CsvReader.FromText(text.TrimStart('\uFEFF'), Format);
        headers = reader.Read() ? reader.Current.ToArray() : [];
        IndexHeaders();
    }

    public IReadOnlyList<string> Headers => headers;

    public int ColumnCount => headers.Length;

    /// <summary>The line of the text, from 1, on which the current row begins.</summary>
    public int Line => (int)reader.LineNumber;

    public string this[int column] =>
        column < reader.FieldCount ? reader.GetString(column) : throw Error($"the table has no column {column}");

    public string this[string header] => this[Column(header)];

    public bool HasColumn(string header) => columns.ContainsKey(header);

    public int Column(string header) =>
        columns.TryGetValue(header, out int column) ? column : throw Error($"the table has no column \"{header}\"");

    public bool Read()
    {
        if (repeatRow)
        {
            repeatRow = false;
            return true;
        }

        if (!reader.Read()) return false;
        if (reader.FieldCount != headers.Length)
            throw Error($"the row has {reader.FieldCount} cells, the header {headers.Length} (a comma in a text needs quotes)");
        return true;
    }

    /// <summary>Makes the next <see cref="Read"/> give the current row again.</summary>
    public void StepBack() => repeatRow = true;

    /// <summary>
    /// Reads the next row, and returns whether that row continues the current record. Such a row has an empty first cell. Any
    /// other row is given again by the next <see cref="Read"/>.
    /// </summary>
    public bool ReadContinuation()
    {
        if (!Read()) return false;
        if (this[0].Length == 0) return true;
        StepBack();
        return false;
    }

    public TableException Error(string problem, Exception? cause = null) => new(Line, problem, cause);

    public void Dispose() => reader.Dispose();

    private void IndexHeaders()
    {
        for (int column = 0; column < headers.Length; column++)
        {
            // A table that is read by position needs no names for its columns.
            if (string.IsNullOrWhiteSpace(headers[column])) headers[column] = $"Column{column}";
            if (!columns.TryAdd(headers[column], column))
                throw Error($"CSV Repeat Column :{headers[column]}");
        }
    }
}
