namespace Yorunami.Client;

/// <summary>Pays for a revival. A refusal shows no box: the panel that offers it stays.</summary>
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
