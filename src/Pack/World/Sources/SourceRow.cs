namespace Yorunami.Pack;

/// <summary>
/// A row of a source file. Its cells are read by column name. If a cell is faulty, the file and the line are reported.
/// </summary>
public sealed class SourceRow(string file, int line, IReadOnlyDictionary<string, string> cells)
{
    public string this[string column] => cells.GetValueOrDefault(column) ?? throw Fault($"there is no column '{column}'");

    public int Int(string column) => int.TryParse(this[column], out var number) ? number : throw NoNumber(column);

    public int OptionalInt(string column) => this[column] == "" ? 0 : Int(column);

    public (int First, int Last) Range(string column)
    {
        var ends = this[column].Split('-');
        if (ends.Length == 2 && int.TryParse(ends[0], out var first) && int.TryParse(ends[1], out var last)) return (first, last);

        throw Fault($"{column}: '{this[column]}' is not written like 8-17");
    }

    public double Number(string column) => double.TryParse(this[column], out var number) ? number : throw NoNumber(column);

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The member of an enum that a cell names, such as Expression.Smile for "smile".</summary>
    public T Member<T>(string column) where T : struct, Enum => Enum.TryParse<T>(this[column], ignoreCase: true, out var member)
        ? member
        : throw Fault($"there is no {column} '{this[column]}'", Enum.GetNames<T>().Select(name => name.ToLowerInvariant()));

    public Element Element(string column = "element") => ElementOf(this[column]);

    public Element ElementOf(string word)
    {
        var element = Elements.Find(word);
        return element != Pack.Element.None ? element : throw Fault($"'{word}' is no element", Elements.Keys);
    }

    /// <summary>Finds the row to which this row refers. If there is none, a fault of this row is reported.</summary>
    public SourceRow FindIn(IEnumerable<SourceRow> rows, string column, string value) =>
        rows.FirstOrDefault(row => row[column] == value)
            ?? throw Fault($"no row has the {column} '{value}'", rows.Select(row => row[column]));

    /// <param name="kind">What the things are called in the fault, such as "unit".</param>
    public T FindIn<T>(Dictionary<string, T> things, string kind, string name) =>
        things.TryGetValue(name, out var thing) ? thing : throw Fault($"there is no {kind} '{name}'", things.Keys);

    public ContentException Fault(string problem) => new(file, line, problem);

    public ContentException Fault(string problem, IEnumerable<string> rightWords) =>
        Fault($"{problem}. It can be: {string.Join(", ", rightWords.Distinct())}");

    /// <param name="isFirstColumnUnique">
    /// Whether the names in the first column must be different. A row without a name continues the row before.
    /// </param>
    public static List<SourceRow> ReadAll(string file, string text, bool isFirstColumnUnique = false)
    {
        try
        {
            using var reader = new TableReader(text);
            var rows = new List<SourceRow>();
            while (reader.Read())
                rows.Add(new(file, reader.Line, reader.Headers.ToDictionary(name => name, name => reader[name])));
            if (isFirstColumnUnique && rows.Count > 0) RequireDifferent(rows, reader.Headers[0]);
            return rows;
        }
        catch (TableException fault)
        {
            throw new ContentException(file, fault.Line, fault.Problem);
        }
    }

    private static void RequireDifferent(List<SourceRow> rows, string column)
    {
        HashSet<string> taken = [];
        foreach (var row in rows.Where(row => row[column] != ""))
        {
            var isNew = taken.Add(row[column]);
            if (!isNew) throw row.Fault($"the {column} '{row[column]}' is taken");
        }
    }

    private ContentException NoNumber(string column) => Fault($"{column}: '{this[column]}' is no number");
}
