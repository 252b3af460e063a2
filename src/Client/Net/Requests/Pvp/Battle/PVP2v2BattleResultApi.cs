namespace Yorunami.Client;

/// <summary>
/// Reports the result of a match of two against two. Unlike everything else about a match, this is sent on the main connection.
/// </summary>
public sealed class PVP2v2BattleResultApi : ServiceAPI
{
    // A report that comes before the match is decided has to be repeated.
    private const float SecondsBetweenReports = 0.5f;

    /// <param name="stations">The match's result as JSON text, which <see cref="PVPBattleManage.Report"/> has made.</param>
    public void Request(string stations, bool isWin)
    {
        BattleUIManage.Running.pvp2V2IsWin = isWin;
        PVPBattleResultManager.GetInstance().resultData = null;
        FightUnderWay.GetInstance().Report(this, isWin, _ => ResultOf(stations, isWin));
    }

    internal static FightResult ResultOf(string stations, bool isWin)
    {
        // A draw needs a parameter of its own, because the text in stations calls a draw a defeat.
        var isDraw = !isWin && BattleManage.Running is PVPBattleManage { IsHpEqual: true };
        return FightResult.At(
            ApiPaths.PVP_BATTLE_END, ("battleInfo", stations), ("fitSkillNum", BattleData.GetInstance().UnionSkillsUsed),
            ("isDraw", isDraw ? true : null));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // When the player answers the message box, this request is gone. So these variables keep what the next report needs.
        var sender = Owner;
        var stations = $"{reuqest.Parameters["battleInfo"]}";
        if (Code == ApiInfoCode.MatchUndecided) BattleUIManage.instance?.Delay(Again, SecondsBetweenReports);
        else if (ApiInfoCode.IsServersFault(Code)) RequestBoxes.OfferToReportAgain(Code, Again, Refuse);
        else base.APIInfoCodeCheck(responseModel);

        void Again() => sender.Ask<PVP2v2BattleResultApi>(
            report => report.Request(stations, BattleUIManage.Running.pvp2V2IsWin));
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

    /// <summary>Leads to the lobby without a result screen, as only the server could have told the result.</summary>
    protected override void Refuse() => PvpMatching.LeaveFor(UIShowType.PVP2V2);
}
