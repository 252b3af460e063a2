namespace Yorunami.Engine;

public class Slider : TrackControl
{
    /// <summary>The bar that is stretched from the start of the track to the value.</summary>
    public Transform? Fill { get; set; }

    public float Min
    {
        get;
        set
        {
            field = value;
            KeepInRange();
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            KeepInRange();
        }
    } = 1;

    public bool WholeNumbers { get; set; }

    public override void OnPress(PointerEvent pointer)
    {
        base.OnPress(pointer);
        OnDrag(pointer);
    }

    protected override float Allowed(float wanted) =>
        Math.Clamp(WholeNumbers ? MathF.Round(wanted) : wanted, Min, Math.Max(Min, Max));

    protected override void Follow(float share) => Value = float.Lerp(Min, Max, share);

    protected override void Show()
    {
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        Span(Fill, 0, share);
        Span(Handle, share, share);
    }

    // Setting the value moves it into the new range, reports that, and shows it there.
    private void KeepInRange() => Value = Value;
}
