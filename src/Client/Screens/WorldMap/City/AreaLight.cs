namespace Yorunami.Client;

/// <summary>The light of a place on the map. It is a glow on the ground, and keeps the dark away from the place.</summary>
public sealed class AreaLight : GameImage
{
    public const float BlinkSeconds = 0.4f, SwellSeconds = 0.8f;
    public const int Blinks = 4;

    private const float FadeSeconds = 1.5f, ReachSeconds = 0.9f;

    private bool isLit;

    /// <summary>How far the light reaches. It is 0 while the place is dark, and grows to 1 when the place is lit.</summary>
    public float Reach { get; private set; }

    /// <summary>Shows the light of a place. If the place is locked, its light is red and doesn't drive the dark away.</summary>
    public void Show(Vector2 place, bool isLocked)
    {
        var isNew = !Owner.ActiveSelf;
        Transform.LocalPosition = new Vector3(place, 0);
        Owner.SetActive(true);
        Paint(lit: !isLocked);
        if (!isNew) return;
        Alpha = 0;
        TweenAlpha(1, FadeSeconds);
    }

    /// <summary>Lights a place that was locked, with a flicker like that of a neon tube.</summary>
    public IEnumerable<Wait> SwitchOn()
    {
        Alpha = 1;
        yield return Wait.For(TweenAlpha(0, BlinkSeconds).Looped(Blinks, backAndForth: true));
        Paint(lit: true);
        Transform.TweenScale(2, SwellSeconds).Looped(2, backAndForth: true);
        TweenAlpha(0, SwellSeconds).Looped(2, backAndForth: true);

        // The light swells until it has vanished. The caller goes on then, and the light comes back by itself.
        yield return Wait.Seconds(SwellSeconds);
    }

    public void PutOut()
    {
        Tween.KillAllOf(this);
        isLit = false;
        Reach = 0;
        Owner.SetActive(false);
    }

    private void Paint(bool lit)
    {
        // The name of this object is the number of its picture.
        ResetSprite(UIIconFactory.QUEST_UI_ATLAS, (lit ? "blue_area0" : "red_area0") + Owner.Name);
        if (lit == isLit) return;
        Tween.Number(this, Reach, lit ? 1 : 0, ReachSeconds, share => Reach = share);
        isLit = lit;
    }
}
