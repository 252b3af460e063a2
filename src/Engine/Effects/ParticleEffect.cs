namespace Yorunami.Engine;

/// <summary>
/// Plays an effect of an <see cref="EffectBook"/> as soon as its object is active. A figure at the same depth stands within the
/// effect: some pieces are drawn behind the figure, and all others in front of it.
/// </summary>
public sealed class ParticleEffect : Renderer
{
    /// <summary>
    /// When everything is sorted by distance, the pieces in front of a figure count as this much nearer than they are, and the
    /// pieces behind it as this much farther. The gap is so small that a figure at another depth is in front of all pieces, or
    /// behind them all.
    /// </summary>
    internal static readonly Vector3 LayerGap = new(0, 0, 0.01f);

    private const float WorldUnitsPerRecipeUnit = 0.01f;

    // In a view without perspective, a piece that lies on the floor would be seen as a line. So it is tipped towards the viewer,
    // until this share of its length is seen.
    private const float SeenShareOnFloor = 0.3f;

    private Vector3[] birthplaces = [];

    public EffectBook? Book { get; set; }
    public string Effect { get; set; } = "";

    /// <summary>The name of a palette, for an effect that leaves its colours to whoever plays it.</summary>
    public string Palette { get; set; } = "";

    /// <summary>1 when the target is to the right, −1 when it is to the left.</summary>
    public int Facing { get; set; } = 1;

    public float Opacity { get; set; } = 1;
    public float Speed { get; set; } = 1;

    public float Time { get; set; }

    public EffectRecipe? Recipe => Book == null ? null : Book.Effects.GetValueOrDefault(Effect);

    public float Length => Particles.Select(particle => particle.Birth + particle.Life).DefaultIfEmpty().Max();

    public override Vector3 SortingPoint => Transform.Position - LayerGap;

    internal bool IsOnCanvas => Canvas.Of(Owner) != null;

    private Particle[] Particles => Book == null ? [] : Book.ParticlesOf(Effect, Palette);

    public override void Draw(Painter painter, in Projection view, float alpha)
    {
        // On a canvas no figure can stand within the effect. In the world, its ParticleBackdrop draws the pieces behind a figure.
        if (IsOnCanvas) DrawLayer(painter, view, alpha, behind: true);
        DrawLayer(painter, view, alpha, behind: false);
    }

    internal void DrawLayer(Painter painter, in Projection view, float alpha, bool behind)
    {
        if (Recipe is not { } recipe) return;

        var particles = Particles;
        var atlas = Book!.AtlasFor(painter.PixelScale);
        var mesh = FlatMesh.Shared;
        var upright = Matrix4x4.CreateScale(new Vector3(Facing, 1, 1) * WorldUnitsPerRecipeUnit) * Transform.WorldMatrix;
        var hasPerspective = view.ToScreen.M34 != 0;
        var lying = Matrix4x4.CreateRotationX(hasPerspective ? MathF.PI / 2 : MathF.Acos(SeenShareOnFloor));
        for (var i = 0; i < particles.Length; i++)
        {
            var particle = particles[i];
            var emitter = particle.Emitter;
            if (emitter.Behind != behind || AgeOf(particle, recipe) is not { } age) continue;

            var toWorld = emitter.Trail && i < birthplaces.Length ? upright with { Translation = birthplaces[i] } : upright;

            // This matrix leads from the square in which the sprite was drawn to the effect's plane.
            var placement = FxSquare.ToUnitSquare * particle.PlacementAt(age);
            if (emitter.Flat)
            {
                // Only the piece itself is turned flat. Its way through the effect stays upright.
                var middle = Vector2.Transform(new Vector2(FxSquare.Size / 2), placement);
                toWorld = lying * Matrix4x4.CreateTranslation(new Vector3(middle, 0)) * toWorld;
                placement.Translation -= middle;
            }
            var colour = particle.ColourAt(age);
            mesh.View = view.For(toWorld);
            mesh.Color = colour.WithAlpha(colour.A * Opacity * alpha).Packed(additive: emitter.Blend == "add");
            mesh.AddQuad(atlas.Pieces[emitter.Sprite], placement);
        }
        mesh.Flush(painter, atlas.Texture);
    }

    protected override void OnCreated() => Owner.GetOrAdd<ParticleBackdrop>();

    protected override void OnEnabled() => Time = 0;

    protected override void OnLateFrame()
    {
        // Only an effect that flies to a target leaves pieces behind.
        if (Recipe?.To != null) NoteBirthplaces(Particles);
        Time += Clock.Delta * Speed;
    }

    // The piece's age in seconds, or null while it isn't there. In a loop, each pass brings every piece anew.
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
        {
            // Until a piece is born, its birthplace moves along with the effect.
            if (Time <= particles[i].Birth) birthplaces[i] = Transform.Position;
        }
    }
}
