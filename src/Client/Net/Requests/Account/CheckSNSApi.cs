namespace Yorunami.Client;

/// <summary>
/// Finds the player who is linked to an SNS account, and stores them in <see cref="DataManage.otherPlayerData"/>: null if there
/// is none.
/// </summary>
public sealed class CheckSNSApi : SnsServiceAPI
{
    public (int Type, string Id) Asked { get; private set; }

    /// <param name="confirmedId">
    /// The id of the player whom an earlier request has found, if this device shall take them over. The reply has their account
    /// code only then.
    /// </param>
    public void Request(int snsType, string snsId, int? confirmedId = null)
    {
        Asked = (snsType, snsId);
        Launch(ApiPaths.SNS_CHECK, ("snsType", snsType), ("snsId", snsId), ("confirmedId", confirmedId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        PlayerData? owner = null;
        if (responseModel.API_INFO.Object("playerMsg") is { } record)
        {
            owner = new PlayerData();
            owner.Decode(record);
        }

        DataManage.GetInstance().otherPlayerData = owner;
    }
}
