namespace Yorunami.Client;

/// <summary>An arena fight in detail: waves, opponents, what was left of HP and time, and the points.</summary>
public sealed partial class ArenaResultWinPanel : Component
{
    /// <summary>One for each number of waves passed, from none.</summary>
    [Wired] public List<SceneObject> waveImgList = [];

    /// <summary>The opponents of the waves passed, and that of the last.</summary>
    [Wired] public List<ArenaBattleResultUserHeadItem> userList = [];

    /// <inheritdoc cref="userList"/>
    [Wired] public ArenaBattleResultUserHeadItem lastOpponent = null!;

    [Wired] public List<ArenaBossIcon> bossIconList = [];
    [Wired] public Text hpValueTxt = null!, timeValueTxt = null!, goldNumTxt = null!, ptNumTxt = null!;

    /// <summary>What was left of HP and time at a victory, which the count uses up.</summary>
    [Wired] public Text wonWith = null!;

    [Wired] public GameImage rewardIcon = null!;
    [Wired] public UnitAttributeList TopUnitPanel = null!;
    [Wired] public SceneObject CloseBtn = null!, noBonus = null!;

    private ArenaBattleClearData localResultData = new();

    // The HP award no points, a second that is left one; the server's points replace the sum.
    private int hpScale, nowTimerNum, timePointStep, maxPoint;

    public bool isPlayHpAction { get; private set; }
    public bool isPlayTimeAction { get; private set; }

    private static ArenaManager Arena => ArenaManager.GetInstance();

    public void ShowData()
    {
        localResultData = Arena.battleClearData;
        ShowWinWave();
        ShowClearPlayers();
        ShowClearBoss();
        ShowHpTimer();
        ShowReward();
        TopUnitPanel.Owner.SetActive(Arena.Result.unitDot?.unit is not null);
        if (Arena.Result.unitDot?.unit is { } leader) TopUnitPanel.SetData(leader);
    }

    public void ShowWinWave()
    {
        foreach (var (passed, image) in waveImgList.Index()) image.SetActive(passed == localResultData.passWaves);
    }

    public void ShowClearPlayers()
    {
        ArenaBattleResultUserHeadItem.ShowAll(userList, localResultData.clearPlayers);
        ArenaBattleResultUserHeadItem.ShowAll([lastOpponent], [.. Arena.EnemyArenaDataList.Except(localResultData.clearPlayers)]);
    }

    public void ShowClearBoss()
    {
        foreach (var (index, icon) in bossIconList.Index()) icon.Owner.SetActive(index < localResultData.bonusPassWaves);
        foreach (var (icon, boss) in bossIconList.Zip(localResultData.clearBonusEnemys)) icon.SetData(boss);
        noBonus.SetActive(localResultData.bonusPassWaves == 0);
    }

    public void ShowHpTimer()
    {
        var hasClass = MasterDataManage.GetMasterData<MArenaClass>(DataManage.Player.arenaData.arenaClass) is not null;
        var timePoint = hasClass ? Math.Max(Arena.nowTimer, 0) : 0;
        hpScale = (int)(100L * localResultData.selfSurplusHp / Math.Max(localResultData.selfMaxHp, 1));
        (timePointStep, nowTimerNum, maxPoint) = (Math.Sign(timePoint), Arena.nowTimer, 0);
        Log.Warning($"竞技场战斗结果:{Arena.Result.gainArenaExp} 血量分:0  时间分:{timePoint}");
        (hpValueTxt.Value, timeValueTxt.Value) = ($"{hpScale}%", $"{nowTimerNum}");
        wonWith.Value = Arena.isWin ? LanguageManager.Get("arenaWonWith", hpScale, nowTimerNum) : "";
        ptNumTxt.Value = $"{(Arena.isWin ? maxPoint : Arena.Result.gainArenaExp)}";
    }

    public void ShowReward()
    {
        var reward = Arena.Result.rewards?.FirstOrDefault();
        goldNumTxt.Value = GlobalManager.GetThousandNum(reward?.amount ?? 0);
        if (reward is not null) UIIconFactory.GetOtherIcon(reward.mResourceTypeId, rewardIcon);
    }

    public void ShowTopUnit()
    {
        if (Arena.Result.unitDot is { } unit) TopUnitPanel.SetNewData(unit);
    }

    protected override void OnFrame()
    {
        if (isPlayHpAction) CountHp();
        if (isPlayTimeAction) CountTime();
    }

    private void CountHp()
    {
        if (--hpScale >= 0) hpValueTxt.Value = $"{hpScale}%";
        else (isPlayHpAction, isPlayTimeAction) = (false, true);
    }

    private void CountTime()
    {
        maxPoint += timePointStep;
        if (--nowTimerNum >= 0)
        {
            (timeValueTxt.Value, ptNumTxt.Value) = ($"{nowTimerNum}", $"{maxPoint}");
            return;
        }

        isPlayTimeAction = false;
        ShowMaxPtChange();
    }
}
