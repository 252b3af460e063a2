namespace Yorunami.Client;

/// <summary>
/// The base of the movements with which views appear and disappear. A movement removes itself when it has ended. A view that
/// disappears gets no touches any more.
/// </summary>
public abstract class ViewAnimation : Component, IViewAnimation
{
    /// <summary>The scales at the start and at the end of a <see cref="ScaleViewAnimation"/>.</summary>
    public Vector3 startVector3 = Vector3.One, endVector3 = Vector3.One;
    public float moveInTime = 0.2f, moveOutTime = 0.2f;

    private Tween? tween;

    public Action? OnStartHandler { get; set; }
    public Action? OnCompleteHandler { get; set; }

    protected bool m_isMoveIn { get; private set; }
    protected AlphaGroup Group => field ??= Owner.GetOrAdd<AlphaGroup>();
    protected float Duration => m_isMoveIn ? moveInTime : moveOutTime;

    /// <summary>
    /// Stops a view's movements before they call their <see cref="OnCompleteHandler"/>. Otherwise a view that is opened again
    /// while it disappears would still be hidden at the end.
    /// </summary>
    public static void CancelOn(SceneObject view)
    {
        foreach (var move in view.Components.OfType<ViewAnimation>()) move.Destroy();
    }

    public virtual IViewAnimation MoveIn()
    {
        m_isMoveIn = true;
        return this;
    }

    public virtual IViewAnimation MoveOut()
    {
        m_isMoveIn = false;
        Group.TakesTouches = false;
        return this;
    }

    /// <summary>Sets the tween of the movement. Subclasses call this when they start.</summary>
    protected void InitEvent(Tween move)
    {
        tween = move.Unscaled();
        tween.OnStart(() => OnStartHandler?.Invoke());
        tween.OnComplete(() =>
        {
            OnCompleteHandler?.Invoke();
            Destroy();
        });
    }

    protected override void OnDestroyed()
    {
        tween?.Kill();

        // The view's object may be used again, and then it needs touches.
        if (!m_isMoveIn) Group.TakesTouches = true;
    }
}
