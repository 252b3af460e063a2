/*
 * Shows the same units in four lists of different kinds: a grid, a strip and two rows. Build
 * prepares the game's shared state, gives single units their marks, and then fills each list, with
 * its type and options set before SetUnitList. The lists share the unit objects, so a mark set on
 * one unit counts in all of them.
 */
namespace Yorunami.Gallery;

/// <summary>Shows the lists of units, with their marks and masks.</summary>
internal sealed class UnitListsPage : GalleryPage
{
    public override float ShotTime => 1;

    public override void Build(SceneObject canvas)
    {
        ServedContent.Install("Game/CommonUI", "Game/UnitIcon", "Game/SkillIcon", "Game/Unit/UIPrefab");
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        SceneConstant.routineHost = canvas.Add<GameCoroutine>();
        SceneConstant.UIContainer = canvas;
        canvas.AddImage("bg/city-dusk", new Rect(0, 0, 1136, 640)).Color = Color.FromRgb(0x3A3270);

        // The code below reaches up to units[5], so at least six units are needed.
        var units = BattleSetUp.Team(24, MasterDataManage.GetMasterDataList<MUnit>()!.Select(unit => unit.id).Take(13));
        DataManage.Player._unitGridNum = 15;
        DataManage.Player.mainUnitId = units[0].unitId;
        units[1].isLocked = true;
        units[2].isNew = true;
        units[3].playerName = "たけぞうロクニ";
        // The unit being composed is kept in a shared manager and not in a list, so it is set
        // before any list is filled.
        UnitComposeManager.GetInstance().unitComposeData_Main = units[4];

        var grid = canvas.AddCopy("Kit/UnitGrid", new Rect(0, 0, 1136, 280)).Get<UnitList>()!;
        grid.itemType = UnitItemType.UnitList;
        grid.isShowTeamOrNew = true;
        grid.cells.Columns = 8;
        grid.SetSingleItemSel(units[5]);
        // The spread gives each list a collection of its own, so reordering one can't disturb the
        // others or the indexes used here.
        grid.SetUnitList([.. units], 0);

        var strip = canvas.AddCopy("Kit/UnitStrip", new Rect(0, 284, 1136, 116)).Get<UnitList>()!;
        strip.itemType = UnitItemType.UnitComposeList;
        // Here the selection is made in the list's callback, while the grid above gets the same
        // unit before its data.
        strip.sortCallBackFun = () => strip.SetSingleItemSel(units[5]);
        strip.SetUnitList([.. units], 0);

        foreach (var (row, type) in new[] { UnitItemType.UnitTeam, UnitItemType.FriendUnit }.Index())
        {
            // Row 0 covers 400 to 516. Row 1 is 8 higher and covers 516 to 640, the bottom of the
            // page.
            var place = new Rect(0, 400 + row * 116, 1136, 116 + row * 8);
            var list = canvas.AddCopy("Kit/UnitRow", place).Get<UnitListAndHorizontal>()!;
            list.itemType = type;
            list.isShowSkillIcon = type == UnitItemType.FriendUnit;
            // Row 0 selects units[1..4], which is three units, and row 1 selects units[1..2],
            // which is one.
            list.SetSelUnitList(units[1..(4 - 2 * row)]);
            list.SetUnitList([.. units], 0);
        }
    }
}
