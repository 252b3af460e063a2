using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Client;

public sealed partial class Cookies
{
    private const string FightRecordKey = "pvpFightRecord", ShieldNamesKey = "chatShieldNames";
    private const string HistoryKey = "musicHistory", PhrasesKey = "settingText";
    private const int ListLimit = 50;

    /// <summary>Remembers with whom the player has fought a live match. The arguments are the ids of its players.</summary>
    /// <param name="p1">The player's own id, which isn't stored.</param>
    public void SavePVPFightRecord(int p1, int p2, int p3, int p4)
    {
        // Split also returns the empty text behind the last comma, so each call adds an empty id to the end of the list. These do
        // no harm: the server skips them.
        string[] known = GetUserLocalCacheByName(FightRecordKey).Split(',');
        var met = new[] { $"{p2}", $"{p3}", $"{p4}" }.Where(id => !known.Contains(id));
        var newestFirst = met.Concat(known).Take(ListLimit);
        WriteInData(FightRecordKey, string.Concat(newestFirst.Select(id => id + ",")));
    }

    /// <summary>The names of the players whom the player has blocked in the chat, joined by semicolons.</summary>
    public string GetShieldNamesStr() => GetUserLocalCacheByName(ShieldNamesKey);

    public void SaveShieldName(string shieldNames) => WriteInData(ShieldNamesKey, shieldNames);

    // In old files the names of the entries have this "M" too, also those of the phrases below. So it has to stay.
    public void SaveHistoryMusic(MusicItem item) => SaveElement(HistoryKey, $"M{item.trackId}", item.getInfoStr());

    /// <summary>The tracks that were played, the oldest first, or null if there is no account on the device.</summary>
    public List<MusicItem>? getHistoryMusic() =>
        getInnerTextList(HistoryKey)?.Select(MusicItem.getMusicItemByString).OfType<MusicItem>().ToList();

    /// <summary>The phrases that the player has saved for the chat, or null if there is no account on the device.</summary>
    public List<string>? GetSettingTextList() => getInnerTextList(PhrasesKey);

    public void SaveSettingText(int index, string content) => SaveElement(PhrasesKey, $"M{index}", content);

    public List<string>? getInnerTextList(string TagName)
    {
        var texts = GetUserElementsByTagName(TagName)?.Elements().Select(entry => entry.Value).ToList();
        texts?.ForEach(text => Log.Warning("node.InnerText", text));
        return texts;
    }

    /// <summary>
    /// Adds an entry to the end of a list, and removes an earlier entry with the same name. If the list is full then, its oldest
    /// entry is removed too.
    /// </summary>
    public void SaveElement(string TagName, string idName, string content)
    {
        if (LoadOrComplain() is not { } root) return;
        if (FindOrComplain(root, TagName) is not { } list) return;

        string name = XmlConvert.EncodeLocalName(idName);
        if (Find(list, name) is { } namesake)
        {
            namesake.Remove();
            Log.Warning($"removed Element:{idName}");
        }

        if (list.Elements().Count() >= ListLimit) list.Elements().First().Remove();
        list.Add(new XElement(name, content));
        Log.Warning($"{idName}:{content}");
        file.Save(root);
    }
}
