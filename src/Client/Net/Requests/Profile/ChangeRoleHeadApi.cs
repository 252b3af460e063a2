namespace Yorunami.Client;

/// <summary>Makes the picture of somebody from the story the player's head; an empty name is the default picture.</summary>
public sealed class ChangeRoleHeadApi : ServiceAPI
{
    public void Request(string headUrl) =>
        Launch(ApiPaths.CHANGE_PLAYER_HEAD, ("playerId", DataManage.Player.playerId), ("snsIconUrl", headUrl));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_HEAD_ICON);
}
