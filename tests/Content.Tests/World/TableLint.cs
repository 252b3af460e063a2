using System.IO.Enumeration;
using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>
/// Finds values in the tables that name something that doesn't exist. "references.txt" says what each column refers to.
/// </summary>
/// <param name="texts">The CSV text of each table by its name.</param>
internal sealed class TableLint(Dictionary<string, string> texts)
{
    // The table in which each type of gift is listed. Other types, such as gold, have no id.
    private static readonly Dictionary<string, string> GiftTables =
        new() { ["10"] = "Unit/m_unit", ["20"] = "Master/m_disc", ["30"] = "Master/m_item" };

    private readonly Dictionary<string, List<Row>> tables = texts.ToDictionary(table => table.Key, table => RowsOf(table.Value));

    // What was looked for before, and whether it exists.
    private readonly Dictionary<(string Target, string Value), bool> known = [];

    /// <summary>The CSV text of each packed table by its name.</summary>
    public static Dictionary<string, string> ReadPacked()
    {
        var folder = Path.Combine(ServedContent.Folder, "tables");
        return Directory.EnumerateFiles(folder, "*.csv", SearchOption.AllDirectories).ToDictionary(NameOf, File.ReadAllText);

        string NameOf(string file) => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
    }

    /// <summary>The values that name something that doesn't exist.</summary>
    /// <param name="references">The lines of "references.txt": patterns for tables and columns, and what they refer to.</param>
    public List<string> Check(IEnumerable<string> references) =>
    [
        .. references.Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(cells => cells is [[not '#', ..], ..])
            .SelectMany(cells => Check(cells[0], cells[1], cells[2])),
    ];

    private IEnumerable<string> Check(string tablePattern, string columnPattern, string target)
    {
        var cells = (
            from table in tables
            where FileSystemName.MatchesSimpleExpression(tablePattern, table.Key)
            from row in table.Value
            from cell in row.Cells
            where FileSystemName.MatchesSimpleExpression(columnPattern, cell.Key)
            select (Table: table.Key, Row: row, Column: cell.Key, Text: cell.Value)).ToList();
        if (cells.Count == 0) return [$"references.txt: {tablePattern} has no column {columnPattern}"];

        return
            from cell in cells
            from value in cell.Text.Split(',', '|')
            where !Holds(target, value, cell.Row)
            select $"{cell.Table}.csv({cell.Row.Line}): {cell.Column} '{value}' is not in {target}";
    }

    // Whether the thing exists that a value names. An empty value, or 0, names nothing, except for a gift.
    private bool Holds(string target, string value, Row row) => target.Split(':') switch
    {
        ["gift", var typeColumn] => IsGift(row.Cells[typeColumn], value),
        _ when value is "" or "0" => true,
        ["awards"] => IsAward(value),
        ["picture", var atlas] => Exists("picture", "Game/" + Filled(atlas.Contains('{') ? atlas : atlas + "/{}", value, row)),
        ["template", var pattern] => Exists("template", Filled(pattern, value, row)),
        _ => Exists(target, value),
    };

    // Whether a value such as "30-30006-2" names a gift by its type and id.
    private bool IsAward(string value) =>
        value.Split('-') is [var type, var id, _] && Exists("Master/m_resource_type", type) && IsGift(type, id);

    private bool IsGift(string type, string id) => !GiftTables.TryGetValue(type, out var table) || Exists(table, id);

    private bool Exists(string target, string value)
    {
        if (known.TryGetValue((target, value), out var answer)) return answer;

        var exists = target switch
        {
            "picture" => Resources.Find<Sprite>(value) is not null,
            "template" => Resources.Find<Template>(value) is not null,
            "clip" => Resources.Find<AudioClip>("Sound/" + value) is not null,
            "cue" => tables["InitLoad/sound"].Exists(cue => cue.Cells["Name"] == value),
            "page" => File.Exists(Path.Combine(ServedContent.Folder, value)),
            _ => tables[target].Exists(row => row.Key == value),
        };
        known[(target, value)] = exists;
        return exists;
    }

    // Fills the gaps of a pattern: "{}" with the value, and "{name}" with another column of the same row.
    private static string Filled(string pattern, string value, Row row) =>
        Regex.Replace(pattern, @"\{(\w*)\}", found => found.Length == 2 ? value : row.Cells[found.Groups[1].Value]);

    private static List<Row> RowsOf(string text)
    {
        using var reader = new TableReader(text);
        List<Row> rows = [];
        while (reader.Read())
            rows.Add(new(reader.Line, reader[0], reader.Headers.ToDictionary(name => name, name => reader[name])));
        return rows;
    }

    private sealed record Row(int Line, string Key, Dictionary<string, string> Cells);
}
