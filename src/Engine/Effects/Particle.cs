using System.Text.Json;

namespace Yorunami.Engine;

/// <summary>
/// One piece of an effect. The piece's place and colour depend only on its age. So the same particles can be used whenever the
/// effect is played.
/// </summary>
internal sealed class Particle
{
    // The angle in radians between one seed of a sunflower and the next. It spreads the seeds evenly.
    private const float GoldenAngle = 2.39996f;

    // Radians to add to the direction of the flight, since sprites are drawn with the tip up.
    private const float TipFirst = -MathF.PI / 2, TipLast = MathF.PI / 2;

    // From one piece to the next, its shares of the possible angles and energies grow by these irrational numbers. This spreads
    // the pieces evenly, while random numbers would make clumps.
    private const float AngleStep = 0.618034f, EnergyStep = 0.754878f;

    private const float FirstAngleShare = 0.3f, FirstEnergyShare = 0.5f;

    private const float AllRoundDegrees = 300, DiscFlatness = 0.35f;

    private readonly Color[] colours;
    private readonly Complex start, launch;
    private readonly float turn, orbitAngle;

    // TipFirst or TipLast. It is null for a piece whose turn has nothing to do with its flight.
    private readonly float? turnFromFlight;

    public Particle(EffectRecipe.Emitter emitter, int index, EffectPalette palette, Random looks)
    {
        Emitter = emitter;
        colours = [.. emitter.Colour.Select(palette.Resolve)];

        // Pieces with more energy are faster and live longer.
        var angleShare = (FirstAngleShare + index * AngleStep) % 1;
        var energyShare = (FirstEnergyShare + index * EnergyStep) % 1;
        var heading = float.DegreesToRadians(float.Lerp(emitter.Angle.X, emitter.Angle.Y, angleShare));
        var radius = emitter.Radius * MathF.Sqrt((index + 0.5f) / emitter.Count);

        // Pieces that fly in all directions start on the side to which they fly. All others start anywhere on a flattened disc.
        var isAllRound = emitter.Angle.Y - emitter.Angle.X > AllRoundDegrees;
        var startAngle = isAllRound ? heading : index * GoldenAngle;
        var flatness = isAllRound ? 1 : DiscFlatness;
        var (sin, cos) = MathF.SinCos(startAngle);
        start = new Complex(emitter.Offset.X + cos * radius, emitter.Offset.Y + sin * radius * flatness);
        launch = Complex.FromPolarCoordinates(float.Lerp(emitter.Speed.X, emitter.Speed.Y, energyShare), heading);
        orbitAngle = MathF.Tau * index / emitter.Count;
        Birth = emitter.Delay + emitter.Over * index / emitter.Count;
        Life = float.Lerp(emitter.Life.X, emitter.Life.Y, energyShare);

        if (emitter.Turn.ValueKind == JsonValueKind.Number) turn = emitter.Turn.GetSingle();
        else if (emitter.Turn.ValueEquals("any")) turn = looks.NextSingle() * 360;
        else turnFromFlight = emitter.Turn.ValueEquals("along") ? TipFirst : TipLast;
    }

    public EffectRecipe.Emitter Emitter { get; }

    public float Birth { get; }

    public float Life { get; }

    /// <summary>
    /// The matrix that places a sprite of width 1, with its middle at the origin and y up, in the effect's plane.
    /// </summary>
    public Matrix3x2 PlacementAt(float age)
    {
        // A piece on an orbit counts as flying to the right all the time. So it doesn't turn along its way.
        var (position, velocity) = Emitter.Orbit is { } orbit ? (Circle(orbit, age), Complex.One) : Fly(age);
        var radians = turnFromFlight is { } fromFlight
            ? fromFlight + (float)velocity.Phase
            : float.DegreesToRadians(turn + Emitter.Spin * age);
        var (from, to, share) = Between(Emitter.Size, age / Life);
        return Matrix3x2.CreateScale(float.Lerp(from, to, share)) * Matrix3x2.CreateRotation(radians)
            * Matrix3x2.CreateScale(Emitter.Mirror ? -1 : 1, 1)
            * Matrix3x2.CreateTranslation((float)position.Real, (float)position.Imaginary);
    }

    public Color ColourAt(float age)
    {
        var lived = age / Life;
        var fadeIn = Emitter.Fade.X > 0 ? lived / Emitter.Fade.X : 1;
        var fadeOut = Emitter.Fade.Y > 0 ? (1 - lived) / Emitter.Fade.Y : 1;
        var (from, to, share) = Between(colours, lived);
        return Color.Lerp(from, to, share).WithAlpha(Math.Min(1, Math.Min(fadeIn, fadeOut)));
    }

    // Returns the two values of a curve between which a piece is when it has lived this share of its life. Also returns how far
    // the piece has come from the first value to the second.
    private static (T From, T To, float Share) Between<T>(T[] curve, float lived)
    {
        var place = lived * (curve.Length - 1);
        var index = Math.Min((int)place, curve.Length - 1);
        return (curve[index], curve[Math.Min(index + 1, curve.Length - 1)], place - index);
    }

    private Complex Circle(Vector2 radii, float age)
    {
        var (sin, cos) = MathF.SinCos(orbitAngle + float.DegreesToRadians(Emitter.Swirl * age));
        return start + new Complex(cos * radii.X, sin * radii.Y);
    }

    // The place and the velocity of a flying piece. In both, the real part points to the right, and the imaginary part up.
    private (Complex Position, Complex Velocity) Fly(float age)
    {
        var gravity = new Complex(0, -Emitter.Gravity);

        // Drag and swirl change the velocity: the real part brakes the piece, and the imaginary part turns its direction.
        var dragAndSwirl = new Complex(-Emitter.Drag, float.DegreesToRadians(Emitter.Swirl));

        if (dragAndSwirl == Complex.Zero)
            return (start + launch * age + gravity * (age * age / 2), launch + gravity * age);

        // The acceleration is gravity + dragAndSwirl * velocity. At the steady velocity, the acceleration is zero.
        var steady = -gravity / dragAndSwirl;

        // At this age, the difference between the velocity and the steady velocity is this many times what it was at the launch.
        var shareLeft = Complex.Exp(dragAndSwirl * age);
        var velocity = steady + (launch - steady) * shareLeft;

        // The way from the start is the integral of this velocity over time.
        var position = start + steady * age + (launch - steady) * (shareLeft - 1) / dragAndSwirl;
        return (position, velocity);
    }
}
