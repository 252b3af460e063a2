namespace Yorunami.Client;

public sealed class StartSpecialBattleApi : QuestStartAPI
{
    public void Request(int questId, int dungeonType, BattleTeam team) =>
        LaunchStart(ApiPaths.BATTLE_START_SPECIAL, questId, team, ("dungeonType", dungeonType));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // The map still offers a stage that has closed, so it fetches its stages again.
        if (responseModel.code == ApiInfoCode.QuestClosed) GameView.TryGetView<MapSpecialQuest>()?.AskForDungeons();
        base.APIInfoCodeCheck(responseModel);
    }
}
