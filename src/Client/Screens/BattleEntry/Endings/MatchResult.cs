/*
 * Shows the banner for a finished battle and, if the running battle is a raid, hands its outcome
 * to RaidEventManager. Ending has to be set before Open runs, since Open reads the banner's text
 * and the raid's outcome from it.
 */
namespace Yorunami.Client;

/// <summary>The end of a raid: how it went, and what it brought.</summary>
public sealed class MatchResult : GameView
{
    [Wired] public EndingBanner banner = null!;

    public BattleEnding Ending { get; set; }

    /// <summary>
    /// The damage line needs both the raid's kind of ending and a running raid. Otherwise the text
    /// is empty, and the banner hides its plate.
    /// </summary>
    private string Gain => Ending.Kind switch
    {
        BattleEndingKind.RaidResult when BattleManage.GetInstance() is RaidBattleManage raid =>
            LanguageManager.Get("endingDamage", raid.raidData.hitHp),
        _ => "",
    };

    public override void Open()
    {
        base.Open();
        banner.Show(Ending.IsWin, Gain, Ending.IsTimeOver);
        if (BattleManage.GetInstance() is RaidBattleManage { raidData: var boss })
        {
            // FightEnd gets this same boss object, so the outcome must be in it before the call.
            boss.isWin = Ending.IsWin;
            RaidEventManager.GetInstance().FightEnd(boss, Owner, null);
        }
    }

    public void goMyPage()
    {
        UiSound.Tap();
        if (GlobalManager.GetInstance().CheckedIsNewDay()) return;
        MyPageManager.GetInstance().ForgetWayBack(UIShowType.MyPage);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }

    protected override void OnBackKey() => goMyPage();
}
