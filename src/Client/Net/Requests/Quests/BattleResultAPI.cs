namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    public BattleResultData? Result { get; private set; }

    private static BattleData Battle => BattleData.GetInstance();

    // The defeated enemies, joined by commas. Each is given by its wave and its place, both from 1, such as "2:1".
    private static string Kills =>
        string.Join(',', Battle.battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}"));

    public void BattleResultWinRequest(ChosenMapQuest quest) => Report(quest, isWin: true);

    public void BattleResultLostRequest(ChosenMapQuest quest) => Report(quest, isWin: false);

    internal static FightResult ResultOf(ChosenMapQuest quest, bool isWin) => FightResult.OfFightUnderWay(
        quest.ReportPath(isWin),
        ("deadMembers", string.Join(',', Battle.deadMembers)),
        ("allMembers", string.Join(',', Battle.allMembers)),
        ("killDetail", isWin ? null : Kills), // After a victory, all enemies are defeated.
        ("fitSkillNum", Battle.UnionSkillsUsed));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        Result = result;
    }

    private void Report(ChosenMapQuest quest, bool isWin) =>
        FightUnderWay.GetInstance().Report(this, isWin, _ => ResultOf(quest, isWin));
}
