namespace Yorunami.Pack;

/// <summary>A row of a source file, read by column name. It knows its place, so that every fault can name it.</summary>
public sealed class SourceRow(string file, int line, IReadOnlyDictionary<string, string> cells)
{
    public string this[string column] => cells.GetValueOrDefault(column) ?? throw Fault($"there is no column '{column}'");

    public int Int(string column) => int.TryParse(this[column], out var number) ? number : throw NoNumber(column);

    public int OptionalInt(string column) => this[column] == "" ? 0 : Int(column);

    public double Number(string column) => double.TryParse(this[column], out var number) ? number : throw NoNumber(column);

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public Element Element(string column = "element") => ElementOf(this[column]);

    public Element ElementOf(string word) =>
        Elements.Find(word) is var element and not Pack.Element.None ? element : throw Fault($"'{word}' is no element");

    /// <summary>The row among others that has the value in a column; this row is blamed when there is none.</summary>
    public SourceRow Among(IEnumerable<SourceRow> rows, string column, string value) =>
        rows.FirstOrDefault(row => row[column] == value) ?? throw Fault($"no row has the {column} '{value}'");

    public ContentException Fault(string problem) => new(file, line, problem);

    /// <param name="areNamed">By their first cells, which then all differ.</param>
    public static List<SourceRow> ReadAll(string file, string text, bool areNamed = false)
    {
        try
        {
            using var reader = new TableReader(text);
            var rows = new List<SourceRow>();
            while (reader.Read())
                rows.Add(new(file, reader.Line, reader.Headers.ToDictionary(name => name, name => reader[name])));
            if (areNamed && reader.Headers is [var column, ..]
                && rows.Except(rows.DistinctBy(row => row[column])).FirstOrDefault() is { } second)
            {
                throw second.Fault($"the {column} '{second[column]}' is taken");
            }
            return rows;
        }
        catch (TableException fault)
        {
            throw new ContentException(file, fault.Line, fault.Problem);
        }
    }

    private ContentException NoNumber(string column) => Fault($"{column}: '{this[column]}' is no number");
}
