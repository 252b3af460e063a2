namespace Yorunami.Client;

/// <summary>
/// A unit's figure as the stage draws it. Nothing here marks the unit as a target: the figure reads that from its
/// <see cref="BattleHero"/>.
/// </summary>
public interface IUnitFigure
{
    /// <summary>
    /// The point above the unit's head, in the world. It moves with the unit, but not while the unit only breathes, so that bars
    /// stand still.
    /// </summary>
    Vector3 Top { get; }

    /// <summary>The point above the unit's head when the unit stands in its place, in the world.</summary>
    Vector3 TopAtRest { get; }

    /// <summary>
    /// The point where numbers are shown, below the face, in the world. It is the same in every pose.
    /// </summary>
    Vector3 Waist { get; }

    /// <summary>The figure's scale: 1, or less on a crowded side.</summary>
    float Size { get; }

    /// <summary>The present place in the world of a named point of the figure, such as "chest".</summary>
    Vector3 PointOf(string name);

    /// <summary>Brings the unit onto the stage, in the time <see cref="BattlePace.Entry"/>. This is called once.</summary>
    void Enter();

    void ShowHpChange(HpChange change);

    void ShowBuff(ShownBuff buff);

    void RemoveBuff(ShownBuff buff);

    /// <summary>Shows a buff for a moment, such as a cleansing, which is over as soon as it is laid.</summary>
    void FlashBuff(MAttachBuff buff);

    /// <summary>Lets the unit fall, in the time <see cref="BattlePace.Fall"/>.</summary>
    void Die();

    /// <summary>Lets the unit stand up again. It may still be falling, or may not have fallen at all.</summary>
    void Revive();

    /// <summary>
    /// Lets the unit cheer. After the last wave the winners line up first. <see cref="BattlePace.CheerAfter"/> says how long all
    /// this takes.
    /// </summary>
    void Win(bool isLastWave);
}
