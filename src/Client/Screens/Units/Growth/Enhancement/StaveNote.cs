namespace Yorunami.Client;

/// <summary>
/// A slot for a material on the enhancement screen, where the materials are notes on a stave. The unit that is the material jumps
/// onto its line. When it is used up, it runs along the line into the ear of the unit that is enhanced.
/// </summary>
public sealed class StaveNote : Component
{
    private const float JumpSeconds = 0.2f, JumpHeight = 150, RunSeconds = 0.42f, ShrinkageAtEar = 0.85f;
    private const float EarX = 284, LinesPartFromX = 300, LinesPartedAtX = 560;

    private const float LeastLineDistance = 2, GreatestLineDistance = 24;
    private const float MiddleLineAtEar = 262, MiddleLineRise = 62, SwingHeight = 20, SwingLength = 150;

    [Wired] public FigureItem item = null!;
    [Wired] public Transform body = null!;
    [Wired] public SceneObject vacancy = null!;

    /// <summary>The mark of a material that has the chosen unit's element.</summary>
    [Wired] public Image rateImg = null!;

    [Wired] public ImageScaleAndAlphaEff rateEff = null!;

    /// <summary>The distance of the slot from the left edge of the stave's picture.</summary>
    public float x;

    /// <summary>The slot's line, counted downwards from the middle line of the stave.</summary>
    public float line;

    private Tween? move, run;

    /// <summary>Shows a material in the slot, or none. An empty slot is visible only while it can take a material.</summary>
    public void Show(UserUnitData? material, bool sharesElement, bool isOpen)
    {
        vacancy.SetActive(material is null && isOpen);
        ShowRate(sharesElement ? material : null);
        if (item.Shows(material)) return;

        // A unit that still runs is cleared at the end of its way.
        var isRunning = run is { IsDone: false };
        if (material is null && isRunning) return;

        run?.Kill();
        move?.Kill();
        item.SetUnitData(material);
        if (material is null)
        {
            Land(1);
            return;
        }

        Land(0);
        move = Tween.Number(this, 0, 1, JumpSeconds, Land).Eased(Ease.OutBack);
    }

    public void RunIntoEar(float delay)
    {
        ShowRate(null);
        move?.Complete();
        run = Tween.Number(this, 0, 1, RunSeconds, Run).Eased(Ease.InQuad).Delayed(delay).OnComplete(item.Clear);
    }

    protected override void OnCreated() => Transform.AnchoredPosition = PointAt(x);

    // The point of the slot's line at this x position. At the ear, the lines lie close together. To the right they part, rise and
    // swing. The picture growth/stave is drawn with the same formula.
    private Vector2 PointAt(float along)
    {
        var share = Math.Clamp((along - LinesPartFromX) / (LinesPartedAtX - LinesPartFromX), 0, 1);
        var parted = share * share * (3 - 2 * share);
        var lineDistance = LeastLineDistance + (GreatestLineDistance - LeastLineDistance) * parted;
        var swing = SwingHeight * MathF.Sin((along - LinesPartFromX) / SwingLength);
        var middle = MiddleLineAtEar - MiddleLineRise * parted + swing * parted;
        return new Vector2(along, -(middle + line * lineDistance));
    }

    private void ShowRate(UserUnitData? material)
    {
        rateImg.Owner.SetActive(material is not null);
        if (material is null)
        {
            rateEff.Stop();
            return;
        }
        rateImg.Color = material.elementalType.Tones.Main;
        rateEff.Play();
    }

    private void Land(float share)
    {
        body.AnchoredPosition = new Vector2(0, (share - 1) * JumpHeight);
        body.LocalScale = Vector3.One;
    }

    private void Run(float share)
    {
        body.AnchoredPosition = PointAt(float.Lerp(x, EarX, share)) - PointAt(x);
        body.LocalScale = new Vector3(1 - ShrinkageAtEar * share * share * share);
    }
}
