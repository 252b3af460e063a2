namespace Yorunami.Client;

/// <summary>Shows the player's arena class, and the time until the week is settled on Sunday night.</summary>
public sealed class BattleModelArenaPanel : Component
{
    private const int SecondsPerMinute = 60;

    [Wired] public GameImage bannerImg = null!, classIcon = null!;
    [Wired] public DoubleTimePanel expPanel = null!, goldPanel = null!;
    [Wired] public Text titleTxt = null!, timerTxt = null!, classTxt = null!;
    [Wired] public UITimer timer = null!;

    // The minutes that the text tells now, or null while it says that the week is being settled.
    private int? shownMinutes;

    /// <summary>When the server begins to work out the results of this arena week, on Sunday night.</summary>
    public DateTime starDateTime { get; private set; }

    /// <summary>When the server has worked out the results of this arena week, and the next week begins.</summary>
    public DateTime endDateTime { get; private set; }

    /// <summary>The seconds until <see cref="starDateTime"/>. They are below 0 while the results are worked out.</summary>
    public int seconds { get; private set; }

    private static int ArenaClass => DataManage.Player.arenaData.arenaClass;

    public void Refresh()
    {
        ShowBanner();
        ShowClassIcon();

        // This screen doesn't show the boosts of experience and gold.
        expPanel.Owner.SetActive(false);
        goldPanel.Owner.SetActive(false);
    }

    public void ShowBanner()
    {
        bannerImg.Owner.SetActive(true);
        UIIconFactory.GetArenaBannerImg(ArenaClass, bannerImg);
    }

    public void ShowClassIcon()
    {
        UIIconFactory.GetArenaClassIcon(ArenaClass, classIcon);
        classTxt.Value = MasterDataManage.GetMasterData<MArenaClass>(ArenaClass)?.description ?? "";
    }

    public void RefreshTimer()
    {
        ShowTimer();
        timer.RePlay();
    }

    public void ShowTimer()
    {
        titleTxt.Value = LanguageManager.Get("daoxianyishaiji");
        timer.StepEvent = timerEvent;
        CountToSettlement();

        // While the week is being settled, there is no time to show. Then timerEvent shows a text about the settlement.
        if (seconds >= 0) ShowTimeLeft();
    }

    public void timerEvent()
    {
        CountToSettlement();
        if (seconds > 0)
        {
            ShowTimeLeft();
            return;
        }

        timer.Pause();
        timerTxt.Color = Palette.Sky;
        timerTxt.Value = LanguageManager.Get("tongjizhong");
        shownMinutes = null;
    }

    protected override void OnStarted() => ShowTimer();

    protected override void OnFrame()
    {
        if (timer.isPause && GlobalManager.GetInstance().NowDateTime >= endDateTime) RefreshTimer();
    }

    private void CountToSettlement()
    {
        var now = GlobalManager.GetInstance().NowDateTime;

        // arenaCountDay is the 7 days of a week.
        var daysToNextSunday = GameTimeManager.arenaCountDay - (int)now.DayOfWeek;

        // On a Sunday it is today's settlement that counts, until it is over.
        CountTo(now, daysToNextSunday % GameTimeManager.arenaCountDay);
        if (now >= endDateTime) CountTo(now, daysToNextSunday);
    }

    private void CountTo(DateTime now, int days)
    {
        // The day gets the same fraction of a second as now, so that the time between them is a whole number of seconds.
        var fraction = now.Ticks % TimeSpan.TicksPerSecond;
        var sunday = now.Date.AddDays(days).AddTicks(fraction);
        starDateTime = sunday.AddHours(GameTimeManager.arenaStarHour);
        endDateTime = sunday.AddHours(GameTimeManager.arenaEndHour);
        seconds = (int)(starDateTime - now).TotalSeconds;
    }

    private void ShowTimeLeft()
    {
        if (shownMinutes == seconds / SecondsPerMinute) return;
        shownMinutes = seconds / SecondsPerMinute;
        var time = GameTimeManager.GetTimeNumToString_Day(seconds).In(Palette.GoldLight);
        timerTxt.Color = Palette.White;
        timerTxt.Value = $"<size=15>{LanguageManager.Get("shengyu")}   </size>{time}";
    }
}
