namespace Yorunami.Client;

/// <summary>Plays one record of the effect table. Its times run by the record, even when its template is missing.</summary>
public sealed class EffectAvatar : Component
{
    private const float Endless = 999999;
    private const float OffsetUnit = 0.01f;
    private const float FadeSeconds = 0.25f;

    private MEffect effect = null!;
    private Action<EEventEffectType>? callback;

    /// <summary>Raised when the delay is over and the effect appears.</summary>
    public event Action? Shown;

    /// <summary>Holds the effect's objects; move it to move them.</summary>
    public SceneObject Box { get; private set; } = null!;

    public ParticleEffect? Particles { get; private set; }

    /// <summary>Something that the effect is about, for whoever handles its events.</summary>
    public object? otherParam { get; set; }

    /// <param name="callback">Gets each event of the record, and FINISH when the effect is removed.</param>
    public static EffectAvatar CreateEffectAvatar(
        MEffect effect, Vector3 position, SceneObject target, Action<EEventEffectType>? callback = null)
    {
        var avatar = target.Add<EffectAvatar>();
        (avatar.effect, avatar.callback) = (effect, callback);
        avatar.Build(position);
        avatar.Delay(avatar.Show, effect.delayTime);
        if (effect.lifeTime > 0) avatar.Delay(avatar.Destroy, effect.delayTime + effect.lifeTime);
        return avatar;
    }

    /// <summary>Whether a record's callback is ever called, if the effect is left alone.</summary>
    public static bool Reports(MEffect effect) => effect.eventEffectList.Count > 0 || effect.lifeTime is > 0 and < Endless;

    protected override void OnDestroyed()
    {
        // The last pieces and a loop's present pass would vanish in one frame.
        if (Particles is { IsRunning: true } particles)
            Tween.Number(Box, particles.Opacity, 0, FadeSeconds, opacity => particles.Opacity = opacity).OnComplete(Box.Destroy);
        else Box.Destroy();
        if (effect.lifeTime < Endless) callback?.Invoke(EEventEffectType.FINISH);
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
        EffectSounds.GetInstance().Play(effect.effectName);
        callback?.Invoke(kind);
    }
}
