namespace Yorunami.Gallery;

/// <summary>The unit lists with their marks and masks.</summary>
internal sealed class UnitListsPage : GalleryPage
{
    public override float ShotTime => 1;

    public override void Build(SceneObject canvas)
    {
        ServedContent.Install("Game/CommonUI", "Game/UnitIcon", "Game/SkillIcon", "Game/Unit/UIPrefab");
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        (SceneConstant.routineHost, SceneConstant.UIContainer) = (canvas.Add<GameCoroutine>(), canvas);
        canvas.AddImage("bg/city-dusk", new Rect(0, 0, 1136, 640)).Color = Color.FromRgb(0x3A3270);

        var units = BattleSetUp.Team(24, MasterDataManage.GetMasterDataList<MUnit>()!.Select(unit => unit.id).Take(13));
        (DataManage.Player._unitGridNum, DataManage.Player.mainUnitId) = (15, units[0].unitId);
        (units[1].isLocked, units[2].isNew, units[3].playerName) = (true, true, "たけぞうロクニ");
        UnitComposeManager.GetInstance().unitComposeData_Main = units[4];

        var grid = canvas.AddCopy("Kit/UnitGrid", new Rect(0, 0, 1136, 280)).Get<UnitList>()!;
        (grid.itemType, grid.isShowBoxMarks, grid.cells.Columns) = (UnitItemType.UnitList, true, 8);
        grid.SetSingleItemSel(units[5]);
        grid.SetUnitList([.. units], 0);

        var strip = canvas.AddCopy("Kit/UnitStrip", new Rect(0, 284, 1136, 116)).Get<UnitList>()!;
        strip.itemType = UnitItemType.UnitComposeList;
        strip.sortCallBackFun = () => strip.SetSingleItemSel(units[5]);
        strip.SetUnitList([.. units], 0);

        foreach (var (row, type) in new[] { UnitItemType.UnitTeam, UnitItemType.FriendUnit }.Index())
        {
            var place = new Rect(0, 400 + row * 116, 1136, 116 + row * 8);
            var list = canvas.AddCopy("Kit/UnitRow", place).Get<UnitListAndHorizontal>()!;
            (list.itemType, list.isShowSkillIcon) = (type, type == UnitItemType.FriendUnit);
            list.SetSelUnitList(units[1..(4 - 2 * row)]);
            list.SetUnitList([.. units], 0);
        }
    }
}
