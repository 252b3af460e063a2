using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Fetches a page of the arena's ranking.</summary>
public sealed class ArenaQueryRankApi : ServiceAPI
{
    private static ArenaManager Arena => ArenaManager.GetInstance();

    public bool isSelf { get; private set; }

    /// <summary>Positions count from 0, and both ends are included.</summary>
    public void QueryAllRank(int start, int end)
    {
        isSelf = false;
        Launch(ApiPaths.ARENA_QUERY_RANK, Me, ("start", start), ("end", end));
    }

    public void QuerySelfRank()
    {
        isSelf = true;
        Launch(ApiPaths.ARENA_QUERY_SELF_RANK, Me);
    }

    // The total comes first: against the last reply's, the start of a ranking that has grown would be refused.
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        if (answer.Has("total")) Arena.RankPlayerTotal = answer.Int("total") - 1;
        if (answer.Has("rankStartIndex")) Arena.rankStartIndex = answer.Int("rankStartIndex");
        Arena.selfIndex = answer.Int("selfIndex", Arena.selfIndex);
        if (answer.Array("players") is not { } players) return;
        if (isSelf) Arena.ArenaSelfRankList = Read(players);
        else Arena.ArenaRankPlayerList = Read(players);
    }

    private static List<ArenaRankPlayerData> Read(JsonArray players)
    {
        var rows = players.FromTexts<ArenaRankPlayerData>((row, text) => row.ReadData(JsonNode.Parse(text)?.AsObject() ?? []));
        foreach (var (index, row) in rows.Index()) row.rank = Arena.rankStartIndex + index + 1;
        return rows;
    }
}
