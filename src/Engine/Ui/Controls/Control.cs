namespace Yorunami.Engine;

/// <summary>
/// Something the player operates. It answers hover and press only in how it is drawn, so its scale and colours stay free for
/// others to animate, and its edge does not slip from under the finger.
/// </summary>
public abstract class Control : CanvasGroupStyle, IPressHandler, IHoverHandler
{
    private const float HoverLight = 0.06f, PressShrink = 0.05f, LargestShrink = 16;
    private const float InSeconds = 0.08f, BackSeconds = 0.12f;
    private static readonly Color PressTint = Color.FromRgb(0xDDD0F0);

    private Glide hover, press;

    /// <summary>A control that is not interactable still takes the touch, and does nothing with it.</summary>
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

    /// <summary>Off for what is touched but should not look it, such as the dimmed screen behind a dialog.</summary>
    public bool ShowsFeedback { get; set; } = true;

    /// <summary>
    /// It costs, sells, refuses, removes, skips or ends something. So it has to be read, and after each press anew.
    /// </summary>
    public bool IsGrave { get; set; }

    /// <summary>When it comes to light it has to be in sight for longer: what lay there before is often clicked in haste.</summary>
    public bool NeedsReading { get; set; }

    /// <summary>It says something else after each press, or rests for a moment, and the next one is meant all the same.</summary>
    public bool TakesEveryPress { get; set; }

    /// <summary>
    /// Each click takes back what the last one did, or does it once more, so a double click counts once. Holding it down
    /// does no harm.
    /// </summary>
    public bool MergesDoubleClick { get; set; }

    /// <summary>Whoever goes on clicking from before doesn't mean it, however long it has been there.</summary>
    public bool AwaitsPause { get; set; }

    /// <summary>The alpha of the whole control while it is not interactable.</summary>
    public float DisabledAlpha { get; set; } = 1;

    /// <summary>False while a template or a copy is still filling in values: those are no changes to report.</summary>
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
        brush.Light = HoverLight * hover.Value * (1 - pressed);
        if (pressed == 0) return;
        var shrink = Math.Min(PressShrink, LargestShrink / Math.Max(Transform.Width, 1));
        var centre = Vector2.Transform(Transform.Rect.Centre, brush.ToScreen(Transform));
        brush.WorldToScreen *= Matrix3x2.CreateScale(1 - shrink * pressed, centre);
        brush.Tint *= Color.Lerp(Color.White, PressTint, Math.Max(pressed, 0));
    }
}
