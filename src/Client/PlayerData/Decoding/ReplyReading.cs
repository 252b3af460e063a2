using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Reads the parts of a reply so that a bad one is named and passed over while the rest is taken.</summary>
public static class ReplyReading
{
    extension(JsonObject json)
    {
        /// <summary>An absent key keeps the value that the record has; a null one clears it.</summary>
        public int IntOrKept(string key, int kept) => json.ContainsKey(key) ? json.Int(key, 0) : kept;

        public long LongOrKept(string key, long kept) => json.ContainsKey(key) ? json.Long(key, 0) : kept;

        public string TextOrKept(string key, string kept) => json.ContainsKey(key) ? json.Text(key, "") : kept;
    }

    /// <summary>Whether an error is what decoding a malformed value ends in.</summary>
    public static bool IsMalformed(Exception error) =>
        error is FormatException or OverflowException or KeyNotFoundException or InvalidOperationException or JsonException
            or ArgumentException;

    /// <summary>A new record for each compact text of a list.</summary>
    /// <param name="held">What the client has; none of it is lost to an entry that can't be read.</param>
    public static List<T> FromTexts<T>(this JsonArray list, Action<T, string> decode, Held<T>? held = null, int idField = 0)
        where T : class, new() =>
        Read(list, decode, entry => entry.GetValue<string>(), held, entry => FieldOf(entry, idField));

    /// <summary>A new record for each object of a list.</summary>
    /// <inheritdoc cref="FromTexts"/>
    public static List<T> FromObjects<T>(
        this JsonArray list, Action<T, JsonObject> decode, string idKey, Held<T>? held = null)
        where T : class, new() =>
        Read(list, decode, entry => entry.AsObject(), held, entry => (entry as JsonObject)?[idKey].AsText());

    /// <summary>An entry of a list that is only of use whole.</summary>
    public static JsonObject RequiredObject(JsonNode? entry) => entry as JsonObject ?? throw new FormatException("no object");

    private static string? FieldOf(JsonNode? entry, int index) => entry.AsText().Split('^').ElementAtOrDefault(index);

    private static List<T> Read<T, TForm>(
        JsonArray list, Action<T, TForm> decode, Func<JsonNode, TForm> formOf, Held<T>? held, Func<JsonNode?, string?> idOf)
        where T : class, new()
    {
        var records = new List<T>(list.Count);
        foreach (var entry in list)
        {
            try
            {
                var record = new T();
                decode(record, formOf(entry ?? throw new FormatException("the entry is null")));
                records.Add(record);
            }
            catch (Exception error) when (IsMalformed(error))
            {
                Log.Err($"skipped {typeof(T).Name} {idOf(entry)} of {list.GetPath()}: {error.Message}");
                records.AddRange(held?.Behind(idOf(entry), list.Select(idOf)).Except(records).ToList() ?? []);
            }
        }

        return records;
    }
}
