using System.Globalization;
using CsvHelper;
using CsvHelper.Configuration;

namespace Yorunami.Pack;

/// <summary>
/// A table in the making. A row is given as anonymous objects whose member names are the column names.
/// The first row sets the columns and their order; a later row leaves empty what it doesn't name.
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
        if (cells.Select(cell => cell.Key).Except(columns).FirstOrDefault() is { } stranger)
            throw new InvalidOperationException($"{name} has no column '{stranger}'");
        rows.Add(new(cells));
    }

    /// <summary>Columns whose names carry a number, such as "m_enemy_id_3".</summary>
    public static object Cell(string column, object value) => KeyValuePair.Create(column, (object?)value);

    public string ToCsv()
    {
        using var text = new StringWriter();
        using var writer = new CsvWriter(text, new CsvConfiguration(CultureInfo.InvariantCulture) { NewLine = "\n" });
        var header = columns ?? throw new InvalidOperationException($"{name} has no rows");
        foreach (var cells in rows.Select(row => header.Select(column => TextOf(row.GetValueOrDefault(column)))).Prepend(header))
        {
            foreach (var cell in cells) writer.WriteField(cell);
            writer.NextRecord();
        }
        return text.ToString();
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
