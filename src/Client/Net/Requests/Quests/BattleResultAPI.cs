namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>Runs once, after a reply that carries a result.</summary>
    public Action? act { get; set; }

    public void BattleResultWinRequest(Action? act)
    {
        checkNewDay = false;
        Report(isWin: true, killDetail: null, act);
    }

    public void BattleResultLostRequest(Action? act)
    {
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        Report(isWin: false, string.Join(',', kills), act);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        EngineEventManager.Post(EngineEventType.BATTLE_RESULT_RESPONS, result);
        act?.Invoke();
        act = null;
    }

    private static string GetDeadMembersStr() => string.Join(',', BattleData.GetInstance().deadMembers ?? []);

    private static string GetAllMembersStr() => string.Join(',', BattleData.GetInstance().allMembers ?? []);

    private void Report(bool isWin, string? killDetail, Action? afterwards)
    {
        act = afterwards;
        Launch(
            ((ChosenMapQuest)MyPageManager.GetInstance().Chosen!).ReportPath(isWin),
            Me,
            ("deadMembers", GetDeadMembersStr()),
            ("allMembers", GetAllMembersStr()),
            ("killDetail", killDetail),
            ("fitSkillNum", BattleUIManage.instance?.fitSkillNum ?? 0));
    }
}
