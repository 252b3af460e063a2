using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The logs that the device keeps: the ids of the last opponents, and the combat log, which the lobby shows.
public sealed partial class ArenaManager
{
    private const string FightLogKey = "ArenaFightLog", CombatLogKey = "ArenaCombatLog";

    /// <summary>Remembers an opponent, so that the server doesn't offer them again soon.</summary>
    public void AddFightLog(int playerId) => Append(FightLogKey, ',', $"{playerId}", limit: 10);

    /// <summary>The ids of the last opponents as a list in JSON, or an empty text before the first fight.</summary>
    public string GetFightLogStr() => Preferences.Has(FightLogKey) ? $"[{Preferences.GetText(FightLogKey)}]" : "";

    public void SaveLocalCombatLog(int point)
    {
        Append(CombatLogKey, '|', CombatLogStr(point), limit: 20);
        Log.Warning(Preferences.GetText(CombatLogKey));
        Preferences.Save();
    }

    public string CombatLogStr(int point) => ArenaTexts.Write(new JsonObject
    {
        ["players"] = new JsonArray([.. battleClearData.clearPlayers.Select(opponent => opponent.ToCombatLog())]),
        ["dateTimeStr"] = ArenaTexts.Date(GlobalManager.GetInstance().NowDateTime),
        ["point"] = point,
    });

    /// <summary>The fights of the combat log, the oldest first.</summary>
    public List<ArenaBattleLogData> GetLocalCombatLog()
    {
        // FromTexts logs the entries that can't be read, and leaves them out.
        var entries = new JsonArray([.. Entries(CombatLogKey, '|')]);
        return entries.FromTexts<ArenaBattleLogData>((fight, text) => fight.ReadData(JsonNode.Parse(text)?.AsObject() ?? []));
    }

    private static string[] Entries(string key, char separator) =>
        Preferences.GetText(key).Split(separator, StringSplitOptions.RemoveEmptyEntries);

    private static void Append(string key, char separator, string entry, int limit)
    {
        var newest = Entries(key, separator).Append(entry).TakeLast(limit);
        Preferences.SetText(key, string.Join(separator, newest));
    }
}
