namespace Yorunami.Client;

/// <summary>Reports the result of a match of two against two.</summary>
public sealed class PVP2v2BattleResultApi : ServiceAPI
{
    // A report that comes before the match is decided has to be repeated.
    private const float SecondsBetweenReports = 0.5f;

    /// <param name="resultJson">The text that <see cref="PVPBattleManage.Report"/> has made.</param>
    public void Request(string resultJson, bool isWin)
    {
        BattleUIManage.Running.pvp2V2IsWin = isWin;
        PVPBattleResultManager.GetInstance().resultData = null;
        FightUnderWay.GetInstance().Report(this, isWin, _ => ResultOf(resultJson, isWin));
    }

    internal static FightResult ResultOf(string resultJson, bool isWin)
    {
        // A draw needs a parameter of its own, because resultJson calls a draw a defeat.
        var isDraw = !isWin && BattleManage.Running is PVPBattleManage { IsHpEqual: true };
        return FightResult.OfFightUnderWay(
            ApiPaths.PVP_BATTLE_END, ("battleInfo", resultJson), ("fitSkillNum", BattleData.GetInstance().UnionSkillsUsed),
            ("isDraw", isDraw ? true : null));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // When the player answers the message box, this request is gone. So these variables keep what the next report needs.
        var sender = Owner;
        var resultJson = $"{reuqest.Parameters["battleInfo"]}";
        if (Code == ApiInfoCode.MatchUndecided) BattleUIManage.instance?.Delay(Again, SecondsBetweenReports);
        else if (ApiInfoCode.IsServersFault(Code)) RequestBoxes.OfferToReportAgain(Code, Again, Refuse);
        else base.APIInfoCodeCheck(responseModel);

        void Again() => sender.Ask<PVP2v2BattleResultApi>(
            report => report.Request(resultJson, BattleUIManage.Running.pvp2V2IsWin));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("pvpResult") is { } block)
        {
            var result = new PVPResultData();
            result.ReadData(block);
            PVPBattleResultManager.GetInstance().Accept(result);
            BattleUIManage.Running.pvp2V2IsWin = result.IsVictory;
        }

        EngineEventManager.Post(EngineEventType.PVP_BATTLE_2V2_END);
    }

    /// <summary>Leads to the lobby without a result screen, because only the server knows what the match has brought.</summary>
    protected override void Refuse() => PvpMatching.LeaveFor(UIShowType.PVP2V2);
}
