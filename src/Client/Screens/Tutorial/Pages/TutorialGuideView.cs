namespace Yorunami.Client;

/// <summary>The window in which the player leafs through a guide's pages.</summary>
public sealed partial class TutorialGuideView : Component
{
    private const float FadeSeconds = 1;

    [Wired] public SceneObject pagePrefab = null!, pagePogintPrefab = null!;
    [Wired] public Button okBtn = null!;

    /// <summary>To the page before, and to the next.</summary>
    [Wired] public Button leftBtn = null!, RightBtn = null!;

    [Wired] public GridLayout pageGrid = null!, pagePointGrid = null!;
    [Wired] public AlphaGroup canvasGroup = null!;
    [Wired] public TutorialGuideScrollRect rect = null!;

    private readonly List<MPoint> points = [];
    private readonly List<MPage> pages = [];
    private Action? closeHandle, putAway;
    private Tween? fade;

    public int index { get; private set; }
    public float curAmValue { get; private set; }

    /// <summary>Open, or on its way there.</summary>
    public bool isOpen { get; private set; }

    private float PageWidth => pageGrid.CellSize.X + pageGrid.Spacing.X;

    /// <param name="close">Runs when the window has closed. Without one, the whole overlay goes with the window.</param>
    /// <param name="putAway">Runs as soon as the player closes the window, and not if it goes with the game.</param>
    public void Init(List<MMainTutorialStep> list, Action? close, Action? putAway = null)
    {
        (closeHandle, this.putAway) = (close, putAway);
        Owner.SetActive(true);
        Fill(list);
        rect.Init(PageWidth, PageWidth, list.Count, MoveToBack);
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

    public void AmOpenOrClose(bool io)
    {
        isOpen = io;
        if (io) Owner.SetActive(true);
        fade?.Kill();
        fade = Tween.Number(this, curAmValue, io ? 1 : 0, FadeSeconds, AmUpdate).Eased(Ease.OutExpo).Unscaled().OnComplete(AmEnd);
    }

    public void AmUpdate(float value) => canvasGroup.Alpha = curAmValue = value;

    public void AmEnd()
    {
        okBtn.Enabled = rect.Enabled = isOpen;
        if (isOpen) return;
        if (closeHandle is null)
        {
            TutorialViewController.Inst.CloseTutorialView();
            GlobalManager.GetInstance().CheckedIsNewDay();
            return;
        }

        closeHandle();
        Owner.SetActive(false);
    }

    protected override void OnCreated()
    {
        AmUpdate(0);
        okBtn.Enabled = rect.Enabled = false;
    }

    // Whoever has closed the game has not put them away.
    protected override void OnDisabled()
    {
        if (Device.IsPlaying) GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDisable, this);
    }

    // A screen asks for its pages as it begins to open; they must not show over the one that it replaces.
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
            pages.Add(pagePrefab.Copy(pageGrid.Owner).Add<MPage>());
            pages[^1].Init(record);
        }
    }

    private void Leaf(int by) => MoveToIndex(index + by);
}
