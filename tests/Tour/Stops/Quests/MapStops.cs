/*
 * Lists the stops of the map: the city, its districts, the night stall and the special quests.
 * Stops joins the four lists, and From crosses between them, as special-map and night-stall-near
 * both start from map. Some stops depend on the server's clock or on static game state, which
 * their steps set before the screen that reads it opens.
 */
namespace Yorunami.Tour;

public sealed class MapStops : IStops
{
    // Quests. The festival's grades have numbers that follow one another.
    private const int FirstBoss = 110110, SecondWeekdayGrade = 130202, TopFestivalGrade = 132103;

    /// <summary>
    /// Four days lead to a Sunday only from a Wednesday, so this has to change together with the
    /// day on which the server's clock starts.
    /// </summary>
    private static readonly TimeSpan UntilSunday = TimeSpan.FromDays(4);

    public IEnumerable<Stop> Stops => [.. City, .. Districts, .. Stall, .. Special];

    /// <summary>
    /// map-new-area catches the banner 1.2 after the map is asked for, while map-new-area-lit waits
    /// until the banner is gone and then 3.4 more.
    /// </summary>
    private static IEnumerable<Stop> City =>
    [
        Stop.At<MapWorldQuestScript>("map").ByHand(game => game.OpenMap()).After(2)
            .Moves("zoom", game => game.OpenDistrict(5)),
        Stop.At<MapWorldQuestScript>("map-clouds").Tap("StoryBtn").After(4.5).Drawn("map"),
        Stop.At<MapWorldQuestScript>("map-first").As(Prepared.PastTutorial).ByHand(game => game.OpenMap()).Drawn("map"),
        Stop.At<MapWorldQuestScript>("map-full").As(Prepared.Full).ByHand(game => game.OpenMap()).Drawn("map"),
        Stop.At<NewAreaBanner>("map-new-area").As(Prepared.PastTutorial).Arranged(draft => draft.ClearUpTo(FirstBoss))
            .Do(ReachTheSecondDistrict).After(1.2).Drawn("map").OneWay().Restless(),
        Stop.At<MapWorldQuestScript>("map-new-area-lit").From("map-new-area")
            .Do(game => game.WaitUntil(() => game.Find<NewAreaBanner>() == null)).After(3.4).Drawn("map").OneWay(),
    ];

    /// <summary>
    /// District 5 is the plain map-quests stop, and the others are made from their numbers.
    /// Districts below 5 use the mid-game player and 6 and 7 the full one: 4 gives map-quests-4
    /// with MidGame, 6 gives map-quests-6 with Full.
    /// </summary>
    private static IEnumerable<Stop> Districts =>
    [
        Stop.At<QuestSelectPanelScript>("map-quests").ByHand(game => Visit(game, 5))
            .Moves("zoom-out", "zoomOutBtn"),
        .. ((int[])[1, 2, 3, 4, 6, 7]).Select(chapter => Stop.At<QuestSelectPanelScript>($"map-quests-{chapter}")
            .As(chapter < 5 ? Prepared.MidGame : Prepared.Full).ByHand(game => Visit(game, chapter)).Drawn("map-quests")),
    ];

    /// <summary>
    /// BtnGaybar is tapped twice on the way to night-stall: once from the map to come near, and
    /// again, after a wait of 1, to open the gift. night-stall-noon moves the server's clock on by
    /// 17 hours, which makes noon of 19:00.
    /// </summary>
    private static IEnumerable<Stop> Stall =>
    [
        Stop.At<NewAreaBanner>("night-stall-opening").Do(OpenTheStall).After(1.2).Drawn("map").OneWay().Restless(),
        Stop.At<GayBarScript>("night-stall-lit").From("night-stall-opening")
            .Do(game => game.WaitUntil(() => game.Find<NewAreaBanner>() == null)).After(3).Drawn("map").OneWay().Restless(),
        Stop.At<GayBarScript>("night-stall-near").From("map").Tap("BtnGaybar").Drawn("map")
            .Sends("ask", "BtnGaybar"),
        Stop.At<StallGift>("night-stall").From("night-stall-near").ByHand(game => game.Wait(1)).Tap("BtnGaybar")
            .OneWay().Restless(),
        Stop.At<StallGift>("night-stall-noon").From("night-stall")
            .Before(game => game.Server.Now += TimeSpan.FromHours(17)).OneWay().Restless(),
        Stop.At<GayBarScript>("night-stall-waiting").From("night-stall").Tap("MessageBox/enterBtn", "zoomOutBtn")
            .Drawn("map").OneWay().Restless(),
    ];

    /// <summary>
    /// special-quests shows partly used limits: SpendTheFestival writes 5 clears for quest 132101
    /// and 3 for 132102, counted down from TopFestivalGrade, and replaces any earlier counts. The
    /// Sunday stop moves the clock before it taps, because the list depends on the day.
    /// </summary>
    private static IEnumerable<Stop> Special =>
    [
        Stop.At<MapSpecialQuest>("special-map").From("map").Tap("FesStageBtn"),
        Stop.At<MapSpecialQuest>("special-map-closed").From("map-first").Tap("MapWorldItemStage").Drawn("special-map"),
        Stop.At<SpecialMapListPanel>("special-quests").From("special-map").Arranged(SpendTheFestival).Tap("WATERFALL/Minddle"),
        Stop.At<SpecialMapListPanel>("special-quests-weekday").From("special-map")
            .Arranged(draft => draft.ClearUpTo(SecondWeekdayGrade)).Tap("MOUTAIN STAGE/Minddle").Drawn("special-quests")
            .Moves("choose", "=中古レコード市"),
        Stop.At<SpecialMapListPanel>("special-quests-sunday").From("special-map").Before(game => game.Server.Now += UntilSunday)
            .Tap("MOUTAIN STAGE/Minddle").Drawn("special-quests")
            .Moves("scroll", game => game.Drag("titleScrollRect", new Vector2(0, 300), flings: true)),
    ];

    /// <summary>
    /// The map has to be open before a district can be chosen on it.
    /// </summary>
    private static void Visit(Journey game, int chapter)
    {
        game.OpenMap();
        game.OpenDistrict(chapter);
    }

    // Goes to the map, where the second district opens.
    private static void ReachTheSecondDistrict(Journey game)
    {
        // Set before the tap, so that the map finds the district to announce when it opens.
        MyPageManager.GetInstance().OpenAreanId = 2;
        game.Tap("StoryBtn");
        // The record is text with a comma on both sides of a number, so ",1," matches district 1
        // but not 11. The message is answered only if district 1 is not yet recorded there.
        if (!DataManage.Player.OpenedHardQuests.Contains(",1,")) game.Answer("gaizhangjiehardmoshiyijingkaifang");
    }

    // Goes to the map, where the night stall opens.
    private static void OpenTheStall(Journey game)
    {
        // Set before the opening is tried. The flag is static and is not reset here, so it
        // outlasts this step.
        GayBarScript.isHold = true;
        game.OpenMap().Gaybar.TryOpenArenaAm();
    }

    // Prepares a player who has won some of the festival's quests this week. How often they may is limited.
    private static void SpendTheFestival(Draft draft) =>
        draft.Player.State<Server.FestivalClears>().ByQuest = new() { [TopFestivalGrade - 2] = 5, [TopFestivalGrade - 1] = 3 };
}
