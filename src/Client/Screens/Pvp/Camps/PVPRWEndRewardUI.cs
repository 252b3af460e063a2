/*
 * Fills the bar, titles, caption and medal count from the stored result as the screen opens, then
 * holds the verdict and reward back until the bar's run completes and calls Announce. The titles
 * also carry the outcome: Announce reads them to choose the figures' moods, so SetData must run
 * first. Closing drops the stored result and reports the greeting as seen, and the event goes out
 * once the screen has closed.
 */
namespace Yorunami.Client;

/// <summary>The screen that tells which camp has won the week, and how many medals the player gets.</summary>
public sealed class PVPRWEndRewardUI : ScreenView
{
    private const float BarSeconds = 1.2f, CurtainSeconds = 0.6f;

    [Wired] public ArenaRWBar campBar = null!;
    [Wired] public SceneObject redTitle = null!, whiteTitle = null!, tieTitle = null!;
    [Wired] public Text rewardCaption = null!;

    /// <summary>Shows how many medals the player gets.</summary>
    [Wired] public Text goldTxt = null!;

    /// <summary>The titles with the confetti, and the player's medals. Both appear only when the bar has come to rest.</summary>
    [Wired] public SceneObject verdict = null!, reward = null!;

    [Wired] public List<Figure> redTeam = [], whiteTeam = [];

    public void SetData(PVPRedWhiteRewardData result)
    {
        campBar.SetMemberNum(result.red, result.white);
        campBar.RefreshMeIcon(result.redWhite);
        redTitle.SetActive(result.red > result.white);
        whiteTitle.SetActive(result.white > result.red);
        tieTitle.SetActive(result.red == result.white);
        goldTxt.Value = $"{result.rewardCount}";

        var isPlayerRed = result.redWhite == (int)EColourBattleType.RED;
        // Both comparisons are strict, so a tie counts as no win for either camp: at 500 to 500
        // the player gets the entrants' caption.
        var hasWon = isPlayerRed ? result.red > result.white : result.white > result.red;
        rewardCaption.Value = LanguageManager.Get(hasWon ? "campsWinnersReward" : "campsEntrantsReward");
    }

    public void OnEnterBtnEvent()
    {
        Close();
        UiSound.Tap();
    }

    protected override void OnOpening()
    {
        if (DataManage.GetInstance().pvpRedWhiteRewardData is { } result) SetData(result);
        // Hidden before the bar starts, so that the outcome isn't given away early.
        ShowVerdict(false);
        campBar.RunFromMiddle(BarSeconds).Delayed(CurtainSeconds).OnComplete(Announce);
    }

    protected override void OnClosing()
    {
        DataManage.GetInstance().pvpRedWhiteRewardData = null;
        GreetingSeenApi.See(Greeting.CampsResult);
    }

    protected override void OnClosed() => EngineEventManager.Post(EngineEventType.PVP_END_REWARD_COMPLETE_EVENT);

    private void Announce()
    {
        ShowVerdict(true);
        UiSound.Play("_12_Notification");
        // A team is sad only if the other camp's title is active. After a tie neither is, so both
        // teams celebrate.
        SetMood(redTeam, whiteTitle.ActiveSelf ? FigureStates.Sad : FigureStates.Win);
        SetMood(whiteTeam, redTitle.ActiveSelf ? FigureStates.Sad : FigureStates.Win);
    }

    private void ShowVerdict(bool isShown)
    {
        verdict.SetActive(isShown);
        reward.SetActive(isShown);
    }

    private static void SetMood(List<Figure> team, string state) => team.ForEach(figure => figure.Animator.Keep(state));
}
