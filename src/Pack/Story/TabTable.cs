namespace Yorunami.Pack;

/// <summary>Writes a table for the scene player, with tabs between the cells.</summary>
internal sealed class TabTable(params string[] headings)
{
    private readonly List<string> lines = [string.Join('\t', headings)];

    /// <summary>Adds a row. The properties of the given objects are its cells, and are named like the columns.</summary>
    public void Add(params object[] parts)
    {
        var cells = parts.SelectMany(part => part.GetType().GetProperties().Select(cell => (cell.Name, cell.GetValue(part))))
            .ToDictionary();
        lines.Add(string.Join('\t', headings.Select(heading => cells.GetValueOrDefault(heading))).TrimEnd('\t'));
    }

    public override string ToString() => string.Join('\n', lines);
}
