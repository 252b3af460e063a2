namespace Yorunami.Client;

/// <summary>A window with pages about a feature, through which the player leafs.</summary>
public sealed partial class TutorialGuideView : Component
{
    private const float FadeSeconds = 1;

    [Wired] public SceneObject pagePrefab = null!, pagePogintPrefab = null!;
    [Wired] public Button okBtn = null!, leftBtn = null!, RightBtn = null!;
    [Wired] public GridLayout pageGrid = null!, pagePointGrid = null!;
    [Wired] public AlphaGroup canvasGroup = null!;
    [Wired] public TutorialGuideScrollRect rect = null!;

    private readonly List<MPoint> points = [];
    private readonly List<MPage> pages = [];
    private Action? closeHandle, putAway;
    private Tween? fade;

    public int index { get; private set; }

    /// <summary>How far the window has faded in, from 0 to 1.</summary>
    public float curAmValue { get; private set; }

    public bool isOpen { get; private set; }

    private float PageWidth => pageGrid.CellSize.X + pageGrid.Spacing.X;

    /// <param name="close">Called when the window has faded out. If this is null, the whole overlay closes then.</param>
    /// <param name="putAway">
    /// Called as soon as the player closes the window. If the game ends while the window is open, this isn't called.
    /// </param>
    public void Init(List<MMainTutorialStep> list, Action? close, Action? putAway = null)
    {
        closeHandle = close;
        this.putAway = putAway;
        Owner.SetActive(true);
        Fill(list);
        rect.Init(viewportWidth: PageWidth, itemWidth: PageWidth, list.Count, MoveToBack);
        MoveToBack(0);
        StartRoutine(Appear());
    }

    public void MoveToIndex(int index)
    {
        var page = Math.Clamp(index, 0, Math.Max(pages.Count - 1, 0));
        Log.Warning(page, index, this.index);
        if (page == this.index) return;
        UiSound.Tap();
        rect.MoveToIndex(page);
    }

    /// <summary>Marks the point of the page that is now in front, and shows the arrows that lead on from there.</summary>
    public void MoveToBack(int index)
    {
        this.index = index;
        foreach (var (page, point) in points.Index()) point.SetOn(page == index);
        leftBtn.Owner.SetActive(index > 0);
        RightBtn.Owner.SetActive(index < pages.Count - 1);
    }

    public void Close()
    {
        if (!isOpen) return;
        putAway?.Invoke();
        AmOpenOrClose(false);
        UiSound.Tap();
    }

    /// <param name="io">True to fade in, false to fade out.</param>
    public void AmOpenOrClose(bool io)
    {
        isOpen = io;
        if (io) Owner.SetActive(true);
        fade?.Kill();
        fade = Tween.Number(this, curAmValue, io ? 1 : 0, FadeSeconds, AmUpdate).Eased(Ease.OutExpo).Unscaled().OnComplete(AmEnd);
    }

    public void AmUpdate(float value)
    {
        curAmValue = value;
        canvasGroup.Alpha = value;
    }

    public void AmEnd()
    {
        okBtn.Enabled = isOpen;
        rect.Enabled = isOpen;
        if (isOpen) return;
        if (closeHandle is null)
        {
            TutorialViewController.Inst.CloseTutorialView();

            // While the pages were open, the news of a new day had to wait.
            GlobalManager.GetInstance().CheckedIsNewDay();
            return;
        }

        closeHandle();
        Owner.SetActive(false);
    }

    protected override void OnCreated()
    {
        AmUpdate(0);
        okBtn.Enabled = false;
        rect.Enabled = false;
    }

    protected override void OnDisabled()
    {
        // When the player has closed the pages, the guide that opened them goes on with this event. The end of the game disables
        // the window too, but then the guide mustn't go on.
        if (Device.IsPlaying) GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDisable, this);
    }

    // A screen asks for its pages when it begins to open. The pages appear only when the screen itself can be seen.
    private IEnumerable<Wait> Appear()
    {
        yield return Wait.NextFrame;
        while (SceneConstant.changePageLoading.IsCovering) yield return Wait.NextFrame;
        AmOpenOrClose(true);
    }

    private void Fill(List<MMainTutorialStep> list)
    {
        foreach (var old in pages.Concat<Component>(points)) old.Owner.DestroyNow();
        pages.Clear();
        points.Clear();
        foreach (var record in list)
        {
            if (list.Count > 1) points.Add(pagePogintPrefab.Copy(pagePointGrid.Owner).Add<MPoint>());
            var page = pagePrefab.Copy(pageGrid.Owner).Add<MPage>();
            page.Init(record);
            pages.Add(page);
        }
    }

    // Called by the template's buttons.
    private void Leaf(int by) => MoveToIndex(index + by);
}
