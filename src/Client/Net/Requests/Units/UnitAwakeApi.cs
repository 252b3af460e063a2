namespace Yorunami.Client;

/// <summary>Awakens the unit that was chosen on the screen, which uses up the chosen material unit.</summary>
public sealed class UnitAwakeApi : UnitGrowthApi
{
    private static UnitAwakeManager Chosen => UnitAwakeManager.GetInstance();

    public void Request() => Launch(
        ApiPaths.UNIT_AWAKE_REQUEST,
        ("materialUnitId", Chosen.unitAwakeData_Material?.unitId), Me,
        ("awakeUnitId", Chosen.unitAwakeData_Main?.unitId));

    protected override void OnGrown(UserUnitData unit) => ChatManager.AnnounceUnit(unit.mUnitId, unit.starLevel);
}
