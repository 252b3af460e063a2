namespace Yorunami.Client;

/// <summary>The light of a place on the map. It is a glow on the ground, and keeps the dark away from the place.</summary>
public sealed class AreaLight : GameImage
{
    public const float BlinkSeconds = 0.4f, SwellSeconds = 0.8f;

    private const float FadeSeconds = 1.5f, OpeningSeconds = 0.9f;

    private bool isLit;

    /// <summary>How far the light reaches. It is 0 while the place is dark, and grows to 1 when the place is lit.</summary>
    public float Reach { get; private set; }

    /// <summary>The glow of a locked place is red, and doesn't drive the dark away.</summary>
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

    /// <summary>Lights a place that was locked, with a flicker like that of a neon tube.</summary>
    public IEnumerable<Wait> SwitchOn()
    {
        Alpha = 1;
        yield return Wait.For(TweenAlpha(0, BlinkSeconds).Looped(4, backAndForth: true));
        Paint(isLit: true);
        Transform.TweenScale(2, SwellSeconds).Looped(2, backAndForth: true);
        TweenAlpha(0, SwellSeconds).Looped(2, backAndForth: true);

        // The caller goes on when the light is at its widest. The light shrinks back by itself after that.
        yield return Wait.Seconds(SwellSeconds);
    }

    public void PutOut()
    {
        Tween.KillAllOf(this);
        isLit = false;
        Reach = 0;
        Owner.SetActive(false);
    }

    private void Paint(bool isLit)
    {
        // The name of this object is the number of its picture.
        ResetSprite(UIIconFactory.QUEST_UI_ATLAS, (isLit ? "blue_area0" : "red_area0") + Owner.Name);
        if (isLit != this.isLit) Tween.Number(this, Reach, isLit ? 1 : 0, OpeningSeconds, share => Reach = share);
        this.isLit = isLit;
    }
}
