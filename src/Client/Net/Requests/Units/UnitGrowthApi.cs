namespace Yorunami.Client;

/// <summary>A request that makes a unit stronger. The unit in the reply replaces the one that the player had.</summary>
public abstract class UnitGrowthApi : ServiceAPI
{
    /// <summary>The unit after it has grown, or null until the server has granted that.</summary>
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

    /// <summary>Called when the grown unit is stored.</summary>
    protected virtual void OnGrown(UserUnitData unit) { }
}
