namespace Yorunami.Client;

/// <summary>Refills stamina for crystals.</summary>
public sealed class FillMissionEnApi : ServiceAPI
{
    private RefreshMissionEn refreshMissionEn;

    /// <param name="from">Its kind of screen is told afterwards.</param>
    public void FillMissionEnRequest(RefreshMissionEn from)
    {
        refreshMissionEn = from;
        Launch(ApiPaths.FILL_MISSION_EN, Me);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var eventType = (refreshMissionEn, MyPageManager.GetInstance().questType) switch
        {
            (RefreshMissionEn.VM, _) => EngineEventType.FILL_MISSION_REFRESH_VM,
            (RefreshMissionEn.BattleResult, _) => EngineEventType.FILL_MISSIONEN_REFRESHTEXT_BATTLE_RESULT_EVENT,
            (RefreshMissionEn.WorldMapOrSpecial, QuestType.Special) => EngineEventType.BATTLE_SPECIALMAP_RECOVERAP,
            (RefreshMissionEn.WorldMapOrSpecial, QuestType.NormalNPC or QuestType.HardNPC) =>
                EngineEventType.FILL_MISSIONEN_REFRESHTEXT_EVENT,
            _ => null,
        };
        if (eventType is not null) EngineEventManager.Post(eventType, true);
    }
}
