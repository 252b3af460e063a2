namespace Yorunami.Client;

/// <summary>Reports the end of an arena fight.</summary>
public sealed class ArenaBattleEndApi : ServiceAPI
{
    private static ArenaManager Arena => ArenaManager.GetInstance();

    public void Request(bool isWin)
    {
        var hud = BattleUIManage.Running;
        Arena.isWin = isWin;
        Arena.resultData = null;
        Arena.resultType = isWin ? ArenaVerdict.Won : Arena.waveIsTimeOut ? ArenaVerdict.TimedOut : ArenaVerdict.Lost;
        Launch(
            ApiPaths.ARENA_BATTLE_END,
            Me,
            ThisFight,
            ("battleResult", Arena.resultType),
            ("fitSkillNum", hud.fitSkillNum),
            ("expIncreaseRate", hud.expIncreaseRate),
            ("goldIncreaseRate", hud.goldIncreaseRate),
            ("unitsDiscs", ArenaManager.CreateArenaUnitDiscStr(UnitTeamManager.GetInstance().GetArenaUnitList())));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var hud = Owner;
        if (responseModel.code == ApiInfoCode.ArenaClosed) ArenaClosedBox.ShowAfterFight(QuitBattle);
        else if (responseModel.code == ApiInfoCode.NoBattle) RequestBoxes.ShowCode(responseModel.code, QuitBattle);
        else if (ApiInfoCode.IsServersFault(responseModel.code)) RequestBoxes.OfferToReportAgain(responseModel.code, Again, Refuse);
        else base.APIInfoCodeCheck(responseModel);

        void Again() => hud.Ask<ArenaBattleEndApi>(report => report.Request(Arena.isWin));
    }

    /// <summary>A reply without a result still ends the battle, with no points.</summary>
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var result = new ArenaBattleResultData();
        if (responseModel.API_INFO.Object("result") is { } block) result.ReadData(block);
        Arena.resultData = result;
        Arena.SaveLocalCombatLog(result.gainArenaExp);
        EngineEventManager.Post(EngineEventType.ARENA_BATTLE_END_EVENT);
    }

    /// <summary>The battle is over all the same, and only its result leads out.</summary>
    protected override void Refuse() => EngineEventManager.Post(EngineEventType.ARENA_BATTLE_END_EVENT);

    private static void QuitBattle()
    {
        ArenaExit.EndFight();
        ArenaExit.GoHome();
    }
}
