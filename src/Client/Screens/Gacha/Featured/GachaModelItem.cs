namespace Yorunami.Client;

/// <summary>One featured unit. Its figure is flat, so what turns is the wheel of ornaments behind it.</summary>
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

    /// <param name="wait">Seconds until the figure is built: the pages out of sight must not hold up the first.</param>
    public void SetData(MUnit? unit, GachaCurrencyType currency, float wait)
    {
        data = unit;
        ornaments.Owner.SetActive(unit is not null);
        if (unit is null) return;
        ornaments.Show(unit.mElementalType, currency.IsPoints ? coin : currency.IsTicket ? postcard : null);
        if (wait > 0) Delay(Build, wait);
        else Build();

        void Build()
        {
            ModelCont.Show(unit.structureData);
            UserModelManager.InitUnitElementEffect(unit.mElementalType, UnitEffCont, default, new(ModelCont.Height));
        }
    }

    /// <summary>It is gone before it reaches the banners and the details there.</summary>
    public void FadeAtSides()
    {
        var way = Math.Abs(Transform.LocalPosition.X + Transform.Parent!.LocalPosition.X);
        group.Alpha = Math.Clamp((FadeTo - way) / (FadeTo - FadeFrom), 0, 1);
    }

    protected override void OnLateFrame() => FadeAtSides();
}
