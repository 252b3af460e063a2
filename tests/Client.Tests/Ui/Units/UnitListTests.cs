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
    public void TheGridIsBuiltInBatchesAndOnlyOnceForOneList()
    {
        var (grid, units) = (Grid(), Units(25));
        grid.SetUnitList(units, 0);
        List<(int Cells, int Reports)> frames = [];
        for (var frame = 0; frame < 5; frame++, Host.Step()) frames.Add((grid.scrollRect.dataList.Count, reports.Count));
        Assert.Equal([(1, 0), (11, 0), (21, 0), (41, 0), (41, 1)], frames);

        var first = grid.itemList[0];
        grid.SetUnitList(units, 3);
        Assert.Equal((first, 0, 2), (grid.itemList[0], grid.sortIndex, reports.Count));
    }

    [Fact]
    public void ANewBuildInItsPlaceNeverShowsAnEmptyList()
    {
        var grid = Grid("""keepsPlace="true" """);
        Build(grid, Units(25));
        var (content, full) = (grid.scrollRect.Content!.Owner, grid.scrollRect.GetPageSize);
        Assert.Equal(full, content.Children.Length);

        var units = Units(30);
        grid.SetUnitList(units, 0);
        for (var frame = 0; frame < 9; frame++, Host.Step())
        {
            Assert.Equal(full, content.Children.Length);
            if (frame == 1) grid.Reload(units, 1);
        }

        Assert.Equal(41, grid.scrollRect.dataList.Count);
        Assert.Contains(content.Children[0].Get<UnitItem>()!.data, units);
    }

    [Theory]
    [InlineData(0, 0, 41)]
    [InlineData(45, 0, 46)]
    [InlineData(3, 3, 40)]
    [InlineData(300, 0, 301)]
    public void AnyBoxIsReadyWithinSevenFrames(int units, int accountType, int cells)
    {
        var grid = Grid();
        Player.type = accountType;

        grid.SetUnitList(Units(units), 0);
        Host.StepFrames(6);

        Assert.Equal((cells, 1), (grid.scrollRect.dataList.Count, reports.Count));
    }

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
        (named["minamo20"].starLevel, Player.mainUnitId) = (4, named["main"].unitId);
        var units = named.Values.ToList();

        var grid = Grid();
        Build(grid, units, index);

        Assert.Equal(expected.Split(' ').Select(name => named[name]), grid.itemList.Select(item => item.data));
        Assert.Equal(named.Values, units);
    }

    [Theory]
    [InlineData(0, false, true, true)]
    [InlineData(1, true, true, true)]
    [InlineData(3, false, true, false)]
    public void GridCellsAndRowBreakTiesInTheirOwnWays(int index, bool gridTurns, bool cellsTurn, bool rowTurns)
    {
        var (low, high) = (Unit(Minamo), Unit(index == 3 ? Homura : Minamo));
        if (index != 3) high.mUnitId++;

        var turns = new[] { UnitOrders.OfGrid, UnitOrders.OfCells, UnitOrders.OfRow }
            .Select(orders => orders[index]!(low, high) > 0);

        Assert.Equal([gridTurns, cellsTurn, rowTurns], turns);
    }

    [Fact]
    public void SortingMovesTheCellsWithTheirMarksAlsoAfterRemovals()
    {
        var (grid, calls) = (Grid("""isShowNullGrid="false" isShowAddButton="false" """), 0);
        List<UserUnitData> units = [Unit(Minamo, 1), Unit(Hokuto, 30), Unit(Food), Unit(Food)];
        grid.SetSingleItemSel(units[1]);
        Build(grid, units);

        foreach (var food in units[2..])
        {
            grid.RemoveItemOfUnitId(food.unitId);
            Assert.Null(grid.ItemOf(food));
            Host.Step();
        }
        grid.OnSortEvent(1, () => calls++);
        Host.StepFrames(2);

        var cells = grid.scrollRect.dataList.Select(cell => cell.Get<UnitItem>()!);
        Assert.Equal([(Hokuto, true), (Minamo, false)], cells.Select(item => (item.data!.mUnitId, item.isSel)));
        Assert.Equal((Minamo, 0), (grid.itemList[0].data!.mUnitId, calls));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MasksFollowTheChoiceOfAMainUnit(bool isGrid)
    {
        var (main, twin, locked, member) = (Unit(Hokuto + 1, 40), Unit(Hokuto), Unit(Hokuto), Unit(Hokuto));
        var (stranger, daruma) = (Unit(Minamo, 70), Unit(Daruma));
        locked.isLocked = true;
        PutInTeam(member);
        List<UserUnitData> units = [main, twin, locked, member, stranger, daruma];
        UserUnitData[] unlessInTeam = isGrid ? [] : [member];

        var awakening = List(UnitItemType.UnitAwakeList);
        Assert.Equal([main], Open(awakening));
        UnitAwakeManager.GetInstance().unitAwakeData_Main = main.Clone();
        awakening.RefreshListOfAwake();
        Assert.Equal([main, twin, .. unlessInTeam, daruma], Open(awakening));

        var enhancing = List(UnitItemType.UnitComposeList);
        Assert.Equal([twin, locked, member, daruma], Open(enhancing));
        UnitComposeManager.GetInstance().unitComposeData_Main = locked.Clone();
        enhancing.RefreshListOfCompose();
        Assert.Equal([main, twin, locked, .. unlessInTeam, stranger, daruma], Open(enhancing));

        UnitListBase List(UnitItemType type)
        {
            var kit = isGrid ? "UnitGrid" : "UnitRow";
            var list = Make<UnitListBase>($"""<Kit.{kit} itemType="{type}" listType="Ordinary"/>""");
            Build(list, units, 5);
            return list;
        }

        static IEnumerable<UserUnitData> Open(UnitListBase list) =>
            list.itemList.Where(item => item.btn!.Interactable).Select(item => item.data!);
    }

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

    [Fact]
    public void TheRowLeavesOutMaterialAndNumbersTheTeam()
    {
        var row = Make<UnitListAndHorizontal>("<Kit.UnitRow/>");
        List<UserUnitData> units = [.. Units(28), Unit(Food), Unit(Daruma)];
        row.SetSelUnitList([units[5].Clone(), units[2].Clone()]);

        row.SetUnitList(Units(9), 0);
        Build(row, units);

        Assert.Equal((28, 10, 1), (row.itemList.Count, row.nullUnitList.Count, reports.Count));
        Assert.Equal(["2", "1"], row.itemList.Where(item => item.isSel).Select(item => item.placeTxt!.Value));
    }

    private static UnitList Grid(string more = "") => Make<UnitList>($"""<Kit.UnitGrid itemType="UnitList" {more}/>""");

    private List<UserUnitData> Units(int count) => [.. Enumerable.Range(0, count).Select(_ => Unit(Hokuto))];

    private void Build(UnitListBase list, List<UserUnitData> units, int index = 0)
    {
        (list as UnitList)?.SetUnitList(units, index);
        (list as UnitListAndHorizontal)?.SetUnitList(units, index);
        Host.StepFrames(20);
    }
}
