/*
 * Leaves an arena fight in two steps: the result screen calls EndFight when it is told to close,
 * and GoHome once it has moved out.
 */
namespace Yorunami.Client;

internal static class ArenaExit
{
    public static void EndFight()
    {
        // The home screen opens the arena's lobby at once.
        MyPageManager.GetInstance().uiShowType = UIShowType.Arena;
        ArenaManager.GetInstance().Destroy();
        BattleData.GetInstance().Destroy();
    }

    public static void GoHome()
    {
        MusicManager.GetInstance().Paused();
        SkillManager.GetInstance().ClearBar();
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }
}
