/*
 * Reads the optional settings.json of a data folder into an immutable record, and turns a JSON
 * mistake into a FormatException that a player can act on.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Game;

internal sealed record SettingsFile
{
    public const string Name = "settings.json";

    /// <summary>
    /// A misspelt key is an error instead of being silently ignored. So is "maintenance": null,
    /// since that property isn't nullable, whereas "port": null passes.
    /// </summary>
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public int? Port { get; init; }
    public string? Profile { get; init; }
    public string? Service { get; init; }
    public string? Content { get; init; }
    public Maintenance Maintenance { get; init; } = new();

    /// <exception cref="FormatException">The file has a mistake. The message names its line.</exception>
    public static SettingsFile Read(string dataFolder)
    {
        var path = Path.Combine(dataFolder, Name);
        if (!File.Exists(path)) return new SettingsFile();
        try
        {
            // A file that holds only the JSON word null deserializes to null, and counts like a
            // missing one. An empty file is a mistake.
            return JsonSerializer.Deserialize<SettingsFile>(File.ReadAllText(path), Format) ?? new SettingsFile();
        }
        catch (JsonException mistake)
        {
            // The serializer's message ends with the path and the line, counted from 0. Players count from 1.
            var reason = mistake.Message.Split(" Path: ")[0];
            throw new FormatException($"{path} has a mistake in line {mistake.LineNumber + 1}: {reason}");
        }
    }
}
