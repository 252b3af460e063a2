namespace Yorunami.Client;

/// <summary>
/// Something that stands on the map. While the map zooms it shrinks away, and then comes back at its size on the screen.
/// </summary>
public abstract class MapPlace : ListeningComponent
{
    private const float PopSeconds = 0.2f, SecondsApart = 0.03f;

    private Tween? showAm;
    private float size = 1;

    /// <summary>Places pop up one after the other.</summary>
    public int Turn { get; set; }

    public Vector2 Place => Transform.LocalPosition.AsVector2();

    public void ShowAm()
    {
        Transform.LocalScale = Vector3.Zero;
        ScaleTo(size, Ease.OutBack);
    }

    public void HideAm() => ScaleTo(0, Ease.InBack);

    /// <summary>Beside a chosen place the others go without their signs, which would shine through its tickets.</summary>
    public virtual void Quieten() { }

    protected override void OnCreated() => Listeners.Add(EngineEventType.MAP_FADE, MapFade);

    /// <summary>After a zoom, while it is still too small to be seen: the moment to change its look.</summary>
    protected virtual void OnComingBack() { }

    /// <summary>The lock bursts, and the light of the place comes on.</summary>
    protected static IEnumerable<Wait> Unlock(Image picture, Image padlock, AreaLight light)
    {
        const float LockSeconds = 1.25f;
        Flash(picture);
        padlock.TweenAlpha(0, LockSeconds);
        padlock.Transform.TweenScale(1.5f, LockSeconds);
        yield return Wait.For(light.SwitchOn());
        (padlock.Alpha, padlock.Transform.LocalScale) = (1, Vector3.One);
    }

    private static void Flash(Image picture)
    {
        var flash = new SceneObject("flash", picture.Owner).Add<Image>();
        flash.Transform.FillParent();
        (flash.Sprite, flash.Touchable, flash.Material) = (picture.Sprite, false, new Material(Shaders.Whitening));
        flash.Material.Set("_Color", Color.White);
        flash.Material.TweenColor(flash, "_Color", Color.White.WithAlpha(0), AreaLight.BlinkSeconds)
            .Looped(4, backAndForth: true).OnComplete(flash.Owner.Destroy);
    }

    private void MapFade(EngineEvent e)
    {
        if (e.eventParams is not (object[] and [bool shows, Vector3 mapScale, float endSize2])) return;
        size = endSize2 * MapWorldQuestScript.mapsize2 / mapScale.X;
        if (!shows)
        {
            HideAm();
            return;
        }

        OnComingBack();
        ShowAm();
    }

    private void ScaleTo(float scale, Ease ease)
    {
        showAm?.Kill();
        showAm = Transform.TweenScale(scale, PopSeconds).Eased(ease).Delayed(Turn * SecondsApart);
    }
}
