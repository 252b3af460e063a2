using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Reads values of the server's replies, in which a number can also be written as a text. For a text or a number that is missing
/// or null, the methods return the fallback, or throw an exception if they have none. An empty text counts as a missing number.
/// A number that can't be read always throws an exception.
/// </summary>
public static class JsonReading
{
    extension(JsonObject json)
    {
        public bool Has(string key) => json[key] is not null;

        public string Text(string key) => ValueOf(json, key).AsText();

        public int Int(string key) => ValueOf(json, key).AsInt();

        public long Long(string key) => ValueOf(json, key).AsLong();

        public string Text(string key, string fallback) => json[key]?.AsText() ?? fallback;

        public int Int(string key, int fallback) => NullIfEmpty(json[key])?.AsInt() ?? fallback;

        public long Long(string key, long fallback) => NullIfEmpty(json[key])?.AsLong() ?? fallback;

        public float Float(string key, float fallback) => NullIfEmpty(json[key])?.AsFloat() ?? fallback;

        /// <summary>Whether a flag is set, which replies write as 1. A missing flag counts as not set.</summary>
        public bool Flag(string key) => json[key].AsText() == "1";

        public JsonObject? Object(string key) => json[key] as JsonObject;

        public JsonArray? Array(string key) => json[key] as JsonArray;

        /// <summary>Throws an exception unless the object has all of these keys. Their values may be null.</summary>
        public void RequireKeys(params ReadOnlySpan<string> keys)
        {
            foreach (var key in keys)
            {
                if (!json.ContainsKey(key)) throw new KeyNotFoundException($"\"{key}\" is missing");
            }
        }

        public IEnumerable<JsonObject> Objects(string key) => json.Array(key)?.OfType<JsonObject>() ?? [];
    }

    extension(JsonNode? node)
    {
        /// <summary>The value as a text. It is empty for null, and JSON for a value that is no text.</summary>
        public string AsText()
        {
            if (node is JsonValue value && value.TryGetValue(out string? text)) return text;
            return node?.ToJsonString() ?? "";
        }

        public int AsInt() => checked((int)node.AsLong());

        public long AsLong() =>
            node is JsonValue value && value.TryGetValue(out long number)
                ? number
                : long.Parse(node.AsText(), CultureInfo.InvariantCulture);

        public float AsFloat() => float.Parse(node.AsText(), CultureInfo.InvariantCulture);
    }

    private static JsonNode ValueOf(JsonObject json, string key) =>
        json[key] ?? throw new KeyNotFoundException($"\"{key}\" is missing");

    private static JsonNode? NullIfEmpty(JsonNode? node) =>
        node?.GetValueKind() == JsonValueKind.String && node.AsText() == "" ? null : node;
}
