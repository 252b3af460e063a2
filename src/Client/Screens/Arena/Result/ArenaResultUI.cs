namespace Yorunami.Client;

/// <summary>
/// The result screen of an arena fight. First it tells whether the player has won, and then what they get. Only its button closes
/// it.
/// </summary>
public sealed class ArenaResultUI : GameView
{
    private const float FadeSeconds = 0.5f, Shade = 0.7f, LetterScale = 0.7f;

    [Wired] public EndingBanner banner = null!;

    /// <summary>The place to which the banner's letters move.</summary>
    [Wired] public Transform stamp = null!;

    [Wired] public AlphaGroup bgImage = null!, panelCG = null!, leaderCG = null!;
    [Wired] public SceneObject cheers = null!, summary = null!;
    [Wired] public FigureStand leader = null!;
    [Wired] public UnitAttributeList TopUnitPanel = null!;
    [Wired] public Text ptTxt = null!, classTxt = null!, rewardTxt = null!;
    [Wired] public GameImage classIcon = null!;
    [Wired] public ArenaBattleResultUserHeadItem opponentHead = null!;
    [Wired] public List<UnitItem> opponentUnits = [];
    [Wired] public NormalItemControl rewardItem = null!;
    [Wired] public ArenaResultWinPanel detail = null!;

    public bool isWin { get; private set; }

    private static ArenaManager Arena => ArenaManager.GetInstance();

    private bool IsTimeOut => !isWin && Arena.resultType != ArenaVerdict.Lost;

    public void ShowPanel(bool isWin)
    {
        this.isWin = isWin;
        ResetUIParam();
        StepMaskAnimadion();
    }

    public override void Close()
    {
        if (IsClosed) return;
        ArenaExit.EndFight();

        // If a new day has begun, a message box says so and then restarts the game. Until then this screen stays open.
        var isRestarting = GlobalManager.GetInstance().CheckedIsNewDay(isLeavingFight: true);
        if (!isRestarting) base.Close();
    }

    protected override void OnStart() => ShowPanel(Arena.isWin);

    protected override void OnMoveOutComplete() => ArenaExit.GoHome();

    private void ResetUIParam()
    {
        bgImage.Alpha = 0;
        panelCG.Alpha = 0;
        leaderCG.Alpha = 0;
        panelCG.Owner.SetActive(false);
        cheers.SetActive(false);

        // Painting the figure takes several frames. So it begins now, while the banner is shown.
        leader.Show(UnitTeamManager.GetInstance().GetArenaUnitDataList().FirstOrDefault()?.structureData);
    }

    private void StepMaskAnimadion()
    {
        // There is music for a victory and for a defeat, but not for a time-out. After a time-out, the fight's music goes on
        // until the banner steps aside.
        banner.Show(isWin, line: "", isTimeOver: IsTimeOut, isSilent: IsTimeOut);
        Delay(OpenUIAnimationStep04, isWin ? EndingBanner.VictorySeconds : EndingBanner.DefeatSeconds);
    }

    private void OpenUIAnimationStep04()
    {
        banner.StepAside(stamp, LetterScale);
        if (IsTimeOut) BattleSounds.Play(BattleSounds.NextTryMusic);
        cheers.SetActive(isWin);
        panelCG.Owner.SetActive(true);
        leader.Keep(isWin ? FigureStates.Win2 : FigureStates.Sad);
        ShowFight();
        ShowGains(Arena.Result);
        panelCG.TweenAlpha(1, FadeSeconds).Eased(Ease.Linear);
        leaderCG.TweenAlpha(1, FadeSeconds).Eased(Ease.Linear);
        bgImage.TweenAlpha(Shade, FadeSeconds).Eased(Ease.Linear);
    }

    private void ShowFight()
    {
        // This is the class in which the player has fought. If they have risen since, the lobby will tell them.
        var standing = DataManage.GetInstance().StartAPD ?? DataManage.Player.arenaData;
        classTxt.Value = standing.ClassName;
        UIIconFactory.GetArenaClassIcon(standing.arenaClass, classIcon);

        // There is only one opponent, because the fight has a single wave.
        var opponent = Arena.EnemyArenaDataList.LastOrDefault();
        opponentHead.SetData(opponent);
        foreach (var (place, icon) in opponentUnits.Index())
        {
            icon.SetUnitData(opponent?.userUnitDataList.ElementAtOrDefault(place));
            icon.Owner.SetActive(!icon.IsNullData);
        }
    }

    private void ShowGains(ArenaBattleResultData result)
    {
        ptTxt.Value = $"{result.gainArenaExp}";
        var hasLeader = result.unitDot?.unit is not null;
        TopUnitPanel.Owner.SetActive(hasLeader);
        if (hasLeader) TopUnitPanel.SetNewData(result.unitDot!);

        var reward = result.rewards?.FirstOrDefault();
        rewardItem.Owner.SetActive(reward is not null);
        if (reward is null)
        {
            rewardTxt.Value = LanguageManager.Get("arenaNoReward");
            return;
        }

        rewardItem.SetItem(reward.mId, reward.mResourceTypeId, reward.amount);
        rewardTxt.Value = RewardFacts.Of(reward.mResourceTypeId, reward.mId)?.Name ?? "";
    }

    private void OpenDetail()
    {
        UiSound.Tap();
        summary.SetActive(false);
        detail.Owner.SetActive(true);
    }
}
