namespace Yorunami.Client;

// The two views of the city: whole, and from near.
public sealed partial class MapWorldQuestScript
{
    /// <summary>The city's scale from near and as a whole, and the size of its places on the screen in either.</summary>
    public const float mapsize1 = 1, mapsize2 = 0.475f, iconsize1 = 1.23f, iconsize2 = 1;

    private const float itemContainerScrollLeftMax = 560, itemContainerScrollRightMax = -785;
    private const float itemContainerScrollTopMax = -395, itemContainerScrollBottomMax = 585;
    private const float PanSeconds = 0.5f, SlowZoomSeconds = 0.5f, QuickZoomSeconds = 0.1f, ZoomOutSeconds = 0.6f;

    private static readonly Vector3 itemContainerDefaultPos = new(-40, -20, 0);

    /// <summary>Where a chosen district stands, in shares of the screen: beside its tickets.</summary>
    private static readonly Vector2 Spotlight = new(296f / 1136, 210f / 640);

    [Wired] public Transform itemContainer = null!;
    [Wired] public ScrollArea itemContainerScroll = null!;
    [Wired] public Button zoomOutBtn = null!;

    private Tween? zoom, pan;

    /// <summary>The anchored position of the city that brings a place into the spotlight, as far as the city reaches.</summary>
    public static Vector2 FocusOf(Vector2 place) => Vector2.Clamp(-place, new Vector2(-835, -308), new Vector2(254.9f, 308));

    /// <param name="isSlow">Else the zoom is only slow while no chapter is chosen.</param>
    public void ZoomIn(Vector2 focus, bool isSlow = false)
    {
        StopTheCity();
        var mapScaleTime = isSlow || Navigation.currentSelectChapterId == 0 ? SlowZoomSeconds : QuickZoomSeconds;
        zoom = itemContainer.TweenScale(mapsize1, mapScaleTime).Eased(Ease.Linear).OnComplete(() =>
        {
            itemContainerScroll.Enabled = true;
            Fade(true, mapsize1, iconsize1);
        });
        Fade(false, mapsize1, iconsize1);
        pan = itemContainer.TweenAnchored(focus, PanSeconds).Eased(Ease.Linear).OnStep(KeepTheCityOnScreen);
    }

    public void ZoomOutBtnClickHandle()
    {
        ShowNearView(false);
        Navigation.currentSelectChapterId = 0;
        if (Navigation.isOpenQuestPanel) questSelectPanel.onCloseHandle();
        else UiSound.Cancel();
        StopTheCity();

        // The way out lies under the same finger.
        closeBtn.Interactable = false;
        pan = itemContainer.TweenLocalPosition(itemContainerDefaultPos, ZoomOutSeconds).OnStep(KeepTheCityOnScreen)
            .OnComplete(() => closeBtn.Interactable = true);
        zoom = ZoomOut(ZoomOutSeconds);
        initItemListData();
        Gaybar.Release();
        Gaybar.StartArrowEffect();
    }

    public void changeHandle() => itemContainer.LocalPosition = Vector3.Clamp(
        itemContainer.LocalPosition,
        new Vector3(itemContainerScrollRightMax, itemContainerScrollTopMax, 0),
        new Vector3(itemContainerScrollLeftMax, itemContainerScrollBottomMax, 0));

    private static void Fade(bool shows, float scale, float size) =>
        EngineEventManager.Post(EngineEventType.MAP_FADE, new object[] { shows, new Vector3(scale), size });

    private Tween ZoomOut(float seconds) => itemContainer.TweenScale(mapsize2, seconds)
        .OnStart(() => Fade(false, mapsize1, iconsize1))
        .OnComplete(() => Fade(true, mapsize2, iconsize2));

    private void AnchorTheCity() => itemContainer.AnchorMin = itemContainer.AnchorMax = Spotlight;

    private void StopTheCity()
    {
        zoom?.Kill();
        pan?.Kill();
        itemContainerScroll.Enabled = false;
    }

    // Zoom and pan have their own times, and one could uncover the city's edge before the other has caught up.
    private void KeepTheCityOnScreen()
    {
        var (window, scale) = (itemContainerScroll.Transform.Rect, itemContainer.LocalScale.X);
        var (least, most) = (window.Max - itemContainer.Rect.Max * scale, window.Min - itemContainer.Rect.Min * scale);
        var place = Vector2.Min(Vector2.Max(itemContainer.LocalPosition.AsVector2(), least), most);
        itemContainer.LocalPosition = new Vector3(place, 0);
    }

    private void ShowNearView(bool isNear)
    {
        zoomOutBtn.Owner.SetActive(isNear);
        closeBtn.Owner.SetActive(!isNear);
        closeBtn.Interactable = true;
        mapNameTitle.SetActive(!isNear);
        stageBtn.Owner.SetActive(!isNear);
    }
}
