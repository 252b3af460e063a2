/*
 * Exercises the scrolling lists, the carousel, the dropdown and the draggable side panel with real
 * taps and drags. The helpers at the end build each widget from markup and fill it, and some tests
 * run two frames before they measure or touch anything, so that the layout is done. Positions are
 * worked out from the cell size, so changing the markup in Grid changes the expected numbers.
 */
namespace Yorunami.Client.Tests;

public class ListTests : WidgetTest
{
    /// <summary>
    /// The window holds 3 × 4 = 12 items and stops at the end of the list. With 31 items, scrolling
    /// to row 9 would start at item 27, but the window is held at 31 - 12 = 19, in the middle of a
    /// row. Item 19 then lies in column 1 of row 6, at (70, -370).
    /// </summary>
    [Theory]
    [InlineData(10, 1, 0, 10)]
    [InlineData(30, 2, 6, 12)]
    [InlineData(31, 9, 19, 12)]
    public void OnlyOnePageOfALongListIsActive(int items, int rowsScrolled, int first, int active)
    {
        var list = Grid(items, "columnCount='3' rowCount='4'");
        list.GotoIndex(rowsScrolled * 3);
        Host.StepFrames(2);
        var shown = list.dataList.Where(item => item.IsActive).ToList();
        Assert.Equal(($"item_{first}", active), (shown[0].Name, shown.Count));
        Assert.Equal(new Vector2(first % 3 * 60 + 10, -(first / 3 * 60) - 10), shown[0].Transform.AnchoredPosition);
    }

    [Fact]
    public void ScrollingALongListCostsNoMoreMemoryThanAShortOne()
    {
        var few = BytesOfScrolling(items: 60);
        var many = BytesOfScrolling(items: 600);
        // The short list sets the limit, so the cost must come from the rows shown and not from
        // the number of items.
        Assert.InRange(many, 0, few);
    }

    [Fact]
    public void SortingAndRemovingPlaceTheItemsAnew()
    {
        var list = Grid(7, "horizontal='true' vertical='false' columnCount='4' rowCount='2'");
        var last = list.dataList[^1].Transform;
        Host.StepFrames(2);
        // This list fills its columns from top to bottom, two items each. Item 6 is therefore in
        // column 3, row 0, at x = 3 × 60 + 10.
        Assert.Equal(new Vector2(190, -10), last.AnchoredPosition);
        list.Remove(list.dataList[0].Transform);
        Host.StepFrames(2);
        // The last item has moved up to index 5, which is column 2, row 1. The six items fill
        // three columns, yet the content keeps the width of four, 4 × 60 = 240.
        Assert.Equal((new Vector2(130, -70), new Vector2(240, 120)), (last.AnchoredPosition, list.Content!.Size));
        list.Sort((a, b) => string.CompareOrdinal(b.Name, a.Name));
        // The order is descending by name, so the last item comes first. It is placed within the
        // call, without a frame in between.
        Assert.Equal(new Vector2(10, -10), last.AnchoredPosition);
    }

    /// <summary>
    /// A negative way turns to the next page and a positive one to the previous, wrapping at both
    /// ends. A way of 5 is too short to turn, and a single page stays where it is.
    /// </summary>
    [Theory]
    [InlineData(3, 0, -100, 1)]
    [InlineData(3, 2, -100, 0)]
    [InlineData(3, 0, 500, 2)]
    [InlineData(3, 1, 5, 1)]
    [InlineData(1, 0, -100, 0)]
    public void ASwipeTurnsOnePageAndWrapsRound(int pages, int from, float way, int to)
    {
        var view = Carousel(pages);
        view.SetNowPageIndex(from);
        Drag(0, way);
        Host.Run(0.6);
        Assert.Equal(to, view.GetNowPageIndex());
        // The index alone could be right while the wrong page is in view, so the page under the
        // middle of the screen is checked too.
        Assert.Equal("scrollItem" + to, Input.GraphicAt(Screen.Size / 2)!.Owner.Name);
    }

    [Fact]
    public void ALowerIndexTurnsForwardAndClearingMidwayLeavesItUsable()
    {
        var view = Carousel(4);
        view.SetNowPageIndex(2);
        view.ChangePageIndex(1);
        // Page 1 was asked for from page 2, but the carousel takes one step forward to 3.
        Assert.Equal(3, view.GetNowPageIndex());
        Host.Run(0.1);
        view.ClearAll();
        Tap(view.rightBtn!);
        // The move was still running when the list was cleared. Going on from page 3 of 4 would
        // wrap to 0, so an index of 1 shows that clearing went back to the start.
        Assert.Equal(1, view.GetNowPageIndex());
    }

    [Fact]
    public void ChoosingInOneDropdownLeavesTheOtherAlone()
    {
        var left = Dropdown(100);
        var right = Dropdown(400);
        Host.StepFrames(2);
        Tap(left.Label);
        Tap(left.childBtnList[1]);
        Assert.Equal(("b", false, "a", false), (left.Label.Value, left.isOpen, right.Label.Value, right.isOpen));
    }

    [Fact]
    public void ASidePanelFollowsTheDragWithItsPartnerAndSnaps()
    {
        const string Panel = "<MouseDragMove at='300 300' with='Image' target='.' StartPos='0 0 0' EndPos='200 0 0'/>";
        var partner = Make<MouseDragMove>(Panel);
        var panel = Make<MouseDragMove>(Panel);
        panel.OtherMDM = partner;
        Host.StepFrames(2);
        Drag(0, 50);
        Host.Run(0.35);
        // The dragged panel snaps on to its EndPos of 200. Its partner follows the drag itself,
        // 50, but does not snap.
        Assert.Equal((200, 50), (panel.target.LocalPosition.X, partner.target.LocalPosition.X));
        Drag(200, 100);
        Host.Run(0.15);
        // From its EndPos, a drag of the same sign takes the panel back to its StartPos.
        Assert.Equal(0, panel.target.LocalPosition.X);
    }

    private long BytesOfScrolling(int items)
    {
        var list = Grid(items, "columnCount='3' rowCount='4'");
        // The first round pays for what is allocated once, such as compiled code and rows made on
        // first use. The second round is the one measured. It goes up to index 42, which even the
        // list of 60 items contains.
        Scroll();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Scroll();
        return GC.GetAllocatedBytesForCurrentThread() - before;

        void Scroll()
        {
            for (var line = 0; line < 15; line++)
            {
                list.GotoIndex(line * 3);
                Host.StepFrames(2);
            }
        }
    }

    /// <summary>
    /// Cells of 50 with a spacing of 10 give a pitch of 60, and the first cell starts at 10. Tests
    /// rely on both numbers.
    /// </summary>
    private static GameScrollRect Grid(int items, string shape)
    {
        var list = Make<GameScrollRect>($"""
            <GameScrollRect at='190 180' content='cells' movement='Free' cellSize='50 50' spacing='10 10' {shape}>
              <Object name='cells' at='0 0 1 1' pivot='left top'/>
            </GameScrollRect>
            """);
        for (var i = 0; i < items; i++) list.Add(new SceneObject("cell").Transform);
        return list;
    }

    private UIScrollView Carousel(int pages)
    {
        // The step equals the page width of 300, so one step brings the next page exactly into the
        // middle.
        var view = Make<UIScrollView>($"""
            <UIScrollView at='300 100' step='300' height='100' rightBtn='next'>
              <Object name='scrollCont' at='300 100'>{string.Concat(Enumerable.Repeat("<Image at='300 100'/>", pages))}</Object>
              <Kit.StepButton name='next' at='0 200 44 47'/>
            </UIScrollView>
            """);
        view.SetDataList(view.scrollCont.Owner.GetAllInTree<Image>());
        Host.StepFrames(2);
        return view;
    }

    private static UIDropdown Dropdown(int x) => Make<UIDropdown>($"""
        <Kit.Dropdown at='{x} 100 182 48' childBtnList='childListCont/*'>
          <Set path='childListCont'><Kit.DropdownChoice label.text='a'/><Kit.DropdownChoice label.text='b'/></Set>
        </Kit.Dropdown>
        """);
}
