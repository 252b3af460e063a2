namespace Yorunami.Client;

/// <summary>
/// A page that shows a featured unit of a gacha. The unit's figure is flat and can't turn, so a wheel of ornaments turns behind
/// it.
/// </summary>
public sealed class GachaModelItem : Component
{
    private const float FadeFrom = 60, FadeTo = 300;

    [Wired] public FigureStand ModelCont = null!;
    [Wired] public SceneObject UnitEffCont = null!;
    [Wired] public AutoRotation wheel = null!;
    [Wired] public AlphaGroup group = null!;
    [Wired] public Motifs ornaments = null!;
    [Wired] public Sprite coin = null!, postcard = null!;

    public MUnit? data { get; private set; }

    /// <param name="wait">
    /// Seconds until the figure is built. Pages that are out of sight wait, so that they don't hold up the first one.
    /// </param>
    public void SetData(MUnit? unit, GachaCurrencyType currency, float wait)
    {
        data = unit;
        ornaments.Owner.SetActive(unit is not null);
        if (unit is null) return;
        ornaments.Show(unit.mElementalType, PictureOf(currency));
        if (wait > 0) Delay(Build, wait);
        else Build();

        void Build()
        {
            ModelCont.Show(unit.structureData);
            UserModelManager.InitUnitElementEffect(
                unit.mElementalType, UnitEffCont, localPosition: Vector3.Zero, localScale: new Vector3(ModelCont.Height));
        }
    }

    /// <summary>
    /// Fades the unit while it is away from the middle, so that it is invisible before it reaches the banners and the details at
    /// the sides.
    /// </summary>
    public void FadeAtSides()
    {
        var distance = Math.Abs(Transform.LocalPosition.X + Transform.Parent!.LocalPosition.X);
        group.Alpha = Math.Clamp((FadeTo - distance) / (FadeTo - FadeFrom), 0, 1);
    }

    protected override void OnLateFrame() => FadeAtSides();

    // What the ornaments show: a coin for points, a postcard for a ticket, or null for the sign of the unit's element.
    private Sprite? PictureOf(GachaCurrencyType currency)
    {
        if (currency.IsPoints) return coin;
        return currency.IsTicket ? postcard : null;
    }
}
