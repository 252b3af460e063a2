/*
 * Fills the header with the player's name, rank, experience bar, icon and the experience still
 * missing for the next rank. OnStarted calls RefreshData once, and a later change of the player's
 * data shows only when RefreshData or one of the setters is called again. The panel also passes
 * presses on through Held and runs a countdown, in which uiTimer calls showTimeNum at each step.
 */
namespace Yorunami.Client;

public sealed class UserInfoPanel : Component
{
    [Wired] public GameImage headIcon = null!;
    [Wired] public Text RankText = null!, NameText = null!, nextRank = null!;
    [Wired] public FillAmountBar ExpBar = null!;

    /// <summary>
    /// A countdown of double experience, for a screen without a <see cref="DoubleTimePanel"/>. No screen shows it now.
    /// </summary>
    [Wired] public SceneObject expRateObj = null!;

    [Wired] public Text timerTxt = null!;
    [Wired] public UITimer uiTimer = null!;

    public int seconds;

    /// <summary>Raised with true when the player presses the panel, and with false when they let go.</summary>
    public Signal<bool> Held { get; } = new();

    public void RefreshData()
    {
        // Without the player's data or a master row for their rank, this returns before the first
        // setter, so the header is never filled by halves.
        if (DataManage.GetInstance().playerData is not { } player) return;
        if (MasterDataManage.GetMasterData<MPlayerRank>(player.rank) is not { } rankData) return;
        SetName(player.name);
        SetExp(player.RankProgress);
        SetRank(rankData.rank);
        var missingExp = ExpNumPanel.Missing;
        nextRank.Value = LanguageManager.Get(player.IsAtTopRank ? "topRank" : "homeNextRank", missingExp);
        ShowHeadIcon();
    }

    public void SetName(string name) => NameText.Value = name;

    public void SetRank(int rank) => RankText.Value = $"{rank}";

    public void SetExp(float share) => ExpBar.SetValue(share);

    public void ShowHeadIcon() => UIIconFactory.GetUserIcon(DataManage.Player.snsIconUrl, headIcon, DataManage.Player.gender);

    public void OpenExpPanelEvent() => Held.Invoke(true);

    public void CloseExpPanelEvent() => Held.Invoke(false);

    public void showTimeNum()
    {
        // The last step takes seconds from 1 to 0, writes the 0, and then stops the timer and
        // hides the countdown.
        seconds--;
        GameTimeManager.WriteHours(timerTxt, seconds);
        if (seconds >= 1) return;
        uiTimer.Pause();
        expRateObj.SetActive(false);
    }

    public void OnSettingBtnEvent() => Entrances.ByTap(Entrances.Settings);

    protected override void OnStarted()
    {
        uiTimer.StepEvent = showTimeNum;
        RefreshData();
    }
}
