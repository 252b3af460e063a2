/*
 * Reads a team unit's numbers from JSON and converts them to the record that the unit icons take.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A unit in the team of another player.</summary>
public sealed class ChatUnitData(JsonObject? data = null)
{
    /// <summary>
    /// Without JSON, both ids are -1 and the level is 0.
    /// </summary>
    public int unitSystemId { get; } = data?.Int("unitId") ?? -1;
    public int unitLv { get; } = data?.Int("lv") ?? 0;
    public int unitMasterId { get; } = data?.Int("mUnitId") ?? -1;

    public UserUnitData ToUnit()
    {
        var unit = new UserUnitData { unitId = unitSystemId, lv = unitLv, listType = UnitOrigin.Display };
        unit.SetMUnitID(unitMasterId);
        return unit;
    }
}
