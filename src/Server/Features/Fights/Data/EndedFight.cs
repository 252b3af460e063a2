namespace Yorunami.Server;

/// <summary>The end of a fight whose result the client will never report, for example because it has crashed.</summary>
/// <param name="Price">
/// The energy that such a fight costs: stamina for a quest, tickets in the arena, penlights in a raid. A match of two
/// against two costs nothing, and has null.
/// </param>
/// <param name="MasterId">The id of the quest, or of the raid's kind of boss. It is 0 for an arena fight and for a match.</param>
/// <param name="Energy">How many points of that energy the player has got back.</param>
/// <param name="Crystals">How many crystals the player has got back.</param>
/// <param name="IsCalledOff">
/// Whether the fight counts as never fought. Otherwise it is lost, which only happens to a match that others have gone on with.
/// </param>
[Stored("EndedFight")]
internal sealed record EndedFight(EnergyKind? Price, int MasterId = 0, int Energy = 0, int Crystals = 0, bool IsCalledOff = true)
{
    // What the client reads as the type of a match. All other fights have the number of their energy, from 0 to 2.
    private const int Match = 3;

    public JsonObject ToJson() => new()
    {
        ["type"] = (int?)Price ?? Match, ["mId"] = MasterId, ["isCalledOff"] = IsCalledOff ? 1 : 0,
        ["energy"] = Energy, ["coin"] = Crystals,
    };
}
