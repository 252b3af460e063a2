namespace Yorunami.Client;

/// <summary>Pays for a revival. It shows no box: the caller learns the outcome and tells the player.</summary>
public sealed class BattleReliveApi : ServiceAPI
{
    public void BattleRelive()
    {
        checkNewDay = false;
        Launch(ApiPaths.BATTLE_RELIVE, Me);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }
}
