using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>
/// The moving body of one figure, hero or creature: a flat stand on its drawing's canvas.
/// Its space is that of the figure's object seen from the front: x right, y up, z towards the viewer, a hero 1 high.
/// </summary>
internal abstract class Puppet(Pose pose, float blinkLength)
{
    /// <summary>A hero is 780 canvas units high.</summary>
    public const float HeroUnit = 1f / 780;

    private const float NarrowestTurn = 0.4f;

    // Looks only: the game's own random source must not depend on who blinks.
    private float untilBlink = 1 + 3 * Random.Shared.NextSingle();

    /// <summary>1 while the enemy stands to the right, −1 to the left.</summary>
    public int Facing { get; set; } = 1;

    /// <summary>Where the clip has carried the stand's foot.</summary>
    public Vector3 Shift => new Vector3(Facing * pose[BodyX], pose[BodyY], 0) * HeroUnit;

    /// <summary>From the drawing's canvas to the figure's space.</summary>
    public abstract Matrix4x4 Stand { get; }

    /// <summary>From where to where the body reaches across the canvas, without what it wears or holds.</summary>
    public abstract (float From, float To) Breadth { get; }

    protected Pose Pose => pose;
    protected float Clock { get; private set; }
    protected bool IsBlinking => untilBlink < 0;

    /// <summary>Canvas units that the whole object has travelled towards the enemy.</summary>
    protected float Way { get; private set; }

    public void Step(float seconds, float travelled)
    {
        Clock += seconds;
        Way += Facing * travelled / HeroUnit;
        untilBlink -= seconds;
        if (untilBlink < -blinkLength) untilBlink = 3 + 2 * Random.Shared.NextSingle();
        Move(seconds);
    }

    /// <summary>A named place on the canvas, none when the figure has no such point.</summary>
    public abstract Vector2? Point(string name);

    /// <summary>Adds what shines behind the figure.</summary>
    public abstract void AddLight(CutoutAtlas atlas, Color tint, float aura);

    public abstract void AddPieces(Dictionary<string, Cutout> layer);

    protected abstract void Move(float seconds);

    /// <summary>
    /// The stand turns round on its foot, tips backwards, is squashed and leans ahead. It stays in the picture's plane and never
    /// quite shows its edge: seen by a level camera, anything else would be a line.
    /// </summary>
    protected Matrix4x4 StandOn(Vector2 foot, float unit, float squash, int mirror, float yaw, float tilt)
    {
        var (sin, cos) = MathF.SinCos(tilt * Facing);
        var width = MathF.CopySign(Math.Max(Math.Abs(MathF.Cos(yaw)), NarrowestTurn), MathF.Cos(yaw));
        var right = new Vector3(cos, sin, 0) * unit * width;
        var up = new Vector3(-sin, cos, 0) * unit;
        var x = right * (1 + squash) * mirror;
        var y = -up * (1 - squash) - right * pose[Skew] * Facing;
        var origin = Shift - x * foot.X - y * foot.Y;
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, 0, 0, 0, 0, origin.X, origin.Y, origin.Z, 1);
    }
}
