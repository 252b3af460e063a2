namespace Yorunami.Server;

/// <summary>Serves the guilds' ranking: a page of it, or the places around the caller's guild.</summary>
internal sealed class RaidRankingRequests(RaidScores scores, Guilds guilds) : Feature
{
    private const int LongestPage = 30, LastIndex = 20_000, Neighbours = 5;

    /// <summary>Writes a guild's row of the ranking, which clients read as a text.</summary>
    public static string RowOf(Guild guild, long points) =>
        WireJson.Write(new JsonObject { ["id"] = guild.Id, ["name"] = guild.Name, ["icon"] = guild.Icon, ["pt"] = points });

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.RaidEventRank, TellPage);
        routes.Add(ApiPaths.RaidEventOwnRank, TellNeighbours);
    }

    // Answers with the rows from the index "start" on, up to the one before "end".
    private void TellPage(Call call)
    {
        var start = call.Int("start", 0, LastIndex);
        var end = call.Int("end", start, start + LongestPage);
        var result = new JsonObject { ["jsons"] = Rows(scores.Ranking(start, end - start)) };
        if (OwnOf(call) is { } own)
        {
            result["selfJson"] = RowOf(own);
            result["selfTotalIndex"] = own.Place - 1;
        }

        call.Answer["result"] = result;
    }

    // Answers with eleven rows of the ranking, and with the caller's guild in their middle if possible. A guild without a place
    // gets the top of the ranking.
    private void TellNeighbours(Call call)
    {
        const int Window = 2 * Neighbours + 1;
        var place = OwnOf(call)?.Place ?? 1;

        // This reads ten places before the guild and five after it, and sends the last eleven rows. So the guild is in the
        // middle. At the end of the ranking, fewer than five places follow the guild. Then more of the places before the guild
        // are sent. For a guild at the top, the first eleven places are read and sent.
        var firstPlace = Math.Max(place - (Window - 1), 1);
        var lastPlace = Math.Max(place + Neighbours, Window);
        var rows = scores.Ranking(skip: firstPlace - 1, take: lastPlace - firstPlace + 1).TakeLast(Window).ToList();
        call.Answer["result"] =
            new JsonObject { ["jsons"] = Rows(rows), ["rankStartIndex"] = rows is [var first, ..] ? first.Place - 1 : 0 };
    }

    private Score? OwnOf(Call call) => scores.StandingOf(guilds.GuildIdOf(call.PlayerId));

    private string RowOf(Score score) => RowOf(guilds.Get(score.Subject), score.Points);

    private JsonArray Rows(List<Score> page) => page.ToJsonArray(score => RowOf(score));
}
