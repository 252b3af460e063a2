namespace Yorunami.Client;

/// <summary>The details of an arena fight. Despite its name, this is also shown after a defeat.</summary>
public sealed partial class ArenaResultWinPanel : Component
{
    [Wired] public List<SceneObject> waveImgList = [];
    [Wired] public List<ArenaBattleResultUserHeadItem> userList = [];

    /// <summary>The opponent whom the player hasn't beaten. After a victory there is none, and this is hidden.</summary>
    [Wired] public ArenaBattleResultUserHeadItem lastOpponent = null!;

    [Wired] public List<ArenaBossIcon> bossIconList = [];
    [Wired] public Text hpValueTxt = null!, timeValueTxt = null!, goldNumTxt = null!, ptNumTxt = null!;

    /// <summary>
    /// Tells how much HP and time were left at a victory. This text stays when the two numbers have been counted down.
    /// </summary>
    [Wired] public Text wonWith = null!;

    [Wired] public GameImage rewardIcon = null!;
    [Wired] public UnitAttributeList TopUnitPanel = null!;
    [Wired] public SceneObject CloseBtn = null!, noBonus = null!;

    private ArenaBattleClearData localResultData = new();
    private int shownHpPercent, shownSeconds;

    // The points that are counted up. At the end of the counting, the server's number replaces them.
    private int shownPoints;
    private int pointsPerSecond;

    /// <summary>Whether the HP are being counted down.</summary>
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
        var unbeaten = Arena.EnemyArenaDataList.Except(localResultData.clearPlayers).ToList();
        ArenaBattleResultUserHeadItem.ShowAll([lastOpponent], unbeaten);
    }

    public void ShowClearBoss()
    {
        foreach (var (index, icon) in bossIconList.Index()) icon.Owner.SetActive(index < localResultData.bonusPassWaves);
        foreach (var (icon, boss) in bossIconList.Zip(localResultData.clearBonusEnemys)) icon.SetData(boss);
        noBonus.SetActive(localResultData.bonusPassWaves == 0);
    }

    public void ShowHpTimer()
    {
        // A player with a class gets a point for each second that was left. The HP bring no points.
        var hasClass = MasterDataManage.GetMasterData<MArenaClass>(DataManage.Player.arenaData.arenaClass) is not null;
        pointsPerSecond = hasClass ? 1 : 0;
        var timePoint = pointsPerSecond * Math.Max(Arena.nowTimer, 0);
        Log.Warning($"竞技场战斗结果:{Arena.Result.gainArenaExp} 血量分:0  时间分:{timePoint}");
        shownHpPercent = (int)(100L * localResultData.selfSurplusHp / Math.Max(localResultData.selfMaxHp, 1));
        shownSeconds = Arena.nowTimer;
        shownPoints = 0;

        hpValueTxt.Value = $"{shownHpPercent}%";
        timeValueTxt.Value = $"{shownSeconds}";
        wonWith.Value = Arena.isWin ? LanguageManager.Get("arenaWonWith", shownHpPercent, shownSeconds) : "";

        // After a victory, the points are counted up while the seconds are counted down.
        ptNumTxt.Value = Arena.isWin ? "0" : $"{Arena.Result.gainArenaExp}";
    }

    public void ShowReward()
    {
        var reward = Arena.Result.rewards?.FirstOrDefault();
        goldNumTxt.Value = GlobalManager.GetThousandNum(reward?.amount ?? 0);
        if (reward is not null) UIIconFactory.GetOtherIcon(reward.mResourceTypeId, rewardIcon);
    }

    /// <summary>Shows what the player's leader has gained by the fight.</summary>
    public void ShowTopUnit()
    {
        if (Arena.Result.unitDot is { } gain) TopUnitPanel.SetNewData(gain);
    }

    protected override void OnFrame()
    {
        if (isPlayHpAction) CountHp();
        if (isPlayTimeAction) CountTime();
    }

    private void CountHp()
    {
        shownHpPercent--;
        if (shownHpPercent >= 0)
        {
            hpValueTxt.Value = $"{shownHpPercent}%";
            return;
        }

        isPlayHpAction = false;
        isPlayTimeAction = true;
    }

    private void CountTime()
    {
        shownPoints += pointsPerSecond;
        shownSeconds--;
        if (shownSeconds >= 0)
        {
            timeValueTxt.Value = $"{shownSeconds}";
            ptNumTxt.Value = $"{shownPoints}";
            return;
        }

        isPlayTimeAction = false;
        ShowMaxPtChange();
    }
}
