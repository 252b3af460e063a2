namespace Yorunami.Client;

/// <summary>One unit as the stage draws it. Target marks are read from its <see cref="BattleHero"/>.</summary>
public interface IUnitFigure
{
    /// <summary>The world point above the head. It follows the unit's way, but not its pose, so that bars stand still.</summary>
    Vector3 Top { get; }

    /// <summary>The same while the unit stands on its place.</summary>
    Vector3 TopAtRest { get; }

    /// <summary>Where numbers stand, clear of the face. Like <see cref="Top"/> it ignores the pose.</summary>
    Vector3 Waist { get; }

    /// <summary>Below 1 on a crowded side.</summary>
    float Size { get; }

    /// <summary>Where a point of the figure, such as "chest", is in the world now.</summary>
    Vector3 PointOf(string name);

    /// <summary>Takes <see cref="BattlePace.Entry"/>, and comes once.</summary>
    void Enter();

    /// <summary>A blow, a healing or a tick of poison reaches the unit.</summary>
    void TakeHit(HpChange change);

    /// <summary>A buff is laid on the unit; its effect stays until it is removed.</summary>
    void ShowBuff(ShownBuff buff);

    void RemoveBuff(ShownBuff buff);

    /// <summary>A buff that is over as soon as it is laid, such as a cleansing.</summary>
    void FlashBuff(MAttachBuff buff);

    /// <summary>Takes <see cref="BattlePace.Fall"/>.</summary>
    void Die();

    /// <summary>Stands the unit up again; this may interrupt <see cref="Die"/>, and may come for one that never fell.</summary>
    void Revive();

    /// <summary>Takes <see cref="BattlePace.CheerAfter"/>.</summary>
    void Win(bool isLastWave);
}
