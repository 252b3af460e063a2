namespace Yorunami.Client;

/// <summary>
/// Plays effects on the stage, in the style that the caller gives them, and with what belongs to them, such as a flash over the
/// screen or a moment in which the unit under the effect stands still.
/// </summary>
public sealed class StageEffects(DrawnStage stage)
{
    public const string TemplatePrefix = "ef_";

    private readonly EffectBook? book = Resources.BuiltIn<EffectBook>(PackedPaths.EffectBook);

    /// <summary>Paints the sprites that all effects share, before the first one is played.</summary>
    public void Prepare() => book?.Prepare();

    public EffectRecipe? RecipeOf(MEffect? record) =>
        record is null ? null : book?.Effects.GetValueOrDefault(record.effectName.Replace(TemplatePrefix, ""));

    public EffectAvatar Play(MEffect record, Vector3 position, EffectStyle style, Action<EEventEffectType>? callback = null)
    {
        var avatar = EffectAvatar.CreateEffectAvatar(record, position, stage.Owner, callback);
        style.Unit?.NoteEffect(record.effectName);

        avatar.Box.Transform.LocalScale = new Vector3(style.Scale);
        if (avatar.Particles is not { } particles) return avatar;
        style.ApplyTo(particles);
        avatar.Shown += () => ShakeFlashAndHold(particles, style);
        return avatar;
    }

    /// <summary>Plays one of the stage's own effects. A looping one stays until it is destroyed.</summary>
    /// <param name="sound">A sound in place of the effect's own.</param>
    public ParticleEffect? Play(string name, Vector3 position, EffectStyle style, string? sound = null)
    {
        if (book?.Effects.GetValueOrDefault(name) is not { } recipe) return null;
        var particles = new SceneObject(TemplatePrefix + name, stage.Owner).Add<ParticleEffect>();
        particles.Book = book;
        particles.Effect = name;
        style.Unit?.NoteEffect(TemplatePrefix + name);
        particles.Transform.Position = position;
        particles.Transform.LocalScale = new Vector3(style.Scale);
        style.ApplyTo(particles);
        EffectSounds.GetInstance().Play(sound ?? recipe.Sound);
        ShakeFlashAndHold(particles, style);
        if (!recipe.Loop) particles.Delay(particles.Owner.Destroy, particles.Length);
        return particles;
    }

    public void LightFloor(Vector3 position, EElementalType element) =>
        Play("floor-light", position with { Y = 0 }, new EffectStyle(element))?.Opacity = stage.FloorLightOpacity;

    private void ShakeFlashAndHold(ParticleEffect particles, EffectStyle style)
    {
        if (particles.Recipe is not { } recipe) return;
        if (recipe.Shake is { } shake) stage.Camera.Shake(strength: shake.X, seconds: shake.Y);
        if (recipe.Flash is [var colour, var alpha, var seconds])
            stage.Flash.Show(Color.Parse(colour.GetString()!).WithAlpha(alpha.GetSingle()), seconds.GetSingle());
        if (recipe.Hold > 0) style.Unit?.StandStill(recipe.Hold);
    }
}
