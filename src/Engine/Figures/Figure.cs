namespace Yorunami.Engine;

/// <summary>
/// A hero or creature: a flat figure with a white rim like a sticker, which its <see cref="FigureAnimator"/> moves. Like any
/// model, it looks away from the viewer. To be seen from the front, its object must be turned by 180° about the vertical axis.
/// </summary>
public sealed class Figure : Renderer
{
    private const float UnnoticeableAlpha = 0.004f;
    private const float ShadowFlatness = 0.16f;

    // When the object is turned by 180°, the figure's left and right would change places. This changes them back.
    private static readonly Matrix4x4 MirrorBack = Matrix4x4.CreateScale(-1, 1, 1);

    // Drawn in advance, so that no frame has to wait for the OpenGL shader when a figure first flashes or turns grey.
    // Shaders.Figure shares this shader.
    private static readonly Material ShaderRehearsal = new(Shaders.Grey);

    // Used only while the figure flashes or turns grey, since its shader is slower than the plain one.
    private readonly Material flashing = new(Shaders.Figure);
    private Puppet? puppet;
    private Vector3? lastPosition;

    // The number of the largest size in which the figure was shown, or null if it wasn't shown yet. Figures are painted only in a
    // few fixed sizes, which FigureArt.StepFor numbers.
    private int? largestStep;

    public FigureArt? Art
    {
        get;
        set
        {
            value?.AddUser();
            field?.RemoveUser();
            field = value;
            puppet = null;
        }
    }

    public Rig? Rig { get; set; }

    /// <summary>The side on which the enemy stands: 1 right, −1 left.</summary>
    public int Facing { get; set; } = 1;

    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// The alpha of the whole figure, from 0 to 1. It fades as a single picture, so that no part shows through another.
    /// </summary>
    public float Fade { get; set; } = 1;

    /// <summary>How white the figure is, from 0 to 1, as when it flashes.</summary>
    public float White { get; set; }

    /// <summary>How much of its colours the figure has lost, from 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>How far the figure bows its head, from 0 to 1, whatever clip it plays.</summary>
    public float Nod { get; set; }

    /// <summary>The alpha of the figure's aura, if it has one.</summary>
    public float Aura { get; set; } = 1;

    /// <summary>
    /// Whether the figure may appear late. If so, frames in a window don't wait until the figure is painted. Until then, a
    /// smaller painting is shown, or nothing.
    /// </summary>
    public bool MayComeLate { get; set; }

    /// <summary>Whether any figure that may appear late isn't painted yet.</summary>
    public static bool AreAwaited => Host.Service<AwaitedPaintings>().AreAny;

    /// <summary>False while frames are drawn without the figure, because it isn't painted yet.</summary>
    public bool IsPainted
    {
        get
        {
            if (HoldsUpFrames || Art == null) return true;
            return Art.PaintedAtlasFor(SizeStep, Host.Current.PixelScale) != null;
        }
    }

    /// <summary>
    /// How dark the spot under the figure's feet is, from 0 to 1. The spot is for screens without a floor. On a floor,
    /// <see cref="FigureShadow"/> draws a shadow in its place.
    /// </summary>
    public float Shadow { get; set; } = 0.4f;

    /// <summary>How much of the figure's light is white instead of the place's own, from 0 to 1.</summary>
    public float Spotlight { get; set; }

    public FigureAnimator Animator => Owner.GetOrAdd<FigureAnimator>();

    public float Height => (Art?.Sheet.Height ?? 0) * WorldScale;

    public float HalfWidth => (Art?.Sheet.HalfWidth ?? 0) * WorldScale;

    internal Pose Pose { get; } = new();

    internal bool WasAnimatedSinceEnabled => lastPosition != null;

    internal float ShownFade => Fade * Pose[PoseField.Fade];

    /// <summary>The place of the figure's foot in the world, including the clip's own movement.</summary>
    internal Vector3 Foot => Vector3.Transform(Puppet?.ShiftByClip ?? default, ToWorld);

    private int SizeStep => largestStep ?? 0;

    private bool HoldsUpFrames => !MayComeLate || !HostWindow.IsOpen;

    private float WorldScale => Vector3.TransformNormal(Vector3.UnitY, Transform.WorldMatrix).Length();
    private Matrix4x4 ToWorld => MirrorBack * Transform.WorldMatrix;

    private Puppet? Puppet
    {
        get
        {
            if (Art == null || Rig == null) return null;

            if (puppet == null)
            {
                puppet = Art.NewPuppet(Rig, Pose);

                // This gives the bones their first places.
                puppet.Step(seconds: 0, movedRight: 0);
            }

            puppet.Facing = Facing;
            return puppet;
        }
    }

    /// <summary>
    /// The place in the world of a point of the figure, such as "hand", "chest" or "over". "crown" is the top of the head or
    /// hat. An unknown name gives the place of the foot.
    /// </summary>
    public Vector3 Point(string name) =>
        Puppet?.Point(name) is { } point ? Vector3.Transform(new Vector3(point, 0), Puppet.CanvasToFigure * ToWorld) : Foot;

    /// <summary>Paints the figure before it is shown, so that no frame has to wait for it.</summary>
    /// <param name="heroHeight">The height on the screen that a hero would have at the figure's place and with its scale.</param>
    public void Prepare(float heroHeight)
    {
        NoteSize(heroHeight);
        PrepareToGrow(heroHeight);
    }

    /// <summary>Paints the figure for a size that it will have only later.</summary>
    public void PrepareToGrow(float heroHeight)
    {
        // Without a window, figures are hardly ever drawn, so this isn't worth the time.
        if (Art == null || !HostWindow.IsOpen) return;

        var atlas = Art.AtlasFor(FigureArt.StepFor(heroHeight), Host.Current.PixelScale);
        if (!HoldsUpFrames)
        {
            Host.Service<AwaitedPaintings>().Add(atlas);
            return;
        }

        // With a rehearsal, the next frame waits until the figure is painted. Later frames don't have to.
        Rehearsal.Add(atlas.Texture);
        Rehearsal.Add(atlas.Texture, ShaderRehearsal);
    }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        var fade = ShownFade * alpha;
        if (fade < UnnoticeableAlpha || Puppet is not { } body) return;

        NoteSize(HeroHeightOnScreen(view));
        var wanted = Art!.AtlasFor(SizeStep, painter.PixelScale);
        var atlas = HoldsUpFrames ? wanted : Art.PaintedAtlasFor(SizeStep, painter.PixelScale);
        if (atlas is null)
        {
            Host.Service<AwaitedPaintings>().Add(wanted);
            return;
        }

        // AddShadow, AddLight and AddPieces all add their triangles to this mesh.
        var mesh = FlatMesh.Shared;
        if (Shadow > 0) AddShadow(mesh, atlas, view, fade);
        mesh.View = view.For(body.CanvasToFigure * ToWorld);

        body.AddLight(atlas, Tint.WithAlpha(Tint.A * fade * (1 - Grey)), Aura);
        mesh.Flush(painter, atlas.Texture);

        painter.Material = CurrentMaterial();
        var light = PlaceLight.Lerp(painter.Light, PlaceLight.Plain, Spotlight);
        LightFromSides(mesh, body.Breadth, light.OnRims);
        body.AddPieces(atlas.Rims);
        LightFromSides(mesh, body.Breadth, light.OnBodies);
        body.AddPieces(atlas.Pieces);
        if (fade > 1 - UnnoticeableAlpha)
        {
            mesh.Flush(painter, atlas.Texture);
            return;
        }

        // A fading figure is first drawn in full. Then what was there before is laid over the figure, partly transparent.
        var area = mesh.Area;
        painter.KeepPicture(area);
        mesh.Flush(painter, atlas.Texture);
        painter.CoverWithKept(area, 1 - fade);
    }

    internal CutoutAtlas? AtlasFor(float windowScale) => Art == null ? null : Art.AtlasFor(SizeStep, windowScale);

    /// <summary>Moves bones and springs, so that they follow the pose and the movement of the object.</summary>
    internal void Follow(float seconds)
    {
        var movedRight = 0f;
        if (seconds > 0 && WorldScale > 0)
        {
            movedRight = (Transform.Position - (lastPosition ?? Transform.Position)).X / WorldScale;
            lastPosition = Transform.Position;
        }
        Puppet?.Step(seconds, movedRight);
    }

    protected override void OnCreated() => Owner.GetOrAdd<FigureAnimator>();

    protected override void OnDisabled() => lastPosition = null;

    protected override void OnDestroyed() => Art = null;

    private void NoteSize(float heroHeight)
    {
        var step = FigureArt.StepFor(heroHeight);
        largestStep = Math.Max(largestStep ?? step, step);
    }

    private void AddShadow(FlatMesh mesh, CutoutAtlas atlas, in Projection view, float fade)
    {
        var shift = Puppet!.ShiftByClip;
        var width = FigureShadow.WidthFor(Art!.Sheet.HalfWidth);
        var rise = Math.Clamp(shift.Y / FigureShadow.GoneAtHeight, 0, 1);
        mesh.View = view.For(ToWorld);
        mesh.Color = FigureShadow.Shade.WithAlpha(Shadow * (1 - rise) * fade).Packed();
        var softSpot = atlas.Pieces["glow"];
        mesh.AddQuad(softSpot, FxSquare.At(new Vector2(shift.X, 0), new Vector2(width, width * ShadowFlatness)));
    }

    // Gives each side of the figure the colour of the lamps on that side of the screen, whichever way the figure is turned.
    private void LightFromSides(FlatMesh mesh, (float From, float To) breadth, (Color Left, Color Right) light)
    {
        var (from, to) = breadth;
        if (XOnScreen(from) > XOnScreen(to)) (from, to) = (to, from);
        mesh.ShadeAcross(from, to, light.Left * Tint, light.Right * Tint);

        float XOnScreen(float x) => mesh.View.Project(new Vector3(x, 0, 0), uv: default, color: 0).Position.X;
    }

    private float HeroHeightOnScreen(in Projection view)
    {
        // In the figure's own space, a hero is 1 high.
        var own = view.For(Transform.WorldMatrix);
        var foot = own.Project(Vector3.Zero, uv: default, color: 0).Position;
        var top = own.Project(Vector3.UnitY, uv: default, color: 0).Position;
        return Vector2.Distance(foot, top);
    }

    private Material? CurrentMaterial()
    {
        var white = Math.Max(White, Pose[PoseField.White]);
        if (white < UnnoticeableAlpha && Grey < UnnoticeableAlpha) return Material;
        flashing.Set("White", white);
        flashing.Set("Grey", Grey);
        return flashing;
    }
}
