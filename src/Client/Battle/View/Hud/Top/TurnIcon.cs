namespace Yorunami.Client;

/// <summary>The icon of one unit in the <see cref="TurnQueue"/>. It slides forward with the queue.</summary>
public sealed class TurnIcon : Component
{
    private const float Step = 56, GapAfterFirst = 14, FirstScale = 1.28f, DropHeight = 24, GlidePerSecond = 14;

    // Values of Wait for units whose turn it is.
    private const float Acting = -3, LinedUp = -2, AwaitingChoice = -1;

    private static readonly Color Ally = Color.FromRgb(0x37D6C6), Foe = Color.FromRgb(0xFF4468);

    [Wired] public GameImage face = null!;
    [Wired] public Image side = null!;
    [Wired] public AlphaGroup group = null!;

    /// <summary>The mark of a hero who waits for the player's choice. The other units go on acting meanwhile.</summary>
    [Wired] public SceneObject waiting = null!;

    // The icon's place in the queue, or null while it is hidden.
    private int? place;

    public BattleHero Unit { get; private set; } = null!;

    /// <summary>The milliseconds of battle time until the unit can act.</summary>
    public float Wait
    {
        get
        {
            var logic = Unit.mUnitLogic;
            if (Unit.IsActing) return Acting;
            if (logic.status == UnitLogicActionStatus.LineUpAttack) return LinedUp;
            if (logic == BattleManage.GetInstance()?.Queue?.GetContextHero()) return AwaitingChoice;

            // It is unknown when a frozen or sleeping unit will act.
            if (logic.status == UnitLogicActionStatus.BeingControlled) return float.MaxValue;

            // A unit whose reserved skill revives the dead waits until somebody is dead. It is unknown when that will be.
            if (Unit.AwaitedSkill is { } skill && BattleLogic.IsForNobodyYet(logic, skill.mSkillData)) return float.MaxValue;

            var timeToFullEnergy = logic.maxSpeedTime - logic.speedTime;
            return Math.Max(Math.Max(CoolDownLeft, SealLeft), timeToFullEnergy);
        }
    }

    // During a pause the scale is 0, and normal speed is assumed.
    private static float BattleSpeed => Math.Max(Clock.Scale, 1);

    // In milliseconds of battle time. The skill itself counts seconds of real time.
    private float CoolDownLeft => (Unit.AwaitedSkill?.nowCDTime ?? 0) * 1000 * BattleSpeed;

    private float SealLeft => Unit.AwaitedSkill is { isDisable: true } ? Unit.mUnitLogic.SealLeft : 0;

    public static float OffsetOf(int index) => index == 0 ? 0 : GapAfterFirst + index * Step;

    public void Follow(BattleHero unit)
    {
        Unit = unit;
        side.Color = unit.IsFriend ? Ally : Foe;
        face.ResetSprite(UIIconFactory.BATTLE_UNIT_ICON_ATLAS, unit.mUnitLogic.unitData.imageResourceName);
    }

    public void Hide()
    {
        place = null;
        group.Alpha = 0;
    }

    public void GlideTowards(int index)
    {
        var target = new Vector3(OffsetOf(index), 0, 0);
        var scale = new Vector3(index == 0 ? FirstScale : 1);

        // An icon that moves back by a single place slides there. If it moves further back or was hidden, it drops in from above.
        var dropsIn = place is null || index > place + 1;
        if (dropsIn)
        {
            Transform.LocalPosition = target with { Y = DropHeight };
            Transform.LocalScale = scale;
            group.Alpha = 0;
        }

        place = index;
        waiting.SetActive(Wait == AwaitingChoice);
        var share = Math.Min(1, GlidePerSecond * Clock.UnscaledDelta);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, target, share);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, scale, share);
        group.Alpha = float.Lerp(group.Alpha, 1, share);
    }
}
