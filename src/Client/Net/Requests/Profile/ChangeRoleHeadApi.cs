namespace Yorunami.Client;

/// <summary>Changes the player's profile picture to one of the story's characters.</summary>
public sealed class ChangeRoleHeadApi : ServiceAPI
{
    /// <param name="headUrl">The name of the picture, or "" for the default one.</param>
    public void Request(string headUrl) =>
        Launch(ApiPaths.CHANGE_PLAYER_HEAD, ("playerId", DataManage.Player.playerId), ("snsIconUrl", headUrl));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_HEAD_ICON);
}
