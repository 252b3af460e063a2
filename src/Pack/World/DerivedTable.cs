using CsvHelper;

namespace Yorunami.Pack;

/// <summary>
/// A table that is made from the world's sources. A row is put together from anonymous objects, whose properties are named like
/// the columns. Single cells (<see cref="Cell"/>) and lists of such parts can be among them. The first row decides which columns
/// there are, and their order. Columns that a later row doesn't name stay empty.
/// </summary>
public sealed class DerivedTable(string name)
{
    private readonly List<Dictionary<string, object?>> rows = [];
    private List<string>? columns;

    public string Name => name;

    public int Count => rows.Count;

    public void Add(params IEnumerable<object> parts)
    {
        var cells = parts.SelectMany(CellsOf).ToList();
        columns ??= [.. cells.Select(cell => cell.Key)];
        var unknown = cells.Select(cell => cell.Key).Except(columns).FirstOrDefault();
        if (unknown is not null) throw new InvalidOperationException($"{name} has no column '{unknown}'");
        rows.Add(new(cells));
    }

    /// <summary>A single cell, for a column whose name is put together, such as "m_enemy_id_3".</summary>
    public static object Cell(string column, object value) => KeyValuePair.Create(column, (object?)value);

    public string ToCsv()
    {
        using var text = new StringWriter();
        using var writer = CsvWriter.Create(text, new CsvWriterOptions { NewLine = "\n" });
        var header = columns ?? throw new InvalidOperationException($"{name} has no rows");
        WriteLine(header);
        foreach (var row in rows) WriteLine(header.Select(column => TextOf(row.GetValueOrDefault(column))));
        writer.Flush();
        return text.ToString();

        void WriteLine(IEnumerable<string> cells)
        {
            foreach (var cell in cells) writer.WriteField(cell);
            writer.EndRecord();
        }
    }

    private static IEnumerable<KeyValuePair<string, object?>> CellsOf(object part) => part switch
    {
        KeyValuePair<string, object?> cell => [cell],
        IEnumerable<object> parts => parts.SelectMany(CellsOf),
        _ => part.GetType().GetProperties().Select(member => KeyValuePair.Create(member.Name, member.GetValue(part))),
    };

    private static string TextOf(object? value) => value switch
    {
        bool flag => flag ? "1" : "0",
        Enum member => member.ToString("D"),
        _ => $"{value}",
    };
}
