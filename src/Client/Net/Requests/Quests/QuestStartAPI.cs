/*
 * Starts a quest battle for its subclasses, which add a path and one parameter, and fills
 * BattleData from the reply's quest and the team kept since the request.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public abstract class QuestStartAPI : ServiceAPI
{
    private BattleTeam team = null!;

    private static MyPageManager Page => MyPageManager.GetInstance();

    /// <param name="kind">The parameter that only quests of this kind have.</param>
    protected void LaunchStart(string path, int questId, BattleTeam team, (string Key, JsonNode? Value) kind)
    {
        this.team = team;
        checkNewDay = false;
        // Runs only when a result is needed, so it reads the quest chosen then, which must be a
        // ChosenMapQuest.
        FightUnderWay.GetInstance().Await(this, isWin => BattleResultAPI.ResultOf((ChosenMapQuest)Page.Chosen!, isWin));
        Launch(
            path, Me, ("friendId", team.FriendId), ("questId", questId), ("units", team.OwnUnitIds), kind,
            FightResult.UnreportedFights);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.Object("quest") is { } quest)
            BattleData.GetInstance().NPCDecode(quest, team.Units, team.UnionSkills);
    }
}
