/*
 * Checks the list of discs in its two roles, as a sorted stock to choose from and as the place
 * where discs are picked for sale. The journeys change the order or the picks by taps, then
 * compare the shown entries, the numbers on the icons and the stored setting with what the taps
 * should have led to. Picks are kept in the order of tapping, and that order decides both their
 * numbers and the ids sent to the server.
 */
using static Yorunami.Play.Tests.DiscSteps;

namespace Yorunami.Play.Tests;

/// <summary>The list of the player's discs: its orders, and the sale of one disc or of ten.</summary>
public sealed class DiscPackJourneys
{
    private static DiskPackControl Pack => Panel.diskPack;

    private static IReadOnlyList<DiscData> Shown => Pack.Icons.Entries;

    [Fact]
    public void TheOrdersComeInTurnAreRememberedAndOutlastAChangeOfDiscs() => Journey.Play(game =>
    {
        // With all discs of this kind removed, the one added later is the only one and can be
        // recognised by its kind.
        game.StartAt("disc-player", stop => stop.Arranged(
            draft => draft.Player.Discs.RemoveAll(disc => disc.MasterId == Wall)));
        // The server's clock moves on first, so that the new disc is younger than the others and
        // its place in the order by time is certain.
        game.Server.Now += TimeSpan.FromMinutes(1);
        game.Arrange(draft => draft.AddDisc(Wall));
        Assert.Equal("RARITY", Stored());
        // The sort is stable, so comparing the list with its own sorted copy accepts ties in any
        // order and fails only on a real misplacement.
        Assert.Equal(Shown.OrderBy(disc => (disc.mDisc!.rarity, disc.mDisc.type)), Shown);

        // The new disc comes with the next reply.
        game.Equip(Guitar, 4);
        game.Equip(Wall, 5);
        game.Tap("btnMine");
        Assert.Equal(("CREAT_TIME", Wall), (Stored(), Shown[0].mDiscId));
        Assert.Equal(Shown.OrderByDescending(disc => disc.createTime), Shown);
        Assert.Equal(Discs.Count, Shown.Count);

        // The button goes round three orders: rarity, time of creation, type, and rarity again.
        // The screen is left and reopened at the third to show that the choice is remembered.
        game.Tap("btnMine");
        game.PressBack();
        game.Tap("EditBtn");
        Assert.True(game.Shows("タイプ順"));
        Assert.Equal(Shown.OrderBy(disc => (disc.mDisc!.type, disc.mDisc.rarity, disc.createTime)), Shown);
        game.Tap("btnMine");
        Assert.Equal("RARITY", Stored());

        static string Stored() => Cookies.GetInstance().GetUserLocalCacheByName("discSortIndex");
    });

    [Fact]
    public void TenArePickedInOrderAndKeepTheirNumbersThroughASort() => Journey.Play(game =>
    {
        game.StartAt("disc-list-full");
        var picks = Pack.saleDiscIDs.Split(',').ToList();
        // Ten discs are picked already, so this one is refused with a message and the count stays
        // at ten.
        game.Tap("DiskItem#17");
        Assert.Equal((10, "一度に売却できるのは10枚までです。"), (Pack.listSale.Count, Toast.Current?.words.Value));

        // This tap takes back the third pick, hence index 2. The worn disc tapped next isn't
        // picked, and the one in stock after it becomes the tenth.
        game.Tap("DiskItem#9");
        picks.RemoveAt(2);
        game.TapDisc(disc => disc.IsWorn);
        picks.Add($"{game.TapDisc(disc => !disc.IsWorn).discId}");
        game.Tap("btnMine");
        // The list has just been sorted anew, so numbers from 1 to 10 prove that they follow the
        // picking and not the rows.
        Assert.Equal(Enumerable.Range(1, 10), Pack.listSale.Select(RevealNumber));
        Assert.All(
            Pack.listDiskItem, icon => Assert.Equal(Pack.listSale.Contains(icon.diskData!), icon.SaleSelectBg!.ActiveSelf));

        game.Tap("btnMine");
        game.Tap("saleBtn");
        game.Answer("yousanxingdiscshifouyaochushou");
        game.WaitUntil(() => Shown.Count == 190);
        // The ids must go out in the order of picking, with the replaced one last.
        Assert.Equal(string.Join(',', picks), game.Line.Requests[^1].Sent("discIds"));
        Assert.True(Panel.IsSaleState && Pack.listSale is [] && !game.CanTap("saleBtn"));
        Assert.Equal(Shown.OrderBy(disc => disc.mDisc!.type), Shown);

        Pack.ClearAll();
        Assert.Empty(Shown);
    });

    [Fact]
    public void PicksOutOfSightKeepUpWithTheOthers() => Journey.Play(game =>
    {
        game.StartAt("disc-list-full");
        Pack.setSaleState(true);
        // The disc at the far end is picked first and is number 1, so the nine from the middle
        // start with the numbers 2 to 10.
        var last = game.TapDisc(disc => disc == Shown.Last(each => !each.IsWorn));
        var middle = Shown.Skip(Shown.Count / 2).Where(disc => !disc.IsWorn).Take(9).ToList();
        foreach (var disc in middle) game.TapDisc(each => each == disc);

        // Rows are used again, but those ahead of what is in sight last. So the list first stops shortly before the picks, and
        // they still have their rows when it jumps to its end.
        foreach (var sight in (DiscData[])[Shown[Shown.Count / 2 - 24], last])
        {
            Pack.Icons.Reveal(sight.discId);
            game.Wait(1);
        }

        // Taking back number 1 moves the others down to 1 to 9, although their rows are out of
        // sight at that moment.
        game.TapDisc(disc => disc == last);

        Assert.Equal(Enumerable.Range(1, 9), middle.Select(RevealNumber));
    });

    [Fact]
    public void APickThatIsSoldAloneLeavesThePicksAndTheTotal() => Journey.Play(game =>
    {
        game.StartAt("disc-shop");
        var gold = DataManage.Player.gold;
        var first = game.TapStock(Guitar);
        var second = game.TapStock(Drum);
        game.TapStock(Umbrella);
        // The single sale takes the disc tapped last, the umbrella for 1,200. The two earlier
        // picks stay and make up the total of 2,100, which brings the gold to 3,300 above the
        // start.
        game.Tap("ButtonSale");
        game.Answer("shifouchushou");
        game.WaitUntil(() => DataManage.Player.gold == gold + 1200);
        Assert.Equal(($"{first.discId},{second.discId}", "2,100"), (Pack.saleDiscIDs, Pack.DiskSaleArea.SaleTotalPrice.Value));

        game.Line.Mishaps[ApiPaths.DISK_MULTIPLE_SALE] = Mishap.Refused;
        Sell();
        game.Answer(ApiInfoCode.ServerFailure);
        // The second attempt succeeds with the same picks, so a refusal must leave them in place.
        Sell();
        game.WaitUntil(() => DataManage.Player.gold == gold + 3300);
        Assert.Equal(game.StoredDiscs().Keys.Order(), Shown.Select(disc => disc.discId).Order());

        List<DiscData?> told = [];
        game.Find<UnitAttributeUI>()!.Listen(
            EngineEventType.DISC_ITEM_CLICK_EVENT, e => told.Add((e.eventParams as DiskPackItemsControl)?.diskData));
        var wall = game.TapStock(Wall);
        game.PressBack();
        Assert.True(!Panel.IsSaleState && Pack.listSale is [] && game.CanTap("ImageDisk1"));

        // Outside the sale a tap selects the disc, and other parts of the game are told of it as before.
        game.TapStock(Wall);
        // The disc was tapped once during the sale and once after it, and the event must have
        // named it both times.
        Assert.Equal([wall, wall], told);

        void Sell()
        {
            game.Tap("saleBtn");
            game.Answer("yousanxingdiscshifouyaochushou");
        }
    });

    // Scrolls to a picked disc, and returns the number on it.
    private static int RevealNumber(DiscData disc) => int.Parse(Pack.Icons.Reveal(disc.discId)!.SaleIndex!.Value);
}
