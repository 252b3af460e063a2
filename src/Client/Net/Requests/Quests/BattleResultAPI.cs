namespace Yorunami.Client;

/// <summary>Reports the end of a story or dungeon battle.</summary>
public sealed class BattleResultAPI : ServiceAPI
{
    /// <summary>Runs once, after a reply that carries a result.</summary>
    public Action? act { get; set; }

    public void BattleResultWinRequest(Action? act)
    {
        checkNewDay = false;
        Report(PathOf(ApiPaths.BATTLE_VICTORY_NPC, ApiPaths.BATTLE_VICTORY_SPECIAL), killDetail: null, act);
    }

    public void BattleResultLostRequest(Action? act)
    {
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        Report(PathOf(ApiPaths.BATTLE_DEFEAT_NPC, ApiPaths.BATTLE_DEFEAT_SPECIAL), string.Join(',', kills), act);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("battleEnd") is not { } battleEnd) return;
        var result = new BattleResultData();
        result.Decode(battleEnd);
        EngineEventManager.Post(EngineEventType.BATTLE_RESULT_RESPONS, result);
        act?.Invoke();
        act = null;
    }

    private static string GetDeadMembersStr() => string.Join(',', BattleData.GetInstance().deadMembers ?? []);

    private static string GetAllMembersStr() => string.Join(',', BattleData.GetInstance().allMembers ?? []);

    private string PathOf(string story, string dungeon) => MyPageManager.GetInstance().questType switch
    {
        QuestType.NormalNPC or QuestType.HardNPC => story,
        QuestType.Special => dungeon,
        _ => reuqest.Path,
    };

    private void Report(string path, string? killDetail, Action? afterwards)
    {
        act = afterwards;
        Launch(
            path,
            Me,
            ("deadMembers", GetDeadMembersStr()),
            ("allMembers", GetAllMembersStr()),
            ("killDetail", killDetail),
            ("fitSkillNum", BattleUIManage.instance?.fitSkillNum ?? 0));
    }
}
