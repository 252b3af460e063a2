using System.Collections.Immutable;

namespace Yorunami.Server;

internal static class WireForms
{
    public static JsonArray ToJsonArray<T>(this IEnumerable<T> items, Func<T, JsonNode?> write) => [.. items.Select(write)];

    public static JsonObject With(this JsonObject record, string key, JsonNode? value)
    {
        record[key] = value;
        return record;
    }

    /// <summary>Joins the fields of a record into one text, such as "7^200711^1".</summary>
    public static string Fields(params ReadOnlySpan<object?> fields) => string.Join('^', fields);

    /// <summary>Joins the named fields of a record into one text. A field that the record doesn't have stays empty.</summary>
    public static string ToText(this JsonObject record, ImmutableArray<string> names) =>
        Fields([.. names.Select(name => record[name])]);
}
