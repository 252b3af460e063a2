namespace Yorunami.Client;

public sealed class StartBattleApi : QuestStartAPI
{
    /// <param name="difficulty">0 for a normal quest, 1 for a hard one.</param>
    public void Request(int difficulty)
    {
        var page = MyPageManager.GetInstance();
        var questId = page.selectQuest?.id ?? page.selectHardQuest?.id ?? 0;
        LaunchStart(ApiPaths.BATTLE_START_NPC, questId, ("difficulty", difficulty));
    }
}
