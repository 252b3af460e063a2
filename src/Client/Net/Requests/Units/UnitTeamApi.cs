namespace Yorunami.Client;

public sealed class UnitTeamApi : ServiceAPI
{
    private List<List<UserUnitTeamData>> sentTeamsByType = [];

    private static TeamDraft Draft => UnitTeamManager.GetInstance().Draft;
    private static UnitTeamApi? UnderWay => SceneConstant.networkController.Get<UnitTeamApi>();

    /// <summary>Sends all edited teams. A request with older edits that is still waiting for its reply is replaced.</summary>
    /// <param name="isMergeRequest">
    /// Whether the player goes on to something else while the teams are stored. Then this request shows no wait panel.
    /// </param>
    public static void Save(bool isMergeRequest = false)
    {
        if (UnderWay is { } earlier)
        {
            // Every edit makes a new list. So if the lists are the very ones that were sent, nothing was edited since.
            if (earlier.sentTeamsByType.SequenceEqual(Draft.Edits)) return;
            earlier.Destroy();
        }

        SceneConstant.UIContainer.Ask<UnitTeamApi>(request =>
        {
            request.isMerge = isMergeRequest;
            request.needLoadingView = !isMergeRequest;
            request.checkNewDay = false;
            request.sentTeamsByType = Draft.MarkAsSent();
            request.RequestLogin([.. request.sentTeamsByType.SelectMany(teams => teams)]);
        });
    }

    /// <summary>
    /// Sends the edits that couldn't be stored before, because the program was closed or the connection was lost. Called after
    /// each login.
    /// </summary>
    public static void SaveWhatWasLeft()
    {
        // In this step of the tutorial, the player forms the first team on a screen that saves the edits itself. When the game is
        // started again, that screen begins with an empty team, so the old edits are of no use.
        if (TutorialViewController.Inst.curStep == TutorialViewController.MType.makeTeam) return;
        Draft.Resume();
        if (!Draft.IsEmpty && UnderWay == null) Save(isMergeRequest: true);
    }

    /// <summary>Sends the given teams. Despite its name, this has nothing to do with the login.</summary>
    public void RequestLogin(List<UserUnitTeamData> teamMemberList)
    {
        var teamsStr = UnitTeamManager.GetInstance().GetApiJsonStr(teamMemberList);
        Log.Warning("通知服务器保存编队数据！");
        Log.Warning("teamsStr=" + teamsStr);
        Launch(ApiPaths.UNITY_TEAM_UPDATE, Me, ("teams", teamsStr));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Draft.Settle(sentTeamsByType);
        EngineEventManager.Post(EngineEventType.UNIT_TEAM_API_REQUEST_COMPLETE);
    }
}
