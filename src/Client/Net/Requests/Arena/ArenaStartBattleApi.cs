/*
 * Registers the fight with FightUnderWay, then launches the start request with the player's arena
 * team and the fights that are still unreported. On success, BattleData decodes the opponent
 * together with the player's own units.
 */
namespace Yorunami.Client;

/// <summary>Pays the fight's ticket and fetches the opponent.</summary>
public sealed class ArenaStartBattleApi : ServiceAPI
{
    private static UnitTeamManager Teams => UnitTeamManager.GetInstance();

    public void Request(int classId)
    {
        // ResultOf is passed as a function because it reads the battle's state, such as the union
        // skills used, when it is called.
        FightUnderWay.GetInstance().Await(this, ArenaBattleEndApi.ResultOf);
        Launch(
            ApiPaths.ARENA_START_BATTLE,
            ("noMatchPids", ArenaManager.GetInstance().GetFightLogStr()),
            Me,
            ("classId", classId),
            ("playerMsg", ArenaManager.CreateArenaPbm(Teams.GetArenaUnitDataList())),
            FightResult.UnreportedFights);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.ArenaClosed) ArenaClosedBox.Show(Refuse);
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Without an opponent in the reply, BattleData is left as it was.
        if (responseModel.API_INFO.Object("battleData")?.Object("player") is { } opponent)
            BattleData.GetInstance().PVEDecode(opponent, Teams.GetArenaUnitDataList(), Teams.GetArenaUnionSkillList() ?? []);
    }
}
