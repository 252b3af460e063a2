namespace Yorunami.Client;

/// <summary>
/// The base of every screen and popup. A view that is closed and opened again within five seconds is the same object and
/// does not start again: load what it shows in <see cref="OnOpening"/>.
/// </summary>
public partial class GameView : Component
{
    private const float BehindModelsZ = 800;

    /// <summary>Blocks touches behind a dialog; off while the view moves.</summary>
    public Image? mask;

    public bool IsDialog;

    /// <summary>Opened on top of this view as soon as this one has opened.</summary>
    public GameView? nextGameView;

    /// <summary>The back key may reach this view.</summary>
    public bool escapeFlg = true;

    public bool cancelSound = true;
    public bool isShowModelDemand = true;

    /// <summary>Until its start step has run.</summary>
    public bool isFirstInitialize { get; private set; } = true;

    /// <summary>A view opened above this one never hides it.</summary>
    public bool isNoHideByChildPanel { get; protected set; }

    public ViewPriority priority { get; protected set; }

    /// <summary>The view hides the one beneath it, and opens and closes behind the page-change overlay.</summary>
    public bool isHideParentPanel { get; protected set; }

    /// <summary>Whether the back key does anything on this view now. A running guide keeps it from all but message boxes.</summary>
    public virtual bool TakesBackKey => escapeFlg && Stage == ViewStage.Shown && TutorialViewController.Inst.curLogic is null;

    /// <summary>False while something has to end first.</summary>
    protected virtual bool MayClose => true;

    /// <summary>It opens without the page-change overlay, because something else covers the screen by then.</summary>
    protected bool opensCovered { get; init; }

    /// <summary>The view opens inside the view on top.</summary>
    public bool isChildPanel { get; set; }

    public ViewStack childViewStack { get; } = new();

    /// <summary>The open view of that class, if there is one. Between two scenes there is none.</summary>
    public static T? TryGetView<T>() where T : GameView => SceneConstant.UIContainer == null ? null
        : SceneConstant.UIContainer.Children.Select(child => child.Get<T>()).FirstOrDefault(view => view is { IsClosed: false });

    public virtual void Show()
    {
        Advance(ViewStage.Arriving);
        ShowWithChildren();
        if (!isFirstInitialize) InitComplete();
    }

    /// <summary>Called on a child panel whose parent comes back.</summary>
    public virtual void ShowAndRefresh() => ShowWithChildren();

    public virtual void Hide()
    {
        Owner.SetActive(false);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
        foreach (var child in childViewStack.TopDown()) child.Owner.SetActive(false);
    }

    public virtual void Open()
    {
        if (!Enter(ViewStage.Awaited)) return;
        isOpenUI = true;
        atEveryOpening.Resume();
        if (isHideParentPanel && nextGameView == null && !opensCovered)
        {
            Owner.SetActive(false);
            BehindOverlay(OnOpen);
            return;
        }
        OnOpen();
        if (nextGameView == null) return;
        Owner.SetActive(false);
        nextGameView.Open();
        nextGameView = null;
    }

    /// <summary>Does nothing on a view that is closed already, or may not close now.</summary>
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

    /// <summary>None means that the move is already over.</summary>
    public virtual IViewAnimation? PlayMoveInAnimation()
    {
        MoveInStart();
        MoveInComplete();
        return null;
    }

    /// <inheritdoc cref="PlayMoveInAnimation()"/>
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

    /// <summary>Set the view's flags, then call this one: it keeps the view hidden until it is opened.</summary>
    protected virtual void OnAwake() => Owner.SetActive(false);

    /// <summary>At every opening, as soon as the view is shown: the first time, that is before <see cref="OnStart"/>.</summary>
    protected virtual void OnOpening() { }

    protected virtual void OnStart() { }

    /// <summary>Each frame, once the view has finished showing.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>Presses the button that <see cref="TakesEsc"/>. Only what has none needs a way back of its own.</summary>
    protected virtual void OnBackKey()
    {
        if (TakesEsc.Foremost is { } button) Shortcut.Press(button);
    }

    /// <summary>Once for each opening, with the view still in its place.</summary>
    protected virtual void OnClosing() { }

    /// <summary>Once for each opening, when others may take the view's place.</summary>
    protected virtual void OnClosed() { }

    // Child panels go with their parent's object. Closing them would sound, long after the player left this view.
    protected virtual void OnDestroy()
    {
        childViewStack.Clear();
        MemoryOptimize.GetInstance().RemoveGameView(Owner.Name);
    }

    protected virtual void OnMoveOutComplete() { }

    protected virtual void OnMoveInComplete() { }

    protected virtual void OnMoveInStart() { }

    protected virtual void OnMoveOutStart() { }

    protected sealed override void OnCreated()
    {
        isChildPanel = false;
        SetUp(OnAwake);
    }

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

    private void OnOpen()
    {
        ViewController.GetInstance().Show(this);
        if (!isShowModelDemand) Transform.LocalPosition = Transform.LocalPosition with { Z = BehindModelsZ };
        EngineLog.Guard(OnOpening, this);
    }

    private void ViewControllerClose() => ViewController.GetInstance().Close(this);

    private void InitComplete()
    {
        EngineLog.Info(
            $"{Owner.Name}  this.nextGameView:{nextGameView?.gameViewState} this.isHideParentPanel{isHideParentPanel}");
        if (nextGameView != null && nextGameView.gameViewState != GameViewState.CLOSE) return;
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
        Advance(ViewStage.Covered);
        mask?.Enabled = true;
        OnMoveOutComplete();
    }
}
