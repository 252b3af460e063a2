namespace Yorunami.Server;

internal sealed class OwnedUnit
{
    public required int Id { get; init; }

    /// <summary>The id of the unit's present form.</summary>
    public required int MasterId { get; set; }

    public int Level { get; set; } = 1;
    public int Experience { get; set; }

    /// <summary>Whether clients show the unit as evolved. An awakened form that can't evolve any more is shown so, too.</summary>
    public bool IsEvolved { get; set; }

    public bool IsLocked { get; set; }

    /// <summary>Writes the unit for its owner's client, which knows the unit's discs already.</summary>
    public JsonObject ToJson() => new()
    {
        ["unitId"] = Id,
        ["mUnitId"] = MasterId,
        ["lv"] = Level,
        ["exp"] = Experience,
        ["isLeader"] = 0,
        ["isEvolution"] = IsEvolved ? 1 : 0,
        ["isLocked"] = IsLocked ? 1 : 0,
    };

    /// <summary>Only the owner is told whether the unit is locked.</summary>
    public JsonObject ToJsonForOthers() => ToJson().With("isLocked", 0);

    /// <param name="asId">
    /// The id to write, or null for the unit's own. When the computer plays a copy of the player's team in the arena, the copied
    /// units have other ids.
    /// </param>
    public JsonObject ToJsonForOthersWithDiscs(Player owner, int? asId = null)
    {
        var json = ToJsonForOthers();
        json["playerId"] = owner.Id;
        json["unitId"] = asId ?? Id;
        json["discs"] = owner.Discs.Where(disc => disc.UnitId == Id).ToJsonArray(disc => new JsonObject
        {
            ["discId"] = disc.Id, ["mDiscId"] = disc.MasterId, ["slotPosition"] = disc.Slot, ["equipedUnitId"] = asId ?? Id,
        });
        return json;
    }

    /// <summary>Writes a member of an arena or live match team. There the first unit always leads.</summary>
    public JsonObject ToJsonInTeam(Player owner, int index, int? asId = null) =>
        ToJsonForOthersWithDiscs(owner, asId).With("pos", index + 1).With("isLeader", index == 0 ? 1 : 0);
}
