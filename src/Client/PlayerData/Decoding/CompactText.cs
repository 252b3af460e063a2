using System.Collections.Immutable;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The fields of a record that travels as one text. An empty field gives the default; a missing one is an error.
/// </summary>
public readonly struct CompactText(string text, char separator = '^')
{
    private readonly string[] fields = text.Split(separator);

    public string this[int index] =>
        index < fields.Length ? fields[index] : throw new FormatException($"field {index} is missing");

    public int Int(int index, int whenEmpty = 0) => DataManage.StrToInt(this[index], whenEmpty);

    public long Long(int index, long whenEmpty = 0) => DataManage.StrToLong(this[index], whenEmpty);

    public bool Flag(int index) => DataManage.StrToBool(this[index], false);

    /// <summary>The server writes a missing text as "0".</summary>
    public string Text(int index, string whenEmpty = "") => DataManage.StrToStr(this[index], whenEmpty);

    /// <summary>As an object: an empty field is left out, and "0" is an empty text.</summary>
    /// <param name="names">Of its fields, in their order; a nameless one is passed over.</param>
    public JsonObject Named(ImmutableArray<string> names)
    {
        var record = new JsonObject();
        foreach (var (index, name) in names.Index())
            if (name.Length > 0 && this[index] is { Length: > 0 } field) record[name] = field == "0" ? "" : field;
        return record;
    }

    /// <summary>The numbers of a comma list, without its empty pieces.</summary>
    public static List<int> Ids(string commaList) =>
        [.. commaList.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(TypedValue.Integer)];
}
