namespace Yorunami.Server;

/// <summary>
/// Serves the wall, the main screen of raids: the event's times, the lists of bosses, and the rewards. It always shows the
/// caller's own guild, even if the request names another one.
/// </summary>
internal sealed class RaidWallRequests(
    Raids raids, Bosses bosses, BossMessages bossMessages, RaidRewards rewards, RaidScores scores, RaidSecrets secrets,
    Guilds guilds, Agenda agenda, City city, Updates updates, GameClock clock) : Feature, IRaidWatcher
{
    public const string Section = "raidStanding";

    private const int PageSize = 10, LastPage = 10_000;

    private enum BossList
    {
        Present = 1,
        WithReward,
        Past,
    }

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.RaidEventGetOpenStatus, call => call.Answer["result"] = StandingOf(call.Player));
        routes.Add(ApiPaths.RaidEventGetPtRankFeverInfo, call => call.Answer["result"] = StandingOf(call.Player));
        routes.Add(ApiPaths.RaidEventGetData, List);
        routes.Add(ApiPaths.RaidEventGetAward, Collect);
        routes.Add(
            ApiPaths.RaidPersonalPtReward,
            call => call.Ids("csvIds").ForEach(id => rewards.CollectForPoints(call.Player, id)));
    }

    public override void AddSections(Sections sections) => sections.Add(Section, StandingOf).NotAtLogin().SentAtOnce();

    public void OnCalmed(Boss boss) => guilds.MemberIdsOf(boss.Guild).ForEach(id => updates.Send(id, Section));

    // At the server's very first start, this books the end of the week in which the city was founded. Each RaidWeekEnd then books
    // the next one, so that later starts find one booked and add none.
    public override void OnStart() => agenda.BookOnce<RaidWeekEnd>(RaidWeek.EndOf(city.Founded));

    // Without adding up, the rewards for ten bosses would make a list of forty lines.
    private static JsonObject ToJson(List<Gift> gifts) =>
        new() { ["awards"] = Gift.AddUp(gifts).ToJsonArray(gift => gift.ToJson()) };

    private JsonObject StandingOf(Player player)
    {
        var fever = RaidWeek.FeverAt(clock.Now);
        var guild = guilds.GuildOf(player.Id);
        var guildScore = scores.GuildScoreOf(guild?.Id ?? 0);
        var collected = RaidRewards.RewardsCollectedForPoints(player);
        var standing = new JsonObject
        {
            ["startTime"] = RaidWeek.StartOf(clock.Now),
            ["endTime"] = RaidWeek.EndOf(clock.Now),
            ["findEndTime"] = RaidWeek.FindingEndOf(clock.Now),
            ["feverStartTime"] = fever.Start,
            ["feverEndTime"] = fever.End,
            ["feverInterval"] = RaidWeek.FeverEvery,
            ["personalPt"] = scores.PointsOf(player.Id),
            ["guildPt"] = guildScore?.Points ?? 0,
            ["societyRanking"] = guildScore?.Place ?? RaidPlace.None,

            // Despite its name, this is the guild's row of the ranking.
            ["societyPt"] = guild is null ? null : RaidRankingRequests.RowOf(guild, guildScore?.Points ?? 0),
            ["awardCount"] = bosses.CountWaitingFor(player.Id),
        };

        // If no reward has been collected, the key is left out, because the client can't read an empty list of ids.
        if (collected.Count > 0) standing["personalPtRewardIds"] = string.Join(',', collected);
        return standing;
    }

    private void List(Call call)
    {
        var list = (BossList)call.Int("queryType", (int)BossList.Present, (int)BossList.Past);
        var skip = call.Has("pageIndex") ? (call.Int("pageIndex", 1, LastPage) - 1) * PageSize : 0;
        var player = call.PlayerId;
        var guild = raids.RequireGuild(player);
        var (page, total) = list switch
        {
            BossList.WithReward => (bosses.WaitingFor(player, skip, PageSize), bosses.CountWaitingFor(player)),
            BossList.Past => PastPage(player, guild, skip),
            _ => AllPresent(player, guild),
        };
        call.Answer["result"] = new JsonObject
        {
            ["records"] = page.ToJsonArray(boss => bossMessages.Write(player, boss)),
            ["total"] = total,
            ["totalPage"] = list == BossList.Present ? 1 : (total + PageSize - 1) / PageSize,
        };
    }

    private (List<Boss>, int) PastPage(int player, int guild, int skip)
    {
        var hidden = secrets.KindsHiddenFrom(player);
        return (bosses.PastOf(guild, player, hidden, skip, PageSize), bosses.CountPastOf(guild, player, hidden));
    }

    private (List<Boss>, int) AllPresent(int player, int guild)
    {
        var seen = bosses.Present(guild).Where(boss => secrets.Shows(player, boss));
        var ownFirst = seen.OrderBy(boss => boss.Finder != player).ToList();
        return (ownFirst, ownFirst.Count);
    }

    private void Collect(Call call)
    {
        var (finding, attacking, calming) = rewards.CollectForBosses(call.Player, call.Ids("ids"));
        call.Answer["result"] = new JsonObject
        {
            ["findRewards"] = ToJson(finding), ["attackRewards"] = ToJson(attacking), ["killRewards"] = ToJson(calming),
        };
    }
}
