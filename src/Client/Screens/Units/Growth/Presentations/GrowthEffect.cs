namespace Yorunami.Client;

/// <summary>A full-screen presentation that plays to the end of its lifetime and then waits for a tap.</summary>
public abstract class GrowthEffect(int effectListId, string firstCue) : UnitEffectBase
{
    /// <summary>Seconds until the screen beneath can't be seen any more.</summary>
    public const float CoversAfter = 0.5f;

    private const float Forever = 999999;

    /// <summary>Its film has ended, and a tap ends it.</summary>
    public bool IsWaiting => isSkip;

    /// <summary>Otherwise it has no picture, or would never let the player go.</summary>
    protected bool CanPlay => effectGO != null && mEffectData?.lifeTime is > 0 and < Forever;

    public override void InitEffect()
    {
        effectId = effectListId;
        base.InitEffect();

        // Loading has scaled it as a thing of the world.
        effectGO?.Get<Canvas>()?.Transform.LocalScale = new Vector3(1 / Canvas.UnitsPerWorldUnit);
        effectGO?.Get<Button>()?.Clicked.Add(Dismiss);
        UiSound.Play(firstCue);
    }

    /// <summary>The lifetime is over; the last picture stays.</summary>
    public override void Destroy() => isSkip = true;

    // The film fades out by itself, above the screen that is free again.
    protected override void CheckSkip()
    {
        if (CanPlay && effectGO!.Get<GrowthFilm>() is { } film) film.FadeOut();
        else if (effectGO != null) effectGO.Destroy();
        DestroyNow();
    }

    private void Dismiss()
    {
        if (isSkip) CheckSkip();
    }

    protected override void OnDestroyed()
    {
        if (effectGO != null && effectGO.Get<GrowthFilm>() is not { IsFading: true }) effectGO.Destroy();
    }
}
