namespace Yorunami.Pack;

/// <summary>A table of the scene player in the making. A row is given as anonymous objects that name its cells.</summary>
internal sealed class TabTable(params string[] headings)
{
    private readonly List<string> lines = [string.Join('\t', headings)];

    public void Add(params object[] parts)
    {
        var cells = parts.SelectMany(part => part.GetType().GetProperties().Select(cell => (cell.Name, cell.GetValue(part))))
            .ToDictionary();
        lines.Add(string.Join('\t', headings.Select(heading => cells.GetValueOrDefault(heading))).TrimEnd('\t'));
    }

    public override string ToString() => string.Join('\n', lines);
}
