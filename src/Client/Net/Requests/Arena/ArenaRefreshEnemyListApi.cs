/*
 * Asks for arena opponents by class. If the reply has matchs, it only posts the event for the
 * standby screen.
 */
namespace Yorunami.Client;

[Unused("The server chooses the opponent at a fight's start")]
public sealed class ArenaRefreshEnemyListApi : ServiceAPI
{
    public void Request(int classId) => Launch(ApiPaths.ARENA_REFRESH_ENEMY_DATALIST, Me, ("classId", classId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Has("matchs")) EngineEventManager.Post(EngineEventType.ARENA_REFRESH_STANDBY_UI_EVENT);
    }
}
