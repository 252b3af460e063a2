using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The screen at the end of a raid fight. It reports the fight to the server, shows a banner for victory or defeat, and then a
/// panel with the result.
/// </summary>
public sealed class RaidBattleResult : GameView
{
    private const float BackdropSeconds = 0.5f, MovedBannerScale = 0.76f;

    [Wired] public EndingBanner banner = null!;
    [Wired] public AlphaGroup panel02CG = null!;
    [Wired] public BossPicture picture = null!;
    [Wired] public Transform movedBannerPlace = null!;
    [Wired] public ComPanel panel = null!;

    private RaidEventData data = null!;
    private bool isLeaving;

    public enum ResultType
    {
        lose,
        timeOut,
        win,
    }

    public ResultType resultType { get; private set; }
    public int getedPersonalPt { get; private set; }
    public int getedGuildPt { get; private set; }

    public static void OpenFor(BattleEnding ending, RaidEventData boss)
    {
        var type = ending switch
        {
            { IsWin: true } => ResultType.win,
            { IsTimeOver: true } => ResultType.timeOut,
            _ => ResultType.lose,
        };
        InstantiateController.Open<RaidBattleResult>(PrefabPaths.RAID_RANKBATTLE_RESULT)?.Set(type, boss);
    }

    public void Set(ResultType type, RaidEventData boss)
    {
        resultType = type;
        data = boss;
        boss.isWin = type == ResultType.win;
        picture.Show(MasterDataManage.Require<MRaidBoss>(boss.bossId));
        RaidEventManager.GetInstance().FightEnd(boss, Owner, giveUp: () => ClickBtn(0), call: result =>
        {
            TakeOver(result);
            StepMaskAnimadion();
        });
    }

    /// <summary>
    /// Goes to the home screen, which opens the raid's wall of monitors again if the fight began there. The index must be 0,
    /// since the screen has only one way out. Any other number does nothing.
    /// </summary>
    public void ClickBtn(int index)
    {
        if (index != 0 || isLeaving) return;

        var restarts = GlobalManager.GetInstance().CheckedIsNewDay(isLeavingFight: true);
        if (restarts) return;

        isLeaving = true;
        var home = MyPageManager.GetInstance();
        home.LeaveRaid();

        // If the event is over or the player has left the guild, the wall of monitors can't open again. So the player stays on
        // the home screen.
        if (!RaidEventManager.GetInstance().isOpen) home.OpenAfterBattle(UIShowType.MyPage);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }

    private void TakeOver(JsonObject result)
    {
        getedPersonalPt = result.Text("totalPersonalPt", "").ToInt();
        getedGuildPt = result.Text("societyPt", "").ToInt();
        panel.doubled.SetActive(result["isFever"]?.GetValue<bool>() == true);
        if (result["remainderBlood"] is not { } left) return;

        data.remainderBlood = left.AsInt();

        // Other members of the guild may have fought the boss at the same time. Together with their damage, this fight may have
        // beaten the boss, although the player has lost. The guild's points tell this: only the fight that beats a boss brings
        // them.
        if (data.remainderBlood == 0 && getedGuildPt > 0)
        {
            resultType = ResultType.win;
            data.isWin = true;
        }
    }

    // Shows the banner, and then the panel.
    private void StepMaskAnimadion()
    {
        banner.Show(data.isWin, line: "", isTimeOver: resultType == ResultType.timeOut);
        Delay(ShowBackdrop, data.isWin ? EndingBanner.VictorySeconds : EndingBanner.DefeatSeconds);
    }

    private void ShowBackdrop()
    {
        banner.StepAside(movedBannerPlace, MovedBannerScale);
        panel02CG.Owner.SetActive(true);
        panel02CG.TweenAlpha(1, BackdropSeconds).Eased(Ease.Linear)
            .OnComplete(() => panel.SetData(resultType, data, () => ClickBtn(0), getedPersonalPt, getedGuildPt));
    }
}
