namespace Yorunami.Client;

public sealed class GetLeadCodeApi : ServiceAPI
{
    public delegate void SetCallBack(bool isGet, ChangeMobileRecordData? record);

    public SetCallBack? callBack { get; set; }

    public void GetLeadCode() => Launch(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, Me, ProofBeforeLogin);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var record = responseModel.API_INFO.Object("record") is { } found ? new ChangeMobileRecordData().Decode(found) : null;
        callBack?.Invoke(record is not null, record);
    }
}
