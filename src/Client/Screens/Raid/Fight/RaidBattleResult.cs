using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The end of a raid fight: it is reported, stamped, and then told in figures.</summary>
public sealed class RaidBattleResult : GameView
{
    private const float BackdropSeconds = 0.5f, StampScale = 0.76f;

    [Wired] public EndingBanner banner = null!;
    [Wired] public AlphaGroup panel02CG = null!;
    [Wired] public BossPicture picture = null!;
    [Wired] public Transform stampPlace = null!;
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

    public static void OpenFor(BattleEnding ending, RaidEventData boss) =>
        InstantiateController.Open<RaidBattleResult>(PrefabPaths.RAID_RANKBATTLE_RESULT)
            ?.Set(ending.IsWin ? ResultType.win : ending.IsTimeOver ? ResultType.timeOut : ResultType.lose, boss);

    public void Set(ResultType type, RaidEventData boss)
    {
        (resultType, data, boss.isWin) = (type, boss, type == ResultType.win);
        picture.Show(MasterDataManage.Require<MRaidBoss>(boss.bossId));
        RaidEventManager.GetInstance().FightEnd(boss, Owner, giveUp: () => ClickBtn(0), call: result =>
        {
            TakeOver(result);
            StepMaskAnimadion();
        });
    }

    /// <summary>0 leads home, which reopens the wall of monitors if the fight began there.</summary>
    public void ClickBtn(int index)
    {
        if (index != 0 || isLeaving || GlobalManager.GetInstance().CheckedIsNewDay(isLeavingFight: true)) return;
        isLeaving = true;
        var (choice, raid) = (MyPageManager.GetInstance(), RaidEventManager.GetInstance());
        choice.LeaveRaid();
        if (!raid.isOpen) choice.ForgetWayBack(UIShowType.MyPage);
        SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
    }

    // The guild has fought on meanwhile: the boss may have less left than this fight knew, and a lost fight may have calmed it.
    private void TakeOver(JsonObject result)
    {
        (getedPersonalPt, getedGuildPt) = (result.Text("totalPersonalPt", "").ToInt(), result.Text("societyPt", "").ToInt());
        panel.doubled.SetActive(result["isFever"]?.GetValue<bool>() == true);
        if (result["remainderBlood"] is not { } left) return;
        data.remainderBlood = left.AsInt();
        if (data.remainderBlood == 0 && getedGuildPt > 0) (resultType, data.isWin) = (ResultType.win, true);
    }

    private void StepMaskAnimadion()
    {
        banner.Show(data.isWin, "", isTimeOver: resultType == ResultType.timeOut);
        Delay(ShowBackdrop, data.isWin ? EndingBanner.VictorySeconds : EndingBanner.DefeatSeconds);
    }

    private void ShowBackdrop()
    {
        banner.StepAside(stampPlace, StampScale);
        panel02CG.Owner.SetActive(true);
        panel02CG.TweenAlpha(1, BackdropSeconds).Eased(Ease.Linear)
            .OnComplete(() => panel.SetData(resultType, data, ClickBtn, getedPersonalPt, getedGuildPt));
    }
}
