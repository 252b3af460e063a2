using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client.Tests;

public sealed class UnitItemTests : UnitWidgetTest
{
    private readonly List<string> heard;

    public UnitItemTests() => heard = Hear(
        [.. typeof(EngineEventType).GetFields().Select(field => (string)field.GetValue(null)!)
            .Where(name => name.StartsWith("unit_"))]);

    [Theory]
    [InlineData(UnitItemType.UnitTeam, false, UNIT_TEAM_SELECTED_ITEM, UNIT_TEAM_CANCELSEL_ITEM)]
    [InlineData(UnitItemType.UnitList, true, UNIT_LIST_SELECTED_ITEM)]
    [InlineData(UnitItemType.Single, false, UNIT_SINGLE_SELECTED_ITEM, UNIT_SINGLE_SELECTED_ITEM)]
    [InlineData(UnitItemType.NoOperation, false)]
    [InlineData(UnitItemType.BeforeBattleList, false, UNIT_BEFORE_BATTLE_SELECTED_ITEM, UNIT_BEFORE_BATTLE_CANCELSEL_ITEM)]
    [InlineData(UnitItemType.ClearSelf, false, UNIT_ITEM_CLEAR_SELF_EVENT)]
    [InlineData(UnitItemType.BeforeBattleTeam, true, UNIT_ITEM_CLEAR_SELF_EVENT)]
    [InlineData(UnitItemType.FriendUnit, false, UNIT_FRIEND_LIST_SELECTED_ITEM, UNIT_FRIEND_LIST_CANCELSEL_ITEM)]
    [InlineData(UnitItemType.UnitEvolutionList, false, UNIT_EVOLUTION_SELECTED_ITEM, UNIT_EVOLUTION_CANCELSEL_ITEM)]
    [InlineData(UnitItemType.UnitAwakeList, false, UNIT_AWAKE_SELECTED_MAIN_ITEM, UNIT_AWAKE_CANCELSEL_MAIN_ITEM)]
    [InlineData(UnitItemType.UnitComposeList, false, UNIT_COMPOSE_SELECTED_MAIN_ITEM, UNIT_COMPOSE_CANCELSEL_MAIN_ITEM)]
    [InlineData(UnitItemType.UnitComposeMaterialItem, false, UNIT_ITEM_CLEAR_SELF_EVENT, UNIT_ITEM_CLEAR_SELF_EVENT)]
    [InlineData(UnitItemType.UnitIndexItem, false, UNIT_INDEX_SELECTED_ITEM, UNIT_INDEX_SELECTED_ITEM)]
    public void TwoTapsAreReportedAsTheTypeSays(UnitItemType type, bool endsSelected, params string[] events)
    {
        var item = Icon(type, Unit(Minamo));

        Tap(item);
        Tap(item);

        Assert.Equal(events, heard);
        Assert.Equal(endsSelected, item.isSel);
    }

    [Fact]
    public void AMemberOfTheFirstTeamStaysInItsStandbySlot()
    {
        var item = Icon(UnitItemType.BeforeBattleTeam, Unit(Minamo));
        PutInTeam(item.data!);

        Tap(item);

        Assert.Empty(heard);
        Assert.False(item.IsNullData);
    }

    [Fact]
    public void AMaterialIsTakenOnlyWhileThereIsRoom()
    {
        var (item, chosen) = (Icon(UnitItemType.UnitComposeList, Unit(Food)), UnitComposeManager.GetInstance());
        (chosen.unitComposeData_Main, chosen.materialIsFull) = (Unit(Minamo), true);
        Tap(item);
        Assert.False(item.isSel);
        Assert.True(item.clickEffectImg!.Owner.ActiveSelf);

        chosen.materialIsFull = false;
        Tap(item);
        Assert.True(item.mask!.Grey);
        Tap(item);
        Host.Run(1);

        Assert.Equal([UNIT_COMPOSE_SELECTED_MATERIAL_ITEM, UNIT_COMPOSE_CANCELSEL_MATERIAL_ITEM], heard);
        Assert.False(item.mask.Grey);
        Assert.False(item.clickEffectImg.Owner.ActiveSelf);
    }

    [Fact]
    public void AMaskedIconOnlySaysWhy()
    {
        var item = Icon(UnitItemType.UnitTeam, Unit(Food));
        item.SetMaskStyle(true);
        item.MaskReason = "unitBarMaterial";

        Tap(item);
        Assert.Empty(heard);
        Assert.Equal(LanguageManager.Get("unitBarMaterial"), Toast.Current?.words.Value);
    }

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
        Assert.False(item.levelTxt.Owner.ActiveSelf);
    }

    [Fact]
    public void TheMainMarkGoesOnlyWithClear()
    {
        var main = Unit(Minamo);
        Player.mainUnitId = main.unitId;
        var item = Icon(UnitItemType.NoOperation, main);

        item.SetUnitData(Unit(Homura));
        Assert.True(item.isTop!.ActiveSelf);
        item.ClearOfData(main);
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
