namespace Yorunami.Server;

internal sealed class OwnedUnit
{
    public required int Id { get; init; }
    public required int MasterId { get; set; }
    public int Level { get; set; } = 1;
    public int Experience { get; set; }
    public bool IsEvolved { get; set; }
    public bool IsLocked { get; set; }

    /// <summary>As its owner's client reads it, which knows the unit's discs.</summary>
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

    /// <summary>As any other client reads it: the lock is a mark for its owner alone.</summary>
    public JsonObject ToJsonForOthers() => ToJson().With("isLocked", 0);

    /// <summary>The same with its owner and its discs.</summary>
    /// <param name="asId">The id that it goes by, if not its own.</param>
    public JsonObject ToJsonOf(Player owner, int? asId = null)
    {
        var json = ToJsonForOthers();
        (json["playerId"], json["unitId"]) = (owner.Id, asId ?? Id);
        json["discs"] = owner.Discs.Where(disc => disc.UnitId == Id).ToJsonArray(disc => new JsonObject
        {
            ["discId"] = disc.Id, ["mDiscId"] = disc.MasterId, ["slotPosition"] = disc.Slot, ["equipedUnitId"] = asId ?? Id,
        });
        return json;
    }

    /// <summary>The same as a member of a team that others meet. The first leads.</summary>
    public JsonObject ToJsonInTeam(Player owner, int index, int? asId = null) =>
        ToJsonOf(owner, asId).With("pos", index + 1).With("isLeader", index == 0 ? 1 : 0);
}
