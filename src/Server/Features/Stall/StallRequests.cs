namespace Yorunami.Server;

/// <summary>
/// Serves the night stall, where a player sees a short scene and gets a gift. It opens several times a day, each time with a new
/// gift.
/// </summary>
internal sealed class StallRequests(StallTables tables, QuestTables quests, Economy economy) : Feature
{
    private const string Cook = "ズルル", FirstScene = StoryFiles.StallScenes + "first";
    private const int ScenesOfAnOpening = 3;

    // When the stall opens, in minutes after midnight.
    private static readonly StallHours Openings = new([.. GameCalendar.StallHours.Select(hour => hour * 60)]);

    // The stall opens to players who have won the quest against its cook.
    private int CookId => quests.Quests[Unlocks.QuestFor(Unlock.NightStall)].BossId;

    /// <summary>Whether there has been a new gift since the player last took one.</summary>
    public static bool IsDue(Player player, long now) =>
        Openings.IsDue(GameCalendar.Local(player.State<StallVisits>().LastReceipt).DateTime, GameCalendar.Local(now).DateTime);

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.PLAYER_GET_GAYBAR_NOVRA, call => Offer(call));
        routes.Add(ApiPaths.PLAYER_RECEIVE_GAYBAR, Receive);
    }

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["gaybarReceiveTime"] = player.State<StallVisits>().LastReceipt;

    // The request names the gift that the client has shown. It only has to exist, because the stall may have opened anew since.
    // The player then gets the new gift, and the reply shows that one.
    private void Receive(Call call)
    {
        var shownId = call.Int("gaybarId");
        Refusal.Unless(tables.Treats.Values.Any(treat => treat.Id == shownId), ApiInfoCode.BadRequest);
        var opening = Offer(call);
        var visits = call.Player.State<StallVisits>();
        economy.Give(call.Player, tables.Treats[opening].Gift);
        visits.LastReceipt = call.Now;
        visits.CountGiftOf(opening);
    }

    // Answers with the gift that is due. Returns the number of the opening to which it belongs, from 1 for the day's first one.
    private int Offer(Call call)
    {
        Unlocks.Require(call.Player, Unlock.NightStall);
        Refusal.Unless(IsDue(call.Player, call.Now), ApiInfoCode.Gone);

        var visits = call.Player.State<StallVisits>();
        var opening = Openings.LatestAt(GameCalendar.Local(call.Now).DateTime);
        var (id, gift) = tables.Treats[opening];

        call.Answer["gaybar"] = new JsonObject
        {
            ["debutPerson"] = Cook,
            ["debutEnemyId"] = CookId,
            ["novraReceive"] = SceneOf(visits, opening),
            ["resType"] = (int)gift.Kind,
            ["mId"] = gift.MasterId,
            ["count"] = gift.Amount,
            ["gaybarId"] = id,
        };
        return opening;
    }

    // After a player's first visit, each of the day's openings has three scenes that take turns.
    private static string SceneOf(StallVisits visits, int opening) => visits.LastReceipt == 0
        ? FirstScene
        : $"{StoryFiles.StallScenes}{opening}_{visits.GiftsOf(opening) % ScenesOfAnOpening + 1}";
}
