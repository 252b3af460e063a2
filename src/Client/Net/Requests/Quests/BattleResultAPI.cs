namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>What the battle has brought, or null if no reply has come, or none that can be read.</summary>
    public BattleResultData? Result { get; private set; }

    private static BattleData Battle => BattleData.GetInstance();

    /// <summary>The defeated enemies, joined by commas. Each is given by its wave and its place, such as "1:0".</summary>
    private static string Kills =>
        string.Join(',', Battle.battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}"));

    public void BattleResultWinRequest(ChosenMapQuest quest)
    {
        checkNewDay = false; // This has no effect, because a new day stops no request during a battle.
        Report(quest, isWin: true);
    }

    public void BattleResultLostRequest(ChosenMapQuest quest) => Report(quest, isWin: false);

    internal static FightResult ResultOf(ChosenMapQuest quest, bool isWin) => FightResult.At(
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

    private void Report(ChosenMapQuest quest, bool isWin)
    {
        // Decide makes the result and also stores it on the device, but not in the tutorial.
        var result = FightUnderWay.GetInstance().Decide(isWin) ?? ResultOf(quest, isWin);
        result.SendBy(this);
    }
}
