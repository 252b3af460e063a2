using System.Collections.Immutable;

namespace Yorunami.Server;

/// <summary>The shapes in which lists and records travel.</summary>
internal static class WireForms
{
    public static JsonArray ToJsonArray<T>(this IEnumerable<T> items, Func<T, JsonNode?> write) => [.. items.Select(write)];

    public static JsonObject With(this JsonObject record, string key, JsonNode? value)
    {
        record[key] = value;
        return record;
    }

    /// <summary>A record as one text, such as "7^200711^1".</summary>
    public static string Fields(params ReadOnlySpan<object?> fields) => string.Join('^', fields);

    /// <summary>The fields of those names as one text. One that the record doesn't have stays empty.</summary>
    public static string ToText(this JsonObject record, ImmutableArray<string> names) =>
        Fields([.. names.Select(name => record[name])]);
}
