namespace Yorunami.Client;

/// <summary>Finds the player who is bound to an SNS account and leaves it in the store's <c>otherPlayerData</c>.</summary>
public sealed class CheckSNSApi : SnsServiceAPI
{
    /// <summary>Of the SNS account.</summary>
    public (int Type, string Id) Asked { get; private set; }

    /// <param name="confirmedId">The player who was found and shall be played here: only then an account code comes along.</param>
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
