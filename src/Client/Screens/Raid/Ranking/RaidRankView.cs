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
        Show(rewards: false);
        myRankView.Refresh(own: index != 0, step: 0);
    }

    /// <summary>
    /// Shows the rewards. Meanwhile neither tab is chosen, so that a tap on either tab leads back to the ranking.
    /// </summary>
    public void ViewPreAward()
    {
        tabG.Get<ToggleGroup>()!.SwitchAllOff();
        Show(rewards: true);
        awardPreList.Refresh();
    }

    public void OpenUrl(int link) => CommonWebView.OpenLink(link);

    protected override void OnStarted()
    {
        timeLeft.Value = RaidWords.TimeLeft(Raid.SurTime);
        SelectTab(0);
    }

    protected override void OnOpen() => GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);

    private void Show(bool rewards)
    {
        myRankView.Owner.SetActive(!rewards);
        awardPreList.Owner.SetActive(rewards);
        rewardsLit.SetActive(rewards);
    }

    private void OnRewardsTapped()
    {
        UiSound.Tap();
        ViewPreAward();
    }

    private void OnHelpTapped() => OpenUrl(PageLink.raidEventMsg1);
}
