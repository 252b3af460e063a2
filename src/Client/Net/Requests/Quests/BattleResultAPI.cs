namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>None when there is no reply, or none that can be read.</summary>
    public BattleResultData? Result { get; private set; }

    public void BattleResultWinRequest(ChosenMapQuest quest)
    {
        checkNewDay = false;
        Report(quest, isWin: true, killDetail: null);
    }

    public void BattleResultLostRequest(ChosenMapQuest quest)
    {
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        Report(quest, isWin: false, string.Join(',', kills));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        Result = result;
    }

    private static string GetDeadMembersStr() => string.Join(',', BattleData.GetInstance().deadMembers ?? []);

    private static string GetAllMembersStr() => string.Join(',', BattleData.GetInstance().allMembers ?? []);

    private void Report(ChosenMapQuest quest, bool isWin, string? killDetail)
    {
        Launch(
            quest.ReportPath(isWin),
            Me,
            ("deadMembers", GetDeadMembersStr()),
            ("allMembers", GetAllMembersStr()),
            ("killDetail", killDetail),
            ("fitSkillNum", BattleUIManage.instance?.fitSkillNum ?? 0));
    }
}
