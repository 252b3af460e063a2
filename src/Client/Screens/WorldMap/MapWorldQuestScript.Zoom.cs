namespace Yorunami.Client;

public sealed partial class MapWorldQuestScript
{
    /// <summary>The scale of the city from near, and as a whole.</summary>
    public const float mapsize1 = 1, mapsize2 = 0.475f;

    /// <summary>The size of the places on the screen when the city is seen from near, and as a whole.</summary>
    public const float iconsize1 = 1.23f, iconsize2 = 1;

    // The positions up to which the city can be dragged. Each is named after the edge of the city that is reached there: the city
    // has to move to the right until its left edge is seen.
    private const float itemContainerScrollLeftMax = 560, itemContainerScrollRightMax = -785;
    private const float itemContainerScrollTopMax = -395, itemContainerScrollBottomMax = 585;
    private const float PanSeconds = 0.5f, SlowZoomSeconds = 0.5f, QuickZoomSeconds = 0.1f, ZoomOutSeconds = 0.6f;

    private static readonly Vector3 itemContainerDefaultPos = new(-40, -20, 0);

    // How far the city can move to show a chosen place. Unlike the limits above, these are anchored positions.
    private static readonly Vector2 LeastFocus = new(-835, -308), GreatestFocus = new(254.9f, 308);

    // The point of the screen where a chosen district is shown, beside its quests. Both numbers are shares of the screen.
    private static readonly Vector2 Spotlight = new(296f / 1136, 210f / 640);

    [Wired] public Transform itemContainer = null!;
    [Wired] public ScrollArea itemContainerScroll = null!;
    [Wired] public Button zoomOutBtn = null!;

    private Tween? zoom, pan;

    /// <summary>
    /// The anchored position that the city must have so that a place is seen beside the list of quests. For a place at the city's
    /// edge, the city is moved only as far as it can go.
    /// </summary>
    public static Vector2 FocusOf(Vector2 place) => Vector2.Clamp(-place, LeastFocus, GreatestFocus);

    public void ZoomIn(Vector2 focus, bool isSlow = false)
    {
        StopTheCity();
        var wasFarAway = Navigation.currentSelectChapterId == 0;
        var mapScaleTime = isSlow || wasFarAway ? SlowZoomSeconds : QuickZoomSeconds;
        zoom = itemContainer.TweenScale(mapsize1, mapScaleTime).Eased(Ease.Linear).OnComplete(() =>
        {
            itemContainerScroll.Enabled = true;
            ShowPlaces(mapsize1, iconsize1);
        });
        HidePlaces();
        pan = itemContainer.TweenAnchored(focus, PanSeconds).Eased(Ease.Linear).OnUpdate(KeepTheCityOnScreen);
    }

    public void ZoomOutBtnClickHandle()
    {
        ShowButtons(isNear: false);
        Navigation.currentSelectChapterId = 0;

        // If the list of quests is open, it makes the sound itself when it closes.
        if (Navigation.isOpenQuestPanel) questSelectPanel.onCloseHandle();
        else UiSound.Cancel();
        StopTheCity();

        // The button that closes the map appears under the finger that has tapped this one.
        closeBtn.Interactable = false;
        pan = itemContainer.TweenLocalPosition(itemContainerDefaultPos, ZoomOutSeconds).OnUpdate(KeepTheCityOnScreen)
            .OnComplete(() => closeBtn.Interactable = true);
        zoom = ZoomOut(ZoomOutSeconds);
        initItemListData();

        // In the whole city no place is chosen, so neither is the stall.
        Gaybar.Deselect();
        Gaybar.StartArrowEffect();
    }

    /// <summary>Stops the city at its edges when the player drags it.</summary>
    public void changeHandle() => itemContainer.LocalPosition = Vector3.Clamp(
        itemContainer.LocalPosition,
        new Vector3(itemContainerScrollRightMax, itemContainerScrollTopMax, 0),
        new Vector3(itemContainerScrollLeftMax, itemContainerScrollBottomMax, 0));

    private static void ShowPlaces(float cityScale, float placeSize) => FadePlaces(shows: true, cityScale, placeSize);

    // The event always has a scale and a size, but they matter only when the places appear.
    private static void HidePlaces() => FadePlaces(shows: false, mapsize1, iconsize1);

    private static void FadePlaces(bool shows, float cityScale, float placeSize) =>
        EngineEventManager.Post(EngineEventType.MAP_FADE, new object[] { shows, new Vector3(cityScale), placeSize });

    private Tween ZoomOut(float seconds) => itemContainer.TweenScale(mapsize2, seconds)
        .OnStart(HidePlaces)
        .OnComplete(() => ShowPlaces(mapsize2, iconsize2));

    private void AnchorTheCity()
    {
        itemContainer.AnchorMin = Spotlight;
        itemContainer.AnchorMax = Spotlight;
    }

    private void StopTheCity()
    {
        zoom?.Kill();
        pan?.Kill();
        itemContainerScroll.Enabled = false;
    }

    // The city is scaled and moved at different speeds. Without this, what lies beyond its edge could be seen meanwhile.
    private void KeepTheCityOnScreen()
    {
        var window = itemContainerScroll.Transform.Rect;
        var scale = itemContainer.LocalScale.X;
        var least = window.Max - itemContainer.Rect.Max * scale;
        var most = window.Min - itemContainer.Rect.Min * scale;
        var place = Vector2.Min(Vector2.Max(itemContainer.LocalPosition.AsVector2(), least), most);
        itemContainer.LocalPosition = new Vector3(place, 0);
    }

    private void ShowButtons(bool isNear)
    {
        zoomOutBtn.Owner.SetActive(isNear);
        closeBtn.Owner.SetActive(!isNear);
        closeBtn.Interactable = true;
        mapNameTitle.SetActive(!isNear);
        stageBtn.Owner.SetActive(!isNear);
    }
}
