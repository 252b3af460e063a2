namespace Yorunami.Client;

/// <summary>
/// A place on the map. Before the map zooms, the place shrinks away. Afterwards it appears again, in the size for the new view.
/// </summary>
public abstract class MapPlace : ListeningComponent
{
    private const float PopSeconds = 0.2f, SecondsApart = 0.03f;

    private Tween? showAm;
    private float size = 1;

    public int OrderOfAppearance { get; set; }

    public Vector2 Place => Transform.LocalPosition.AsVector2();

    public void ShowAm()
    {
        Transform.LocalScale = Vector3.Zero;
        ScaleTo(size, Ease.OutBack);
    }

    public void HideAm() => ScaleTo(0, Ease.InBack);

    /// <summary>Called when a place has been chosen. The sign would shine through the list of quests that is shown now.</summary>
    public virtual void HideSign() { }

    protected override void OnCreated() => Listeners.Add(EngineEventType.MAP_FADE, MapFade);

    /// <summary>
    /// Called after a zoom, before the place appears again. It is still too small to be seen, so it can change its look.
    /// </summary>
    protected virtual void OnComingBack() { }

    protected static IEnumerable<Wait> Unlock(Image picture, Image padlock, AreaLight light)
    {
        const float PadlockSeconds = 1.25f;
        FlashWhite(picture);
        padlock.TweenAlpha(0, PadlockSeconds);
        padlock.Transform.TweenScale(1.5f, PadlockSeconds);
        yield return Wait.For(light.SwitchOn());

        // The caller hides the padlock now. It gets its look back, in case it is shown again later.
        padlock.Alpha = 1;
        padlock.Transform.LocalScale = Vector3.One;
    }

    private static void FlashWhite(Image picture)
    {
        var flash = new SceneObject("flash", picture.Owner).Add<Image>();
        flash.Transform.FillParent();
        flash.Sprite = picture.Sprite;
        flash.Touchable = false;
        flash.Material = new Material(Shaders.Whitening);
        flash.Material.Set("_Color", Color.White);
        flash.Material.TweenColor(flash, "_Color", Color.White.WithAlpha(0), AreaLight.BlinkSeconds)
            .Looped(AreaLight.Blinks, backAndForth: true).OnComplete(flash.Owner.Destroy);
    }

    private void MapFade(EngineEvent e)
    {
        if (e.eventParams is not (object[] and [bool shows, Vector3 mapScale, float sizeOnScreen])) return;

        // Sizes are given for the view of the whole city. The place is scaled together with the map, so what the map has grown
        // since is taken out again.
        const float ScaleOfWholeCity = MapWorldQuestScript.mapsize2;
        var correction = ScaleOfWholeCity / mapScale.X;
        size = sizeOnScreen * correction;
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
        showAm = Transform.TweenScale(scale, PopSeconds).Eased(ease).Delayed(OrderOfAppearance * SecondsApart);
    }
}
