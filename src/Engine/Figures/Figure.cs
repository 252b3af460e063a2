namespace Yorunami.Engine;

/// <summary>
/// A flat stand with a white sticker rim, hero or creature, moved by its <see cref="FigureAnimator"/>.
/// Like any model it looks along z: turned by 180° about the vertical axis it stands as drawn, unturned it shows its back.
/// </summary>
public sealed class Figure : Renderer
{
    private const float Unnoticeable = 0.004f, ShadowFlatness = 0.16f;

    private static readonly Matrix4x4 FromFront = Matrix4x4.CreateScale(-1, 1, 1);

    /// <summary>Takes the dearer shader whatever its values are.</summary>
    private static readonly Material Paling = new(Shaders.Grey);

    private readonly Material special = new(Shaders.Figure);
    private Puppet? puppet;
    private Vector3? lastPosition;

    /// <summary>For the largest size that it has been shown at.</summary>
    private int? largestStep;

    public FigureArt? Art
    {
        get;
        set
        {
            value?.AddUser();
            field?.RemoveUser();
            (field, puppet) = (value, null);
        }
    }

    public Rig? Rig { get; set; }

    /// <summary>1 while the enemy stands to the right, −1 to the left.</summary>
    public int Facing { get; set; } = 1;

    public Color Tint { get; set; } = Color.White;

    /// <summary>From 1 down to 0 the figure fades as one picture: none of its parts shines through another.</summary>
    public float Fade { get; set; } = 1;

    /// <summary>From 0 to 1 the figure flashes white, or loses its colours.</summary>
    public float White { get; set; }

    public float Grey { get; set; }

    /// <summary>From 0 to 1 the figure bows its head, whatever it does.</summary>
    public float Nod { get; set; }

    /// <summary>How much shows of the aura, for a figure that has one.</summary>
    public float Aura { get; set; } = 1;

    /// <summary>
    /// In a window no frame waits for this figure's painting: until that is done it shows a smaller one, or nothing.
    /// </summary>
    public bool MayComeLate { get; set; }

    /// <summary>Somewhere a figure that may come late isn't there yet.</summary>
    public static bool AreAwaited => Host.Service<AwaitedPaintings>().AreAny;

    /// <summary>It would be seen if it were drawn now.</summary>
    public bool IsPainted =>
        !ComesLate || Art == null || Raster.ScaleAhead is not { } scale || Art.PaintedAtlasFor(SizeStep, scale) != null;

    /// <summary>
    /// How dark the spot under its feet is, where a screen has no floor for a <see cref="FigureShadow"/> to lie on.
    /// </summary>
    public float Shadow { get; set; } = 0.4f;

    /// <summary>From 0 to 1 the figure stands in a white light of its own instead of the place's.</summary>
    public float Spotlight { get; set; }

    public FigureAnimator Animator => Owner.GetOrAdd<FigureAnimator>();

    /// <summary>The size in the world, as it stands.</summary>
    public float Height => (Art?.Sheet.Height ?? 0) * WorldScale;

    public float HalfWidth => (Art?.Sheet.HalfWidth ?? 0) * WorldScale;

    internal Pose Pose { get; } = new();
    internal bool HasMoved => lastPosition != null;
    internal float ShownFade => Fade * Pose[PoseField.Fade];

    /// <summary>The stand's foot in the world, wherever the clip has carried it.</summary>
    internal Vector3 Foot => Vector3.Transform(Puppet?.Shift ?? default, ToWorld);

    private int SizeStep => largestStep ?? 0;

    private bool ComesLate => MayComeLate && HostWindow.IsOpen;
    private float WorldScale => Vector3.TransformNormal(Vector3.UnitY, Transform.WorldMatrix).Length();
    private Matrix4x4 ToWorld => FromFront * Transform.WorldMatrix;

    private Puppet? Puppet
    {
        get
        {
            if (Art == null || Rig == null) return null;
            if (puppet == null) (puppet = Art.NewPuppet(Rig, Pose)).Step(0, 0);
            puppet.Facing = Facing;
            return puppet;
        }
    }

    /// <summary>
    /// Where a point of the rig ("hand", "chest", "over", ...), or the top of its hat ("crown"), is in the world; any other name
    /// gives the foot.
    /// </summary>
    public Vector3 Point(string name) =>
        Puppet?.Point(name) is { } point ? Vector3.Transform(new Vector3(point, 0), Puppet.Stand * ToWorld) : Foot;

    /// <summary>Paints the figure now for the size that it is about to have, so that showing it costs no frame.</summary>
    /// <param name="heroHeight">The height on the screen that a hero would have in its place and scale.</param>
    public void Prepare(float heroHeight)
    {
        ServeSize(heroHeight);
        PrepareToGrow(heroHeight);
    }

    /// <summary>Paints the figure now for a size that it takes only later.</summary>
    public void PrepareToGrow(float heroHeight)
    {
        if (Art == null || Raster.ScaleAhead is not { } scale) return;
        var atlas = Art.AtlasFor(FigureArt.StepFor(heroHeight), scale);
        if (ComesLate) Host.Service<AwaitedPaintings>().Add(atlas);
        if (MayComeLate) return;
        Rehearsal.Add(atlas.Texture);
        Rehearsal.Add(atlas.Texture, Paling);
    }

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        var fade = ShownFade * alpha;
        if (fade < Unnoticeable || Puppet is not { } body) return;
        ServeSize(HeroHeightOnScreen(view));
        var atlas = ComesLate ? Art!.PaintedAtlasFor(SizeStep, painter.PixelScale) : AtlasFor(painter.PixelScale);
        if (atlas is null)
        {
            Host.Service<AwaitedPaintings>().Add(Art!.AtlasFor(SizeStep, painter.PixelScale));
            return;
        }
        var mesh = FlatMesh.Shared;
        if (Shadow > 0) AddShadow(mesh, atlas, view, fade);
        mesh.View = view.For(body.Stand * ToWorld);

        body.AddLight(atlas, Tint.WithAlpha(Tint.A * fade * (1 - Grey)), Aura);
        mesh.Flush(painter, atlas.Texture);

        painter.Material = CurrentMaterial();
        var light = PlaceLight.Lerp(painter.Light, PlaceLight.Plain, Spotlight);
        Shade(mesh, body.Breadth, light.OnRims);
        body.AddPieces(atlas.Rims);
        Shade(mesh, body.Breadth, light.OnBodies);
        body.AddPieces(atlas.Pieces);
        if (fade > 1 - Unnoticeable)
        {
            mesh.Flush(painter, atlas.Texture);
            return;
        }
        var area = mesh.Area;
        painter.Keep(area);
        mesh.Flush(painter, atlas.Texture);
        painter.LayBack(area, 1 - fade);
    }

    internal CutoutAtlas? AtlasFor(float windowScale) => Art == null ? null : Art.AtlasFor(SizeStep, windowScale);

    /// <summary>Lets bones and springs follow the pose, and the way that the object has come.</summary>
    internal void Follow(float seconds)
    {
        var travelled = 0f;
        if (seconds > 0 && WorldScale > 0)
        {
            travelled = (Transform.Position - (lastPosition ?? Transform.Position)).X / WorldScale;
            lastPosition = Transform.Position;
        }
        Puppet?.Step(seconds, travelled);
    }

    protected override void OnCreated() => Owner.GetOrAdd<FigureAnimator>();

    protected override void OnDisabled() => lastPosition = null;

    protected override void OnDestroyed() => Art = null;

    private void ServeSize(float heroHeight)
    {
        var step = FigureArt.StepFor(heroHeight);
        largestStep = Math.Max(largestStep ?? step, step);
    }

    private void AddShadow(FlatMesh mesh, CutoutAtlas atlas, in Projection view, float fade)
    {
        var (shift, width) = (Puppet!.Shift, FigureShadow.WidthFor(Art!.Sheet.HalfWidth));
        var nearness = 1 - Math.Clamp(shift.Y / FigureShadow.GoneAtHeight, 0, 1);
        mesh.View = view.For(ToWorld);
        mesh.Color = FigureShadow.Shade.WithAlpha(Shadow * nearness * fade).Packed();
        mesh.AddRigid(atlas.Pieces["glow"], FxSquare.At(new Vector2(shift.X, 0), new Vector2(width, width * ShadowFlatness)));
    }

    /// <summary>Each side takes the colour of the lamps on that side of the screen, however the figure is turned.</summary>
    private void Shade(FlatMesh mesh, (float From, float To) breadth, (Color Left, Color Right) light)
    {
        var (from, to) = breadth;
        if (XOnScreen(from) > XOnScreen(to)) (from, to) = (to, from);
        mesh.ShadeAcross(from, to, light.Left * Tint, light.Right * Tint);

        float XOnScreen(float x) => mesh.View.Project(new Vector3(x, 0, 0), default, 0).Position.X;
    }

    private float HeroHeightOnScreen(in Projection view)
    {
        var own = view.For(Transform.WorldMatrix);
        return Vector2.Distance(own.Project(Vector3.Zero, default, 0).Position, own.Project(Vector3.UnitY, default, 0).Position);
    }

    /// <summary>Only a figure that flashes or pales pays for the dearer shader.</summary>
    private Material? CurrentMaterial()
    {
        var white = Math.Max(White, Pose[PoseField.White]);
        if (white < Unnoticeable && Grey < Unnoticeable) return Material;
        special.Set("White", white);
        special.Set("Grey", Grey);
        return special;
    }
}
