namespace Yorunami.Client;

/// <summary>The game's texts by their keys. If a key is added again, its first text stays.</summary>
public sealed class Language
{
    private readonly Dictionary<string, string> textTable = [];

    public void Add(string key, string value) => textTable.TryAdd(key, value.Replace("\\n", "\n"));

    public string? Find(string key) => textTable.GetValueOrDefault(key);

    public string Get(string key)
    {
        if (textTable.TryGetValue(key, out var text)) return text;
        EngineLog.Error("Language not find " + key);
        return "no find!" + key;
    }
}
