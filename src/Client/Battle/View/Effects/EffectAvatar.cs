namespace Yorunami.Client;

/// <summary>
/// Plays an effect of the effect table. If the effect's template is missing, nothing is seen, but the callbacks still come.
/// </summary>
public sealed class EffectAvatar : Component
{
    // An effect with this life time is endless: it stays until somebody removes it, and then doesn't report FINISH. An effect
    // with the life time 0 stays as long, but reports it.
    private const float EndlessSeconds = 999999;
    private const float OffsetUnit = 0.01f;
    private const float FadeSeconds = 0.25f;

    private MEffect effect = null!;
    private Action<EEventEffectType>? callback;

    public event Action? Shown;

    /// <summary>The parent of the effect's objects. Whoever moves it moves the effect.</summary>
    public SceneObject Box { get; private set; } = null!;

    public ParticleEffect? Particles { get; private set; }

    /// <summary>An object that the handlers of the effect's events may need.</summary>
    public object? otherParam { get; set; }

    /// <param name="callback">
    /// Called with each event of the record. Also called with FINISH when the effect is removed, unless its life time is endless.
    /// </param>
    public static EffectAvatar CreateEffectAvatar(
        MEffect effect, Vector3 position, SceneObject target, Action<EEventEffectType>? callback = null)
    {
        var avatar = target.Add<EffectAvatar>();
        avatar.effect = effect;
        avatar.callback = callback;
        avatar.Build(position);
        avatar.Delay(avatar.Show, effect.delayTime);
        if (effect.lifeTime > 0) avatar.Delay(avatar.Destroy, effect.delayTime + effect.lifeTime);
        return avatar;
    }

    /// <summary>
    /// Whether an effect of this record calls back even if nobody removes it: at one of its events, or when its time is over.
    /// </summary>
    public static bool Reports(MEffect effect) => effect.eventEffectList.Count > 0 || effect.lifeTime is > 0 and < EndlessSeconds;

    protected override void OnDestroyed()
    {
        if (Particles is { IsRunning: true } particles)
            Tween.Number(Box, particles.Opacity, 0, FadeSeconds, opacity => particles.Opacity = opacity).OnComplete(Box.Destroy);
        else
            Box.Destroy();

        if (effect.lifeTime < EndlessSeconds) callback?.Invoke(EEventEffectType.FINISH);
    }

    private void Build(Vector3 position)
    {
        Box = new SceneObject(effect.effectName, Owner);
        Box.SetActive(false);
        Box.Transform.Position = position;
        var offset = new Vector3(effect.offsetX, effect.offsetY, effect.offsetZ) * OffsetUnit;
        Particles = ResoucesManage.LoadPrefab($"{effect.path}/{effect.effectName}", Box, offset, new Vector3(effect.scale))
            ?.GetInTree<ParticleEffect>(includeInactive: true);
    }

    private void Show()
    {
        Box.SetActive(true);
        EffectSounds.GetInstance().Play(effect.effectSound);
        Shown?.Invoke();
        foreach (var moment in effect.eventEffectList) Delay(() => Raise(moment.eventEffectType), moment.eventTime);
    }

    private void Raise(EEventEffectType kind)
    {
        // The sound for the effect's events has the same name as the effect. The sound for its beginning is named in the table.
        EffectSounds.GetInstance().Play(effect.effectName);
        callback?.Invoke(kind);
    }
}
