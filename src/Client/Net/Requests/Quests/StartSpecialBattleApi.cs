namespace Yorunami.Client;

public sealed class StartSpecialBattleApi : QuestStartAPI
{
    public void Request(int questId, int dungeonType, BattleTeam team) =>
        LaunchStart(ApiPaths.BATTLE_START_SPECIAL, questId, team, ("dungeonType", dungeonType));

    // The map beneath has offered what is no longer open.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.QuestClosed) GameView.TryGetView<MapSpecialQuest>()?.AskForDungeons();
        base.APIInfoCodeCheck(responseModel);
    }
}
