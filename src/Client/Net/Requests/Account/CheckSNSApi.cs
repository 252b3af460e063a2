namespace Yorunami.Client;

/// <summary>Finds the player who is bound to an SNS account and leaves it in the store's <c>otherPlayerData</c>.</summary>
public sealed class CheckSNSApi : SnsServiceAPI
{
    public void Request(int snsType, string snsId) => Launch(ApiPaths.SNS_CHECK, ("snsType", snsType), ("snsId", snsId));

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
