namespace Yorunami.Client;

/// <summary>Starts the battle of a story quest.</summary>
public sealed class StartBattleApi : QuestStartAPI
{
    /// <param name="difficulty">0 for a normal quest, 1 for a hard one.</param>
    public void Request(int questId, int difficulty, BattleTeam team) =>
        LaunchStart(ApiPaths.BATTLE_START_NPC, questId, team, ("difficulty", difficulty));
}
