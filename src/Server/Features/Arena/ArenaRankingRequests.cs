namespace Yorunami.Server;

/// <summary>The pages of the week's ranking. Positions count from 0, places from 1.</summary>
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

    // A page that the week's end has taken away becomes the first.
    private void Page(Call call)
    {
        var start = call.Int("start", 0, int.MaxValue);
        var length = Math.Min(call.Int("end", start, int.MaxValue) - start, PageLength - 1) + 1;
        if (start < ranking.Count(WeekOf(call))) Answer(call, start, length);
        else Answer(call, 0, PageLength);
    }

    // The page of the whole ranking that holds the player, so that turning on from it repeats and skips nobody.
    private void OwnPage(Call call)
    {
        var position = OwnScore(call)?.Place - 1;
        Answer(call, position / PageLength * PageLength ?? 0, position is null ? 0 : PageLength);
        call.Answer["selfIndex"] = position % PageLength ?? -1;
    }

    // The lobby asks this when it opens and when a ticket is due: no client counts its tickets up by itself.
    private void OwnPlace(Call call)
    {
        updates.Send(call.PlayerId, PlayerRecord.Key);
        var own = OwnScore(call);
        (call.Answer["index"], call.Answer["sumExp"]) = (own?.Place ?? 0, own?.Points ?? 0);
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
