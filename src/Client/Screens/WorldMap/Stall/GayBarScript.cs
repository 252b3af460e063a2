namespace Yorunami.Client;

/// <summary>
/// The night stall on the map. At certain hours of the day it has a scene and a gift for the player. Until then it shows the
/// time that is left.
/// </summary>
public sealed partial class GayBarScript : MapPlace
{
    private const float MovingArrowLowestY = -20, StillArrowY = -30;

    private static readonly Color Waiting = new(0.7f, 0.7f, 0.7f), Closed = Color.FromRgb(0x7366C4);
    private static readonly PerHost<bool> Hold = new();

    [Wired] public Button gaybarBtn = null!;
    [Wired] public AreaSelectTarget gaybarSelectTargetSam = null!;
    [Wired] public Image picture = null!, gaybarLock = null!;
    [Wired] public Text gaybarTime = null!, gaybarName = null!;

    /// <summary>The mark that a gift is ready.</summary>
    [Wired] public SceneObject gaybarPromit = null!;
    [Wired] public AlphaGroup sign = null!, arrowGo = null!;

    private MapWorldQuestScript mapWorldQuest = null!;
    private DateTime nextGift;
    private Tween? arrowGoMoveTw;

    /// <summary>
    /// Whether the stall still looks closed when it is shown the next time, so that its opening can be shown afterwards.
    /// </summary>
    public static ref bool isHold => ref Hold.Value;

    /// <summary>The seconds until the next gift, or −1 while a gift is ready or the stall is closed.</summary>
    public int restOfTime { get; private set; } = -1;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    // The quest that opens the stall, or null if the server's settings have no stall.
    private static MChapterQuest? Condition =>
        DataManage.Parameters is { gaybarRefreshTimeS: [_, ..] } rules ? OpeningQuest.Of(rules.gaybarCondition) : null;

    public static bool CheclIsGaybarOpen() => Condition is { } quest && QuestProgress.IsCleared(quest);

    public void initGaybar(MapWorldQuestScript map)
    {
        mapWorldQuest = map;
        if (DataManage.Player.isTutorial) Owner.SetActive(false);
        if (!Owner.ActiveSelf) return;
        Owner.BringToFront();
        updateGaybar();

        // Lets the stall grow to its size, as all places do when they are put on the map.
        ShowAm();
    }

    public void updateGaybar()
    {
        var isOpen = CheclIsGaybarOpen() && !isHold;
        isHold = false;
        restOfTime = -1;
        if (isOpen) setGaybarTime();
        setGarbarOpenOrClose(isOpen);
    }

    /// <summary>Shows that a gift is ready, or begins to count down to the next gift.</summary>
    public void setGaybarTime()
    {
        var hours = new StallHours(DataManage.Parameters.gaybarRefreshTimeS);
        var last = DataManage.Player.gaybarReceiveTime;
        var isDue = last == 0 || hours.IsDue(GlobalManager.GetTime(last), Now);
        nextGift = hours.NextAfter(Now);

        // Any number above 0 starts the countdown, which then sets the right one.
        restOfTime = isDue ? -1 : int.MaxValue;
        gaybarReceiveEnable(isDue);
        CountDown();
    }

    public void gaybarReceiveEnable(bool isDue)
    {
        gaybarPromit.SetActive(isDue);
        gaybarTime.Owner.SetActive(!isDue);
        picture.Color = isDue ? Color.White : Waiting;
    }

    public void setGarbarOpenOrClose(bool isOpen)
    {
        CloseArrowEffect();
        StartArrowEffect();

        arrowGo.Owner.SetActive(isOpen);
        sign.Owner.SetActive(isOpen);
        gaybarLock.Owner.SetActive(!isOpen);
        if (!isOpen) picture.Color = Closed;

        // With this event, the map shows the stall's light, which is red if the stall is locked.
        EngineEventManager.Post(EngineEventType.MAP_SHOW_ARENA, new object[] { !isOpen });
    }

    public void StartArrowEffect()
    {
        if (arrowGoMoveTw is { IsDone: false }) return;
        arrowGo.Transform.LocalPosition = Vector3.Zero;
        arrowGoMoveTw = arrowGo.Transform.TweenLocalY(MovingArrowLowestY, 0.4f).Eased(Ease.Linear).Looped(backAndForth: true);
    }

    public void CloseArrowEffect()
    {
        arrowGoMoveTw?.Kill();
        arrowGo.Transform.LocalPosition = new Vector3(0, StillArrowY, 0);
    }

    protected override void OnFrame() => CountDown();

    // The time that is left is always read from the clock. So it is right even after the map was hidden or the program stood
    // still.
    private void CountDown()
    {
        if (restOfTime < 0) return;

        var seconds = (int)Math.Ceiling((nextGift - Now).TotalSeconds);
        if (seconds <= 0)
        {
            updateGaybar();
            return;
        }

        if (seconds == restOfTime) return;
        restOfTime = seconds;
        gaybarTime.Value = GameUtilTool.GetTimebySecoundToTime(seconds, exSecound: true);
    }
}
