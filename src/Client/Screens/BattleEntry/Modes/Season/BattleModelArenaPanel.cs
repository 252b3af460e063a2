namespace Yorunami.Client;

/// <summary>The player's arena class, and the time until Sunday night's settlement.</summary>
public sealed class BattleModelArenaPanel : Component
{
    private const int Minute = 60;

    [Wired] public GameImage bannerImg = null!, classIcon = null!;
    [Wired] public DoubleTimePanel expPanel = null!, goldPanel = null!;
    [Wired] public Text titleTxt = null!, timerTxt = null!, classTxt = null!;
    [Wired] public UITimer timer = null!;

    private int? shownMinutes;

    public DateTime starDateTime { get; private set; }
    public DateTime endDateTime { get; private set; }

    /// <summary>Until the settlement begins; below 0 while it runs.</summary>
    public int seconds { get; private set; }

    private static int ArenaClass => DataManage.Player.arenaData.arenaClass;

    public void Refresh()
    {
        ShowBanner();
        ShowClassIcon();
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
        (timerTxt.Color, timerTxt.Value, shownMinutes) = (Palette.Sky, LanguageManager.Get("tongjizhong"), null);
    }

    protected override void OnStarted() => ShowTimer();

    protected override void OnFrame()
    {
        if (timer.isPause && GlobalManager.GetInstance().NowDateTime >= endDateTime) RefreshTimer();
    }

    // Once a settlement is over, the next one counts.
    private void CountToSettlement()
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        var daysToSunday = GameTimeManager.arenaCountDay - (int)now.DayOfWeek;
        CountTo(now, daysToSunday % GameTimeManager.arenaCountDay);
        if (now >= endDateTime) CountTo(now, daysToSunday);
    }

    private void CountTo(DateTime now, int days)
    {
        var sunday = now.Date.AddDays(days).AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
        (starDateTime, endDateTime) =
            (sunday.AddHours(GameTimeManager.arenaStarHour), sunday.AddHours(GameTimeManager.arenaEndHour));
        seconds = (int)(starDateTime - now).TotalSeconds;
    }

    private void ShowTimeLeft()
    {
        if (shownMinutes == seconds / Minute) return;
        shownMinutes = seconds / Minute;
        var time = GameTimeManager.GetTimeNumToString_Day(seconds).In(Palette.GoldLight);
        (timerTxt.Color, timerTxt.Value) = (Palette.White, $"<size=15>{LanguageManager.Get("shengyu")}   </size>{time}");
    }
}
