/*
 * Sends a unit's id to the subclass's path, and on success posts that unit from the player's data.
 */
namespace Yorunami.Client;

/// <summary>The reply's update block has the changed unit.</summary>
public abstract class UnitChangeApi(string path) : ServiceAPI
{
    private int changeUnitId;

    public void Request(int unitId)
    {
        // Kept because SuccessCallBack looks the unit up by it.
        changeUnitId = unitId;
        Launch(path, Me, ("unitId", unitId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.UNIT_UPDATE_UNITDATA, DataManage.GetInstance().GetUserUnitData(changeUnitId));
}
