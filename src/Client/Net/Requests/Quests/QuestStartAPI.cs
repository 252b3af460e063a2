using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Starts a battle of the world map with the standby team.</summary>
public abstract class QuestStartAPI : ServiceAPI
{
    protected void LaunchStart(string path, int questId, (string Key, JsonNode? Value) kind)
    {
        var team = UnitBeforeBattleTeamManager.GetInstance();
        var friendId = team.GetFriendId();
        checkNewDay = false;
        Launch(
            path,
            Me,
            ("friendId", friendId == "" ? null : friendId),
            ("questId", questId),
            ("units", team.GetUnitListToString()),
            kind);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("quest") is { } quest)
        {
            var units = UnitBeforeBattleTeamManager.GetInstance().GetNowPageUnidDataList();
            BattleData.GetInstance().NPCDecode(quest, units, SkillManager.GetInstance().combinedSkillList);
        }

        EngineEventManager.Post(EngineEventType.UNIT_BEFORE_BATTLE_API_REQUEST_COMPLETE);
    }
}
