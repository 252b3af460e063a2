namespace Yorunami.Client;

public sealed class GetLeadCodeApi : ServiceAPI
{
    public delegate void SetCallBack(bool isGet, ChangeMobileRecordData? record);

    public SetCallBack? callBack { get; set; }

    public void GetLeadCode() => Launch(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, ("playerId", CachedPlayerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("record") is { } record) callBack?.Invoke(true, new ChangeMobileRecordData().Decode(record));
        else callBack?.Invoke(false, null);
    }
}
