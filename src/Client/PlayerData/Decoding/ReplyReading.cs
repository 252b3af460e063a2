using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public static class ReplyReading
{
    extension(JsonObject json)
    {
        /// <summary>The value with this key. If the value is null, this returns 0.</summary>
        /// <param name="kept">The client's old value, which is returned if the key is missing.</param>
        public int IntOrKept(string key, int kept) => json.ContainsKey(key) ? json.Int(key, 0) : kept;

        public long LongOrKept(string key, long kept) => json.ContainsKey(key) ? json.Long(key, 0) : kept;

        public string TextOrKept(string key, string kept) => json.ContainsKey(key) ? json.Text(key, "") : kept;
    }

    // A value of a wrong kind makes JsonNode throw an InvalidOperationException, and a repeated key an ArgumentException.
    public static bool IsMalformed(Exception error) =>
        error is FormatException or OverflowException or KeyNotFoundException or InvalidOperationException or JsonException
            or ArgumentException;

    /// <summary>
    /// Makes a record from each entry of a list whose entries are texts; see <see cref="CompactText"/>. An entry that can't be
    /// read is logged and skipped.
    /// </summary>
    /// <param name="held">The records that the client has. If an entry can't be read, its old record stays.</param>
    /// <param name="idField">The index of the field with the record's id.</param>
    public static List<T> FromTexts<T>(this JsonArray list, Action<T, string> decode, Held<T>? held = null, int idField = 0)
        where T : class, new() =>
        Read(list, decode, entry => entry.GetValue<string>(), held, entry => FieldOf(entry, idField));

    /// <summary>
    /// Makes a record from each entry of a list whose entries are objects. An entry that can't be read is logged and skipped.
    /// </summary>
    /// <inheritdoc cref="FromTexts"/>
    public static List<T> FromObjects<T>(
        this JsonArray list, Action<T, JsonObject> decode, string idKey, Held<T>? held = null)
        where T : class, new() =>
        Read(list, decode, entry => entry.AsObject(), held, entry => (entry as JsonObject)?[idKey].AsText());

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
                if (held is null) continue;

                // For an entry without a readable id, these are all old records that the list doesn't name. Several such entries
                // must not add them twice.
                var kept = held.InPlaceOf(badId: idOf(entry), allIds: list.Select(idOf));
                records.AddRange(kept.Except(records).ToList());
            }
        }

        return records;
    }
}
