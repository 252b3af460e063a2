namespace Yorunami.Client;

/// <summary>One unit in the <see cref="TurnQueue"/>. It slides forward, and drops in when it goes to the back.</summary>
public sealed class TurnIcon : Component
{
    private const float Step = 56, GapAfterFirst = 14, FirstScale = 1.28f, DropHeight = 24, Glide = 14;
    private const float Acting = -3, LinedUp = -2, Offered = -1;

    private static readonly Color Ally = Color.FromRgb(0x37D6C6), Foe = Color.FromRgb(0xFF4468);

    [Wired] public GameImage face = null!;
    [Wired] public Image side = null!;
    [Wired] public AlphaGroup group = null!;

    /// <summary>Says that the place at the front holds nobody up: the others act while the player chooses.</summary>
    [Wired] public SceneObject waiting = null!;

    private int? place;

    public BattleHero Unit { get; private set; } = null!;

    /// <summary>Milliseconds until the unit can act; below 0 once it is its turn.</summary>
    public float Wait => Unit.mUnitLogic switch
    {
        _ when Unit.IsActing => Acting,
        { status: UnitLogicActionStatus.LineUpAttack } => LinedUp,
        var logic when logic == BattleManage.GetInstance()?.Queue?.GetContextHero() => Offered,
        { status: UnitLogicActionStatus.BeingControlled } => float.MaxValue,
        var logic when Unit.AwaitedSkill is { } skill && BattleLogic.IsForNobodyYet(logic, skill.mSkillData) => float.MaxValue,
        var logic => Math.Max(Math.Max(CoolDownLeft, SealLeft), logic.maxSpeedTime - logic.speedTime),
    };

    // Cool-downs run on real time, energy on the battle's.
    private float CoolDownLeft => (Unit.AwaitedSkill?.nowCDTime ?? 0) * 1000 * Math.Max(Clock.Scale, 1);

    private float SealLeft => Unit.AwaitedSkill is { isDisable: true } ? Unit.mUnitLogic.SealLeft : 0;

    public static float PlaceOf(int index) => index == 0 ? 0 : GapAfterFirst + index * Step;

    public void Follow(BattleHero unit)
    {
        Unit = unit;
        side.Color = unit.IsFriend ? Ally : Foe;
        face.ResetSprite(UIIconFactory.BATTLE_UNIT_ICON_ATLAS, unit.mUnitLogic.unitData.imageResourceName);
    }

    public void Hide() => (place, group.Alpha) = (null, 0);

    public void StandAt(int index)
    {
        var (target, scale) = (new Vector3(PlaceOf(index), 0, 0), new Vector3(index == 0 ? FirstScale : 1));
        if (place is null || index > place + 1)
            (Transform.LocalPosition, Transform.LocalScale, group.Alpha) = (target with { Y = DropHeight }, scale, 0);
        place = index;
        waiting.SetActive(Wait == Offered);
        var share = Math.Min(1, Glide * Clock.UnscaledDelta);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, target, share);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, scale, share);
        group.Alpha = float.Lerp(group.Alpha, 1, share);
    }
}
