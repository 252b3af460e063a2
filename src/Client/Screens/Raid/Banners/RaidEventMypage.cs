namespace Yorunami.Client;

/// <summary>The event's banner at home, with a ghost that peers over the story button and shakes it.</summary>
public class RaidEventMypage : ListeningComponent
{
    // One round of the motion: the ghost bobs, the banner pulses, the hand shakes, a shine passes.
    private const float PulseAt = 1, ShakeAt = 1.8f, ShineAt = 2.5f, RoundSeconds = 3, StartDelay = 0.1f;
    private const float BobDepth = 17, PulseGrowth = 0.15f, ShakeReach = 7, ShakeTurnsPerSecond = 5, ShineWay = 260;
    private const float ButtonShakeSeconds = 0.4f;

    private Button btn1 = null!, btn2 = null!;
    private Text surTimeLabel = null!;
    private Transform alphImg = null!;
    private Transform? storyBtn;
    private Vector2 imgGhostPos, imgGhostHandPos, StoryBtnPos, bannerPos, surTimePos;
    private Action? roundOver;
    private float time;
    private bool once;
    private bool? showsRare;

    /// <summary>The seconds of fever that it shows.</summary>
    public int surTime { get; private set; } = -1;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    protected Transform content { get; private set; } = null!;
    protected Transform img1 => btn1.Transform;
    private Transform countdown => surTimeLabel.Transform.Parent!;
    protected Transform imgGhost => btn2.Transform;
    protected Transform imgGhostHand { get; private set; } = null!;

    /// <summary>Takes its place on that screen.</summary>
    public virtual void Init(Transform view)
    {
        storyBtn = view.Owner.Find("Content/Left_Bottom/StoryBtn")!.Transform;
        content.Position = storyBtn.Position;
        btn2.Owner.SetParent(storyBtn.Owner.Parent, keepPlacement: true);
        btn2.Owner.SiblingIndex = storyBtn.Owner.SiblingIndex;
    }

    public void SetData(int seconds, Action click)
    {
        btn1.SetClickCall(RaidEventManager.TapBtn + click);
        btn2.SetClickCall(RaidEventManager.TapBtn + click);
        SetSurTimeLabel(Math.Max(seconds, 0));
        ShowRewards();
    }

    public void View() => SetShown(true);

    public void End() => SetShown(false);

    public void SwitchRare(bool isRare)
    {
        if (isRare == showsRare) return;
        showsRare = isRare;
        btn1.Get<GameImage>()!.ResetSprite(UIIconFactory.RAID_EVENT, isRare ? "raidBtn_rare" : "raidBtn");
        Part("pos/btn/common").SetActive(!isRare);
        Part("pos/btn/rare").SetActive(isRare);
    }

    public void SetSurTimeLabel(int seconds)
    {
        if (seconds == surTime) return;
        if (seconds > 0 != surTime > 0 || surTime < 0)
        {
            surTimeLabel.Owner.Parent!.SetActive(seconds > 0);
            Part("pos/btn/feverLabel").SetActive(seconds > 0);
            Part("pos/btn/onAir").SetActive(seconds <= 0);
        }

        surTime = Math.Max(seconds, 0);
        GameTimeManager.WriteHours(surTimeLabel, surTime);
    }

    public void FeverEnd() => SetSurTimeLabel(0);

    /// <summary>Begins the motion anew.</summary>
    /// <param name="complete">Runs after the first round.</param>
    public void AmStart(Action? complete) => (time, roundOver) = (0, complete);

    protected override void OnCreated()
    {
        content = Part("pos").Transform;
        (btn1, btn2) = (Part("pos/btn").Get<Button>()!, Part("pos/ghost").Get<Button>()!);
        (imgGhostHand, alphImg) = (Part("pos/ghostHand").Transform, Part("pos/btn/mask/alph").Transform);
        surTimeLabel = Part("pos/surTime/value").Get<Text>()!;
        Owner.SiblingIndex = 2;
        Listeners.Add(EngineEventType.RAID_END, RaidEnd);
        Listeners.Add(EngineEventType.RAID_FEVER_START, FeverStart);
        Listeners.Add(EngineEventType.RAID_NEW_STANDING, _ => ShowRewards());
    }

    protected override void OnEnabled()
    {
        (Clock.Scale, time) = (1, -StartDelay);
        GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoEnbale, this);
    }

    protected override void OnFrame()
    {
        SwitchRare(Raid.CheckHaveRare());
        SetSurTimeLabel((int)Math.Max((Raid.SurFeverTime + 999) / 1000, 0));
        if (!once) (imgGhostPos, imgGhostHandPos) = (imgGhost.AnchoredPosition, imgGhostHand.AnchoredPosition);
        if (!once) (bannerPos, surTimePos) = (img1.AnchoredPosition, countdown.AnchoredPosition);
        if (!once) (StoryBtnPos, once) = (storyBtn?.AnchoredPosition ?? default, true);
        time += Clock.UnscaledDelta;
        Pose(time);
        if (time < RoundSeconds) return;
        var complete = roundOver;
        AmStart(null);
        complete?.Invoke();
    }

    protected override void OnDisabled()
    {
        if (once && btn2 != null) Pose(0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDestroy, this);
    }

    private static float Progress(float at, float from, float to) => Math.Clamp((at - from) / (to - from), 0, 1);

    private static Vector2 Shake(float at, float seconds)
    {
        var (share, turn) = (Progress(at, ShakeAt, ShakeAt + seconds), (at - ShakeAt) * ShakeTurnsPerSecond * MathF.Tau);
        return share is 0 or 1 ? Vector2.Zero : new Vector2(MathF.Sin(turn), MathF.Sin(turn * 1.6f)) * ShakeReach * (1 - share);
    }

    private void Pose(float at)
    {
        imgGhost.AnchoredPosition = imgGhostPos - Vector2.UnitY * BobDepth * MathF.Sin(Progress(at, 0, PulseAt) * MathF.PI);

        Pulse(PulseGrowth * Math.Abs(MathF.Sin(Progress(at, PulseAt, ShakeAt) % 1 * MathF.Tau)));
        imgGhostHand.AnchoredPosition = imgGhostHandPos + Shake(at, ShineAt - ShakeAt);
        if (storyBtn != null) storyBtn.AnchoredPosition = StoryBtnPos + Shake(at, ButtonShakeSeconds);
        alphImg.AnchoredPosition = new Vector2(ShineWay * (Progress(at, ShineAt, RoundSeconds) - 0.5f), 0);
    }

    // The window's edge is near: the banner and its countdown grow away from it.
    private void Pulse(float growth)
    {
        var edge = bannerPos - Vector2.UnitX * img1.Width / 2;
        Grow(img1, bannerPos);
        Grow(countdown, surTimePos);

        void Grow(Transform part, Vector2 place) =>
            (part.LocalScale, part.AnchoredPosition) = (new Vector3(1 + growth), place + growth * (place - edge));
    }

    private SceneObject Part(string path) => Owner.Find(path)!;

    private void SetShown(bool isShown)
    {
        if (IsGone) return;
        btn2.Owner.SetActive(isShown);
        Owner.SetActive(isShown);
    }

    // On the last day, what has not been collected goes before the news that the event is on.
    private void ShowRewards()
    {
        var (rewards, end) = (Raid.UncollectedRewards, GlobalManager.GetTime(Raid.endTime));
        Part("pos/btn/count").Get<NumberTips>()!.SetMsgNum(rewards);
        Part("pos/btn/onAir").Get<Text>()!.Value =
            rewards > 0 && Raid.IsLastDay ? LanguageManager.Get("raidLapsing", end.Day, end.Hour) : LanguageManager.Get("raidNowOn");
    }

    private void FeverStart(EngineEvent e) => SetSurTimeLabel((int)e.eventParams!);

    private void RaidEnd(EngineEvent e) => End();
}
