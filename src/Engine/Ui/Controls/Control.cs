namespace Yorunami.Engine;

/// <summary>
/// Something that the player operates. Hovering and pressing change only how it is drawn, not its transform and colours. So other
/// code can animate the transform and colours, and a control that shrinks under the finger still takes the touch.
/// </summary>
public abstract class Control : CanvasGroupStyle, IPressHandler, IHoverHandler
{
    private const float HoverLight = 0.06f;

    // A pressed control shrinks by this share of its size, but its width by at most this many canvas units.
    private const float PressShrink = 0.05f, LargestShrink = 16;

    private const float InSeconds = 0.08f, BackSeconds = 0.12f;
    private static readonly Color PressTint = Color.FromRgb(0xDDD0F0);

    private Glide hover, press;

    /// <summary>If this is off, the control still catches touches, but does nothing.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            InteractableChanged.Invoke(value);
        }
    } = true;

    public Signal<bool> InteractableChanged { get; } = new();

    /// <summary>
    /// Whether the control shows that it is hovered or pressed. Off for what shouldn't look like a control, such as the dimmed
    /// screen behind a dialog.
    /// </summary>
    public bool ShowsFeedback { get; set; } = true;

    /// <summary>
    /// Whether a press costs, sells, refuses, removes, skips or ends something. Such a press counts only if the control has been
    /// in sight for long enough to be read. After each press, that time begins anew.
    /// </summary>
    public bool IsGrave { get; set; }

    /// <summary>
    /// Whether a press needs the same time as on a grave control, but only if this control has come up under the pointer in the
    /// place of something else. For controls that appear where the player may just be clicking in haste.
    /// </summary>
    public bool NeedsReading { get; set; }

    /// <summary>
    /// Whether the player can press the control several times in quick succession. On other controls a press doesn't count right
    /// after the control has changed, even if the press before has changed it.
    /// </summary>
    public bool TakesEveryPress { get; set; }

    /// <summary>
    /// Whether a double click counts as one click. For controls whose second click would undo or repeat what the first one did.
    /// </summary>
    public bool MergesDoubleClick { get; set; }

    /// <summary>
    /// Whether a press counts only after a pause in clicking. Somebody who clicks on and on doesn't mean this control, however
    /// long it has been in sight.
    /// </summary>
    public bool AwaitsPause { get; set; }

    public float DisabledAlpha { get; set; } = 1;

    /// <summary>Whether the control has all values that its template sets. Only later values are reported as changes.</summary>
    protected bool IsReady { get; private set; }

    public virtual void OnPress(PointerEvent pointer) => press = press.Towards(1, InSeconds);

    public virtual void OnRelease(PointerEvent pointer) => press = press.Towards(0, BackSeconds, Ease.OutBack);

    public virtual void OnEnter(PointerEvent pointer) => hover = hover.Towards(1, InSeconds);

    public virtual void OnExit(PointerEvent pointer) => hover = hover.Towards(0, InSeconds);

    protected override void OnCreated() => IsReady = true;

    protected override void OnDisabled() => hover = press = default;

    internal override void Apply(ref Brush brush)
    {
        if (!Interactable) brush.Tint *= Color.White.WithAlpha(DisabledAlpha);
        if (!Interactable || !ShowsFeedback) return;
        var pressed = press.Value;
        brush.Glow = HoverLight * hover.Value * (1 - pressed);
        if (pressed == 0) return;
        var shrink = Math.Min(PressShrink, LargestShrink / Math.Max(Transform.Width, 1));
        var centre = Vector2.Transform(Transform.Rect.Centre, brush.ToScreen(Transform));
        brush.WorldToScreen *= Matrix3x2.CreateScale(1 - shrink * pressed, centre);

        // On its way back, the value swings a little below 0.
        brush.Tint *= Color.Lerp(Color.White, PressTint, Math.Max(pressed, 0));
    }
}
