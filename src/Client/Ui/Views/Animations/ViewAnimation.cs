namespace Yorunami.Client;

/// <summary>
/// A move that builds its tween when it starts, runs on unscaled time, and removes itself at its end. What moves out takes no
/// more touches.
/// </summary>
public abstract class ViewAnimation : Component, IViewAnimation
{
    public Vector3 startVector3 = Vector3.One, endVector3 = Vector3.One;
    public float moveInTime = 0.2f, moveOutTime = 0.2f;

    private Tween? tween;

    public Action? OnStartHandler { get; set; }
    public Action? OnCompleteHandler { get; set; }

    protected bool m_isMoveIn { get; private set; }
    protected AlphaGroup Group => field ??= Owner.GetOrAdd<AlphaGroup>();
    protected float Duration => m_isMoveIn ? moveInTime : moveOutTime;

    /// <summary>
    /// Ends the object's unfinished moves without their handlers: they would hide or return a view that is wanted again.
    /// </summary>
    public static void CancelOn(SceneObject view)
    {
        foreach (var move in view.Components.OfType<ViewAnimation>())
            if (move.OnCompleteHandler != null) move.Destroy();
    }

    public virtual IViewAnimation MoveIn()
    {
        m_isMoveIn = true;
        return this;
    }

    public virtual IViewAnimation MoveOut()
    {
        m_isMoveIn = Group.TakesTouches = false;
        return this;
    }

    protected void InitEvent(Tween move) => tween = move.Unscaled().OnStart(() => OnStartHandler?.Invoke()).OnComplete(() =>
    {
        OnCompleteHandler?.Invoke();
        Destroy();
    });

    protected override void OnDestroyed()
    {
        tween?.Kill();
        if (!m_isMoveIn) Group.TakesTouches = true;
    }
}
