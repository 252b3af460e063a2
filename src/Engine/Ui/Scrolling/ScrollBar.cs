namespace Yorunami.Engine;

/// <summary>
/// A bar whose handle the player moves along a track, with a value from 0 to 1. It also works without a scroll area.
/// </summary>
public class ScrollBar : TrackControl
{
    // How far from the handle's start the player holds it, as a share of the track.
    private float grip;

    /// <summary>The share of the track that the handle covers.</summary>
    public float Size
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (IsReady) Show();
        }
    } = 0.2f;

    private float HandleStart => Value * (1 - Size);

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        grip = ShareAt(pointer) - HandleStart;
        if (grip >= 0 && grip <= Size) return;

        // A press beside the handle brings its middle to the pointer.
        grip = Size / 2;
        OnDrag(pointer);
    }

    protected override float Allowed(float wanted) => Math.Clamp(wanted, 0, 1);

    protected override void Follow(float share)
    {
        if (Size < 1) Value = (share - grip) / (1 - Size);
    }

    protected override void Show() => Span(Handle, HandleStart, HandleStart + Size);
}
