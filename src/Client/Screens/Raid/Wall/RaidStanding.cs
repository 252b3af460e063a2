namespace Yorunami.Client;

/// <summary>The column beside the monitors, with the standing of the guild and of the player.</summary>
public sealed class RaidStanding : Component
{
    private const float AwardScale = 0.78f;
    private const int MostAwardsShown = 2;

    [Wired] public SceneObject feverTime = null!, nextFever = null!, nextAwards = null!;
    [Wired] public Text feverTimeText = null!, nextFeverText = null!;
    [Wired] public GameImage guildIcon = null!;
    [Wired] public Text guildName = null!, guildPt = null!, guildRank = null!, findEnd = null!;
    [Wired] public Text myPt = null!, nextPt = null!, missing = null!;
    [Wired] public Image light = null!;
    [Wired] public NumberTips personalAwardCount = null!;

    // The shown seconds until the end of the fever, and until the start of the next one.
    private int curFeverTime, untilFever;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public void Show()
    {
        ShowGuild();
        ShowOwnPoints();

        // This lets OnFrame write the times, which it does only after a change.
        curFeverTime = -1;
        OnFrame();
    }

    public void ShowClaimableRewards() => personalAwardCount.SetMsgNum(Raid.ClaimablePointRewards);

    /// <summary>Shows how long the fever still lasts or, once it is over, when the next one starts.</summary>
    /// <param name="seconds">
    /// The full seconds that the fever still lasts, plus 1. At 1, in the fever's last second, the fever already counts as over.
    /// </param>
    public void SerFeverTime(int seconds)
    {
        var isFever = seconds > 1;
        curFeverTime = seconds;
        feverTime.SetActive(isFever);
        nextFever.SetActive(!isFever);
        GameTimeManager.WriteHours(feverTimeText, seconds);

        // If the time of the next fever isn't known, a text says at which minutes of each hour fevers begin.
        if (untilFever > 0) GameTimeManager.WriteHours(nextFeverText, untilFever);
        else nextFeverText.Value = LanguageManager.Get("raidFeverHours");
    }

    protected override void OnFrame()
    {
        var untilEnd = (int)Math.Max(Raid.SurFeverTime / 1000 + 1, 0);

        // The seconds are rounded up, so that they are 0 only if the time of the next fever isn't known.
        var untilNext = (int)Math.Max((Raid.NextFeverTime - Raid.Now + 999) / 1000, 0);

        if (untilEnd == curFeverTime && untilNext == untilFever) return;
        untilFever = untilNext;
        SerFeverTime(untilEnd);
    }

    private void ShowGuild()
    {
        if (DataManage.GetInstance().guildInfo is not { } guild) return;
        var findingEnd = GlobalManager.GetTime(Raid.findEndTime);
        guildIcon.ResetSprite(UIIconFactory.GUILD_ATLAS, guild.icon);
        guildName.Value = guild.name;
        guildPt.Value = RaidWords.Points(Raid.guildPt);
        guildRank.Value = RaidWords.Place(Raid.societyRanking);
        findEnd.Value = Raid.findEndTime == 0
            ? ""
            : LanguageManager.Get("raidFindEnd", findingEnd.Month, findingEnd.Day, findingEnd.Hour);
    }

    private void ShowOwnPoints()
    {
        var next = Raid.NextPointReward;
        myPt.Value = RaidWords.Points(Raid.personalPt);
        nextPt.Value = next is null ? "-" : GameUtilTool.NumberThreeSprite(next.pt);
        missing.Value = next is null
            ? LanguageManager.Get("raidAllReached")
            : LanguageManager.Get("raidMissing", next.pt - Raid.personalPt);
        light.Fill = next is null ? 1 : (float)Raid.personalPt / next.pt;
        GameUtilTool.ClearChild(nextAwards, isImmediate: true);
        foreach (var award in next?.Awards.Take(MostAwardsShown) ?? []) AwardBox.Under(nextAwards, award, AwardScale);
    }

    private void OpenRanking()
    {
        UiSound.Tap();
        RaidWindow.Open<RaidRankView>(PrefabPaths.RAID_RANK_VIEW);
    }

    private void OpenPointRewards()
    {
        UiSound.Tap();
        RaidWindow.Open<RaidPersenalAwardView>(PrefabPaths.RAID_PERSENALAWARD_VIEW);
    }
}
