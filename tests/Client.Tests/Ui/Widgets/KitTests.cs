/*
 * Makes widgets from short markup and checks what they show after a known number of frames. Input
 * goes through Tap or through the data the widget reads, and the results are read from pages,
 * positions, heights and labels. Several tests look after a single frame on purpose, because a
 * late layout or a part drawn once at its final place would be visible to the player.
 */
namespace Yorunami.Client.Tests;

public sealed class KitTests : WidgetTest
{
    [Fact]
    public void TabsReportOnlyThePlayersChoiceAndShowItsPage()
    {
        var bar = Make<TabBar>("""
            <Kit.Tabs pages="first second">
              <Kit.Tab/><Kit.Tab isOn="true"/>
              <Object name="first" at="0 0"/><Object name="second" at="0 0"/>
            </Kit.Tabs>
            """);
        List<int> reports = [];
        bar.Chosen.Add(reports.Add);
        Host.Step();
        Assert.Equal((1, false, true), State());

        // Tab 1 is already on, so this tap reports nothing. The tap on tab 0 is the one entry
        // expected in reports, and the later Select from code adds none.
        Tap(bar[1]);
        Tap(bar[0]);
        Assert.Equal((0, true, false), State());

        bar.Select(1);
        Assert.Equal((1, false, true), State());
        Assert.Equal([0], reports);

        (int, bool, bool) State()
        {
            // Each reading of the state also proves that the active pages match the tabs that are
            // on.
            Assert.Equal((bar[0].IsOn, bar[1].IsOn), (bar.pages[0].ActiveSelf, bar.pages[1].ActiveSelf));
            return (bar.Current, bar[0].IsOn, bar[1].IsOn);
        }
    }

    [Fact]
    public void APartComesInFromTheEdgeWithoutHavingBeenAtItsPlace()
    {
        // As after a tap, the part is made in the frame in which it is first drawn.
        Host.Post(() => Make<SlideIn>("""<Image at="1000 270 100 100" with="SlideIn"/>"""));
        List<float> places = [];
        for (var frame = 0; frame < 20; frame++)
        {
            Host.Step();
            // Single throws if the part is not drawn in a frame, so the first frame is covered
            // too.
            places.Add(Sighting.All().Single(each => each.Graphic.Get<SlideIn>() != null).Area.X);
        }

        // Equal to its own descending order means that the part never moves back to the right.
        // Together with a start more than 30 units from the end, this excludes a first frame at
        // the final place.
        Assert.Equal(places.OrderDescending(), places);
        Assert.True(places[0] > places[^1] + 30);
    }

    [Fact]
    public void ASheetFitsItsContentInTheFrameThatBringsIt()
    {
        var sheet = Make<FitsContent>("""
            <Object at="300 400" pivot="top" with="FitsContent" contents="list" below="10">
              <ColumnLayout name="list" at="0 0 300 0" pivot="top" SizeFitter.fitsHeight="true">
                <Object at="300 50"/><Object name="late" at="300 70" active="false"/>
              </ColumnLayout>
            </Object>
            """);
        Host.Step();
        // The one active entry of 50 plus the 10 below. The inactive entry of 70 does not count
        // until it is switched on, which gives 130.
        Assert.Equal(60, sheet.Transform.Height);

        sheet.Owner.Find("list/late")!.SetActive(true);
        Host.Step();
        Assert.Equal(130, sheet.Transform.Height);
    }

    [Fact]
    public void ASheetFitsItsListHoweverFarThatIsScrolled()
    {
        var sheet = Make<FitsContent>("""
            <Object at="300 400" pivot="top" with="FitsContent" contents="window/list" below="10">
              <Mask name="window" at="0 20 300 100">
                <ColumnLayout name="list" at="0 0 300 0" pivot="top" SizeFitter.fitsHeight="true">
                  <Object at="300 150"/><Object name="last" at="300 50"/>
                </ColumnLayout>
              </Mask>
            </Object>
            """);
        var list = sheet.Owner.Find("window/list")!;
        Host.Step();
        // The window starts 20 below the top, the entries take 150 + 50 and 10 is left below. The
        // window's own height of 100 plays no part.
        Assert.Equal(230, sheet.Transform.Height);

        // The list is scrolled by 100 as it shrinks. The expected 20 + 150 + 10 = 180 leaves the
        // scrolling out of the measure.
        list.Transform.AnchoredPosition += new Vector2(0, 100);
        list.Find("last")!.SetActive(false);
        Host.Step();
        Assert.Equal(180, sheet.Transform.Height);
    }

    [Fact]
    public void AQuestionTellsAFortuneAsTheHeaderDoes()
    {
        // The largest int is shown as the cap of 999,999,999. Adding 2000 to it would overflow an
        // int, so the cell must still show the cap and not a negative number.
        DataManage.GetInstance().playerData = new PlayerData { gold = int.MaxValue };
        var cell = Make<ChangeCell>("<Kit.ChangeCell/>");

        cell.Show(Change.Gaining(Money.Gold, 2000));

        Assert.Equal(("999,999,999", "999,999,999"), (cell.before.Value, cell.after.Value));
    }

    [Fact]
    public void ThePurseCountsToANewBalanceAndAllocatesNothingAtRest()
    {
        var player = DataManage.GetInstance().playerData = new PlayerData { gold = 1000 };
        var chip = Make<MoneyChip>("""<Kit.Money kind="Gold"/>""");
        Assert.Equal("1,000", chip.amount.Value);

        player.gold = int.MaxValue;
        Host.StepFrames(10);
        // After ten frames the label must be on its way, above the old balance and below the cap
        // it ends at.
        Assert.InRange(int.Parse(chip.amount.Value.Replace(",", "")), 1001, 999_999_998);
        Host.StepFrames(30);
        Assert.Equal("999,999,999", chip.amount.Value);

        // The count has ended by now. Exact equality means that even one string built in a resting
        // frame would fail the test.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.StepFrames(30);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
