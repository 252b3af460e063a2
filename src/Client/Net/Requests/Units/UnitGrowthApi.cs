namespace Yorunami.Client;

/// <summary>A request whose answer is the grown unit, which replaces the owned one and is announced.</summary>
public abstract class UnitGrowthApi : ServiceAPI
{
    public UserUnitData? Grown { get; private set; }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("playerUnit") is not { } record) return;
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(record);
        DataManage.GetInstance().UpDataUnitData(unit, isRefreshShow: true);
        OnGrown(Grown = unit);
    }

    protected virtual void OnGrown(UserUnitData unit) { }
}
