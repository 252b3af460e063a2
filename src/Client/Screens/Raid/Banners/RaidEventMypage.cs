namespace Yorunami.Client;

/// <summary>The raid event's banner on the home screen. A ghost peers over the story button and shakes it.</summary>
public class RaidEventMypage : ListeningComponent
{
    // The animation, in seconds: from 0 on, the ghost bobs. From PulseAt on, the banner pulses. From ShakeAt on, the ghost's hand
    // shakes. From ShineAt on, a shine passes over the banner. After RoundSeconds, the ghost bobs again.
    private const float PulseAt = 1, ShakeAt = 1.8f, ShineAt = 2.5f, RoundSeconds = 3;

    private const float SecondsBeforeFirstRound = 0.1f;
    private const float BobDepth = 17, PulseGrowth = 0.15f, ShakeReach = 7, ShakeTurnsPerSecond = 5, ShineDistance = 260;
    private const float ButtonShakeSeconds = 0.4f;

    // The banner and the ghost.
    private Button btn1 = null!, btn2 = null!;
    private Text surTimeLabel = null!;

    // The shine that passes over the banner.
    private Transform alphImg = null!;

    // The button over which the ghost peers. It is null on the city map, which has none.
    private Transform? storyBtn;

    // Where the moving parts are while they rest. This can be measured only from the first frame on.
    private Vector2 imgGhostPos, imgGhostHandPos, StoryBtnPos, bannerPos, surTimePos;
    private bool knowsPlaces;
    private Action? roundOver;
    private float time;
    private bool? showsRare;

    /// <summary>The seconds until the end of the fever, as the banner shows them, or −1 before the banner shows any.</summary>
    public int surTime { get; private set; } = -1;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    protected Transform content { get; private set; } = null!;
    protected Transform img1 => btn1.Transform;
    private Transform countdown => surTimeLabel.Transform.Parent!;
    protected Transform imgGhost => btn2.Transform;
    protected Transform imgGhostHand { get; private set; } = null!;

    public virtual void Init(Transform view)
    {
        storyBtn = view.Owner.Find("Content/Left_Bottom/StoryBtn")!.Transform;
        content.Position = storyBtn.Position;

        // Puts the ghost directly behind the button.
        btn2.Owner.SetParent(storyBtn.Owner.Parent, keepPlacement: true);
        btn2.Owner.SiblingIndex = storyBtn.Owner.SiblingIndex;
    }

    /// <param name="seconds">The seconds until the end of the fever, or 0 or less if there is no fever.</param>
    public void SetData(int seconds, Action click)
    {
        btn1.SetClickCall(UiSound.Tap + click);
        btn2.SetClickCall(UiSound.Tap + click);
        SetSurTimeLabel(seconds);
        ShowRewards();
    }

    public void View() => SetShown(true);

    public void End() => SetShown(false);

    /// <param name="isRare">Whether the player can fight a rare boss now.</param>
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
        seconds = Math.Max(seconds, 0);
        if (seconds == surTime) return;

        var isFever = seconds > 0;
        var wasFever = surTime > 0;
        var isFirstTime = surTime < 0;
        if (isFirstTime || isFever != wasFever)
        {
            surTimeLabel.Owner.Parent!.SetActive(isFever);
            Part("pos/btn/feverLabel").SetActive(isFever);
            Part("pos/btn/onAir").SetActive(!isFever);
        }

        surTime = seconds;
        GameTimeManager.WriteHours(surTimeLabel, surTime);
    }

    public void FeverEnd() => SetSurTimeLabel(0);

    /// <summary>
    /// Begins the animation anew. It repeats as long as the banner is shown, but <paramref name="complete"/> is called only after
    /// the first round.
    /// </summary>
    public void AmStart(Action? complete)
    {
        time = 0;
        roundOver = complete;
    }

    protected override void OnCreated()
    {
        content = Part("pos").Transform;
        btn1 = Part("pos/btn").Get<Button>()!;
        btn2 = Part("pos/ghost").Get<Button>()!;
        imgGhostHand = Part("pos/ghostHand").Transform;
        alphImg = Part("pos/btn/mask/alph").Transform;
        surTimeLabel = Part("pos/surTime/value").Get<Text>()!;

        // Only the first two parts of the home screen are behind the banner.
        Owner.SiblingIndex = 2;
        Listeners.Add(EngineEventType.RAID_END, RaidEnd);
        Listeners.Add(EngineEventType.RAID_FEVER_START, FeverStart);
        Listeners.Add(EngineEventType.RAID_NEW_STANDING, _ => ShowRewards());
    }

    protected override void OnEnabled()
    {
        // The last battle may have run at another speed.
        Clock.Scale = 1;
        time = -SecondsBeforeFirstRound;
        GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoEnbale, this);
    }

    protected override void OnFrame()
    {
        SwitchRare(Raid.CheckHaveRare());

        // The milliseconds are rounded up to seconds, so that the label shows 0 only when the fever is over.
        SetSurTimeLabel((int)((Raid.SurFeverTime + 999) / 1000));
        if (!knowsPlaces) RememberPlaces();

        time += Clock.UnscaledDelta;
        Pose(time);
        if (time < RoundSeconds) return;

        var complete = roundOver;
        AmStart(complete: null);
        complete?.Invoke();
    }

    protected override void OnDisabled()
    {
        // The ghost belongs to the screen and not to the banner, so it may have been destroyed before the banner.
        if (knowsPlaces && btn2 != null) Pose(0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDestroy, this);
    }

    private static float Progress(float at, float from, float to) => Math.Clamp((at - from) / (to - from), 0, 1);

    private static Vector2 Shake(float at, float seconds)
    {
        var share = Progress(at, ShakeAt, ShakeAt + seconds);
        if (share is 0 or 1) return Vector2.Zero;

        // The part shakes faster up and down than sideways. Otherwise it would only move along a line.
        var turn = (at - ShakeAt) * ShakeTurnsPerSecond * MathF.Tau;
        return new Vector2(MathF.Sin(turn), MathF.Sin(turn * 1.6f)) * ShakeReach * (1 - share);
    }

    private void RememberPlaces()
    {
        knowsPlaces = true;
        imgGhostPos = imgGhost.AnchoredPosition;
        imgGhostHandPos = imgGhostHand.AnchoredPosition;
        bannerPos = img1.AnchoredPosition;
        surTimePos = countdown.AnchoredPosition;
        StoryBtnPos = storyBtn?.AnchoredPosition ?? default;
    }

    private void Pose(float at)
    {
        imgGhost.AnchoredPosition = imgGhostPos - Vector2.UnitY * BobDepth * MathF.Sin(Progress(at, 0, PulseAt) * MathF.PI);

        // The banner grows and shrinks twice, and then keeps its own size.
        var pulse = Progress(at, PulseAt, ShakeAt);
        Pulse(pulse < 1 ? PulseGrowth * Math.Abs(MathF.Sin(pulse * MathF.Tau)) : 0);

        imgGhostHand.AnchoredPosition = imgGhostHandPos + Shake(at, ShineAt - ShakeAt);
        if (storyBtn != null) storyBtn.AnchoredPosition = StoryBtnPos + Shake(at, ButtonShakeSeconds);
        alphImg.AnchoredPosition = new Vector2(ShineDistance * (Progress(at, ShineAt, RoundSeconds) - 0.5f), 0);
    }

    // The banner is near the left edge of the screen. So its left side stays in place while the banner and its countdown grow.
    private void Pulse(float growth)
    {
        var leftSide = bannerPos - Vector2.UnitX * img1.Width / 2;
        Grow(img1, bannerPos);
        Grow(countdown, surTimePos);

        void Grow(Transform part, Vector2 place)
        {
            part.LocalScale = new Vector3(1 + growth);
            part.AnchoredPosition = place + growth * (place - leftSide);
        }
    }

    private SceneObject Part(string path) => Owner.Find(path)!;

    private void SetShown(bool isShown)
    {
        if (IsGone) return;
        btn2.Owner.SetActive(isShown);
        Owner.SetActive(isShown);
    }

    private void ShowRewards()
    {
        var rewards = Raid.UncollectedRewards;
        Part("pos/btn/count").Get<NumberTips>()!.SetMsgNum(rewards);

        var end = GlobalManager.GetTime(Raid.endTime);
        var rewardsLapseSoon = rewards > 0 && Raid.IsLastDay;
        var words = rewardsLapseSoon ? LanguageManager.Get("raidLapsing", end.Day, end.Hour) : LanguageManager.Get("raidNowOn");
        Part("pos/btn/onAir").Get<Text>()!.Value = words;
    }

    private void FeverStart(EngineEvent e) => SetSurTimeLabel((int)e.eventParams!);

    private void RaidEnd(EngineEvent e) => End();
}
