namespace Yorunami.Client;

public sealed class ArenaBattleEndApi : ServiceAPI
{
    private static ArenaManager Arena => ArenaManager.GetInstance();

    public void Request(bool isWin)
    {
        Arena.isWin = isWin;
        Arena.resultData = null;
        Arena.resultType = VerdictOf(isWin);
        FightUnderWay.GetInstance().Report(this, isWin, ResultOf);
    }

    internal static FightResult ResultOf(bool isWin) => FightResult.OfFightUnderWay(
        ApiPaths.ARENA_BATTLE_END,
        ("battleResult", VerdictOf(isWin)),
        ("fitSkillNum", BattleData.GetInstance().UnionSkillsUsed),
        ("expIncreaseRate", BattleUIManage.instance?.expIncreaseRate),
        ("goldIncreaseRate", BattleUIManage.instance?.goldIncreaseRate),
        ("unitsDiscs", ArenaManager.CreateArenaUnitDiscStr(UnitTeamManager.GetInstance().GetArenaUnitList())));

    /// <summary>Without a result in the reply, the player gets no points.</summary>
    internal static void TakeResult(ResponseModel reply)
    {
        var result = new ArenaBattleResultData();
        if (reply.API_INFO.Object("result") is { } block) result.ReadData(block);
        Arena.resultData = result;
        Arena.SaveLocalCombatLog(result.gainArenaExp);
        EngineEventManager.Post(EngineEventType.ARENA_BATTLE_END_EVENT);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // By the time the player answers the box, this component is destroyed. So the object that carried it sends the next one.
        var sender = Owner;
        if (Code == ApiInfoCode.ArenaClosed) ArenaClosedBox.ShowAfterFight(Refuse);
        else if (ApiInfoCode.IsServersFault(Code)) RequestBoxes.OfferToReportAgain(Code, Again, Refuse);
        else base.APIInfoCodeCheck(responseModel);

        void Again() => sender.Ask<ArenaBattleEndApi>(report => report.Request(Arena.isWin));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => TakeResult(responseModel);

    /// <summary>Leads home without a result screen, as only the server could have told the result.</summary>
    protected override void Refuse()
    {
        ArenaExit.EndFight();
        ArenaExit.GoHome();
    }

    private static int VerdictOf(bool isWin)
    {
        if (isWin) return ArenaVerdict.Won;
        return Arena.waveIsTimeOut ? ArenaVerdict.TimedOut : ArenaVerdict.Lost;
    }
}
