using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Writes the texts with which arena teams and fights are sent and stored.</summary>
internal static class ArenaTexts
{
    private const int DiscSlots = 5;

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Writes JSON text in which each '|' is escaped, because that separates the entries of the combat log.</summary>
    public static string Write(JsonObject json) => json.ToJsonString(Readable).Replace("|", @"\u007c");

    public static string Date(DateTime day) => $"{day.Year} {day.Month}/{day.Day}";

    public static string RankingEntry(UserUnitData unit)
    {
        var worn = DataManage.GetInstance().GetUnitDisc(unit.unitId);
        var slots = Enumerable.Range(0, DiscSlots).Select(slot => $"{worn.Find(disc => disc.slotPosition == slot)?.mDiscId}^");
        return $"{unit.unitId}^{unit.mUnitId}^{unit.lv}^{unit.exp}^{(unit.isEvolution ? 1 : 0)}#{string.Concat(slots)}";
    }

    public static string Team(PlayerData player, List<UserUnitData> units) => Write(new JsonObject
    {
        ["playerId"] = player.playerId,
        ["name"] = player.name,
        ["snsIconUrl"] = player.snsIconUrl,
        ["winPt"] = player.winPt,
        ["colour"] = (int)player.colour,
        ["rank"] = player.rank,
        ["unit_data"] = new JsonArray([.. units.Select(unit => unit.ToJson(withStats: false))]),
        ["gender"] = player.gender,
        ["unitLvs"] = string.Join(',', units.Select(unit => unit.lv)),
    });
}
