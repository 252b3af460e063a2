using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// Finds the texts that the game shows by their keys. Until the texts are loaded, it returns the keys themselves.
/// </summary>
public static class LanguageManager
{
    private static readonly PerHost<Language?> Loaded = new();

    /// <summary>Loads the texts from a table. If the table can't be read, the texts from before stay.</summary>
    public static void Init(string csv)
    {
        using var row = new TableReader(csv);
        var table = new Language();
        while (row.Read()) table.Add(row["Key"], row["Japanese"]);
        Loaded.Value = table;
    }

    /// <summary>The text for a key, or null if there is none. Unlike <see cref="Get(string)"/>, this logs nothing.</summary>
    public static string? Find(string key) => Loaded.Value is null ? key : Loaded.Value.Find(key);

    public static string Get(string key) => Loaded.Value?.Get(key) ?? key;

    public static string Get(string key, params object?[] values) =>
        string.Format(CultureInfo.InvariantCulture, Get(key), values);
}
