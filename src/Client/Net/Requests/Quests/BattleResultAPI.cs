namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>None when there is no reply, or none that can be read.</summary>
    public BattleResultData? Result { get; private set; }

    private static BattleData Battle => BattleData.GetInstance();

    /// <summary>The wave and the place of each enemy that has been calmed.</summary>
    private static string Kills =>
        string.Join(',', Battle.battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}"));

    public void BattleResultWinRequest(ChosenMapQuest quest)
    {
        checkNewDay = false;
        Report(quest, isWin: true);
    }

    public void BattleResultLostRequest(ChosenMapQuest quest) => Report(quest, isWin: false);

    internal static FightResult ResultOf(ChosenMapQuest quest, bool isWin) => FightResult.At(
        quest.ReportPath(isWin),
        ("deadMembers", string.Join(',', Battle.deadMembers)),
        ("allMembers", string.Join(',', Battle.allMembers)),
        ("killDetail", isWin ? null : Kills),
        ("fitSkillNum", Battle.UnionSkillsUsed));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        Result = result;
    }

    private void Report(ChosenMapQuest quest, bool isWin) =>
        (FightUnderWay.GetInstance().Decide(isWin) ?? ResultOf(quest, isWin)).SendBy(this);
}
