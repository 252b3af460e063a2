/*
 * Gives the screens after a battle a banner and a common way home, which clears the chosen chapter
 * and dungeon entrance before the main scene loads.
 */
namespace Yorunami.Client;

/// <summary>A screen that follows a battle, and leads home.</summary>
public abstract class EndingView : GameView
{
    [Wired] public EndingBanner banner = null!;

    public void goMyPage()
    {
        UiSound.Tap();
        // When this check returns true, the tap ends here, and neither the page state nor the
        // scene changes.
        if (GlobalManager.GetInstance().CheckedIsNewDay()) return;
        var page = MyPageManager.GetInstance();
        (page.currentSelectChapterId, page.dungeonEntranceId, page.uiShowType) = (0, 0, UIShowType.MyPage);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }
}
