/*
 * Leads the player from the home screen through one draw and back. When the queued steps run out,
 * the machine calls End, which plays one more scene before the stage really ends. SetThePlayerFree
 * then closes the menu and shows the mini chat.
 */
namespace Yorunami.Client;

/// <summary>
/// The last stage of the tutorial. The player draws from the gacha for the first time, and the guide says goodbye.
/// </summary>
public sealed class TutorialGachaLogic() : TutorialHomeStageLogic(TutorialViewController.MType.gacha)
{
    private const int NoChatRoom = -1;

    public override void End() => NovraManager.Instance.start("0000_16_after", SetThePlayerFree);

    protected override void Script(ClickBtnMachine guide)
    {
        guide.Press(Home + "/Content/GachaBtn", "guideGachaOpen").SetTimeDelay(Moment);
        SceneOnNextScreen(guide, "0000_03_after");
        guide.Press("GachaUI/CrystalCont/mask/content/nomalGacha/Button", "guideGachaDraw").SetTimeDelay(Moment);
        // The stage is saved at this press, before the wait for OnGaChaEnd, so leaving during the
        // results doesn't repeat it.
        guide.Press("MessageBox/EnterBtn").SetTimeDelay(0.3f).SetClickEndCall(EndApi);
        guide.Scene("0000_04_after").SetEventStr(EngineEventType.OnGaChaEnd);
        Leave(guide, "GachaResultsShowUI/CloseBtn", "guideGachaResult").SetTimeDelay(Moment);
        Leave(guide, "GachaUI/CloseBtn").SetTimeDelay(Moment).SetClickEndCall(() => HomeScreen?.gchaNewPlayerTip.SetActive(true));
        WaitForHome(guide);
    }

    private void SetThePlayerFree()
    {
        if (HomeScreen is not { } home) return;
        base.End();
        home.menuList.CloseThis();
        home.miniChat.Owner.SetActive(true);
        // A player who already has a room stays in it.
        if (DataManage.GetInstance().chatData.roomID == NoChatRoom) home.JoinChatRoom();
    }
}
