namespace Yorunami.Client;

/// <summary>The monitor of a boss that can be fought.</summary>
public sealed class BossMonitor : RaidEventView.MItem
{
    private const int RedBelowSeconds = 600;

    [Wired] public Text surTime = null!, share = null!;
    [Wired] public SceneObject rare = null!;

    /// <summary>
    /// The sign in the place of the fight button. Until the finder calls for help, nobody else can fight the boss.
    /// </summary>
    [Wired] public SceneObject mask = null!;

    [Wired] public Button btnHelp = null!;

    /// <summary>The buttons that start the fight: that of the finder, and that of the others.</summary>
    [Wired] public PriceTag btnFight = null!, btnAssist = null!;

    private bool shownIsHelp;
    private int shownHp;

    public int curSurTime { get; private set; }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public override void SetData(RaidEventData foundBoss)
    {
        base.SetData(foundBoss);
        shownHp = data.remainderBlood;
        share.Value = blood.Percent;
        rare.SetActive(Boss.is_rare);
        btnFight.Show(Boss.mission_en);

        // The server has sent this price with the boss. It is 0 for a helper's first fight, which is free.
        btnAssist.Show(data.raidEn);
        SetCanFight();

        // If the boss has just escaped, 1 is shown at first. So the next frame sees a change, and removes the monitor.
        ShowTime(Math.Max(data.SurTime, 1));
    }

    public void SetSurTime(int seconds)
    {
        ShowTime(Math.Max(seconds, 0));
        if (seconds <= 0) EngineEventManager.Post(EngineEventType.RAID_ITEM_TIME_OUT, data);
    }

    protected override void OnFrame()
    {
        if (shownIsHelp != data.isHelp) SetCanFight();
        if (shownHp != data.remainderBlood) ShowBlow();
        if (data.SurTime != curSurTime) SetSurTime(data.SurTime);
    }

    private void ShowBlow()
    {
        blood.Drain(data, shownHp - data.remainderBlood);
        shownHp = data.remainderBlood;
        share.Value = blood.Percent;
    }

    private void ShowTime(int seconds)
    {
        curSurTime = seconds;
        GameTimeManager.WriteHours(surTime, seconds);
        surTime.Color = seconds < RedBelowSeconds ? Palette.Rose : Palette.GoldLight;
    }

    private void SetCanFight()
    {
        var isFinder = data.finderId == Raid.MyId;
        shownIsHelp = data.isHelp;
        btnFight.Owner.SetActive(isFinder);
        btnHelp.Owner.SetActive(isFinder && !data.isHelp);
        btnAssist.Owner.SetActive(!isFinder && data.isHelp);
        mask.SetActive(!isFinder && !data.isHelp);
    }

    private void CallForHelp()
    {
        UiSound.Tap();
        Raid.SetHelp(data, Owner, () => Toast.Show(LanguageManager.Get("raidHelpAsked"), "icon/guild"));
    }

    private void Fight()
    {
        UiSound.Tap();

        // Whether the boss can still be fought is checked only when the player starts the fight there.
        RaidEventManager.OpenStandby(data);
    }
}
