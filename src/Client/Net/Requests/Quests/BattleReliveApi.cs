namespace Yorunami.Client;

/// <summary>
/// Pays for bringing the player's defeated units back in a fight. No message tells of a refusal, as the panel that offers this
/// stays open.
/// </summary>
public sealed class BattleReliveApi : ServiceAPI
{
    public void BattleRelive()
    {
        checkNewDay = false;
        Launch(ApiPaths.BATTLE_RELIVE, Me, ("fight", FightUnderWay.GetInstance().Number));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }
}
