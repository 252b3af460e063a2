/*
 * Checks the two unit lists, the scrolling grid and the horizontal row: building, reuse of icons,
 * sorting, marks and masks. Tests create a list from markup, and most pass it to Build, which sets
 * the units and steps far enough for the icons to stand. Those about timing call SetUnitList
 * themselves and step frame by frame. The constructor gives the player 40 places and collects the
 * completion events in reports. Choices of a main unit are kept in shared managers, so a list must
 * be refreshed after one changes.
 */
namespace Yorunami.Client.Tests;

public sealed class UnitListTests : UnitWidgetTest
{
    private readonly List<string> reports;

    public UnitListTests()
    {
        reports = Hear(EngineEventType.UNIT_LIST_INIT_COMPLETE);
        Player._unitGridNum = 40;
    }

    [Fact]
    public void TheGridStandsAtOnceReportsAFrameLaterAndIsBuiltOnlyOnceForOneList()
    {
        var grid = Grid();
        var units = Units(25);
        grid.SetUnitList(units, 0);
        // The 25 units are known at once, but there are just 24 icons, and nothing has been
        // reported before the first step.
        Assert.Equal((25, 24, 40, 0), (grid.Units.Count(), grid.itemList.Count, grid.maxBoxNum, reports.Count));
        Host.Step();
        Assert.Single(reports);

        // The same list object is not built again: order 3 is ignored and sortIndex stays 0, but
        // the report comes at once, without a step.
        grid.SetUnitList(units, 3);
        Assert.Equal((0, 2), (grid.sortIndex, reports.Count));
    }

    [Fact]
    public void ANewBuildLeavesTheListWhereItIsAndNeverEmpty()
    {
        var grid = Grid();
        Build(grid, Units(200));
        grid.scrollRect.ScrollTo(Axis.Vertical, 0.5f);
        Host.Run(1);
        var place = grid.scrollRect.Content!.AnchoredPosition;

        // These are new unit objects, so an icon still showing one from the first list would be
        // caught below.
        var units = Units(201);
        grid.SetUnitList(units, 0);
        for (var frame = 0; frame < 9; frame++)
        {
            Assert.Equal(place, grid.scrollRect.Content.AnchoredPosition);
            Assert.All(Sight(grid), icon => Assert.Contains(icon.data, units));
            // A reload in another order cuts into the running build, and neither the position nor
            // the icons in sight may show it.
            if (frame == 1) grid.Reload(units, 1);
            Host.Step();
        }
    }

    /// <summary>
    /// The 40 places are a minimum and the button adds one cell: no units give 40 + 1 = 41 and 45
    /// units give 46. Account type 3 has no button, so 3 units give 40.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 41)]
    [InlineData(45, 0, 46)]
    [InlineData(3, 3, 40)]
    [InlineData(300, 0, 301)]
    public void BehindTheUnitsStandTheFreePlacesAndTheOfferOfMore(int units, int accountType, int cells)
    {
        var grid = Grid();
        Player.type = accountType;
        Build(grid, Units(units));

        grid.scrollRect.ScrollTo(Axis.Vertical, 0);
        Host.Run(1);

        var shown = grid.cells.Owner.Children.Where(cell => cell.ActiveSelf).ToList();
        // Scrolled to the end, the highest cell number in view tells how many cells there are. The
        // name is cut after "item_" to get it.
        Assert.Equal($"item_{cells - 1}", shown.MaxBy(cell => cell.Name[5..].ToInt())!.Name);
        Assert.Equal(accountType == 0, grid.AddUnitBoxBtn != null);
        // Even 301 cells must be served by at most 100 objects, so cells have to be reused while
        // scrolling.
        Assert.InRange(grid.cells.Owner.Children.Length, Math.Min(units, 24), 100);
    }

    [Fact]
    public void OnlyOneUnitIsHighlighted()
    {
        var grid = Grid();
        var units = Units(3);
        Build(grid, units);
        foreach (var unit in units)
        {
            // Each click must also take the highlight from the unit before it, otherwise two icons
            // would be found.
            grid.SetOneClick(unit);
            Assert.Equal([unit], grid.itemList.Where(icon => icon.isUseing!.ActiveSelf).Select(icon => icon.data));
        }
    }

    [Fact]
    public void WhoeverGetsAnIconThatWasScrolledAwayHasMarksOfTheirOwn()
    {
        var list = Make<UnitList>("""<Kit.UnitGrid itemType="UnitComposeList"/>""");
        var units = Units(200);
        units[0].isLocked = true;
        Player.mainUnitId = units[1].unitId;
        Build(list, units, index: 5);
        list.Mark(units[0], UnitMark.Main);
        foreach (var number in (int[])[1, 150]) list.Mark(units[number], UnitMark.Material);
        // The places come from the order given here, not from the list: unit 150 gets "1" and unit
        // 1 gets "2".
        list.ShowPositionsIn([units[150], units[1]]);

        // Going to 150 and back makes icons change their units in both directions, so leftovers
        // from either end would show.
        foreach (var number in (int[])[0, 150, 0])
        {
            list.Centre(units[number]);
            Host.Run(1);
            foreach (var icon in list.itemList)
            {
                // What an icon should show is worked out from the unit it holds now, not from its
                // place among the icons.
                var index = units.IndexOf(icon.data!);
                var mark = index switch
                {
                    0 => UnitMark.Main,
                    1 or 150 => UnitMark.Material,
                    _ => UnitMark.None,
                };
                Assert.Equal((mark, index == 0, index == 1), (icon.ChosenAs, icon.isLock!.ActiveSelf, icon.isTop!.ActiveSelf));
                Assert.Equal(index switch { 150 => "1", 1 => "2", _ => "" }, icon.placeTxt!.Value);
            }
        }
    }

    /// <summary>
    /// Order 1 goes by falling level behind the main unit. Order 5 keeps the units as given, so
    /// there the main unit gets no lead and stays last.
    /// </summary>
    [Theory]
    [InlineData(0, "main homura minamo minamo20 hokuto30")]
    [InlineData(1, "main hokuto30 minamo20 homura minamo")]
    [InlineData(2, "main homura hokuto30 minamo minamo20")]
    [InlineData(5, "hokuto30 minamo20 minamo homura main")]
    public void TheMainUnitLeadsEveryOrderAndTheGivenListKeepsItsOwn(int index, string expected)
    {
        Dictionary<string, UserUnitData> named = new()
        {
            ["hokuto30"] = Unit(Hokuto, 30), ["minamo20"] = Unit(Minamo, 20), ["minamo"] = Unit(Minamo, 10),
            ["homura"] = Unit(Homura, 10), ["main"] = Unit(Food),
        };
        named["minamo20"].starLevel = 4;
        Player.mainUnitId = named["main"].unitId;
        var units = named.Values.ToList();

        var grid = Grid();
        Build(grid, units, index);

        Assert.Equal(expected.Split(' ').Select(name => named[name]), grid.Units);
        // Sorting must work on a copy, because the caller's list has to keep its order.
        Assert.Equal(named.Values, units);
    }

    /// <summary>
    /// A flag is true where the comparison is positive, which puts the second unit before the
    /// first. The three tables answer differently for the same pair, so one cannot stand in for
    /// another.
    /// </summary>
    [Theory]
    [InlineData(0, false, true, true)]
    [InlineData(1, true, true, true)]
    [InlineData(3, false, true, false)]
    public void GridCellsAndRowBreakTiesInTheirOwnWays(int index, bool gridTurns, bool cellsTurn, bool rowTurns)
    {
        var low = Unit(Minamo);
        var high = Unit(index == 3 ? Homura : Minamo);
        // Outside order 3 the two units differ by the next master id, which is what the comparison
        // is left to decide by.
        if (index != 3) high.mUnitId++;

        var turns = new[] { UnitOrders.OfGrid, UnitOrders.OfResortedGrid, UnitOrders.OfRow }
            .Select(orders => orders[index]!(low, high) > 0);

        Assert.Equal([gridTurns, cellsTurn, rowTurns], turns);
    }

    [Fact]
    public void SortingMovesTheUnitsWithTheirMarksAlsoAfterRemovals()
    {
        var grid = Grid("""isShowNullGrid="false" isShowAddButton="false" """);
        var calls = 0;
        List<UserUnitData> units = [Unit(Minamo, 1), Unit(Hokuto, 30), Unit(Food), Unit(Food)];
        // The selection is made before there are any icons, so the list has to remember it until
        // it builds them.
        grid.SetSingleItemSel(units[1]);
        Build(grid, units);

        // The range makes a new list, so the loop does not depend on what a removal does to the
        // original.
        foreach (var food in units[2..])
        {
            grid.RemoveItemOfUnitId(food.unitId);
            Assert.Null(grid.ItemOf(food));
            Host.Step();
        }
        grid.OnSortEvent(1, () => calls++);
        Host.StepFrames(2);

        Assert.Equal([(Hokuto, true), (Minamo, false)], grid.itemList.Select(item => (item.data!.mUnitId, item.isSel)));
        // The callback handed to the sort is not called within these frames.
        Assert.Equal(0, calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MasksFollowTheChoiceOfAMainUnit(bool isGrid)
    {
        var main = Unit(Hokuto + 1, 40);
        var twin = Unit(Hokuto);
        var locked = Unit(Hokuto);
        var member = Unit(Hokuto);
        var stranger = Unit(Minamo, 70);
        var daruma = Unit(Daruma);
        locked.isLocked = true;
        PutInTeam(member);
        List<UserUnitData> units = [main, twin, locked, member, stranger, daruma];
        // The two kinds of list differ here: once a main unit is chosen, the grid closes a team
        // member and the row leaves it open.
        UserUnitData[] unlessInTeam = isGrid ? [] : [member];

        var awakening = List(UnitItemType.UnitAwakeList);
        Assert.Equal([main], Open(awakening));
        // A clone is handed over, so the list has to recognise the main unit by its id and not by
        // reference.
        UnitAwakeManager.GetInstance().unitAwakeData_Main = main.Clone();
        awakening.RefreshListOfAwake();
        Assert.Equal([main, twin, .. unlessInTeam, daruma], Open(awakening));

        var enhancing = List(UnitItemType.UnitComposeList);
        // With no main unit chosen, the unit at level 40 and the stranger at level 70 are closed.
        // Both open once there is one.
        Assert.Equal([twin, locked, member, daruma], Open(enhancing));
        UnitComposeManager.GetInstance().unitComposeData_Main = locked.Clone();
        enhancing.RefreshListOfCompose();
        Assert.Equal([main, twin, locked, .. unlessInTeam, stranger, daruma], Open(enhancing));

        UnitListBase List(UnitItemType type)
        {
            var kit = isGrid ? "UnitGrid" : "UnitRow";
            var list = Make<UnitListBase>($"""<Kit.{kit} itemType="{type}" listType="Ordinary"/>""");
            // Order 5 keeps the given order, so the expected units can be written in the order of
            // the list above.
            Build(list, units, 5);
            return list;
        }

        static IEnumerable<UserUnitData> Open(UnitListBase list) =>
            list.itemList.Where(item => item.btn!.Interactable).Select(item => item.data!);
    }

    /// <summary>
    /// Hokuto + 1 shows the limit: level 39 is still too low, while level 40 has no reason against
    /// it.
    /// </summary>
    [Theory]
    [InlineData(Hokuto, 40, "unitBarEvolveFirst")]
    [InlineData(Hokuto + 1, 39, "unitBarLowLevel")]
    [InlineData(Hokuto + 1, 40, null)]
    [InlineData(Minamo, 70, "unitBarNoAwakening")]
    [InlineData(Food, 20, "unitBarNoAwakening")]
    public void AMaskedUnitTellsHowItCouldAwaken(int master, int level, string? reason)
    {
        var grid = Make<UnitList>("""<Kit.UnitGrid itemType="UnitAwakeList"/>""");

        Build(grid, [Unit(master, level)]);

        Assert.Equal(reason, grid.itemList[0].MaskReason);
    }

    [Theory]
    [InlineData(Hokuto, null)]
    [InlineData(Hokuto + 1, "unitBarAwakenFirst")]
    [InlineData(Hokuto + 3, null)]
    [InlineData(Hokuto + 4, "unitBarNoEvolution")]
    [InlineData(Food, "unitBarNoEvolution")]
    public void AMaskedUnitTellsWhetherItWillEvolveAgain(int master, string? reason)
    {
        var grid = Make<UnitList>("""<Kit.UnitGrid itemType="UnitEvolutionList"/>""");

        Build(grid, [Unit(master)]);

        Assert.Equal(reason, grid.itemList[0].MaskReason);
    }

    [Fact]
    public void TheRowLeavesOutMaterialAndNumbersTheTeam()
    {
        var row = Make<UnitListAndHorizontal>("<Kit.UnitRow/>");
        List<UserUnitData> units = [.. Units(28), Unit(Food), Unit(Daruma)];
        // Clones selected before the build must be matched by id. Unit 5 is named first and gets
        // "1", but unit 2 stands earlier in the row, hence "2", "1" below.
        row.SetSelUnitList([units[5].Clone(), units[2].Clone()]);

        // This list is replaced before a single step, so its build must give way: one report comes
        // in all.
        row.SetUnitList(Units(9), 0);
        Build(row, units);

        // Thirty units go in and 28 remain, as the last two are material.
        Assert.Equal((28, 40, 1), (row.Units.Count(), row.maxBoxNum, reports.Count));
        Assert.Equal(["2", "1"], row.itemList.Where(item => item.isSel).Select(item => item.placeTxt!.Value));
    }

    /// <summary>
    /// An icon counts as in sight when its centre lies inside the viewport, so one cut off by more
    /// than half is left out.
    /// </summary>
    private static IEnumerable<UnitItem> Sight(UnitList grid) =>
        grid.itemList.Where(icon => grid.scrollRect.Viewport!.ScreenRect.Contains(icon.Transform.ScreenRect.Centre));

    private static UnitList Grid(string more = "") => Make<UnitList>($"""<Kit.UnitGrid itemType="UnitList" {more}/>""");

    private List<UserUnitData> Units(int count) => [.. Enumerable.Range(0, count).Select(_ => Unit(Hokuto))];

    /// <summary>
    /// Either kind of list is accepted. One of the two casts gives null and its call is skipped,
    /// and the other sets the units.
    /// </summary>
    private void Build(UnitListBase list, List<UserUnitData> units, int index = 0)
    {
        (list as UnitList)?.SetUnitList(units, index);
        (list as UnitListAndHorizontal)?.SetUnitList(units, index);
        // Icons are built over several frames, so this waits well past the first report before a
        // test looks at them.
        Host.StepFrames(20);
    }
}
