/*
 * Decodes a unit that fought, with its level and experience from before the battle; without a
 * "unit" object it throws, while null numbers become 0.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed record BattleResultUnitData(int beforeLv, int beforeExp, UserUnitData unit)
{
    public static BattleResultUnitData Decode(JsonObject data)
    {
        data.RequireKeys("beforeLv", "beforeExp");
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(data.Object("unit") ?? throw new KeyNotFoundException("\"unit\" is missing"));
        return new BattleResultUnitData(data.Int("beforeLv", 0), data.Int("beforeExp", 0), unit);
    }
}
