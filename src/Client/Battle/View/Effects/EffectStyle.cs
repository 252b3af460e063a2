namespace Yorunami.Client;

/// <summary>How one showing of an effect differs from another.</summary>
/// <param name="Facing">1 when the effect goes to the right, −1 to the left.</param>
/// <param name="Subject">The unit that it plays on.</param>
public readonly record struct EffectStyle(EElementalType Element, int Facing = 1, UnitFigure? Subject = null)
{
    /// <summary>Effects are made for a hero; on a boss they grow, though less than it does.</summary>
    public float Scale => Subject == null ? 1 : Subject.Size * MathF.Sqrt(Math.Max(1, Subject.Height / Subject.Size));

    internal void ApplyTo(ParticleEffect particles)
    {
        particles.Palette = (Element == EElementalType.unknown ? EElementalType.light : Element).ToString();
        particles.Facing = Facing;
    }
}
