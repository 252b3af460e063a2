namespace Yorunami.Client;

/// <summary>The night stall on the map. At each of its hours it has a scene and a gift; between them it counts down.</summary>
public sealed partial class GayBarScript : MapPlace
{
    private static readonly Color Waiting = new(0.7f, 0.7f, 0.7f), Closed = Color.FromRgb(0x7366C4);
    private static readonly PerHost<bool> Hold = new();

    [Wired] public Button gaybarBtn = null!;
    [Wired] public AreaSelectTarget gaybarSelectTargetSam = null!;
    [Wired] public Image picture = null!, gaybarLock = null!;
    [Wired] public Text gaybarTime = null!, gaybarName = null!;
    [Wired] public SceneObject gaybarPromit = null!;
    [Wired] public AlphaGroup sign = null!, arrowGo = null!;

    private MapWorldQuestScript mapWorldQuest = null!;
    private DateTime nextGift;
    private Tween? arrowGoMoveTw;

    /// <summary>Keeps the stall closed for one refresh, until its opening is shown.</summary>
    public static ref bool isHold => ref Hold.Value;

    /// <summary>The seconds until the next gift; −1 while nothing is awaited.</summary>
    public int restOfTime { get; private set; } = -1;

    private static DateTime Now => GlobalManager.GetInstance().NowDateTime;

    /// <summary>The quest that opens the stall.</summary>
    private static MChapterQuest? Condition =>
        DataManage.Parameters is { gaybarRefreshTimeS: [_, ..], gaybarCondition: [_, ..] rule }
        && rule.Split('-', StringSplitOptions.RemoveEmptyEntries) is [var kind, var id, ..]
            ? QuestProgress.All(isHard: TypedValue.Integer(kind) != 0).FirstOrDefault(quest => $"{quest.id}" == id)
            : null;

    public static bool CheclIsGaybarOpen() => Condition is { } quest && QuestProgress.IsCleared(quest);

    public void initGaybar(MapWorldQuestScript map)
    {
        mapWorldQuest = map;
        if (DataManage.Player.isTutorial) Owner.SetActive(false);
        if (!Owner.ActiveSelf) return;
        Owner.BringToFront();
        updateGaybar();
        ShowAm();
    }

    public void updateGaybar()
    {
        var isOpen = CheclIsGaybarOpen() && !isHold;
        (isHold, restOfTime) = (false, -1);
        if (isOpen) setGaybarTime();
        setGarbarOpenOrClose(isOpen);
    }

    public void setGaybarTime()
    {
        var (hours, last) = (new StallHours(DataManage.Parameters.gaybarRefreshTimeS), DataManage.Player.gaybarReceiveTime);
        var isDue = last == 0 || hours.IsDue(GlobalManager.GetTime(last), Now);
        (nextGift, restOfTime) = (hours.NextAfter(Now), isDue ? -1 : int.MaxValue);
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
        EngineEventManager.Post(EngineEventType.MAP_SHOW_ARENA, new object[] { !isOpen });
    }

    public void StartArrowEffect()
    {
        if (arrowGoMoveTw is { IsDone: false }) return;
        arrowGo.Transform.LocalPosition = Vector3.Zero;
        arrowGoMoveTw = arrowGo.Transform.TweenLocalY(-20, 0.4f).Eased(Ease.Linear).Looped(backAndForth: true);
    }

    public void CloseArrowEffect()
    {
        arrowGoMoveTw?.Kill();
        arrowGo.Transform.LocalPosition = new Vector3(0, -30, 0);
    }

    protected override void OnFrame() => CountDown();

    // Read from the clock, so that neither a hidden map nor a paused program lets it fall behind.
    private void CountDown()
    {
        if (restOfTime < 0) return;
        var seconds = (int)Math.Ceiling((nextGift - Now).TotalSeconds);
        if (seconds <= 0) updateGaybar();
        else if (seconds != restOfTime) gaybarTime.Value = GameUtilTool.GetTimebySecoundToTime(restOfTime = seconds, true);
    }
}
