using System.Text.Json.Nodes;

namespace Yorunami.Client;

// What each reply holds.
public sealed partial class RaidEventApi
{
    private static readonly RaidAwardData.MType[] Reasons =
        [RaidAwardData.MType.findRewards, RaidAwardData.MType.attackRewards, RaidAwardData.MType.killRewards];

    private static JsonObject ResultOf(ResponseModel reply) => reply.API_INFO.Object("result") ?? reply.API_INFO;

    private static T FromText<T>(JsonNode text) where T : class, new() =>
        GameUtilTool.Decode(new T(), JsonNode.Parse(text.AsText())!.AsObject());

    private static void ReadStanding(ResponseModel reply, Action callBack)
    {
        Raid.ReadStanding(ResultOf(reply));
        callBack();
    }

    private static void CheckFirstFightBack(ResponseModel reply, Action<bool> callBackIO)
    {
        if (reply.API_INFO["result"] is { } isFree) callBackIO(isFree.GetValue<bool>());
    }

    private static void GetRankListBack(
        ResponseModel reply, int startIndex, Action<List<RaidEventRankData>, RaidEventRankData> back)
    {
        var result = ResultOf(reply);
        var own = Unplaced();
        if (result["selfJson"] is { } self)
        {
            own = FromText<RaidEventRankData>(self);
            own.rank = result.Text("selfTotalIndex", "1").ToInt() + 1;
        }

        back(RowsOf(result, startIndex), own);
    }

    private static void GetOwnRankListBack(ResponseModel reply, Action<List<RaidEventRankData>, RaidEventRankData> back)
    {
        var result = ResultOf(reply);
        var rows = RowsOf(result, result.Text("rankStartIndex", "").ToInt());
        back(rows, rows.Find(row => row.id == Raid.SocietyId) ?? Unplaced());
    }

    private static List<RaidEventRankData> RowsOf(JsonObject result, int startIndex)
    {
        var rows = (result["jsons"] as JsonArray ?? []).OfType<JsonNode>().Select(FromText<RaidEventRankData>).ToList();
        foreach (var (index, row) in rows.Index()) row.rank = startIndex + index + 1;
        return rows;
    }

    private static RaidEventRankData Unplaced() =>
        new() { id = Raid.SocietyId, name = Guild?.name ?? "", icon = Guild?.icon ?? "", rank = RaidEventManager.Unranked };

    private void GetDataBack(ResponseModel reply, RaidEventStatus status)
    {
        var result = reply.API_INFO.Object("result") ?? new JsonObject { ["records"] = new JsonArray() };
        if (result["totalPage"] is { } pages) Raid.pageCount[status] = pages.AsInt();
        if (result["total"] is { } total) Raid.totalCount[status] = total.AsInt();
        if (result["records"] is not JsonArray records) return;
        Raid.cache[status] = [.. records.OfType<JsonObject>().Select(Raid.Update)];
        Raid.cache[status].ForEach(boss => boss.status = status);
        callBackObj?.Invoke(Raid.cache[status]);
    }

    private void GetAwardBack(ResponseModel reply) => callBackObj?.Invoke((
        from reason in Reasons
        from list in ResultOf(reply)[$"{reason}"] as JsonObject ?? []
        from award in (list.Value as JsonArray ?? []).OfType<JsonObject>()
        select new RaidAwardData(award) { mType = reason }).ToList());

    private void FightEndBack(ResponseModel reply) => callBackObj?.Invoke(ResultOf(reply));

    private void GetRaidBossPtRewardBack(ResponseModel reply) => callBackObj?.Invoke(null);
}
