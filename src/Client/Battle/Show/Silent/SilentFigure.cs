/*
 * Takes its points from the position of the unit's object, so callers get usable places although
 * nothing is drawn.
 */
namespace Yorunami.Client;

public sealed class SilentFigure(BattleHero unit) : IUnitFigure
{
    /// <summary>
    /// One unit above the object: at (2, 0, 5) this gives (2, 1, 5).
    /// </summary>
    public Vector3 Top => unit.Transform.Position + Vector3.UnitY;

    public Vector3 TopAtRest => Top;

    public Vector3 Waist => unit.Transform.Position;

    public float Size => 1;

    public Vector3 PointOf(string name) => unit.Transform.Position;

    public void Enter() { }

    public void ShowHpChange(HpChange change) { }

    public void ShowBuff(ShownBuff buff) { }

    public void RemoveBuff(ShownBuff buff) { }

    public void FlashBuff(MAttachBuff buff) { }

    public void Die() { }

    public void Revive() { }

    public void Win(bool isLastWave) { }
}
