/*
 * Decodes the take-over code from the reply into Record, which stays null if the reply has none,
 * so callers have to check it even after success.
 */
namespace Yorunami.Client;

/// <summary>Fetches the take-over code, if the player has one.</summary>
public sealed class GetLeadCodeApi : ServiceAPI
{
    public ChangeMobileRecordData? Record { get; private set; }

    public void GetLeadCode() => Launch(ApiPaths.GET_CHANGE_MOBILE_LEADCODE, Me, ProofBeforeLogin);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("record") is { } record) Record = new ChangeMobileRecordData().Decode(record);
    }
}
