/*
 * Carries which raid deed earned an award, so that AwardRow can tag it.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class RaidAwardData(JsonObject data) : AwardData(data)
{
    public enum MType
    {
        def,
        findRewards,
        attackRewards,
        killRewards,
    }

    public MType mType { get; set; }
}
