namespace Yorunami.Server;

/// <summary>What became of a fight that nobody will report, for the player to be told.</summary>
/// <param name="Price">A quest costs stamina, an arena fight tickets, a raid's penlights, and a match of pairs nothing.</param>
/// <param name="MasterId">Of the quest, or of the raid's kind of boss.</param>
/// <param name="Energy">What came back of that price.</param>
/// <param name="Crystals">What came back of them.</param>
/// <param name="IsCalledOff">Otherwise lost, as only a match can be that others have gone on with.</param>
[Stored("EndedFight")]
internal sealed record EndedFight(EnergyKind? Price, int MasterId, int Energy = 0, int Crystals = 0, bool IsCalledOff = true)
{
    private const int Match = 3;

    public JsonObject ToJson() => new()
    {
        ["type"] = (int?)Price ?? Match, ["mId"] = MasterId, ["isCalledOff"] = IsCalledOff ? 1 : 0,
        ["energy"] = Energy, ["coin"] = Crystals,
    };
}
