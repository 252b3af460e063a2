namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>None when there is no reply, or none that can be read.</summary>
    public BattleResultData? Result { get; private set; }

    /// <summary>The wave and the place of each enemy that has been calmed.</summary>
    internal static string Kills => string.Join(
        ',', BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}"));

    public void BattleResultWinRequest(ChosenMapQuest quest)
    {
        checkNewDay = false;
        Report(quest, isWin: true, killDetail: null);
    }

    public void BattleResultLostRequest(ChosenMapQuest quest) => Report(quest, isWin: false, Kills);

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
            ThisFight,
            ("deadMembers", GetDeadMembersStr()),
            ("allMembers", GetAllMembersStr()),
            ("killDetail", killDetail),
            ("fitSkillNum", BattleUIManage.instance?.fitSkillNum ?? 0));
    }
}
