namespace Yorunami.Client;

/// <summary>The guilds' ranking, and what each place will bring.</summary>
public sealed class RaidRankView : RaidWindow
{
    [Wired] public TabBar tabG = null!;
    [Wired] public MyRankView myRankView = null!;
    [Wired] public AwardPreList awardPreList = null!;
    [Wired] public Text timeLeft = null!;
    [Wired] public SceneObject rewardsLit = null!;

    /// <summary>0 is all guilds, 1 those around the player's.</summary>
    public void SelectTab(int index)
    {
        tabG.Select(index);
        ShowRanking(true);
        myRankView.Refresh(own: index != 0, step: 0);
    }

    /// <summary>Neither tab is chosen meanwhile, so that either leads back.</summary>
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
        RaidEventManager.TapBtn();
        ViewPreAward();
    }

    private void OnHelpTapped() => OpenUrl(PageLink.raidEventMsg1);
}
