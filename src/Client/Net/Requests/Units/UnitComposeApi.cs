namespace Yorunami.Client;

/// <summary>Strengthens the unit that was chosen on the screen, which uses up the chosen material units.</summary>
public sealed class UnitComposeApi : UnitGrowthApi
{
    private static UnitComposeManager Chosen => UnitComposeManager.GetInstance();

    public void Request() => Launch(
        ApiPaths.UNIT_COMPOSE_REQUEST,
        Me, ("baseUnitId", Chosen.unitComposeData_Main?.unitId), ("materialUnits", Chosen.materialId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Chosen.isLucky = (bool?)responseModel.API_INFO["isLucky"] ?? Chosen.isLucky;
        base.SuccessCallBack(responseModel);
    }
}
