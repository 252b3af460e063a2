using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class ArenaQueryRankApi : ServiceAPI
{
    private static ArenaManager Arena => ArenaManager.GetInstance();

    /// <summary>Whether this asks for the part around the player's own place.</summary>
    public bool isSelf { get; private set; }

    /// <param name="start">The first place, counted from 0.</param>
    /// <param name="end">The last place, counted from 0, which is included.</param>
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

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;

        // The server tells how many players there are, and the game keeps the index of the last one. It has to be set first,
        // since rankStartIndex ignores values above it.
        if (answer.Has("total")) Arena.RankPlayerTotal = answer.Int("total") - 1;
        if (answer.Has("rankStartIndex")) Arena.rankStartIndex = answer.Int("rankStartIndex");
        Arena.selfIndex = answer.Int("selfIndex", Arena.selfIndex);
        if (answer.Array("players") is not { } players) return;
        if (isSelf) Arena.ArenaSelfRankList = Read(players);
        else Arena.ArenaRankPlayerList = Read(players);
    }

    private static List<ArenaRankPlayerData> Read(JsonArray players)
    {
        var rows = players.FromTexts<ArenaRankPlayerData>(ReadRow);

        // Arena.rankStartIndex is that of this reply, since a reply with players always has one.
        foreach (var (index, row) in rows.Index()) row.rank = Arena.rankStartIndex + index + 1;
        return rows;
    }

    // The server sends each player as a text that is JSON itself.
    private static void ReadRow(ArenaRankPlayerData row, string json) => row.ReadData(JsonNode.Parse(json)?.AsObject() ?? []);
}
