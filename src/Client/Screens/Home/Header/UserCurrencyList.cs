namespace Yorunami.Client;

/// <summary>
/// Shows the player's stamina, arena tickets, gold and crystals. It also keeps the stamina up to date: while stamina recovers, it
/// calls <see cref="GameTimeManager.GetApRecoverySeconds"/> in every frame, which adds the points that are due.
/// </summary>
public sealed class UserCurrencyList : Component
{
    private const int LargestPlain = 1_000_000, CrystalTab = 1, FramesBetweenChecks = 60;
    private const float FullArenaBar = 10, GlintSeconds = 0.4f;

    private static readonly Vector3 GlintStart = new(-15, 13, 0), GlintEnd = new(19, -18, 0);

    // Energy, Ap and missionEn stand for stamina. ArenaEnergy, AE and arenaEn stand for arena tickets.
    [Wired] public Counter EnergyText = null!, GoldText = null!, CrystalText = null!;
    [Wired] public ArenaEnergyControl ArenaEnergy = null!;
    [Wired] public SceneObject ApTimeObj = null!, AETimeObj = null!;
    [Wired] public Text ApTimeText = null!, AETimeText = null!;
    [Wired] public Button EnergyBtn = null!, ArenaBtn = null!, OpenShopBtn = null!;
    [Wired] public Transform lightImg = null!;
    [Wired] public UITimer timer = null!;
    public FillAmountBar? EnergyBar, ArenaEnBar;

    private bool wasRecovering;

    private bool isShowTimeTxt;

    // How many frames have passed since the last check of the recovery's timers.
    private int step;

    private int? shownApTime;
    private string? shownAETime;
    private (int, int)? shownEnergy;

    private Tween? lightTweener;

    private static GameTimeManager Recovery => GameTimeManager.GetInstance();

    public static string GetNumStyle(int value) => value <= LargestPlain ? $"{value}" : $"{value / 1000}k";

    public void RefreshData()
    {
        if (DataManage.GetInstance().playerData is not { } player) return;

        wasRecovering = Recovery.IsApTiming;
        ShowCountdown(wasRecovering);
        SetEnergy(player.missionEn, player.StaminaCap);
        SetArenaEnergy(player.arenaEn);
        SetGold(player.gold);
        SetCrystal(player.coin);
        ShowLightEff();
    }

    public void SetEnergy(int now, int max)
    {
        if (shownEnergy == (now, max)) return;
        shownEnergy = (now, max);
        EnergyText.Show(now, max);
        EnergyBar?.SetValue((float)now / max);
    }

    public void SetArenaEnergy(int num)
    {
        ArenaEnergy.EnergyCount = num;
        ArenaEnBar?.SetValue(num / FullArenaBar);
    }

    public void SetGold(int num) => GoldText.Show(Math.Min(num, MoneyChip.LargestShown));

    public void SetCrystal(int num) => CrystalText.Show(Math.Min(num, MoneyChip.LargestShown));

    /// <summary>
    /// Shows or hides the time until the next point of stamina. The buttons for stamina and for arena tickets both do this,
    /// because the game has no countdown for arena tickets.
    /// </summary>
    public void showTimeTextEvent()
    {
        ShowCountdown(!isShowTimeTxt);
        AETimeObj.SetActive(false);
        UiSound.Select();
    }

    public void OnShopBtnEvent()
    {
        if (PlayerData.isOpenShop) Entrances.ByTap(() => Entrances.Shop(CrystalTab));
    }

    protected override void OnStarted()
    {
        EnergyBtn.Clicked.Add(showTimeTextEvent);
        ArenaBtn.Clicked.Add(showTimeTextEvent);
        OpenShopBtn.Clicked.Add(OnShopBtnEvent);
        timer.StepEvent = ShowLightEff;
        RefreshData();
    }

    protected override void OnFrame()
    {
        if (DataManage.GetInstance().playerData is not { } player) return;
        ShowApTime(player);
        ShowAETime(player);
        ArenaManager.GetInstance().AskForDueTicket(this);
        step = (step + 1) % FramesBetweenChecks;
        if (step == 0) Recovery.RefreshTimerState();
    }

    private void ShowApTime(PlayerData player)
    {
        var seconds = Recovery.IsApTiming ? Recovery.GetApRecoverySeconds() : 0;
        if (seconds != shownApTime) GameTimeManager.WriteMinutes(ApTimeText, LanguageManager.Get("shengyu"), seconds);
        shownApTime = seconds;
        SetEnergy(player.missionEn, player.StaminaCap);

        if (wasRecovering == Recovery.IsApTiming) return;
        wasRecovering = Recovery.IsApTiming;
        ShowCountdown(wasRecovering);
    }

    private void ShowAETime(PlayerData player)
    {
        var time = Recovery.IsAETiming ? Recovery.GetArenaEnergyRecoveryTimer() : "00:00";
        if (time != shownAETime) AETimeText.Value = $"{LanguageManager.Get("shengyu")} {time}";
        shownAETime = time;
        if (player.arenaEn != ArenaEnergy.EnergyCount) SetArenaEnergy(player.arenaEn);
    }

    private void ShowCountdown(bool shown)
    {
        isShowTimeTxt = shown;
        ApTimeObj.SetActive(shown);
    }

    private void ShowLightEff()
    {
        lightImg.LocalPosition = GlintStart;
        if (lightTweener is null) lightTweener = lightImg.TweenLocalPosition(GlintEnd, GlintSeconds);
        else lightTweener.Restart();
    }
}
