namespace Yorunami.Client;

/// <summary>
/// The bar of the player's points within their arena class. After a fight it runs once from the old points to the new ones.
/// </summary>
public sealed class ArenaExpBar : Component
{
    private const float DelaySeconds = 1.5f, FillSeconds = 0.5f;
    private const int FramesPerPoint = 4;

    [Wired] public Image expBar = null!;

    private Text? ptNumTxt;
    private UITimer? timer;
    private int frames;
    private int shownExp, maxExpOfBar, targetExp;

    /// <summary>Whether the label is counting up.</summary>
    public bool isPlayerNumAm { get; set; }

    private static DataManage Store => DataManage.GetInstance();

    public static string Label(int now, int max) => $"{now}/<color=#F01A83FF>{max}</color>";

    public void SetValue(float now, float max) => expBar.Fill = now / max;

    public void ShowAnimation(Text label)
    {
        ptNumTxt = label;

        // The bar runs only once. After the next fight, a new lobby with a new bar is made.
        if (timer != null) return;
        timer = Owner.Add<UITimer>();
        timer.step = DelaySeconds;
        timer.StepEvent = StartAnimation;
    }

    public void StartAnimation()
    {
        timer?.Pause();
        var now = DataManage.Player.arenaData;

        // StartAPD is what the player has seen last, or null if they haven't been in the lobby since the game started.
        if (Store.StartAPD is not { } before)
        {
            ptNumTxt?.Value = Label(now.classExp, now.maxExp);
            AnimationStep2();
        }
        else if (before.arenaClass < now.arenaClass)
        {
            // First the bar of the old class fills. Then the bar and the label begin again at 0 for the new class, even if the
            // label hasn't counted to the end of the old class yet.
            Run(
                from: before.classExp, to: before.maxExp, max: before.maxExp,
                then: () => Run(from: 0, to: now.classExp, max: now.maxExp, then: AnimationStep2));
        }
        else
        {
            Run(from: before.classExp, to: now.classExp, max: now.maxExp, then: AnimationStep2);
        }
    }

    public void StopAnimation()
    {
        isPlayerNumAm = false;
        AnimationStep2();
    }

    /// <summary>Notes that the player has seen the present points. After the next fight the bar starts from them.</summary>
    public void AnimationStep2() => Store.StartAPD = DataManage.Player.arenaData;

    protected override void OnFrame()
    {
        if (!isPlayerNumAm) return;

        frames++;
        if (frames % FramesPerPoint != 0) return;

        shownExp = Math.Min(shownExp + 1, targetExp);
        isPlayerNumAm = shownExp < targetExp;
        ptNumTxt?.Value = Label(shownExp, maxExpOfBar);
    }

    private void Run(int from, int to, int max, Action then)
    {
        shownExp = from;
        targetExp = to;
        maxExpOfBar = max;
        isPlayerNumAm = true;
        SetValue(from, max);
        expBar.TweenFill((float)to / max, FillSeconds).OnComplete(then);
    }
}
