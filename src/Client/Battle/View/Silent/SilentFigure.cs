/*
 * Stands in for a unit's figure when nothing is drawn: its positions are read from the unit's own
 * transform at the moment of asking, and only falling and cheering take time.
 */
namespace Yorunami.Client;

/// <summary>A figure that isn't drawn, but takes its time to fall and to cheer.</summary>
public sealed class SilentFigure(BattleHero unit) : IUnitFigure
{
    private const float DeathLength = 1.2f;
    private const float CheerLength = 1.2f;

    public Vector3 Top => unit.Transform.Position + Vector3.UnitY;

    public Vector3 TopAtRest => Top;

    public Vector3 Waist => unit.Transform.Position;

    public float Size => 1;

    public bool IsEntering => false;

    /// <summary>
    /// Without a model there are no named points, so any name gives the unit's own position.
    /// </summary>
    public Vector3 PointOf(string name) => unit.Transform.Position;

    public void Die(Action finished) => unit.Delay(finished, DeathLength);

    public void Win(bool isLastWave, Action finished) => unit.Delay(finished, CheerLength);

    public void Enter() { }

    public void TakeHit(HpChange change) { }

    public void ShowBuff(ShownBuff buff) { }

    public void RemoveBuff(ShownBuff buff) { }

    public void FlashBuff(MAttachBuff buff) { }

    public void Revive() { }
}
