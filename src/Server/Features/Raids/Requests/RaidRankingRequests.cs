/*
 * Answers two requests about the ranking of guilds by this week's raid points: one for a page that
 * the client chooses, one for the rows around the caller's own guild. Places count from 1, but the
 * indexes exchanged with clients count from 0.
 */
namespace Yorunami.Server;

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

    private void TellPage(Call call)
    {
        var start = call.Int("start", 0, LastIndex);
        // The end is exclusive, so 30 to 60 gives the indexes 30 to 59.
        var end = call.Int("end", start, start + LongestPage);
        var result = new JsonObject { ["jsons"] = Rows(scores.Ranking(start, end - start)) };
        if (OwnOf(call) is { } own)
        {
            result["selfJson"] = RowOf(own);
            result["selfTotalIndex"] = own.Place - 1;
        }

        call.Answer["result"] = result;
    }

    // The caller's guild stands in the middle of the rows, except near the ends of the ranking.
    private void TellNeighbours(Call call)
    {
        const int Window = 2 * Neighbours + 1;
        // A caller whose guild has no score yet sees the top of the ranking.
        var place = OwnOf(call)?.Place ?? 1;
        // With fewer than 11 guilds, the difference is negative, and Math.Clamp would throw
        // without this floor of 0.
        var latestStart = Math.Max(scores.CountGuilds() - Window, 0);
        // Among 40 guilds, place 20 starts at index 14, but place 38 at 29 instead of 32, which
        // keeps the window full.
        var start = Math.Clamp(place - 1 - Neighbours, 0, latestStart);
        call.Answer["result"] = new JsonObject { ["jsons"] = Rows(scores.Ranking(start, Window)), ["rankStartIndex"] = start };
    }

    private Score? OwnOf(Call call) => scores.GuildScoreOf(guilds.GuildIdOf(call.PlayerId));

    private string RowOf(Score score) => RowOf(guilds.Get(score.Subject), score.Points);

    private JsonArray Rows(List<Score> page) => page.ToJsonArray(score => RowOf(score));
}
