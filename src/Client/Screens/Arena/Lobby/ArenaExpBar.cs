namespace Yorunami.Client;

/// <summary>The points within the class. After a fight it runs once from what they were to what they are.</summary>
public sealed class ArenaExpBar : Component
{
    private const float DelaySeconds = 1.5f, FillSeconds = 0.5f;
    private const int FramesAPoint = 4;

    [Wired] public Image expBar = null!;

    private Text? ptNumTxt;
    private UITimer? timer;
    private int step, oldNowExp, oldMaxExp, newNowExp;

    /// <summary>The label is counting.</summary>
    public bool isPlayerNumAm { get; set; }

    private static DataManage Store => DataManage.GetInstance();

    public static string Label(int now, int max) => $"{now}/<color=#F01A83FF>{max}</color>";

    public void SetValue(float now, float max) => expBar.Fill = now / max;

    public void ShowAnimation(Text label)
    {
        ptNumTxt = label;
        if (timer != null) return;
        timer = Owner.Add<UITimer>();
        (timer.step, timer.StepEvent) = (DelaySeconds, StartAnimation);
    }

    public void StartAnimation()
    {
        timer?.Pause();
        var now = DataManage.Player.arenaData;
        if (Store.StartAPD is not { } before)
        {
            ptNumTxt?.Value = Label(now.classExp, now.maxExp);
            AnimationStep2();
        }
        else if (before.arenaClass < now.arenaClass)
        {
            Run(before.classExp, before.maxExp, before.maxExp, () => Run(0, now.classExp, now.maxExp, AnimationStep2));
        }
        else
        {
            Run(before.classExp, now.classExp, now.maxExp, AnimationStep2);
        }
    }

    public void StopAnimation()
    {
        isPlayerNumAm = false;
        AnimationStep2();
    }

    /// <summary>The fight has been shown: the next visit starts from here.</summary>
    public void AnimationStep2() => Store.StartAPD = DataManage.Player.arenaData;

    protected override void OnFrame()
    {
        if (!isPlayerNumAm || ++step % FramesAPoint != 0) return;
        oldNowExp = Math.Min(oldNowExp + 1, newNowExp);
        isPlayerNumAm = oldNowExp < newNowExp;
        ptNumTxt?.Value = Label(oldNowExp, oldMaxExp);
    }

    private void Run(int from, int to, int max, Action then)
    {
        (oldNowExp, newNowExp, oldMaxExp, isPlayerNumAm) = (from, to, max, true);
        SetValue(from, max);
        expBar.TweenFill((float)to / max, FillSeconds).OnComplete(then);
    }
}
