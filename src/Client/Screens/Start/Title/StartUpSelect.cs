namespace Yorunami.Client;

/// <summary>The title screen. A new player never sees it: it closes at once, and registration follows.</summary>
public sealed class StartUpSelect : GameView
{
    private const string Music = SoundUtilName.OPENING;
    private const float LogoSeconds = 0.5f, MenuSeconds = 0.2f, PulseSeconds = 0.3f, CurtainSeconds = 0.25f;
    private const float MusicFadeSeconds = 0.5f;
    private const float ArrowX = 178;
    private const float TuningWay = 300;

    /// <summary>The three groups of the menu, which fade in one after another.</summary>
    [Wired] public AlphaGroup cg1 = null!, cg2 = null!, cg3 = null!;

    /// <summary>The light that spreads when the player starts the story.</summary>
    [Wired] public SceneObject effObj = null!;

    [Wired] public Button btnStory = null!, btnChange = null!;
    [Wired] public Text textChange = null!, textVision = null!, textCopyright = null!;
    [Wired] public Image arrow_l = null!, arrow_r = null!;

    /// <summary>The logo, and a white copy in front of it that fades out.</summary>
    [Wired] public Image logImg = null!, logWhiteImg = null!;

    /// <summary>The light that pulses on the start button. The button's words don't pulse, so that they stay legible.</summary>
    [Wired] public AlphaGroup startBtnImg = null!;

    [Wired] public TitleBand band = null!;

    /// <summary>The ticks and numbers on the radio's dial.</summary>
    [Wired] public Transform dialScale = null!;
    [Wired] public AlphaGroup curtain = null!;

    /// <summary>A picture that hides the title from a new player.</summary>
    [Wired] public SceneObject tutorialGOTO = null!;

    public Action? DelegateCallBack;

    private bool lockBtn;

    private static bool IsNewPlayer => Cookies.GetInstance().IsNewUser();

    public override void Open()
    {
        base.Open();
        if (!IsNewPlayer) UiSound.Play(Music);
    }

    public void onStoryClick() => Leave(StartUpType.Story, SoundUtilName.START, afterSeconds: 2);

    public void onBattleClick() => Leave(StartUpType.Battle, SoundUtilName.START_BATTLE_MODE, afterSeconds: 0.9f);

    public void onChangeClick() => UnlessLocked(AccountViews.OpenDeviceChange);

    public void onBtnConsultationClick() => UnlessLocked(AccountViews.OpenSupport);

    public void ClearAllResources() => UnlessLocked(AccountViews.OpenClearResources);

    /// <summary>Plays the title's opening animation again. This is for developers who work on it.</summary>
    public void TestFun() => logWhiteImg.TweenAlpha(1, 0.01f).OnComplete(StartAnimation);

    protected override void OnAwake()
    {
        tutorialGOTO.SetActive(IsNewPlayer);
        base.OnAwake();
        btnStory.Clicked.Add(onStoryClick);
        btnChange.Clicked.Add(onChangeClick);
        textChange.Value = LanguageManager.Get("jizhongbiangen");
        textCopyright.Value = LanguageManager.Get("copyright");

        // The start has a sound of its own.
        cancelSound = false;
        GameInitialization.GetInstance()?.CloseBGM();
        btnChange.Owner.SetActive(!PlayerData.isHideSNS);
    }

    protected override void OnStart()
    {
        textVision.Value = "Ver." + GlobalManager.GetInstance().gameVersion;
        if (IsNewPlayer) delegateFun();
        else StartAnimation();
    }

    private void UnlessLocked(Action action)
    {
        if (!lockBtn) action();
    }

    private void Leave(int startUpType, string cue, float afterSeconds) => UnlessLocked(() =>
    {
        // Another tap would log in twice.
        LockButtons();
        UiSound.Play(cue);
        DataManage.GetInstance().startUpType = startUpType;
        effObj.SetActive(startUpType == StartUpType.Story);
        band.CheerTogether();
        dialScale.TweenAnchoredX(dialScale.AnchoredPosition.X - TuningWay, afterSeconds).Eased(Ease.InOutCubic);
        Delay(() => FadeCurtain(0, 1), afterSeconds - CurtainSeconds);
        Delay(delegateFun, afterSeconds);
    });

    private void LockButtons()
    {
        lockBtn = true;
        btnStory.Clicked.RemoveAll();
        btnChange.Clicked.RemoveAll();
    }

    private void delegateFun()
    {
        DelegateCallBack?.Invoke();
        Close();
        SoundControll.GetInstance().DeleteFromPlayinglist(Music, MusicFadeSeconds);
    }

    private void FadeCurtain(float from, float to)
    {
        curtain.Alpha = from;
        curtain.Owner.SetActive(true);
        curtain.TweenAlpha(to, CurtainSeconds).OnComplete(() => curtain.Owner.SetActive(to > 0));
    }

    private void StartAnimation()
    {
        FadeCurtain(1, 0);
        band.Enter();
        UiSound.Play(SoundUtilName.GAME_LOG);
        ShowPrompt(false);
        cg1.Alpha = 0;
        cg2.Alpha = 0;
        cg3.Alpha = 0;
        textVision.Alpha = 0;
        logAnimation();
    }

    private void logAnimation()
    {
        logImg.TweenAlpha(1, LogoSeconds).From().Eased(Ease.InOutCubic);
        logWhiteImg.TweenAlpha(0, LogoSeconds).Eased(Ease.InOutCubic);
        logImg.Transform.TweenScale(2, LogoSeconds).From().Eased(Ease.InOutCubic).OnComplete(ShowLogComplete);
        logWhiteImg.Transform.TweenScale(2, LogoSeconds).From().Eased(Ease.InOutCubic);
    }

    private void ShowLogComplete()
    {
        cg1.TweenAlpha(1, MenuSeconds);
        cg2.TweenAlpha(1, MenuSeconds).Delayed(0.1f);
        cg3.TweenAlpha(1, MenuSeconds).Delayed(0.2f);
        textVision.TweenAlpha(1, MenuSeconds).Delayed(0.3f).OnComplete(loopAnimation);
    }

    private void loopAnimation()
    {
        ShowPrompt(true);
        arrow_l.Transform.TweenLocalX(-ArrowX, PulseSeconds).Looped(backAndForth: true);
        arrow_r.Transform.TweenLocalX(ArrowX, PulseSeconds).Looped(backAndForth: true);
        startBtnImg.TweenAlpha(0.5f, PulseSeconds).Looped(backAndForth: true);
    }

    private void ShowPrompt(bool shown)
    {
        arrow_l.Owner.SetActive(shown);
        arrow_r.Owner.SetActive(shown);
        startBtnImg.Owner.SetActive(shown);
    }
}
