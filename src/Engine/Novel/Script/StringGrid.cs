namespace Yorunami.Engine;

/// <summary>A table of texts under a row of headings. There is no quoting; "\n" in a cell is a line break.</summary>
public sealed class StringGrid
{
    private readonly string[] headings;

    public StringGrid(string name, string text, bool isTabSeparated)
    {
        var lines = text.ReplaceLineEndings("\n").Split('\n').Select(line => line.Split(isTabSeparated ? '\t' : ',')).ToList();
        (Name, headings) = (name, lines[0]);
        Rows = [.. lines.Index().Skip(1).Where(line => line.Item is not [""])
            .Select(line => new Row(this, line.Index + 1, line.Item))];
    }

    public string Name { get; }
    public IReadOnlyList<Row> Rows { get; }

    public sealed class Row(StringGrid grid, int line, string[] cells)
    {
        /// <summary>Empty where the table has no such cell.</summary>
        public string this[string heading] =>
            cells.ElementAtOrDefault(Array.IndexOf(grid.headings, heading))?.Replace(@"\n", "\n") ?? "";

        public float Number(string heading, float otherwise = 0) =>
            float.TryParse(this[heading], System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : otherwise;

        public T Word<T>(string heading) where T : struct, Enum =>
            Enum.TryParse<T>(this[heading], ignoreCase: true, out var word) ? word : default;

        public override string ToString() => $"{grid.Name}({line})";
    }
}
