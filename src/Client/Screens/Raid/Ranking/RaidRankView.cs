namespace Yorunami.Client;

/// <summary>The window with the ranking of the guilds, and with the rewards for their places.</summary>
public sealed class RaidRankView : RaidWindow
{
    [Wired] public TabBar tabG = null!;
    [Wired] public MyRankView myRankView = null!;
    [Wired] public AwardPreList awardPreList = null!;
    [Wired] public Text timeLeft = null!;
    [Wired] public SceneObject rewardsLit = null!;

    /// <summary>Shows the ranking: for 0 that of all guilds, and for 1 only the guilds around the player's own.</summary>
    public void SelectTab(int index)
    {
        tabG.Select(index);
        ShowRanking(true);

        // Step 0 means that the ranking of all guilds stays on its page.
        myRankView.Refresh(own: index != 0, step: 0);
    }

    /// <summary>
    /// Shows the rewards. Meanwhile neither tab is chosen, so that a tap on either tab leads back to the ranking.
    /// </summary>
    public void ViewPreAward()
    {
        tabG.Get<ToggleGroup>()!.SwitchAllOff();
        ShowRanking(false);
        awardPreList.Refresh();
    }

    public void OpenUrl(int link) => CommonWebView.OpenLink(link);

    protected override void OnStarted()
    {
        timeLeft.Value = RaidWords.TimeLeft(Raid.SurTime);
        SelectTab(0);
    }

    protected override void OnOpen() => GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);

    private void ShowRanking(bool isShown)
    {
        myRankView.Owner.SetActive(isShown);
        awardPreList.Owner.SetActive(!isShown);
        rewardsLit.SetActive(!isShown);
    }

    private void OnRewardsTapped()
    {
        UiSound.Tap();
        ViewPreAward();
    }

    private void OnHelpTapped() => OpenUrl(PageLink.raidEventMsg1);
}
