namespace Yorunami.Engine;

/// <summary>
/// A table of texts whose first row has the headings. Cells can't be quoted, and "\n" in a cell is a line break.
/// </summary>
public sealed class StringGrid
{
    private readonly string[] headings;

    public StringGrid(string name, string text, bool isTabSeparated)
    {
        Name = name;

        var separator = isTabSeparated ? '\t' : ',';
        var lines = text.ReplaceLineEndings("\n").Split('\n').Select(line => line.Split(separator)).ToList();
        headings = lines[0];

        var rows = new List<Row>();
        for (var i = 1; i < lines.Count; i++)
        {
            var isEmpty = lines[i] is [""];
            if (!isEmpty) rows.Add(new Row(this, line: i + 1, lines[i]));
        }

        Rows = rows;
    }

    public string Name { get; }
    public IReadOnlyList<Row> Rows { get; }

    public sealed class Row(StringGrid grid, int line, string[] cells)
    {
        /// <summary>The text of a cell; empty if the table has no such heading or the row no such cell.</summary>
        public string this[string heading] =>
            cells.ElementAtOrDefault(Array.IndexOf(grid.headings, heading))?.Replace(@"\n", "\n") ?? "";

        public float Number(string heading, float otherwise = 0) =>
            float.TryParse(this[heading], System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : otherwise;

        /// <summary>The member of an enum that a cell names, or its default.</summary>
        public T Word<T>(string heading) where T : struct, Enum =>
            Enum.TryParse<T>(this[heading], ignoreCase: true, out var word) ? word : default;

        public override string ToString() => $"{grid.Name}({line})";
    }
}
