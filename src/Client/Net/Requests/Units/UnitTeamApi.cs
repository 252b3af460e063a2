namespace Yorunami.Client;

/// <summary>Saves teams. Whatever an earlier save has left unconfirmed goes along.</summary>
public sealed class UnitTeamApi : ServiceAPI
{
    private List<List<UserUnitTeamData>> sent = [];

    private static UnitTeamManager Store => UnitTeamManager.GetInstance();

    /// <summary>Replaces the save that may be under way. The request outlives the screen that asks.</summary>
    /// <param name="isMergeRequest">It travels with a battle's start, which it must neither cover nor hold up.</param>
    public static void Save(List<UserUnitTeamData> teams, bool isMergeRequest = false)
    {
        SceneConstant.UIContainer.Get<UnitTeamApi>()?.Destroy();
        var request = SceneConstant.UIContainer.Add<UnitTeamApi>();
        (request.isMerge, request.needLoadingView, request.checkNewDay) = (isMergeRequest, !isMergeRequest, !isMergeRequest);
        request.RequestLogin(teams);
    }

    public void RequestLogin(List<UserUnitTeamData> teamMemberList)
    {
        sent = Store.MarkUnsaved(teamMemberList);
        var teamsStr = Store.GetApiJsonStr([.. sent.SelectMany(teams => teams)]);
        Log.Warning("通知服务器保存编队数据！");
        Log.Warning("teamsStr=" + teamsStr);
        Launch(ApiPaths.UNITY_TEAM_UPDATE, Me, ("teams", teamsStr));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Store.MarkSaved(sent);
        EngineEventManager.Post(EngineEventType.UNIT_TEAM_API_REQUEST_COMPLETE);
    }
}
