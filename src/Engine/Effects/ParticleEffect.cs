namespace Yorunami.Engine;

/// <summary>
/// Plays an effect of a book from the moment its object is active. A figure at the same depth stands inside it:
/// the glow behind, shapes and sparks before.
/// </summary>
public sealed class ParticleEffect : Renderer
{
    /// <summary>Enough to settle the order against a figure, too little to reach its neighbour.</summary>
    internal static readonly Vector3 LayerGap = new(0, 0, 0.01f);

    private const float WorldUnit = 0.01f;

    /// <summary>Without perspective what lies on the floor would be a line, so it is tipped towards the viewer.</summary>
    private const float FlatViewTip = 0.3f;

    private Vector3[] birthplaces = [];

    public EffectBook? Book { get; set; }
    public string Effect { get; set; } = "";

    /// <summary>The palette of an effect that takes its player's own.</summary>
    public string Palette { get; set; } = "";

    /// <summary>1 when the target lies to the right, −1 to the left.</summary>
    public int Facing { get; set; } = 1;

    public float Opacity { get; set; } = 1;
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since it began.</summary>
    public float Time { get; set; }

    public EffectRecipe? Recipe => Book == null ? null : Book.Effects.GetValueOrDefault(Effect);

    /// <summary>Seconds from the start until the last piece of one pass is gone.</summary>
    public float Length => Particles.Select(particle => particle.Birth + particle.Life).DefaultIfEmpty().Max();

    public override Vector3 SortingPoint => Transform.Position - LayerGap;

    /// <summary>There the tree gives the order, and nothing can stand between the two layers.</summary>
    internal bool IsOnCanvas => Canvas.Of(Owner) != null;

    private Particle[] Particles => Book == null ? [] : Book.ParticlesOf(Effect, Palette);

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        if (IsOnCanvas) DrawLayer(painter, view, alpha, behind: true);
        DrawLayer(painter, view, alpha, behind: false);
    }

    internal void DrawLayer(Painter painter, in Projection view, float alpha, bool behind)
    {
        if (Recipe is not { } recipe) return;
        var (particles, atlas, mesh) = (Particles, Book!.AtlasFor(painter.PixelScale), FlatMesh.Shared);
        var upright = Matrix4x4.CreateScale(Facing * WorldUnit, WorldUnit, WorldUnit) * Transform.WorldMatrix;
        var lying = Matrix4x4.CreateRotationX(view.ToScreen.M34 == 0 ? MathF.Acos(FlatViewTip) : MathF.PI / 2);
        for (var i = 0; i < particles.Length; i++)
        {
            var (particle, emitter) = (particles[i], particles[i].Emitter);
            if (emitter.Behind != behind || AgeOf(particle, recipe) is not { } age) continue;

            var toWorld = emitter.Trail && i < birthplaces.Length ? upright with { Translation = birthplaces[i] } : upright;
            var placement = FxSquare.Upright * particle.PlacementAt(age);
            if (emitter.Flat)
            {
                // A piece that lies flat still rises and falls.
                var middle = Vector2.Transform(new Vector2(FxSquare.Size / 2), placement);
                toWorld = lying * Matrix4x4.CreateTranslation(new Vector3(middle, 0)) * toWorld;
                placement.Translation -= middle;
            }
            var colour = particle.ColourAt(age);
            mesh.View = view.For(toWorld);
            mesh.Color = colour.WithAlpha(colour.A * Opacity * alpha).Packed(additive: emitter.Blend == "add");
            mesh.AddRigid(atlas.Pieces[emitter.Sprite], placement);
        }
        mesh.Flush(painter, atlas.Texture);
    }

    protected override void OnCreated() => Owner.GetOrAdd<ParticleBackdrop>();

    protected override void OnEnabled() => Time = 0;

    protected override void OnLateFrame()
    {
        if (Recipe?.To != null) NoteBirthplaces(Particles);
        Time += Clock.Delta * Speed;
    }

    /// <summary>None while the piece is not alive. In a loop every piece is born anew with each pass.</summary>
    private float? AgeOf(Particle particle, EffectRecipe recipe)
    {
        var age = Time - particle.Birth;
        if (recipe.Loop && age > 0) age %= recipe.Time;
        return age >= 0 && age < particle.Life ? age : null;
    }

    private void NoteBirthplaces(Particle[] particles)
    {
        if (birthplaces.Length != particles.Length) birthplaces = new Vector3[particles.Length];
        for (var i = 0; i < particles.Length; i++)
            if (Time <= particles[i].Birth) birthplaces[i] = Transform.Position;
    }
}
