namespace Yorunami.Client;

/// <summary>Saves the edited teams.</summary>
public sealed class UnitTeamApi : ServiceAPI
{
    private List<List<UserUnitTeamData>> sent = [];

    private static TeamDraft Draft => UnitTeamManager.GetInstance().Draft;
    private static UnitTeamApi? UnderWay => SceneConstant.networkController.Get<UnitTeamApi>();

    /// <summary>Replaces a save of older edits that is under way. The request outlives the screen that asks.</summary>
    /// <param name="isMergeRequest">It travels with what the player goes on to, which it must neither cover nor hold up.</param>
    public static void Save(bool isMergeRequest = false)
    {
        if (UnderWay is { } earlier)
        {
            if (earlier.sent.SequenceEqual(Draft.Edits)) return;
            earlier.Destroy();
        }

        SceneConstant.UIContainer.Ask<UnitTeamApi>(request =>
        {
            (request.isMerge, request.needLoadingView, request.checkNewDay) = (isMergeRequest, !isMergeRequest, false);
            request.sent = Draft.Send();
            request.RequestLogin([.. request.sent.SelectMany(teams => teams)]);
        });
    }

    /// <summary>After a login, what the program's end or a broken line has kept from being saved.</summary>
    public static void SaveWhatWasLeft()
    {
        // The guide forms the first band. After a new start it does so from nothing, and would send home whoever was in it; if only
        // the line has been broken, it goes on with the screen.
        if (TutorialViewController.Inst.curStep == TutorialViewController.MType.makeTeam) return;
        Draft.Resume();
        if (!Draft.IsEmpty && UnderWay == null) Save(isMergeRequest: true);
    }

    public void RequestLogin(List<UserUnitTeamData> teamMemberList)
    {
        var teamsStr = UnitTeamManager.GetInstance().GetApiJsonStr(teamMemberList);
        Log.Warning("通知服务器保存编队数据！");
        Log.Warning("teamsStr=" + teamsStr);
        Launch(ApiPaths.UNITY_TEAM_UPDATE, Me, ("teams", teamsStr));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Draft.Settle(sent);
        EngineEventManager.Post(EngineEventType.UNIT_TEAM_API_REQUEST_COMPLETE);
    }
}
