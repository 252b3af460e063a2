namespace Yorunami.Client;

/// <summary>The report of two against two once more, if the server has gone before it could answer.</summary>
public sealed class LateMatchResultApi : ServiceAPI
{
    /// <summary>The last report without an answer; empty if there is none.</summary>
    internal static string Unanswered
    {
        get => PlayerPrefsData.GetStr(PlayerPrefsData.MIntType.unansweredMatch);
        set => PlayerPrefsData.SetStr(PlayerPrefsData.MIntType.unansweredMatch, value);
    }

    /// <summary>After a login. On the stage the report itself is sent again.</summary>
    public static void ReportWhatWasLeft()
    {
        if (Unanswered != "" && BattleManage.GetInstance() is null)
            SceneConstant.networkController.Ask<LateMatchResultApi>(request => request.Request(Unanswered));
    }

    public void Request(string stations)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_BATTLE_END, Me, ("battleInfo", stations));
    }

    /// <summary>Nobody waits for it: what it has brought shows in the lobby.</summary>
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (!ApiInfoCode.IsServersFault(responseModel.code)) Unanswered = "";
    }
}
