namespace Yorunami.Client;

public sealed class SetLeadCodeApi : ServiceAPI
{
    public delegate void SetCallBack(ChangeMobileRecordData record);

    public SetCallBack? callBack { get; set; }

    public void SetLeadCode(string password) =>
        Launch(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, Me, ("leadPass", password), ProofBeforeLogin);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("record") is { } record) callBack?.Invoke(new ChangeMobileRecordData().Decode(record));
    }
}
