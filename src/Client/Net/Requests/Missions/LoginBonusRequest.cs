namespace Yorunami.Client;

/// <summary>Asks for today's stamp on a bonus card. The reward arrives as mail.</summary>
public abstract class LoginBonusRequest(string path) : ServiceAPI
{
    public void Request() => Launch(path, ("playerId", DataManage.Player.playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
