namespace Yorunami.Server;

/// <summary>Positions count from 0, and places from 1.</summary>
internal sealed class ArenaRankingRequests(ArenaRanking ranking, Updates updates) : Feature
{
    private const int PageLength = 50;

    public override IEnumerable<Migration> Migrations => ArenaRanking.Migrations;

    public override IEnumerable<PeriodRows> RowsByPeriod => ArenaRanking.Rows;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.ARENA_QUERY_RANK, TellPage);
        routes.Add(ApiPaths.ARENA_QUERY_SELF_RANK, TellPageWithCaller);
        routes.Add(ApiPaths.ARENA_CHECK_SELF_RANK, TellCallersPlace);
    }

    // Answers with the positions from "start" to "end", both included. After a new week has begun, its ranking may not reach to
    // "start" yet. Then the first page is sent.
    private void TellPage(Call call)
    {
        var start = call.Int("start", 0, int.MaxValue);
        var end = call.Int("end", start, int.MaxValue);
        var length = (int)Math.Min(end - start + 1L, PageLength);
        if (start < ranking.Count(WeekOf(call))) Answer(call, start, length);
        else Answer(call, 0, PageLength);
    }

    // Answers with the page on which the player stands. Like every page, it begins at a multiple of the page length. So nobody is
    // missing or listed twice when the client also asks for the pages before and after it.
    private void TellPageWithCaller(Call call)
    {
        if (OwnScore(call) is not { } own)
        {
            Answer(call, start: 0, length: 0);
            call.Answer["selfIndex"] = -1;
            return;
        }

        var position = own.Place - 1;
        var indexOnPage = position % PageLength;
        Answer(call, start: position - indexOnPage, PageLength);
        call.Answer["selfIndex"] = indexOnPage;
    }

    private void TellCallersPlace(Call call)
    {
        // The arena's lobby sends this request when it opens and when the next ticket is due, because clients don't count up the
        // tickets themselves. The player's record brings their number.
        updates.Send(call.PlayerId, PlayerRecord.Key);
        var own = OwnScore(call);
        call.Answer["index"] = own?.Place ?? 0;
        call.Answer["sumExp"] = own?.Points ?? 0;
    }

    private void Answer(Call call, int start, int length)
    {
        call.Answer["rankStartIndex"] = start;

        // The client expects each row as a string that contains JSON.
        call.Answer["players"] = ranking.Page(WeekOf(call), start, length).ToJsonArray(row => Write(row).ToJsonString());
        call.Answer["total"] = ranking.Count(WeekOf(call));
    }

    private Score? OwnScore(Call call) => ranking.Of(WeekOf(call), call.PlayerId);

    private static long WeekOf(Call call) => ArenaWeek.NumberOf(call.Now);

    private static JsonObject Write(ArenaRanking.Row row) => new()
    {
        ["playerId"] = row.Id,
        ["arenaClass"] = row.Class,
        ["name"] = row.Name,
        ["gender"] = row.Gender,
        ["snsIconUrl"] = row.IconUrl,
        ["point"] = row.Points,
        ["completeTime"] = row.ReachedAt,
        ["unitsDiscs"] = row.Team,
    };
}
