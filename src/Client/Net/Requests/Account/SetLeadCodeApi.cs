namespace Yorunami.Client;

/// <summary>Creates a take-over code, which works only with the password that the player has chosen.</summary>
public sealed class SetLeadCodeApi : ServiceAPI
{
    public ChangeMobileRecordData? Record { get; private set; }

    public void SetLeadCode(string password) =>
        Launch(ApiPaths.CREATE_CHANGE_MOBILE_LEADCODE, Me, ("leadPass", password), ProofBeforeLogin);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("record") is { } record) Record = new ChangeMobileRecordData().Decode(record);
    }
}
