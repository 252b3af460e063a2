namespace Yorunami.Client;

public sealed class StartSpecialBattleApi : QuestStartAPI
{
    public void Request()
    {
        var page = MyPageManager.GetInstance();
        LaunchStart(ApiPaths.BATTLE_START_SPECIAL, page.specialQuest?.id ?? 0, ("dungeonType", page.specialQuestType));
    }
}
