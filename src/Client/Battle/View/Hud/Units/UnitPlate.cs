namespace Yorunami.Client;

/// <summary>Over a unit's head: element, HP, energy, buffs and the target mark. A boss has its bars elsewhere.</summary>
public sealed class UnitPlate : Component
{
    private const float FadePerSecond = 5, MarkOverBuffs = 22;

    private static readonly Vector2 OverHead = new(0, -6);

    [Wired] public AlphaGroup bars = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Image energy = null!;
    [Wired] public SceneObject energyFull = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public BuffRow buffs = null!;
    [Wired] public Transform markSpot = null!;
    [Wired] public TargetMark mark = null!;

    private BattleHero unit = null!;
    private Vector2 markHome;

    // After the stage has moved its camera and figures.
    protected override int Order => 1;

    public void Follow(BattleHero followed)
    {
        unit = followed;
        markHome = markSpot.AnchoredPosition;
        Owner.Name = unit.mUnitLogic.unitUIName;
        element.Show(unit.mUnitLogic.elementalType);
        buffs.Unit = unit;
    }

    protected override void OnLateFrame()
    {
        if (unit == null)
        {
            Owner.Destroy();
            return;
        }

        Transform.PlaceOver(unit.Figure.Top, OverHead);
        ShowBars(unit.mUnitLogic);
        mark.Follow(unit);
        markSpot.AnchoredPosition = markHome + new Vector2(0, buffs.IsEmpty ? 0 : MarkOverBuffs);
    }

    private void ShowBars(UnitLogic logic)
    {
        var isShown = !unit.HasFallen && !logic.isBoss;
        bars.Alpha = Math.Clamp(bars.Alpha + (isShown ? 1 : -1) * FadePerSecond * Clock.Delta, 0, 1);
        hp.Show(unit.ShownHp, logic.maxHP);
        energy.Fill = logic.GetEnergy();
        energyFull.SetActive(logic.IsEnergyFull);
    }
}
