namespace Yorunami.Client;

/// <summary>Pays for a revival. It shows no box: the caller learns the outcome and tells the player.</summary>
public sealed class BattleReliveApi : ServiceAPI
{
    public delegate void BattleReliveApiCallBack(bool isSuccess);

    public BattleReliveApiCallBack? callBack { get; set; }

    public void BattleRelive()
    {
        checkNewDay = false;
        Launch(ApiPaths.BATTLE_RELIVE, Me);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel) =>
        callBack?.Invoke(responseModel.code == ApiInfoCode.SUCCESS);

    protected override void SuccessCallBack(ResponseModel responseModel) { }
}
