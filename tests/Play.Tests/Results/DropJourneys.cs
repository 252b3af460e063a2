/*
 * Wins a quest with planted drops, goes through the result panels to the drop list and sells,
 * keeps or leaves what is there. WinUntilTheList is the common way in, and tests that need another
 * start or a full box repeat its steps with their own preparation. Checks compare the list with
 * the player's gold, the scenes seen and the raid cache. Drops are planted after the quest has
 * started and before it is won.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Play.Tests;

/// <summary>The list of a fight's drops, each of which is kept or sold, and what follows after the list.</summary>
public sealed class DropJourneys
{
    /// <summary>
    /// A drop is written as three numbers, the middle one being the mId of its entry; several are
    /// joined with a bar.
    /// </summary>
    private const string Tadpole = "10-100111-1", PlainDisc = "20-20001-1", RareDisc = "20-20003-1", RareUnit = "10-101011-1";
    private const int RaidBoss = 700001;

    [Theory]
    [InlineData(Tadpole, ApiPaths.UNIT_SELL_REQUEST)]
    [InlineData(PlainDisc, ApiPaths.DISK_SALE)]
    public void ARefusedSaleLeavesTheDropInTheList(string drop, string path) => Journey.Play(game =>
    {
        var result = WinUntilTheList(game, drop);
        var gold = DataManage.Player.gold;
        game.Line.Mishaps[path] = Mishap.Refused;
        game.Tap("sellBtn");
        game.Tap("MessageBox/enterBtn");
        // A refused sale must leave both the entry and the gold untouched. The mishap is used up
        // by then, so the second sale goes through.
        Assert.Equal((1, gold), (result.panel_4.rewardItemNum, DataManage.Player.gold));

        // Read while the entry still exists, since selling the last drop moves on to the final
        // panel by itself.
        var price = result.panel_4.resultItemRewardList[0].dropSell.Value;
        game.Tap("sellBtn");
        game.WaitFor<FinalPanel>();
        Assert.Equal(price, $"{DataManage.Player.gold - gold:N0}");
    });

    [Fact]
    public void OnlyRareDropsAreAskedAboutAndADoubleTapSellsOne() => Journey.Play(game =>
    {
        var list = WinUntilTheList(game, $"{Tadpole}|{Tadpole}|{RareDisc}|{RareUnit}|64-0-500|82-0-5").panel_4;
        // Six drops make five entries, as the last two leave a single one, with mId 0.
        Assert.Equal(5, list.rewardItemNum);
        game.Tap("sellBtn#1", times: 3);
        game.Wait(1);
        Assert.Equal(4, list.rewardItemNum);

        // Entries count from 1. After the tadpole's sale the second is the rare disc, and once
        // that is sold the rare unit takes its place.
        game.Tap("sellBtn#2");
        game.WaitForText("1200 売却しますか？");
        game.Tap("MessageBox/enterBtn");
        game.Wait(1);
        game.Tap("sellBtn#2");
        game.WaitForBox("shifouchushougaimoling");
        game.PressBack();
        game.Wait(1);
        // The unit is still listed because the back key declined its sale.
        Assert.Equal([100111, 101011, 0], list.resultItemRewardList.Select(entry => entry.Box.mId));
    });

    [Theory]
    [InlineData("keepBtn")]
    [InlineData("sellBtn")]
    [InlineData("the back key")]
    [InlineData("no box")]
    public void TheStoryOfAFirstWinIsToldOnEveryWayOut(string way) => Journey.Play(game =>
    {
        // Clears everything before 110510, so that winning 5-10 is a first win and has a story to
        // tell.
        game.StartAs(Prepared.MidGame, draft => draft.ClearUpTo(110509));
        game.StartQuest("5-10");
        game.PlantDrops(way == "no box" ? "" : Tadpole);
        game.RoutUntil<BattleResultPanelScript>();
        if (way != "no box") game.TapThroughResultUntil<DropList>();
        if (way == "the back key") game.PressBack();
        else if (way != "no box") game.Tap(way);
        game.FightToResult();
        // Single fails both when the story is missing and when it is told twice.
        Assert.Single(game.ScenesSeen, "110510_win");
    });

    [Fact]
    public void ADropBeyondAFullBoxCanBeSoldOnTheSpot() => Journey.Play(game =>
    {
        // Makes the box exactly as large as the units in it, 35, so one drop gives 36/35. Selling
        // it at once frees the place, and the restart goes ahead; the second drop is kept and
        // brings up the box.
        game.StartAs(Prepared.MidGame, draft => draft.Player.UnitBoxSize = draft.Player.Units.Count);
        game.StartQuest("5-3");
        game.PlantDrops(Tadpole);
        game.RoutUntil<BattleResultPanelScript>();
        game.TapThroughResultUntil<DropList>();
        game.WaitForText("36/35");
        game.Tap("sellBtn");
        game.Tap("restartBtn");
        game.Tap("StartBattleBtn");
        game.WaitForControls();

        game.PlantDrops(Tadpole);
        game.WinToResult();
        game.Tap("nextBtn");
        game.WaitForBox("unitshuliangshangxianshifoukuozhan");
    });

    [Fact]
    public void TheLastPanelIsAsItWasAfterALookAtTooManyDiscs() => Journey.Play(game =>
    {
        var result = WinUntilTheList(game, PlainDisc);
        game.Tap("keepBtn");
        // Set after the drop was kept, so that the limit equals the discs held and the restart is
        // stopped.
        DataManage.Parameters.discGridBaseNum = DataManage.GetInstance().discList.Count;
        game.Tap("restartBtn");
        game.Answer("discchaoguokechiyoushangxian");
        game.WaitFor<UnitAttributeUI>();
        game.Wait(2);
        game.PressBack();
        game.WaitForControl("myPageBtn");
        Assert.Equal(Vector3.One, result.banner.winImg.Owner.Children[0].Transform.LocalScale);
        game.Tap("myPageBtn");
        game.WaitForHome();
    });

    [Fact]
    public void AFoundRaidBossIsListedOnceThoughASaleIsAnsweredLate() => Journey.Play(game =>
    {
        var result = WinUntilTheList(game, Tadpole);
        FindABoss(result, until: 1_900_000_000_000);
        game.Line.Mishaps[ApiPaths.UNIT_SELL_REQUEST] = Mishap.Late;
        game.Tap("sellBtn");
        // Leaves the list while the sale is still unanswered, so two ways out of it are under way.
        // The wait goes a second past the late reply, by when both have run, and the boss must
        // have been recorded once.
        result.keepItem();
        game.Wait(MemoryLine.LateSeconds + 1);

        var boss = Assert.Single(RaidEventManager.GetInstance().cache.Values.SelectMany(bosses => bosses));
        Assert.Equal(("r1", boss.baseData!.mEnemy.hp, "ハルト"), (boss.id, boss.remainderBlood, boss.finderName));
    });

    [Fact]
    public void ARaidBossThatHasLeftBeforeTheBoxesWereOpenedIsNotAnnounced() => Journey.Play(game =>
    {
        var result = WinUntilTheList(game, Tadpole);
        // The boss's time ends at this very moment, so it is over by the time the list is left.
        FindABoss(result, until: GlobalManager.GetInstance().NowTotaMilillisecond);
        game.Tap("keepBtn");
        game.WaitForControl("myPageBtn");
        Assert.Null(game.Find<RaidBattleTrigger>());
        Assert.All(RaidEventManager.GetInstance().cache.Values, Assert.Empty);
    });

    /// <summary>
    /// Writes a found boss into the result of a fight already won, so it must be called before the
    /// list is left. The end time is in milliseconds.
    /// </summary>
    private static void FindABoss(BattleResultPanelScript result, long until) => result.brdata!.Decode(JsonNode.Parse($$"""
        {"updatedItems":[],"updatedUnits":[],"treasureBoxs":null,"playerExp":0,"unitExp":0,"drop":null,"playerBefor":null,
         "raidBossId":{{RaidBoss}},"foundRecordId":"r1","raidBossEndTime":{{until}}}
        """)!);

    /// <summary>
    /// Returns the result panel, not the list, because callers also need its banner, its report and
    /// keepItem.
    /// </summary>
    private static BattleResultPanelScript WinUntilTheList(Journey game, string drops)
    {
        game.StartAs(Prepared.MidGame);
        game.StartQuest("5-3");
        game.PlantDrops(drops);
        game.RoutUntil<BattleResultPanelScript>();
        return game.TapThroughResultUntil<DropList>();
    }
}
