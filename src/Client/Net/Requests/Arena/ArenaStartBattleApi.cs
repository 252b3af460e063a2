namespace Yorunami.Client;

/// <summary>Pays for an arena fight and gets its opponent.</summary>
public sealed class ArenaStartBattleApi : ServiceAPI
{
    private static List<UserUnitData?> Team => UnitTeamManager.GetInstance().GetArenaUnitDataList();

    public void Request(int classId) => Launch(
        ApiPaths.ARENA_START_BATTLE,
        ("noMatchPids", ArenaManager.GetInstance().GetFightLogStr()),
        Me,
        ("classId", classId),
        ("playerMsg", ArenaManager.CreateArenaPbm(Team)));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.ArenaClosed) ArenaClosedBox.Show(Refuse);
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleData")?.Object("player") is not { } opponent) return;
        BattleData.GetInstance().PVEDecode(opponent, Team, SkillManager.GetInstance().combinedSkillList);
        EngineEventManager.Post(EngineEventType.ARENA_BATTLE_START_EVENT);
    }
}
