namespace Yorunami.Server;

/// <summary>Serves the pages of the week's ranking. Positions count from 0, and places from 1.</summary>
internal sealed class ArenaRankingRequests(ArenaRanking ranking, Updates updates) : Feature
{
    private const int PageLength = 50;

    public override IEnumerable<Migration> Migrations => ArenaRanking.Migrations;

    public override IEnumerable<PeriodRows> RowsByPeriod => ArenaRanking.Rows;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.ARENA_QUERY_RANK, Page);
        routes.Add(ApiPaths.ARENA_QUERY_SELF_RANK, OwnPage);
        routes.Add(ApiPaths.ARENA_CHECK_SELF_RANK, OwnPlace);
    }

    // Answers with a page, or with the first one if the week's end has taken the page away.
    private void Page(Call call)
    {
        var start = call.Int("start", 0, int.MaxValue);
        var length = Math.Min(call.Int("end", start, int.MaxValue) - start, PageLength - 1) + 1;
        if (start < ranking.Count(WeekOf(call))) Answer(call, start, length);
        else Answer(call, 0, PageLength);
    }

    // Answers with the page on which the player stands. Pages begin at the same positions as always, so that turning on from this
    // one repeats and skips nobody.
    private void OwnPage(Call call)
    {
        if (OwnScore(call) is not { } own)
        {
            Answer(call, start: 0, length: 0);
            call.Answer["selfIndex"] = -1;
            return;
        }

        var indexOnPage = (own.Place - 1) % PageLength;
        Answer(call, own.Place - 1 - indexOnPage, PageLength);
        call.Answer["selfIndex"] = indexOnPage;
    }

    private void OwnPlace(Call call)
    {
        // The lobby asks for its place when it opens and when a ticket is due, and gets the player's tickets with it. No client
        // counts them up by itself.
        updates.Send(call.PlayerId, PlayerRecord.Key);
        var own = OwnScore(call);
        call.Answer["index"] = own?.Place ?? 0;
        call.Answer["sumExp"] = own?.Points ?? 0;
    }

    private void Answer(Call call, int start, int length)
    {
        call.Answer["rankStartIndex"] = start;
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
        ["completeTime"] = row.Reached,
        ["unitsDiscs"] = row.Team,
    };
}
