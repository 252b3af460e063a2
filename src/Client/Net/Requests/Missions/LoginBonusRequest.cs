namespace Yorunami.Client;

/// <summary>Asks for today's stamp on a card of the login bonus. The reward for it comes by mail.</summary>
public abstract class LoginBonusRequest(string path) : ServiceAPI
{
    public void Request() => Launch(path, ("playerId", DataManage.Player.playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }
}
