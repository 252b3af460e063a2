using System.Collections.Immutable;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A record that the server sends as a single text, with a character between its fields. An empty field gives a default value.
/// If a field is missing, this throws.
/// </summary>
public readonly struct CompactText(string text, char separator = '^')
{
    private readonly string[] fields = text.Split(separator);

    public string this[int index] =>
        index < fields.Length ? fields[index] : throw new FormatException($"field {index} is missing");

    public int Int(int index, int whenEmpty = 0) => DataManage.StrToInt(this[index], whenEmpty);

    public long Long(int index, long whenEmpty = 0) => DataManage.StrToLong(this[index], whenEmpty);

    public bool Flag(int index) => DataManage.StrToBool(this[index]);

    /// <summary>
    /// The text of a field, or the default if it is empty or "0", which is how the server writes a missing text.
    /// </summary>
    public string Text(int index, string whenEmpty = "") => DataManage.StrToStr(this[index], whenEmpty);

    /// <summary>
    /// The record as an object, in which every value is a text. Empty fields are left out, so that their defaults count.
    /// </summary>
    /// <param name="names">The names of the fields, in their order. A field with an empty name is left out.</param>
    public JsonObject Named(ImmutableArray<string> names)
    {
        var record = new JsonObject();
        foreach (var (index, name) in names.Index())
        {
            if (name.Length == 0 || this[index] is not { Length: > 0 } field) continue;

            // "0" is either a missing text or the number 0. An empty text is read as "" or as 0.
            record[name] = field == "0" ? "" : field;
        }

        return record;
    }

    public static List<int> Ids(string commaList) =>
        [.. commaList.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(TypedValue.Integer)];
}
