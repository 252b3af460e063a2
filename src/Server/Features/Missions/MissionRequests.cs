namespace Yorunami.Server;

/// <summary>
/// Gives the rewards of missions, whose progress <see cref="Merits"/> counts. Each achievement is rewarded once, and each
/// daily mission once a day.
/// </summary>
internal sealed class MissionRequests(
    MissionTables tables, Economy economy, PostOffice post, Greetings greetings, GameClock clock) : Feature
{
    private IEnumerable<Mission> TodaysDailies => DailiesAt(clock.Now);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.MISSION_RECEIVE_AWARD, ReceiveAchievement);
        routes.Add(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, ReceiveDaily);
    }

    // All three sections are always sent together. When the client reads "achieveCompleteList", it works out the states of all
    // achievements, and needs the present counts for that.
    public override void AddSections(Sections sections)
    {
        Section[] all =
        [
            sections.Add("achieveCountData", WriteCounters),
            sections.Add("achieveCompleteList",
                player => new JsonObject { ["receivedMids"] = string.Join(',', Taken(player)) }),
            sections.Add("achieveDailyCountData", player => TodaysDailies.ToJsonArray(daily => WriteDaily(player, daily))),
        ];
        foreach (var section in all)
        {
            section.WhenChanged<MeritCounts>().WhenChanged<MeritsOfDay>()
                .WhenChanged<TakenMissions>().WhenChanged<TakenDailies>();
        }
    }

    public override void OnNewPeriod(Player player, Period period)
    {
        if (period != Period.Day) return;

        SendUncollected(player);

        // New players needn't hear of new missions, because everything is new to them.
        if (player.LastLogin > 0) greetings.Announce(player, Greeting.DailyMissions);
    }

    // Creates the day's record of taken rewards, if there is none yet. SendUncollected only looks at days that have such a
    // record.
    public override void OnMerit(Player player, Merit merit) => player.State<TakenDailies>();

    private static SortedSet<int> Taken(Player player) => player.State<TakenMissions>().Achievements;

    private static SortedSet<int> TakenToday(Player player) => player.State<TakenDailies>().Ids;

    private static Mission MissionNamedBy(Call call, Dictionary<int, Mission> missions) =>
        missions.GetValueOrDefault(call.Int("mId")) ?? throw new Refusal(ApiInfoCode.BadRequest);

    private IEnumerable<Mission> DailiesAt(long time) =>
        tables.Dailies.Values.Where(daily => daily.IsOfferedOn(GameCalendar.WeekdayOf(time)));

    private void SendUncollected(Player player)
    {
        var today = GameCalendar.NumberOf(Period.Day, clock.Now);
        List<Mission> uncollected = [];
        foreach (var (day, taken) in player.All<TakenDailies>().Where(each => each.Key < today))
        {
            var counts = player.All<MeritsOfDay>().GetValueOrDefault(day)?.Counts ?? [];
            var offered = DailiesAt(GameCalendar.StartOfNumber(Period.Day, day));
            foreach (var daily in offered.Where(daily => counts.GetValueOrDefault((int)daily.Counter) >= daily.Target))
            {
                // The reward now counts as taken on the day on which it was earned. If the clock is set back, that day comes
                // again, and must not bring the same reward twice.
                var isNew = taken.Ids.Add(daily.Id);
                if (isNew) uncollected.Add(daily);
            }
        }

        // This sends a mail for each gift, and so none if nothing was uncollected.
        post.Send(player, post.LetterOf("mail.missions"), Gift.AddUp(uncollected.SelectMany(daily => daily.Reward)));
    }

    private void ReceiveAchievement(Call call)
    {
        var step = MissionNamedBy(call, tables.Achievements);
        var taken = Taken(call.Player);
        var isEarned = step == tables.CurrentStep(step.Chain, taken) && Merits.Total(call.Player, step.Counter) >= step.Target;
        GiveReward(call.Player, step, taken, isEarned);

        // The client gets the id of the chain's next achievement, which it shows in the place of this one.
        call.Answer["novelAchieveList"] = tables.CurrentStep(step.Chain, taken) is { } next ? new JsonArray(next.Id) : [];
    }

    private void ReceiveDaily(Call call)
    {
        var daily = MissionNamedBy(call, tables.Dailies);
        var isEarned = TodaysDailies.Contains(daily) && Merits.Today(call.Player, daily.Counter) >= daily.Target;
        GiveReward(call.Player, daily, TakenToday(call.Player), isEarned);
    }

    private void GiveReward(Player player, Mission mission, SortedSet<int> taken, bool isEarned)
    {
        Refusal.Unless(!taken.Contains(mission.Id), ApiInfoCode.AlreadyTaken);
        Refusal.Unless(isEarned, ApiInfoCode.NotYetEarned);
        taken.Add(mission.Id);
        economy.Give(player, mission.Reward);
    }

    private JsonObject WriteCounters(Player player) =>
        new(tables.AchievementCounters.Select(
            counter => KeyValuePair.Create($"type{(int)counter}", (JsonNode?)Merits.Total(player, counter))));

    private string WriteDaily(Player player, Mission daily) => WireForms.Fields(
        player.Id, daily.Chain, daily.Id, (int)daily.Counter, Merits.Today(player, daily.Counter),
        TakenToday(player).Contains(daily.Id) ? 1 : 0);
}
