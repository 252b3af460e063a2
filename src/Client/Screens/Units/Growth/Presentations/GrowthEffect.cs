namespace Yorunami.Client;

/// <summary>A full-screen presentation that plays to the end of its lifetime and then waits for a tap.</summary>
public abstract class GrowthEffect(int effectListId, string firstCue) : UnitEffectBase
{
    public const float SecondsUntilScreenIsCovered = 0.5f;

    private const float EndlessLifetime = 999999;

    public bool IsWaiting => isSkip;

    /// <summary>
    /// Whether the presentation can be played. It needs its effect object, and a lifetime that ends, or it would never let the
    /// player go.
    /// </summary>
    protected bool CanPlay => effectGO != null && mEffectData?.lifeTime is > 0 and < EndlessLifetime;

    public override void InitEffect()
    {
        effectId = effectListId;
        base.InitEffect();

        // The effect is a canvas, but it was loaded with the scale of objects in the world.
        effectGO?.Get<Canvas>()?.Transform.LocalScale = new Vector3(1 / Canvas.UnitsPerWorldUnit);

        // Esc presses this button. The base class already notices a touch anywhere on the screen.
        effectGO?.Get<Button>()?.Clicked.Add(Dismiss);
        UiSound.Play(firstCue);
    }

    /// <summary>
    /// Lets the presentation wait for a tap, with its last picture. Called at the end of the effect's lifetime. In spite of its
    /// name, it destroys nothing.
    /// </summary>
    public override void Destroy() => isSkip = true;

    // Ends the presentation. If it was played, its film fades out by itself, and the screen beneath can be used again meanwhile.
    protected override void CheckSkip()
    {
        if (CanPlay && effectGO!.Get<GrowthFilm>() is { } film) film.FadeOut();
        DestroyNow();
    }

    private void Dismiss()
    {
        if (IsWaiting) CheckSkip();
    }

    protected override void OnDestroyed()
    {
        if (effectGO == null) return;

        // A film that is fading out destroys itself at the end.
        var isFading = effectGO.Get<GrowthFilm>() is { IsFading: true };
        if (!isFading) effectGO.Destroy();
    }
}
