namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>None when it could not be shown.</summary>
    public BattleResultData? Result { get; private set; }

    public void BattleResultWinRequest()
    {
        checkNewDay = false;
        Report(isWin: true, killDetail: null);
    }

    public void BattleResultLostRequest()
    {
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        Report(isWin: false, string.Join(',', kills));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        EngineEventManager.Post(EngineEventType.BATTLE_RESULT_RESPONS, result);
        Result = result;
    }

    private static string GetDeadMembersStr() => string.Join(',', BattleData.GetInstance().deadMembers ?? []);

    private static string GetAllMembersStr() => string.Join(',', BattleData.GetInstance().allMembers ?? []);

    private void Report(bool isWin, string? killDetail)
    {
        Launch(
            ((ChosenMapQuest)MyPageManager.GetInstance().Chosen!).ReportPath(isWin),
            Me,
            ("deadMembers", GetDeadMembersStr()),
            ("allMembers", GetAllMembersStr()),
            ("killDetail", killDetail),
            ("fitSkillNum", BattleUIManage.instance?.fitSkillNum ?? 0));
    }
}
