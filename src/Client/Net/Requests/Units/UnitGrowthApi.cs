namespace Yorunami.Client;

/// <summary>The unit in the reply replaces the one that the player had.</summary>
public abstract class UnitGrowthApi : ServiceAPI
{
    public UserUnitData? Grown { get; private set; }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("playerUnit") is not { } record) return;
        var unit = new UserUnitData();
        unit.DecodeByPlayerUnit(record);
        DataManage.GetInstance().UpDataUnitData(unit, isRefreshShow: true);
        Grown = unit;
        OnGrown(unit);
    }

    protected virtual void OnGrown(UserUnitData unit) { }
}
