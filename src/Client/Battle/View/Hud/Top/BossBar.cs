namespace Yorunami.Client;

/// <summary>Shows a boss's HP in layers of different colours. Under the present layer, the next one can be seen.</summary>
public sealed class BossBar : Component
{
    private const float PopScale = 1.8f, PopSeconds = 0.3f;

    [Wired] public SceneObject content = null!;
    [Wired] public Text title = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public Gauge layer = null!;
    [Wired] public Image beneath = null!, energy = null!;
    [Wired] public Counter layersLeft = null!;
    [Wired] public BuffRow buffs = null!;

    /// <summary>The colours of the layers, one for each. The first colour is for the layer that is emptied last.</summary>
    [Wired] public List<Sprite> colours = [];

    private BattleHero? boss;
    private int shownLayers;

    public void Follow(BattleHero unit)
    {
        boss = unit;
        buffs.Unit = unit;
        title.Value = unit.mUnitLogic.unitData.name;
        element.Show(unit.mUnitLogic.elementalType);
    }

    protected override void OnLateFrame()
    {
        content.SetActive(boss != null);
        if (boss == null) return;
        var layers = (float)boss.ShownHp / boss.mUnitLogic.maxHP * colours.Count;
        var whole = Math.Clamp((int)MathF.Ceiling(layers), 1, colours.Count);
        if (whole != shownLayers) TurnTo(whole);
        layer.Show(layers - (whole - 1));
        energy.Fill = boss.mUnitLogic.GetEnergy();
    }

    private void TurnTo(int layers)
    {
        shownLayers = layers;

        // A layer keeps its colour, even if little of it is left.
        layer.full = colours[layers - 1];
        layer.low = colours[layers - 1];
        layer.SkipNextGlide();

        beneath.Sprite = colours.ElementAtOrDefault(layers - 2);
        beneath.Enabled = beneath.Sprite != null;
        layersLeft.Show(layers);
        layersLeft.Transform.LocalScale = new Vector3(PopScale);
        layersLeft.Transform.TweenScale(1, PopSeconds).Eased(Ease.OutBack);
    }
}
