using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Reads reply values, whose numbers may come as numbers or as texts. A reader without a default is for a required key and
/// throws when it is missing; one with a default gives it for a missing, null or empty value. Both throw for nonsense.
/// </summary>
public static class JsonReading
{
    extension(JsonObject json)
    {
        /// <summary>The key is there and not null.</summary>
        public bool Has(string key) => json[key] is not null;

        public string Text(string key) => Required(json, key).AsText();

        public int Int(string key) => Required(json, key).AsInt();

        public long Long(string key) => Required(json, key).AsLong();

        public string Text(string key, string fallback) => json[key]?.AsText() ?? fallback;

        public int Int(string key, int fallback) => Filled(json[key])?.AsInt() ?? fallback;

        public long Long(string key, long fallback) => Filled(json[key])?.AsLong() ?? fallback;

        public float Float(string key, float fallback) => Filled(json[key])?.AsFloat() ?? fallback;

        /// <summary>Flags travel as numbers, and only 1 is true.</summary>
        public bool Flag(string key) => json[key].AsText() == "1";

        public JsonObject? Object(string key) => json[key] as JsonObject;

        public JsonArray? Array(string key) => json[key] as JsonArray;

        /// <summary>Fails unless the keys are there; their values may be null.</summary>
        public void Require(params ReadOnlySpan<string> keys)
        {
            foreach (var key in keys)
                if (!json.ContainsKey(key)) throw new KeyNotFoundException($"\"{key}\" is missing");
        }

        /// <summary>The objects of a list; nothing when the list is missing or null.</summary>
        public IEnumerable<JsonObject> Objects(string key) => json.Array(key)?.OfType<JsonObject>() ?? [];
    }

    extension(JsonNode? node)
    {
        /// <summary>A text as it stands, anything else as JSON, none as the empty text.</summary>
        public string AsText() =>
            node is JsonValue value && value.TryGetValue(out string? text) ? text : node?.ToJsonString() ?? "";

        public int AsInt() => checked((int)node.AsLong());

        public long AsLong() =>
            node is JsonValue value && value.TryGetValue(out long number)
                ? number
                : long.Parse(node.AsText(), CultureInfo.InvariantCulture);

        public float AsFloat() => float.Parse(node.AsText(), CultureInfo.InvariantCulture);
    }

    private static JsonNode Required(JsonObject json, string key) =>
        json[key] ?? throw new KeyNotFoundException($"\"{key}\" is missing");

    private static JsonNode? Filled(JsonNode? node) =>
        node?.GetValueKind() == JsonValueKind.String && node.AsText() == "" ? null : node;
}
