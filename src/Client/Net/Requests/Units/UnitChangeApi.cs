namespace Yorunami.Client;

/// <summary>A change to one owned unit. The reply's update has stored it, so all that is left is to announce the unit.</summary>
public abstract class UnitChangeApi(string path) : ServiceAPI
{
    private int changeUnitId;

    public void Request(int unitId)
    {
        changeUnitId = unitId;
        Launch(path, Me, ("unitId", unitId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.UNIT_UPDATE_UNITDATA, DataManage.GetInstance().GetUserUnitData(changeUnitId));
}
