namespace Yorunami.Client;

/// <summary>The plate over a unit's head. A boss has only the target mark: its bars are at the top of the screen.</summary>
public sealed class UnitPlate : Component
{
    private const float FadePerSecond = 5, GlidePerSecond = 12;

    // From the figure's top to the plate's lower edge. The y axis points up, so the plate begins a little below the top.
    private static readonly Vector2 OverHead = new(0, -6);

    private static readonly Vector2 FromAboveToBesideBars = new(-92, -32);

    [Wired] public AlphaGroup bars = null!;
    [Wired] public Gauge hp = null!;
    [Wired] public Image energy = null!;
    [Wired] public SceneObject energyFull = null!, ownRim = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public BuffRow buffs = null!;
    [Wired] public Transform markSpot = null!;
    [Wired] public TargetMark mark = null!;

    private Vector2 markHome;

    private float lift;

    public BattleHero Unit { get; private set; } = null!;

    private bool HasBars => Unit is { HasFallen: false, mUnitLogic.isBoss: false, SecondsToEnter: 0 };

    private static bool HasPartner => BattleData.GetInstance().questData is BattlePVPQuestData { friendPVPData: not null };

    private float BuffsHeight => buffs.IsEmpty ? 0 : buffs.Transform.Height;

    public void Attach(BattleHero unit)
    {
        Unit = unit;
        buffs.Unit = unit;
        markHome = markSpot.AnchoredPosition;
        markSpot.LocalScale = new Vector3(unit.Figure.Size);
        Owner.Name = unit.mUnitLogic.unitUIName;
        element.Show(unit.mUnitLogic.elementalType);
        ownRim.SetActive(HasPartner && BattleManage.IsOwn(unit.mUnitLogic));
    }

    /// <param name="covers">The parts of the HUD under which a target mark couldn't be read.</param>
    internal void Follow(FreeRoom room, List<Transform> covers)
    {
        // The plate keeps room free where its unit rests. Otherwise other plates would jump whenever a unit runs past them.
        var layer = Transform.Parent!;
        var rest = layer.PlaceOf(Unit.Figure.TopAtRest) + OverHead;
        var box = new Rect(rest.X - Transform.Width / 2, rest.Y, Transform.Width, Transform.Height + BuffsHeight);

        // The plate glides up until it is clear of the plates that took their room before it.
        var wantedLift = HasBars ? room.Take(box) : 0;
        lift = float.Lerp(lift, wantedLift, Math.Min(1, GlidePerSecond * Clock.UnscaledDelta));
        Transform.SnapTo(layer.PlaceOf(Unit.Figure.Top) + OverHead + new Vector2(0, lift));
        ShowBars(Unit.mUnitLogic);
        mark.Follow(Unit);

        // The mark must be in its usual place to find out whether it is covered there.
        markSpot.AnchoredPosition = markHome + new Vector2(0, BuffsHeight);
        if (mark.Owner.ActiveSelf && IsMarkCovered(covers)) markSpot.AnchoredPosition = markHome + FromAboveToBesideBars;
    }

    private bool IsMarkCovered(List<Transform> covers)
    {
        foreach (var cover in covers)
        {
            if (cover.Owner.IsActive && cover.ScreenRect.Overlaps(markSpot.ScreenRect)) return true;
        }

        return false;
    }

    private void ShowBars(UnitLogic logic)
    {
        var fade = FadePerSecond * Clock.Delta;
        bars.Alpha = Math.Clamp(HasBars ? bars.Alpha + fade : bars.Alpha - fade, 0, 1);
        hp.Show(Unit.ShownHp, logic.maxHP);
        energy.Fill = logic.GetEnergy();
        energyFull.SetActive(logic.IsEnergyFull);
    }
}
