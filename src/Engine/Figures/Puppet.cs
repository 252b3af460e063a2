using static Yorunami.Engine.PoseField;

namespace Yorunami.Engine;

/// <summary>
/// The moving body of a figure, which is a hero or a creature. The body is flat, and is computed on the canvas of its drawing. It
/// stands in the figure's space: x points right, y up and z towards the viewer, and a hero is 1 high.
/// </summary>
internal abstract class Puppet(Pose pose, float blinkSeconds)
{
    /// <summary>
    /// The size of a unit of a hero's canvas, in the figure's space. Clips move creatures in this unit too.
    /// </summary>
    public const float HeroUnit = 1f / 780;

    private const float LeastWidthShare = 0.4f;

    // Below 0 while the eyes are closed. The numbers don't come from the game's own random source, which must not depend on who
    // blinks.
    private float secondsUntilBlink = 1 + 3 * Random.Shared.NextSingle();

    /// <summary>The side on which the enemy stands: 1 right, −1 left.</summary>
    public int Facing { get; set; } = 1;

    public Vector3 ShiftByClip => new Vector3(Facing * pose[BodyX], pose[BodyY], 0) * HeroUnit;

    public abstract Matrix4x4 CanvasToFigure { get; }

    /// <summary>The left and right end of the body on the canvas, without what it wears or holds.</summary>
    public abstract (float From, float To) Breadth { get; }

    protected Pose Pose => pose;
    protected float ElapsedSeconds { get; private set; }
    protected bool IsBlinking => secondsUntilBlink < 0;

    /// <summary>How far the whole object has moved towards the enemy, in canvas units.</summary>
    protected float Travelled { get; private set; }

    /// <param name="movedRight">How far the object has moved to the right since the last step, in the figure's space.</param>
    public void Step(float seconds, float movedRight)
    {
        ElapsedSeconds += seconds;
        Travelled += Facing * movedRight / HeroUnit;
        secondsUntilBlink -= seconds;
        if (secondsUntilBlink < -blinkSeconds) secondsUntilBlink = 3 + 2 * Random.Shared.NextSingle();
        Move(seconds);
    }

    /// <summary>The place on the canvas of a point with a name, or null if the figure has no such point.</summary>
    public abstract Vector2? Point(string name);

    /// <summary>Adds the lights behind the figure to <see cref="FlatMesh.Shared"/>.</summary>
    public abstract void AddLight(CutoutAtlas atlas, Color tint, float auraAlpha);

    /// <summary>Adds the figure's pieces, or their white rims, to <see cref="FlatMesh.Shared"/>.</summary>
    public abstract void AddPieces(Dictionary<string, Cutout> piecesOrRims);

    protected abstract void Move(float seconds);

    /// <summary>
    /// Computes <see cref="CanvasToFigure"/> for a body that turns about its foot, tips over, is squashed and leans. A flat body
    /// that really turned round would be a line when it is seen from the side. So it only becomes narrower.
    /// </summary>
    /// <param name="mirror">
    /// −1 to mirror the drawing, or 1. For heroes this is <see cref="Facing"/>, but some creatures are never mirrored.
    /// </param>
    protected Matrix4x4 StandOn(Vector2 foot, float unit, float squash, int mirror, float yaw, float tilt)
    {
        var (sin, cos) = MathF.SinCos(tilt * Facing);
        var turned = MathF.Cos(yaw);
        var width = MathF.CopySign(Math.Max(Math.Abs(turned), LeastWidthShare), turned);
        var right = new Vector3(cos, sin, 0) * unit * width;
        var up = new Vector3(-sin, cos, 0) * unit;

        // The higher a point of a leaning body is, the further it is moved towards the enemy.
        var upwards = up * (1 - squash) + right * pose[Skew] * Facing;

        // Where the canvas's x and y point in the figure's space. On the canvas, y points down.
        var x = right * (1 + squash) * mirror;
        var y = -upwards;

        // The foot comes to the place to which the clip has moved it.
        var origin = ShiftByClip - x * foot.X - y * foot.Y;
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, 0, 0, 0, 0, origin.X, origin.Y, origin.Z, 1);
    }
}
