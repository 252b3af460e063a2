namespace Yorunami.Client;

/// <summary>A boss that is on the air, with its HP and its time running down.</summary>
public sealed class BossMonitor : RaidEventView.MItem
{
    private const int ShortOfTime = 600;

    [Wired] public Text surTime = null!, share = null!;
    [Wired] public SceneObject rare = null!;

    /// <summary>Stands in the button's place until the finder calls for help.</summary>
    [Wired] public SceneObject mask = null!;

    [Wired] public Button btnHelp = null!;

    /// <summary>For the finder, and for the others.</summary>
    [Wired] public PriceTag btnFight = null!, btnAssist = null!;

    private bool showsCall;
    private int shownHp;

    public int curSurTime { get; private set; }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public override void SetData(RaidEventData boss)
    {
        base.SetData(boss);
        (shownHp, share.Value) = (data.remainderBlood, blood.Percent);
        rare.SetActive(Boss.is_rare);
        btnFight.Show(Boss.mission_en);
        btnAssist.Show(data.raidEn);
        SetCanFight();
        ShowTime(Math.Max(data.SurTime, 1));
    }

    public void SetSurTime(int seconds)
    {
        ShowTime(Math.Max(seconds, 0));
        if (seconds <= 0) EngineEventManager.Post(EngineEventType.RAID_ITEM_TIME_OUT, data);
    }

    protected override void OnFrame()
    {
        if (showsCall != data.isHelp) SetCanFight();
        if (shownHp != data.remainderBlood) ShowBlow();
        if (data.SurTime != curSurTime) SetSurTime(data.SurTime);
    }

    private void ShowBlow()
    {
        blood.Drain(data, shownHp - data.remainderBlood);
        (shownHp, share.Value) = (data.remainderBlood, blood.Percent);
    }

    private void ShowTime(int seconds)
    {
        curSurTime = seconds;
        GameTimeManager.WriteHours(surTime, seconds);
        surTime.Color = seconds < ShortOfTime ? Palette.Rose : Palette.GoldLight;
    }

    private void SetCanFight()
    {
        var isFinder = data.finderId == Raid.MyId;
        showsCall = data.isHelp;
        btnFight.Owner.SetActive(isFinder);
        btnHelp.Owner.SetActive(isFinder && !data.isHelp);
        btnAssist.Owner.SetActive(!isFinder && data.isHelp);
        mask.SetActive(!isFinder && !data.isHelp);
    }

    private void CallForHelp()
    {
        RaidEventManager.TapBtn();
        Raid.SetHelp(data, Owner, () => Toast.Show(LanguageManager.Get("raidHelpAsked"), "icon/guild"));
    }

    private void Fight()
    {
        RaidEventManager.TapBtn();
        RaidEventManager.OpenStandby(data);
    }
}
