/*
 * Shows the player's main unit on the home screen, with its data panel and the effect of its
 * element. The model is kept in Navigation together with the ids it was made for, so that a later
 * call can take it over rather than build it again.
 */
namespace Yorunami.Client;

public sealed partial class MyPage
{
    [Wired] public UnitPanel unitPanel = null!;
    [Wired] public SceneObject modelCont = null!, unitEffCont = null!;
    [Wired] public MouseDragRotation mouseDragScript = null!;

    public void ShowModel()
    {
        if (Store.playerData is not { } player || Store.GetUserUnitData(player.mainUnitId) is not { } unit) return;

        unitPanel.SetData(unit);
        if (unit.structureData is { } structure) ShowModel(structure);
        UserModelManager.InitUnitElementEffect(unit.elementalType, unitEffCont, Vector3.Zero, Vector3.One);
    }

    public void ShowModel(MUnitStructureList structure)
    {
        mouseDragScript.FaceThePlayer();

        var unitId = DataManage.Player.mainUnitId;
        // Both ids must match, because the same unit can get another structure. The model is
        // checked too, since a build that gave none still stores its ids.
        var isUnchanged = Navigation.mainUnitid == unitId && Navigation.oldUnitStructureListId == structure.id;
        if (isUnchanged && Navigation.mainUnitModel != null)
        {
            // The figure that was made before only has to stand on this screen.
            Navigation.mainUnitModel.SetParent(modelCont);
            return;
        }

        // The old figure must be gone at once, because the new one is put into the same container
        // right after.
        GameUtilTool.ClearChild(modelCont, isImmediate: true);
        var place = new Vector3(structure.uiOffsetX, structure.uiOffsetY, 0);
        var model = UserModelManager.InitUnitModel(modelCont, structure, place, new Vector3(structure.zoom), isUiModel: true);
        mouseDragScript.unit3DModel = model;
        Navigation.mainUnitid = unitId;
        Navigation.oldUnitStructureListId = structure.id;
        Navigation.mainUnitModel = model?.Owner;
    }
}
