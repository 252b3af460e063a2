namespace Yorunami.Client;

/// <summary>
/// The base of all screens and popups. If a view is opened again within five seconds, it is the same object and doesn't start
/// again. So load what it shows in <see cref="OnOpening"/>.
/// </summary>
public partial class GameView : Component
{
    private const float BehindModelsZ = 800;

    /// <summary>An image behind a dialog that keeps touches from the view beneath. It is off while the dialog moves.</summary>
    public Image? mask;

    /// <summary>Whether <see cref="mask"/> is on after the view has moved in.</summary>
    public bool IsDialog;

    /// <summary>A view that is opened on top of this one as soon as this one is open, or null.</summary>
    public GameView? nextGameView;

    /// <summary>Whether Esc can close this view.</summary>
    public bool escapeFlg = true;

    /// <summary>Whether closing the view makes a sound.</summary>
    public bool cancelSound = true;

    /// <summary>Whether the view keeps its Z when it is opened. If not, its Z becomes <see cref="BehindModelsZ"/>.</summary>
    public bool isShowModelDemand = true;

    /// <summary>Whether <see cref="OnStart"/> has still to run.</summary>
    public bool isFirstInitialize { get; private set; } = true;

    /// <summary>Whether this view stays visible when another one is opened above it.</summary>
    public bool isNoHideByChildPanel { get; protected set; }

    public ViewPriority priority { get; protected set; }

    /// <summary>Whether this is a whole screen: it hides the view beneath, and a curtain covers the change.</summary>
    public bool isHideParentPanel { get; protected set; }

    /// <summary>Whether Esc does anything on this view now. While a guide runs, it works only in message boxes.</summary>
    public virtual bool TakesBackKey => escapeFlg && Stage == ViewStage.Shown && TutorialViewController.Inst.curLogic is null;

    protected virtual bool MayClose => true;

    /// <summary>Whether a whole screen opens without the curtain, because something else covers the change.</summary>
    protected bool opensCovered { get; init; }

    /// <summary>Whether the view belongs to the one beneath, and is hidden and destroyed with it.</summary>
    public bool isChildPanel { get; set; }

    public ViewStack childViewStack { get; } = new();

    /// <summary>The open view of this class, or null.</summary>
    public static T? TryGetView<T>() where T : GameView
    {
        // Between two scenes there is no container.
        if (SceneConstant.UIContainer == null) return null;

        var views = SceneConstant.UIContainer.Children.Select(child => child.Get<T>());
        return views.FirstOrDefault(view => view is { IsClosed: false });
    }

    /// <summary>
    /// Makes the view appear. This is called when the view is opened, and again when the view that has hidden it is closed.
    /// </summary>
    public virtual void Show()
    {
        EnterUnlessClosed(ViewStage.Arriving);
        ShowWithChildren();

        // The first time, OnStarted calls InitComplete, after the view's set-up.
        if (!isFirstInitialize) InitComplete();
    }

    /// <summary>Called when the view that this one belongs to is shown again.</summary>
    public virtual void ShowAndRefresh() => ShowWithChildren();

    public virtual void Hide()
    {
        Owner.SetActive(false);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        foreach (var child in childViewStack.TopDown()) child.Owner.SetActive(false);
    }

    public virtual void Open()
    {
        var isOpening = Enter(ViewStage.Awaited);
        if (!isOpening) return;

        isOpenUI = true;
        ResumeListening();

        // If another view follows on top, that one is seen, and covers the change itself.
        var needsCurtain = isHideParentPanel && !opensCovered && nextGameView == null;
        if (needsCurtain)
        {
            Owner.SetActive(false);
            BehindOverlay(OnOpen);
            return;
        }

        OnOpen();

        // If the view has closed itself in OnOpen, Close has set nextGameView to null.
        if (nextGameView == null) return;

        // This view is open now, but the player sees only the next one. When the next one is closed, this view is shown again.
        Owner.SetActive(false);
        nextGameView.Open();
        nextGameView = null;
    }

    public virtual void Close()
    {
        if (IsClosed || !MayClose) return;
        OnClosing();
        MarkClosed();
        EngineLog.Info($"{isHideParentPanel} 关闭UI: {Owner.Name}");
        nextGameView = null;
        if (isHideParentPanel) BehindOverlay(ViewControllerClose);
        else ViewControllerClose();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        if (cancelSound) UiSound.Cancel();
        OnClosed();
    }

    public void BackKey()
    {
        if (TakesBackKey) OnBackKey();
    }

    /// <summary>Returns the movement, or null if the view has appeared at once.</summary>
    public virtual IViewAnimation? PlayMoveInAnimation()
    {
        MoveInStart();
        MoveInComplete();
        return null;
    }

    /// <summary>Returns the movement, or null if the view has disappeared at once.</summary>
    public virtual IViewAnimation? PlayMoveOutAnimation()
    {
        MoveOutStart();
        MoveOutComplete();
        return null;
    }

    protected IViewAnimation PlayMoveInAnimation(IViewAnimation animation)
    {
        animation.OnStartHandler += MoveInStart;
        animation.OnCompleteHandler += MoveInComplete;
        return animation.MoveIn();
    }

    protected IViewAnimation PlayMoveOutAnimation(IViewAnimation animation)
    {
        animation.OnStartHandler += MoveOutStart;
        animation.OnCompleteHandler += MoveOutComplete;
        return animation.MoveOut();
    }

    /// <summary>
    /// Called once, when the object is made. Subclasses set the view's options here, and then call the base method, which hides
    /// the view until it is opened.
    /// </summary>
    protected virtual void OnAwake() => Owner.SetActive(false);

    /// <summary>Called whenever the view is opened. The first time, this is before <see cref="OnStart"/>.</summary>
    protected virtual void OnOpening() { }

    /// <summary>Called once, when the view is opened for the first time.</summary>
    protected virtual void OnStart() { }

    /// <summary>Called in each frame after the view has appeared.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>
    /// Called when the player presses Esc. This method presses the button that <see cref="TakesEsc"/> marks. Only a view without
    /// such a button overrides it.
    /// </summary>
    protected virtual void OnBackKey()
    {
        if (TakesEsc.Foremost is { } button) Shortcut.Press(button);
    }

    /// <summary>Called when the view is about to be closed, while it is still open.</summary>
    protected virtual void OnClosing() { }

    /// <summary>
    /// Called when the view was closed. Other views can be opened now, even if this one is still seen until the curtain covers
    /// it.
    /// </summary>
    protected virtual void OnClosed() { }

    protected virtual void OnDestroy()
    {
        // The views that belong to this one are destroyed with it. They aren't closed, since that would make a sound, long after
        // the player has left this view.
        childViewStack.Clear();
        MemoryOptimize.GetInstance().RemoveGameView(Owner.Name);
    }

    protected virtual void OnMoveOutComplete() { }

    protected virtual void OnMoveInComplete() { }

    protected virtual void OnMoveInStart() { }

    protected virtual void OnMoveOutStart() { }

    protected sealed override void OnCreated() => SetUp(OnAwake);

    protected override void OnStarted()
    {
        MemoryOptimize.GetInstance().AddGameView(Owner.Name);
        SetUp(OnStart);
        isFirstInitialize = false;
        InitComplete();
    }

    protected sealed override void OnFrame()
    {
        if (isShowComplete) OnUpdate();
    }

    protected sealed override void OnDestroyed()
    {
        Enter(ViewStage.Gone);
        OnDestroy();
    }

    private void ShowWithChildren()
    {
        Owner.SetActive(true);
        foreach (var child in childViewStack.TopDown()) child.ShowAndRefresh();
    }

    // Opens the view itself, once the curtain covers the screen or if there is none.
    private void OnOpen()
    {
        ViewController.GetInstance().Show(this);
        if (!isShowModelDemand) Transform.LocalPosition = Transform.LocalPosition with { Z = BehindModelsZ };
        EngineLog.Guard(OnOpening, this);
    }

    private void ViewControllerClose() => ViewController.GetInstance().Close(this);

    // Ends the opening: uncovers the screen, and lets the view count as shown.
    private void InitComplete()
    {
        EngineLog.Info(
            $"{Owner.Name}  this.nextGameView:{nextGameView?.gameViewState} this.isHideParentPanel{isHideParentPanel}");

        // If another view follows on top, that one uncovers the screen.
        if (nextGameView != null && !nextGameView.IsClosed) return;
        if (SceneConstant.changePageLoading != null) SceneConstant.changePageLoading.Close();
        FinishArriving();
    }

    private void MoveInStart()
    {
        mask?.Enabled = false;
        OnMoveInStart();
    }

    private void MoveInComplete()
    {
        if (IsDialog && mask == null) throw new InvalidOperationException("mask is null.");

        mask?.Enabled = IsDialog;
        FinishArriving();
        OnMoveInComplete();
    }

    private void MoveOutStart()
    {
        mask?.Enabled = false;
        OnMoveOutStart();
    }

    private void MoveOutComplete()
    {
        EnterUnlessClosed(ViewStage.Covered);

        // While the scene changes, a closed view stays visible. Then its mask keeps touches from the views beneath.
        mask?.Enabled = true;
        OnMoveOutComplete();
    }
}
