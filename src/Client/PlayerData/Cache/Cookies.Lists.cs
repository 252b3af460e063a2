using System.Xml;
using System.Xml.Linq;

namespace Yorunami.Client;

public sealed partial class Cookies
{
    private const string FightRecordKey = "pvpFightRecord", ShieldNamesKey = "chatShieldNames";
    private const string HistoryKey = "musicHistory", PhrasesKey = "settingText";
    private const int ListLimit = 50;

    /// <summary>Remembers the partner and the two opponents of a match; <paramref name="p1"/> is the player.</summary>
    public void SavePVPFightRecord(int p1, int p2, int p3, int p4)
    {
        string[] known = GetUserLocalCacheByName(FightRecordKey).Split(',');
        var met = new[] { $"{p2}", $"{p3}", $"{p4}" }.Where(id => !known.Contains(id));
        WriteInData(FightRecordKey, string.Concat(met.Concat(known).Take(ListLimit).Select(id => id + ",")));
    }

    public string GetShieldNamesStr() => GetUserLocalCacheByName(ShieldNamesKey);

    public void SaveShieldName(string shieldNames) => WriteInData(ShieldNamesKey, shieldNames);

    public void SaveHistoryMusic(MusicItem item) => SaveElement(HistoryKey, $"M{item.trackId}", item.getInfoStr());

    /// <summary>The played tracks, the oldest first; none on a device without an account.</summary>
    public List<MusicItem>? getHistoryMusic() =>
        getInnerTextList(HistoryKey)?.Select(MusicItem.getMusicItemByString).OfType<MusicItem>().ToList();

    public List<string>? GetSettingTextList() => getInnerTextList(PhrasesKey);

    public void SaveSettingText(int index, string content) => SaveElement(PhrasesKey, $"M{index}", content);

    public List<string>? getInnerTextList(string TagName)
    {
        var texts = GetUserElementsByTagName(TagName)?.Elements().Select(entry => entry.Value).ToList();
        texts?.ForEach(text => Log.Warning("node.InnerText", text));
        return texts;
    }

    /// <summary>Puts an entry at the end of a list, in place of its namesake; a full list loses its oldest.</summary>
    public void SaveElement(string TagName, string idName, string content)
    {
        if (LoadOrComplain() is not { } root || Require(root, TagName) is not { } list) return;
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
