namespace Yorunami.Client;

/// <summary>
/// How an effect is played: in the colours of which element, in which direction, and on which unit. The unit decides the size.
/// </summary>
/// <param name="Facing">1 when the effect goes to the right, −1 to the left.</param>
/// <param name="Unit">The unit on which the effect is played, or null if it isn't played on a unit.</param>
public readonly record struct EffectStyle(EElementalType Element, int Facing = 1, UnitFigure? Unit = null)
{
    /// <summary>The effect's scale. Effects are made for heroes; on a larger unit they grow, though less than the unit.</summary>
    public float Scale => Unit == null ? 1 : Unit.Size * MathF.Sqrt(Math.Max(1, Unit.Height / Unit.Size));

    internal void ApplyTo(ParticleEffect particles)
    {
        particles.Palette = (Element == EElementalType.unknown ? EElementalType.light : Element).ToString();
        particles.Facing = Facing;
    }
}
