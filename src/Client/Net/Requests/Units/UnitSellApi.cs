/*
 * Asks the server to sell a unit, then updates the local data from the reply: first the freed
 * discs, then the sold unit.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Sells a unit. The player keeps the discs that it wore.</summary>
public sealed class UnitSellApi : ServiceAPI
{
    public void Request(int unitId) => Launch(ApiPaths.UNIT_SELL_REQUEST, Me, ("unitId", unitId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        // Without this key nothing happens; a null or non-array value still reaches StoreFreed,
        // which only logs a warning.
        if (answer.TryGetPropertyValue("updatedDiscs", out var discs)) StoreFreed(discs as JsonArray);
        // The id is taken from the reply; without it the unit stays in the local data.
        if (answer.ContainsKey("deletedUnit")) DataManage.GetInstance().DeleteUnitData(answer.Int("deletedUnit"));
    }

    private static void StoreFreed(JsonArray? discs)
    {
        if (discs is null) Log.Warning("当前卖出的魔灵没有装备disc");
        foreach (var record in (discs ?? []).Select(ReplyReading.RequiredObject))
        {
            var disc = new DiscData();
            disc.Decode(record);
            DataManage.GetInstance().UpdateDiscData(disc);
        }
    }
}
