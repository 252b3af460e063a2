using System.Globalization;
using System.Numerics;

namespace Yorunami.Protocol;

/// <summary>
/// Reads the cells of a table's current row as numbers, flags, dates and lists. A cell that can't be read as wanted is a
/// <see cref="TableException"/>.
/// </summary>
public static class CellRules
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    extension(TableReader row)
    {
        public bool IsEmpty(int column) => row[column].Length == 0;

        public int Int(int column) =>
            int.TryParse(row[column], NumberStyles.Integer, Invariant, out int value)
                ? value
                : throw row.Broken(column, "a whole number");

        public int Int(string header) => row.Int(row.Column(header));

        public int OptionalInt(int column) => row.IsEmpty(column) ? 0 : row.Int(column);

        public int OptionalInt(string header) => row.OptionalInt(row.Column(header));

        public float Float(int column) => row.FloatOf(column, row[column]);

        public float Float(string header) => row.Float(row.Column(header));

        public float OptionalFloat(int column, float whenEmpty = 0) => row.IsEmpty(column) ? whenEmpty : row.Float(column);

        /// <summary>Unlike the other flags, this one takes any text. Only "1" is true.</summary>
        public bool TextFlag(int column) => row[column] == "1";

        public bool NumberFlag(int column) => row.Int(column) == 1;

        public bool OptionalNumberFlag(int column) => row.OptionalInt(column) == 1;

        /// <summary>The member of an enum that the cell names exactly, or by its number.</summary>
        public T Member<T>(int column) where T : struct, Enum =>
            Enum.TryParse(row[column], out T value) ? value : throw row.Broken(column, $"a {typeof(T).Name}");

        public string MultilineText(int column) => row[column].Replace("\\n", "\n");

        /// <summary>The cell's items, which are separated by commas. An empty cell is one empty item.</summary>
        public string[] List(int column) => row[column].Split(',');

        /// <summary>
        /// The cell's pairs, which are written as key^value and separated by commas. Whatever follows a second ^ is ignored.
        /// </summary>
        public Dictionary<string, string> Pairs(int column)
        {
            var pairs = new Dictionary<string, string>();
            foreach (string item in row.IsEmpty(column) ? [] : row.List(column))
            {
                if (item.Split('^') is not [var key, var value, ..] || pairs.ContainsKey(key))
                    throw row.Broken(column, "a list of key^value pairs with distinct keys");
                pairs.Add(key, value);
            }

            return pairs;
        }

        /// <summary>The cell's date. An empty cell gives the zero date, which stands for "not set".</summary>
        public DateTime Date(int column)
        {
            if (row.IsEmpty(column)) return default;
            return DateTime.TryParse(row[column], Invariant, out var date) ? date : throw row.Broken(column, "a date");
        }

        public DateTime Date(string header) => row.Date(row.Column(header));

        public Vector3 Triple(int column, char separator = ',')
        {
            var cell = row[column].AsSpan();

            // Split puts the whole rest of the cell into the last part. The fourth part takes what may follow the third number.
            Span<Range> parts = [default, default, default, default];
            if (cell.Split(parts, separator) < 3)
                throw row.Broken(column, $"three numbers joined by '{separator}'");
            return new Vector3(
                row.FloatOf(column, cell[parts[0]]), row.FloatOf(column, cell[parts[1]]), row.FloatOf(column, cell[parts[2]]));
        }

        public Vector3 Point(int firstColumn) =>
            new(row.Float(firstColumn), row.Float(firstColumn + 1), row.Float(firstColumn + 2));

        public float FloatOf(int column, ReadOnlySpan<char> piece) =>
            float.TryParse(piece, NumberStyles.Float, Invariant, out float value) ? value : throw row.Broken(column, "a number");

        public TableException Broken(int column, string expected) =>
            row.Error($"column {column} ({row.Headers[column]}) holds \"{row[column]}\", not {expected}");
    }
}
