namespace Yorunami.Client;

public sealed class StartSpecialBattleApi : QuestStartAPI
{
    public void Request()
    {
        var page = MyPageManager.GetInstance();
        LaunchStart(ApiPaths.BATTLE_START_SPECIAL, page.specialQuest?.id ?? 0, ("dungeonType", page.specialQuestType));
    }

    // The map beneath has offered what is no longer open.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.QuestClosed) GameView.TryGetView<MapSpecialQuest>()?.AskForDungeons();
        base.APIInfoCodeCheck(responseModel);
    }
}
