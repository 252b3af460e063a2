namespace Yorunami.Engine;

/// <summary>A control whose value is chosen by moving a handle along a track, which is the handle's parent.</summary>
public abstract class TrackControl : Control, IDragHandler
{
    private float value;

    // A pressed control shrinks. Here the whole track would shrink while the player moves the handle.
    protected TrackControl() => ShowsFeedback = false;

    public Signal<float> Changed { get; } = new();
    public Transform? Handle { get; set; }
    public TrackDirection Direction { get; set; }

    public float Value { get => value; set => Set(value, report: true); }

    private int AxisIndex => Direction is TrackDirection.Rightwards or TrackDirection.Leftwards ? 0 : 1;
    private bool IsReversed => Direction is TrackDirection.Leftwards or TrackDirection.Downwards;

    public void SetSilently(float value) => Set(value, report: false);

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (Interactable) Follow(ShareAt(pointer));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        value = Allowed(value);
        Show();
    }

    /// <summary>The nearest value that the control can take.</summary>
    protected abstract float Allowed(float wanted);

    /// <summary>Sets the value for a pointer at this share of the track.</summary>
    protected abstract void Follow(float share);

    /// <summary>Moves the handle, and all other parts that follow the value.</summary>
    protected abstract void Show();

    /// <summary>The place of the pointer as a share of the track, from its start.</summary>
    protected float ShareAt(PointerEvent pointer)
    {
        var track = Handle?.Parent ?? Transform;
        var share = (track.ScreenToLocal(pointer.Position) - track.Rect.Min)[AxisIndex] / Math.Max(track.Size[AxisIndex], 1);
        return IsReversed ? 1 - share : share;
    }

    /// <summary>Stretches an object between two shares of its parent, the track.</summary>
    protected void Span(Transform? part, float from, float to)
    {
        if (part == null) return;
        part.AnchorMin = part.AnchorMin.WithElement(AxisIndex, IsReversed ? 1 - to : from);
        part.AnchorMax = part.AnchorMax.WithElement(AxisIndex, IsReversed ? 1 - from : to);
    }

    private void Set(float wanted, bool report)
    {
        if (float.IsNaN(wanted)) return;
        var before = value;

        // While a template still sets the values, the control's limits may be missing. OnCreated applies them.
        value = IsReady ? Allowed(wanted) : wanted;
        if (!IsReady) return;
        Show();
        if (report && value != before) Changed.Invoke(value);
    }
}
