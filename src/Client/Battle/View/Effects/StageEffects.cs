namespace Yorunami.Client;

/// <summary>
/// Plays effects on the stage: in their caster's element, as large as their subject, with their shake, flash and hit stop.
/// </summary>
public sealed class StageEffects(DrawnStage stage)
{
    /// <summary>An effect's template is named after it, with this before.</summary>
    public const string Prefix = "ef_";

    private readonly EffectBook? book = Resources.BuiltIn<EffectBook>(PackedPaths.EffectBook);

    /// <summary>Paints the sprites that all effects share.</summary>
    public void Prepare() => book?.Prepare();

    public EffectRecipe? RecipeOf(MEffect? record) =>
        record is null ? null : book?.Effects.GetValueOrDefault(record.effectName.Replace(Prefix, ""));

    /// <summary>Plays an effect of the tables.</summary>
    public EffectAvatar Play(MEffect record, Vector3 position, EffectStyle style, Action<EEventEffectType>? callback = null)
    {
        var avatar = EffectAvatar.CreateEffectAvatar(record, position, stage.Owner, callback);
        style.Subject?.NoteEffect(record.effectName);
        avatar.Box.Transform.LocalScale = new Vector3(style.Scale);
        if (avatar.Particles is not { } particles) return avatar;
        style.ApplyTo(particles);
        avatar.Shown += () => Impress(particles, style);
        return avatar;
    }

    /// <summary>
    /// Plays one of the stage's own effects, with its sound unless another is named. A loop stays until it is destroyed.
    /// </summary>
    public ParticleEffect? Play(string name, Vector3 position, EffectStyle style, string? sound = null)
    {
        if (book?.Effects.GetValueOrDefault(name) is not { } recipe) return null;
        var particles = new SceneObject(Prefix + name, stage.Owner).Add<ParticleEffect>();
        (particles.Book, particles.Effect) = (book, name);
        style.Subject?.NoteEffect(Prefix + name);
        particles.Transform.Position = position;
        particles.Transform.LocalScale = new Vector3(style.Scale);
        style.ApplyTo(particles);
        EffectSounds.GetInstance().Play(sound ?? recipe.Sound);
        Impress(particles, style);
        if (!recipe.Loop) particles.Delay(particles.Owner.Destroy, particles.Length);
        return particles;
    }

    /// <summary>A blow lights the floor under its target.</summary>
    public void LightFloor(Vector3 position, EElementalType element) =>
        Play("floor-light", position with { Y = 0 }, new EffectStyle(element))?.Opacity = stage.BlowLight;

    private void Impress(ParticleEffect particles, EffectStyle style)
    {
        if (particles.Recipe is not { } recipe) return;
        if (recipe.Shake is { } shake) stage.Camera.Shake(shake.X, shake.Y);
        if (recipe.Flash is [var colour, var alpha, var seconds])
            stage.Flash.Show(Color.Parse(colour.GetString()!).WithAlpha(alpha.GetSingle()), seconds.GetSingle());
        if (recipe.Hold > 0) style.Subject?.StandStill(recipe.Hold);
    }
}
