using System.Globalization;

namespace Yorunami.Client;

/// <summary>Every text that the game shows, by its key. Until a table is loaded, a key stands for itself.</summary>
public static class LanguageManager
{
    private static readonly PerHost<Language?> Loaded = new();

    /// <summary>Replaces the table; one that cannot be read leaves the old one in place.</summary>
    public static void Init(string csv)
    {
        using var row = new TableReader(csv);
        var table = new Language();
        while (row.Read()) table.Add(row["Key"], row["Japanese"]);
        Loaded.Value = table;
    }

    /// <summary>As <see cref="Get(string)"/>, but an unknown key gives none and no log line.</summary>
    public static string? Find(string key) => Loaded.Value is null ? key : Loaded.Value.Find(key);

    public static string Get(string key) => Loaded.Value?.Get(key) ?? key;

    public static string Get(string key, params object?[] values) =>
        string.Format(CultureInfo.InvariantCulture, Get(key), values);
}
