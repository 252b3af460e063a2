namespace Yorunami.Client;

/// <summary>Reports the result of two against two, on the main connection.</summary>
public sealed class PVP2v2BattleResultApi : ServiceAPI
{
    public void Request(string stations, bool isWin)
    {
        BattleUIManage.Running.pvp2V2IsWin = isWin;
        PVPBattleResultManager.GetInstance().resultData = null;
        checkNewDay = false;
        (FightUnderWay.GetInstance().Decide(isWin) ?? ResultOf(stations, isWin)).SendBy(this);
    }

    /// <summary>The stations alone tell a draw as a defeat.</summary>
    internal static FightResult ResultOf(string stations, bool isWin)
    {
        var isDraw = !isWin && BattleManage.Running is PVPBattleManage { IsLevel: true };
        return FightResult.At(
            ApiPaths.PVP_BATTLE_END, ("battleInfo", stations), ("fitSkillNum", BattleData.GetInstance().UnionSkillsUsed),
            ("isDraw", isDraw ? true : null));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var (hud, stations) = (Owner, $"{reuqest.Parameters["battleInfo"]}");
        if (ApiInfoCode.IsServersFault(responseModel.code))
        {
            RequestBoxes.OfferToReportAgain(responseModel.code, Again, Refuse);
            return;
        }

        base.APIInfoCodeCheck(responseModel);

        void Again() => hud.Ask<PVP2v2BattleResultApi>(
            report => report.Request(stations, BattleUIManage.Running.pvp2V2IsWin));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("pvpResult") is { } block)
        {
            var result = new PVPResultData();
            result.ReadData(block);
            PVPBattleResultManager.GetInstance().resultData = result;
        }

        EngineEventManager.Post(EngineEventType.PVP_BATTLE_2V2_END);
    }

    /// <summary>The battle is over all the same, and only its result leads out.</summary>
    protected override void Refuse() => EngineEventManager.Post(EngineEventType.PVP_BATTLE_2V2_END);
}
