namespace Yorunami.Engine;

public class Slider : TrackControl
{
    /// <summary>Stretched from the start of its parent to the value.</summary>
    public Transform? Fill { get; set; }

    public float Min
    {
        get;
        set
        {
            field = value;
            Value = Value;
        }
    }

    public float Max
    {
        get;
        set
        {
            field = value;
            Value = Value;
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
}
