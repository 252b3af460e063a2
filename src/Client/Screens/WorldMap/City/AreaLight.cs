namespace Yorunami.Client;

/// <summary>The light that the radio brings to one place: a glow on the ground, and a hole in the dark around it.</summary>
public sealed class AreaLight : GameImage
{
    public const float BlinkSeconds = 0.4f, SwellSeconds = 0.8f;

    private const float FadeSeconds = 1.5f, OpeningSeconds = 0.9f;

    private bool isLit;

    /// <summary>How far the dark has drawn back, from 0 to 1.</summary>
    public float Reach { get; private set; }

    public void Show(Vector2 place, bool isLocked)
    {
        var isNew = !Owner.ActiveSelf;
        Transform.LocalPosition = new Vector3(place, 0);
        Owner.SetActive(true);
        Paint(isLit: !isLocked);
        if (!isNew) return;
        Alpha = 0;
        TweenAlpha(1, FadeSeconds);
    }

    /// <summary>Flickers like a tube that is switched on, and then opens the dark.</summary>
    public IEnumerable<Wait> SwitchOn()
    {
        Alpha = 1;
        yield return Wait.For(TweenAlpha(0, BlinkSeconds).Looped(4, backAndForth: true));
        Paint(isLit: true);
        Transform.TweenScale(2, SwellSeconds).Looped(2, backAndForth: true);
        TweenAlpha(0, SwellSeconds).Looped(2, backAndForth: true);
        yield return Wait.Seconds(SwellSeconds);
    }

    public void PutOut()
    {
        Tween.KillAllOf(this);
        (isLit, Reach) = (false, 0);
        Owner.SetActive(false);
    }

    private void Paint(bool isLit)
    {
        ResetSprite(UIIconFactory.QUEST_UI_ATLAS, (isLit ? "blue_area0" : "red_area0") + Owner.Name);
        if (isLit != this.isLit) Tween.Number(this, Reach, isLit ? 1 : 0, OpeningSeconds, share => Reach = share);
        this.isLit = isLit;
    }
}
