/*
 * Checks a single unit icon: whom a tap reaches, and which marks, masks and texts it shows. Most
 * tests get their icon from the Icon helper, which builds it from the prefab, gives it a unit and
 * steps the host once. Several then hand the same icon a second unit, since what the first one
 * left behind must go or stay by definite rules. The first test uses two whole lists, to show that
 * a tap stays within its own.
 */
namespace Yorunami.Client.Tests;

public sealed class UnitItemTests : UnitWidgetTest
{
    private readonly List<string> shouted;

    /// <summary>
    /// Listens to each event whose name begins with "unit_". The names are read by reflection, so
    /// an event added to that class later is heard without a change here.
    /// </summary>
    public UnitItemTests() => shouted = Hear(
        [.. typeof(EngineEventType).GetFields().Select(field => (string)field.GetValue(null)!)
            .Where(name => name.StartsWith("unit_"))]);

    [Fact]
    public void OfTwoListsAliveATapReachesOnlyItsOwn()
    {
        List<string> told = [];
        var unit = Unit(Minamo);
        var mine = Open("mine", 0);
        var other = Open("other", 400);
        // Drops whatever building the lists has announced, so that the check below concerns the
        // tap alone.
        shouted.Clear();

        Tap(mine.itemList[0]);

        Assert.Equal(["mine"], told);
        Assert.Empty(shouted);
        // Both lists hold the same unit object, so a mark kept on the unit itself would show up
        // here.
        Assert.False(other.IsMarked(unit));

        // Builds a list whose handler notes the list's name. The differing x keeps the two apart
        // on the screen, so the tap meets one icon.
        UnitList Open(string name, int x)
        {
            var list = Make<UnitList>($"""<Kit.UnitGrid at="{x} 0 300 300" itemType="UnitTeam"/>""");
            list.Tapped.Add(tapped =>
            {
                Assert.Equal(unit, tapped);
                told.Add(name);
            });
            list.SetUnitList([unit], 0);
            Host.StepFrames(3);
            return list;
        }
    }

    [Theory]
    [InlineData(UnitItemType.UnitTeam, 1)]
    [InlineData(UnitItemType.ClearSelf, 1)]
    [InlineData(UnitItemType.NoOperation, 0)]
    [InlineData(UnitItemType.NoOperationAndNoShow, 0)]
    public void AnIconThatIsOnlyLookedAtTellsOfNoTap(UnitItemType type, int told)
    {
        var item = Icon(type, Unit(Minamo));
        var taps = 0;
        item.Tapped.Add(_ => taps++);

        Tap(item);
        // The icon reports the tap but does not select itself, which is left to whoever listens.
        Assert.Equal((told, false), (taps, item.isSel));

        item.Clear();
        Tap(item);
        // A cleared icon has no unit to tell of, so the count stays where the first tap left it.
        Assert.Equal(told, taps);
    }

    /// <summary>
    /// Greyness depends on the type and the mark together, while the material sign follows the mark
    /// alone: in the last row it shows on an icon that is not grey.
    /// </summary>
    [Theory]
    [InlineData(UnitItemType.UnitTeam, UnitMark.Chosen, true)]
    [InlineData(UnitItemType.FriendUnit, UnitMark.Chosen, false)]
    [InlineData(UnitItemType.UnitComposeList, UnitMark.Main, false)]
    [InlineData(UnitItemType.UnitComposeList, UnitMark.Material, true)]
    [InlineData(UnitItemType.UnitAwakeList, UnitMark.Material, false)]
    public void WhoHasGoneToAPlaceAboveLeavesAGreyIcon(UnitItemType type, UnitMark mark, bool isGrey)
    {
        var item = Icon(type, Unit(Minamo));

        item.Mark(mark);
        Assert.Equal((isGrey, mark == UnitMark.Material), (item.mask!.Grey, item.isSelAndAwake_Material!.ActiveSelf));
        item.SetSel(false);

        Assert.Equal((false, false), (item.mask.Grey, item.isSelAndAwake_Material.ActiveSelf));
    }

    [Fact]
    public void AMaskedIconOnlySaysWhy()
    {
        var item = Icon(UnitItemType.UnitTeam, Unit(Food));
        item.SetMaskStyle(true);
        // The reason is a language key, and the toast shows its translation.
        item.MaskReason = "unitBarMaterial";
        item.Tapped.Add(_ => Assert.Fail("a masked icon takes no tap"));

        Tap(item);

        Assert.Equal(LanguageManager.Get("unitBarMaterial"), Toast.Current?.words.Value);
    }

    /// <summary>
    /// Six characters fit. The seventh makes the name its first six followed by dots, and a missing
    /// name becomes an empty text.
    /// </summary>
    [Theory]
    [InlineData("ろくもじです", "ろくもじです")]
    [InlineData("ななもじですよ", "ななもじです...")]
    [InlineData(null, "")]
    public void ALongOwnersNameIsCut(string? name, string shown)
    {
        var item = Icon(UnitItemType.FriendUnit, Unit(Minamo));
        item.isShowPlayerName = true;

        item.SetPlayerName(name);

        Assert.Equal(shown, item.pNameTxt!.Value);
    }

    [Fact]
    public void TheLevelIsRedAtTheTopAndAbsentOnMaterial()
    {
        var item = Icon(UnitItemType.NoOperation, Unit(Minamo, 70));
        Assert.Equal(("70", UIColorManager.UnitRed), (item.levelTxt.Value, item.levelTxt.Color));

        item.SetUnitData(Unit(Food));
        // The same icon is reused, so the level shown a moment ago has to be hidden, not just left
        // unset.
        Assert.False(item.levelTxt.Owner.ActiveSelf);
    }

    [Fact]
    public void AFriendsMarkGoesWhenTheIconShowsSomebodyElsesUnit()
    {
        var friends = Unit(Minamo);
        friends.listType = UnitOrigin.Friend;
        var item = Icon(UnitItemType.NoOperation, friends);
        Assert.True(item.friendTitleIcon!.ActiveSelf);

        item.SetUnitData(Unit(Homura));

        Assert.False(item.friendTitleIcon.ActiveSelf);
    }

    [Fact]
    public void TheMainMarkGoesOnlyWithClear()
    {
        var main = Unit(Minamo);
        Player.mainUnitId = main.unitId;
        var item = Icon(UnitItemType.NoOperation, main);

        // Unlike the friend's mark, the main mark survives a change of unit.
        item.SetUnitData(Unit(Homura));
        Assert.True(item.isTop!.ActiveSelf);
        // The icon now shows another unit, so clearing by the former unit's id must pass it by.
        // Its present id, two lines on, does clear it.
        item.ClearOfId(main.unitId);
        Assert.True(item.isTop.ActiveSelf);
        item.ClearOfId(item.unitId);
        Assert.False(item.isTop.ActiveSelf);
    }

    private UnitItem Icon(UnitItemType type, UserUnitData unit)
    {
        var item = Make<UnitItem>($"""<Use template="{PrefabPaths.UNIT_UNITITEM_PATH}" showType="{type}"/>""");
        item.SetUnitData(unit);
        Host.Step();
        return item;
    }
}
