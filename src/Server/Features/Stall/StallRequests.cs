namespace Yorunami.Server;

/// <summary>The night stall: a short scene and a gift, once between two of its hours.</summary>
internal sealed class StallRequests(StallTables tables, QuestTables quests, Economy economy) : Feature
{
    private const string Cook = "ズルル", FirstScene = StoryFiles.StallScenes + "first";
    private const int ScenesAnHour = 3;

    private static readonly StallHours Hours = new([.. GameCalendar.StallHours.Select(hour => hour * 60)]);

    // The stall opens again once its cook has been calmed.
    private int CookId => quests.Quests[Unlocks.QuestFor(Unlock.NightStall)].BossId;

    public static bool IsDue(Player player, long now) =>
        Hours.IsDue(GameCalendar.Local(player.State<StallVisits>().LastReceipt).DateTime, GameCalendar.Local(now).DateTime);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.PLAYER_GET_GAYBAR_NOVRA, call => Offer(call));
        routes.Add(ApiPaths.PLAYER_RECEIVE_GAYBAR, Receive);
    }

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["gaybarReceiveTime"] = player.State<StallVisits>().LastReceipt;

    // An hour may strike while the scene plays. The guest then gets the new hour's gift, and the reply shows it.
    private void Receive(Call call)
    {
        var named = call.Int("gaybarId");
        Refusal.Unless(tables.Treats.Values.Any(treat => treat.Id == named), ApiInfoCode.BadRequest);
        var (hour, visits) = (Offer(call), call.Player.State<StallVisits>());
        economy.Give(call.Player, tables.Treats[hour].Gift);
        visits.LastReceipt = call.Now;
        visits.ByHour[hour] = visits.ByHour.GetValueOrDefault(hour) + 1;
    }

    /// <summary>Answers with the gift that is due, and says of which hour it is.</summary>
    private int Offer(Call call)
    {
        Unlocks.Require(call.Player, Unlock.NightStall);
        var (visits, now) = (call.Player.State<StallVisits>(), GameCalendar.Local(call.Now).DateTime);
        Refusal.Unless(IsDue(call.Player, call.Now), ApiInfoCode.Gone);
        var hour = Hours.LatestAt(now);
        var (id, gift) = tables.Treats[hour];
        call.Answer["gaybar"] = new JsonObject
        {
            ["debutPerson"] = Cook,
            ["debutEnemyId"] = CookId,
            ["novraReceive"] = SceneOf(visits, hour),
            ["resType"] = (int)gift.Kind,
            ["mId"] = gift.MasterId,
            ["count"] = gift.Amount,
            ["gaybarId"] = id,
        };
        return hour;
    }

    private static string SceneOf(StallVisits visits, int hour) => visits.LastReceipt == 0
        ? FirstScene
        : $"{StoryFiles.StallScenes}{hour}_{visits.ByHour.GetValueOrDefault(hour) % ScenesAnHour + 1}";
}
