namespace Yorunami.Client;

/// <summary>The loading screen, with changing pictures, tips and a progress bar. It lies above all views.</summary>
public sealed class ChangeSceneLoading : Component
{
    private const float FadeInSeconds = 0.18f, FadeOutSeconds = 0.3f;

    private static readonly Wait Moment = Wait.UnscaledSeconds(0.02f);

    [Wired] public AlphaGroup group = null!;
    [Wired] public TouchArea touches = null!;
    [Wired] public GameImage bg = null!;

    /// <summary>The previous picture, which lies over <see cref="bg"/> and fades out.</summary>
    [Wired] public GameImage bgInterim = null!;

    /// <summary>The picture that is shown if no other can be loaded.</summary>
    [Wired] public Sprite plainBg = null!;

    [Wired] public Text tipText = null!, tipsTitleTxt = null!;
    [Wired] public SceneObject tipPanel = null!;

    [Wired] public ProgressBar progressBar = null!;
    [Wired] public SceneObject circleBar = null!;
    [Wired] public Text textPrompt = null!, remark = null!, circleText = null!;
    [Wired] public Counter percentText = null!;

    private List<MTips> tipsListCurrentText = [];
    private List<MTipsBg> tipsListCurrentBg = [];
    private string progressTitle = "";

    // The fading out of bgInterim.
    private Tween? tw;

    private Tween? screenFade;
    private bool isFadingOut;
    private EMTipsType occasion;

    /// <summary>Whether the loading screen is up. While it fades out, the player can use the views already.</summary>
    public bool IsUp => Owner.IsActive && !isFadingOut;

    public bool CoversAll => IsUp && group.Alpha >= 1;

    /// <summary>Shows the loading screen until its progress bar is full.</summary>
    /// <param name="type">The occasion, which decides the pictures, the tips and the layout.</param>
    /// <param name="isSceneChange">Whether another scene is loaded behind the loading screen.</param>
    public IEnumerable<Wait> StartLoading(EMTipsType type, bool isSceneChange)
    {
        // If the next step of the same loading follows at once, picture and tip stay, since nobody could have read them yet.
        var goesOn = IsUp && type == occasion;
        occasion = type;
        if (isFadingOut) EndFade();
        if (!goesOn)
        {
            CancelAllDelayed();
            ChangeBg(type);
        }

        // This wait is as old as the game. Nobody knows its reason any more.
        yield return Moment;
        FadeIn();
        if (isSceneChange) SceneConstant.sceneController.StartLoading();
        progressBar.OnCompleteCallBack = () => SceneConstant.routineHost.StartRoutine(OnCompleteCallBack());
        if (!goesOn) SetTipsText(type);
        LayOut(type);

        // This download follows the tutorial's first battle, whose views may still be there.
        if (type == EMTipsType.GAME_FIRST_ALL_DOWNLOAD) GameUtilTool.ClearChild(SceneConstant.UIContainer);
        progressTitle = LanguageManager.Get("xiazaizhong");
    }

    public void SetProgress(int percent, string text)
    {
        progressBar.SetValue(percent / 100f);
        progressBar.SetText(text == "" ? "" : progressTitle + text);
    }

    public void ShowShortLoading() => circleBar.SetActive(true);

    public void Hide()
    {
        CancelAllDelayed();
        tw?.Kill();
        EndFade();
        Owner.SetActive(false);
        circleBar.SetActive(false);
        bg.DestroySprite();
        bgInterim.DestroySprite();
        bg.Sprite = null;
        bgInterim.Sprite = null;
    }

    protected override void OnFrame() => percentText.Show(progressBar.ShownPercent);

    private IEnumerable<Wait> OnCompleteCallBack()
    {
        while (IsUp && !CoversAll) yield return Moment;

        // This removes the old views and, if another scene was loaded, lets it begin.
        SceneConstant.sceneController.LoadingComplete();

        // The new scene needs a moment to appear.
        yield return Moment;
        isFadingOut = true;
        touches.Enabled = false;
        FadeTo(0, FadeOutSeconds).OnComplete(Hide);
    }

    private void FadeIn()
    {
        if (!Owner.ActiveSelf) group.Alpha = 0;
        Owner.SetActive(true);
        FadeTo(1, FadeInSeconds);
    }

    private Tween FadeTo(float alpha, float seconds)
    {
        screenFade?.Kill();
        screenFade = group.TweenAlpha(alpha, seconds).Eased(Ease.InOutSine).Unscaled();
        return screenFade;
    }

    private void EndFade()
    {
        screenFade?.Kill();
        isFadingOut = false;
        touches.Enabled = true;
        progressBar.Reset();
    }

    private void LayOut(EMTipsType type)
    {
        var isDownload = type is >= EMTipsType.GAME_TUTORIAL_DOWNLOAD and <= EMTipsType.GAME_SOUND_DOWNLOAD;
        var isStartUp = type == EMTipsType.GAME_START_LOAD_DATA;

        // At the start-up the bar is only invisible. It still runs, since the scene is shown when the bar is full.
        if (isStartUp) progressBar.Hide();
        else progressBar.Show(isDownload);
        circleBar.SetActive(isStartUp);
        textPrompt.Owner.SetActive(isDownload);
        textPrompt.Value = LanguageManager.Get("download_note");
        remark.Value = LanguageManager.Get("loadingRemark");
        circleText.Value = LanguageManager.Get("LOADING");
        var isFirstDownload = type is EMTipsType.GAME_TUTORIAL_DOWNLOAD or EMTipsType.GAME_FIRST_ALL_DOWNLOAD;
        tipPanel.SetActive(!isFirstDownload && tipText.Value != "");
    }

    private void ChangeBg(EMTipsType type)
    {
        var isFirstPicture = type == EMTipsType.GAME_START_LOAD_DATA && !Owner.ActiveSelf;
        tipsListCurrentBg = Candidates<MTipsBg>(type, record => record.type);
        ShowBg();
        if (bg.Sprite == null) bg.Sprite = plainBg;
        if (!isFirstPicture) return;

        bg.Color = Color.Black;
        bg.TweenColor(Color.White, 1);
    }

    private void ShowBg()
    {
        if (tipsListCurrentBg.Count == 0) return;
        var record = Chance.Pick(tipsListCurrentBg);
        showBgInterim();
        UIIconFactory.GetLoadingBg(record.imageSourceName, bg);
        Delay(ShowBg, record.durationTime);
    }

    private void showBgInterim()
    {
        tw?.Kill();
        bgInterim.Owner.SetActive(Owner.ActiveSelf && bg.Sprite != null);
        if (!bgInterim.Owner.ActiveSelf) return;

        // bg soon frees its picture, unless it is plainBg. The picture stays in memory only because bgInterim loads it too.
        if (bg.Sprite != plainBg) bgInterim.ResetSprite(bg.m_atlasName, bg.m_spriteName, hasDefault: false);
        bgInterim.Sprite = bg.Sprite;
        bgInterim.Color = Color.White;
        tw = bgInterim.TweenAlpha(0, 1).Eased(Ease.Linear).OnComplete(() => bgInterim.Owner.SetActive(false));
    }

    private void SetTipsText(EMTipsType type)
    {
        CancelDelayed(ShowText);
        tipText.Value = "";
        tipsTitleTxt.Value = "";
        tipsListCurrentText = Candidates<MTips>(type, record => record.type);
        ShowText();
    }

    private void ShowText()
    {
        if (tipsListCurrentText.Count == 0) return;
        var record = Chance.Pick(tipsListCurrentText);
        tipText.Value = record.tipsContent;
        tipsTitleTxt.Value = record.title;
        Delay(ShowText, record.durationTime);
    }

    private static List<T> Candidates<T>(EMTipsType type, Func<T, EMTipsType> typeOf) where T : MDataCache
    {
        var table = MasterDataManage.GetMasterDataList<T>();
        if (table is null)
        {
            Log.Err("tipsList = NullReferenceException: Object reference not set to an instance of an object");
            return [];
        }

        return [.. table.Where(record => typeOf(record) == type || typeOf(record) == EMTipsType.GAME_ALL)];
    }
}
