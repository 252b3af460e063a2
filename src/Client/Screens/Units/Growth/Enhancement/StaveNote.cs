namespace Yorunami.Client;

/// <summary>A material's slot: the unit jumps onto its line of the stave, and runs down that line when it is used.</summary>
public sealed class StaveNote : Component
{
    private const float JumpSeconds = 0.2f, JumpHeight = 150, RunSeconds = 0.42f;

    /// <summary>Where the lines meet, in the stave's picture.</summary>
    private const float EarX = 284;

    [Wired] public FigureItem item = null!;
    [Wired] public Transform body = null!;
    [Wired] public SceneObject vacancy = null!;

    /// <summary>The mark of a material that has the chosen unit's element.</summary>
    [Wired] public Image rateImg = null!;

    [Wired] public ImageScaleAndAlphaEff rateEff = null!;

    /// <summary>From the left of the stave's picture, and from its middle line downwards.</summary>
    public float x, line;

    private Tween? move, run;

    public void Show(UserUnitData? material, bool sharesElement, bool isOpen)
    {
        vacancy.SetActive(material is null && isOpen);
        ShowRate(sharesElement ? material : null);
        if (material is null ? run is { IsDone: false } : item.Shows(material)) return;

        run?.Kill();
        move?.Kill();
        item.SetUnitData(material);
        Land(material is null ? 1 : 0);
        if (material is not null) move = Tween.Number(this, 0, 1, JumpSeconds, Land).Eased(Ease.OutBack);
    }

    public void RunHome(float delay)
    {
        ShowRate(null);
        move?.Complete();
        run = Tween.Number(this, 0, 1, RunSeconds, Run).Eased(Ease.InQuad).Delayed(delay).OnComplete(item.Clear);
    }

    protected override void OnCreated() => Transform.AnchoredPosition = PointAt(x);

    // The curve that the lines of growth/stave are drawn with.
    private Vector2 PointAt(float along)
    {
        var share = Math.Clamp((along - 300) / 260, 0, 1);
        var open = share * share * (3 - 2 * share);
        return new Vector2(along, -(262 - 62 * open + 20 * MathF.Sin((along - 300) / 150) * open + line * (2 + 22 * open)));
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

    private void Land(float share) =>
        (body.AnchoredPosition, body.LocalScale) = (new Vector2(0, (share - 1) * JumpHeight), Vector3.One);

    private void Run(float share)
    {
        body.AnchoredPosition = PointAt(float.Lerp(x, EarX, share)) - PointAt(x);
        body.LocalScale = new Vector3(1 - 0.85f * share * share * share);
    }
}
