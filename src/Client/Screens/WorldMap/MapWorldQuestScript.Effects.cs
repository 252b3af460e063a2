namespace Yorunami.Client;

public sealed partial class MapWorldQuestScript
{
    /// <summary>
    /// Stands for the night stall in <see cref="LightOf"/>, which otherwise takes the index of a chapter and returns the light of
    /// its district.
    /// </summary>
    public const int StallArea = 8;

    private const float TitleSeconds = 0.3f, RingSeconds = 2;

    // For the index of each chapter, and for StallArea, the place of its light in the list of lights, counted from 1. The first
    // number isn't used, since there is no chapter 0.
    private static readonly int[] arenaSwitchMap = [0, 6, 7, 1, 4, 8, 5, 3, 2];
    private static readonly PerHost<bool> ViewAll = new();

    [Wired] public AlphaGroup cloud01 = null!, cloud02 = null!, blackMask = null!, titleName = null!, titleSubName = null!;
    [Wired] public SceneObject mapNameTitle = null!, titleNameBg = null!, inputBlock = null!;
    [Wired] public MapBeacon beacons = null!;
    [Wired] public List<AreaLight> arena = [];

    /// <summary>The rings that spread from the light on top of the radio tower.</summary>
    [Wired] public List<Image> warrImgs = [];
    [Wired] public NewAreaBanner newArea = null!;

    private Sequence? opening;
    private Routine? newAreaEffect;

    /// <summary>Whether the map opens with the whole city the next time, even if a chapter is chosen.</summary>
    public static ref bool isViewAll => ref ViewAll.Value;

    /// <summary>Whether the map is still opening, with the descent through the clouds.</summary>
    public bool isShowMapAm { get; private set; }

    /// <summary>Whether the opening of a new district is about to be shown.</summary>
    public bool isPreShowOpenAreanEffect { get; private set; }

    public bool isShowOpenAreanEffect { get; private set; }

    private static bool IsBoxShown => MessageBoxManage.GetInstance().showData is not null;

    public AreaLight LightOf(int chapterIndex) => arena[arenaSwitchMap[chapterIndex] - 1];

    private void ShowMap()
    {
        stageBtn.Interactable = false;

        // OpenAreanId is the index of the new district's chapter, or 0.
        LightTheCity(darkChapter: Navigation.OpenAreanId);
        opening = Descend();

        var opensWithWholeCity = Navigation.currentSelectChapterId == 0 || Navigation.OpenAreanId != 0 || isViewAll;
        isViewAll = false;
        if (opensWithWholeCity) return;

        // The map skips the descent, and begins at the chosen chapter at once. The end of the descent also puts the districts on
        // the map.
        opening.Complete();
        if (Navigation.isOpenQuestPanel)
            districts.Find(district => district.chapterData.id == Navigation.currentSelectChapterId)?.ItemClickHandle();
    }

    private Sequence Descend()
    {
        isShowMapAm = true;

        // A tap on the black mask skips the descent. So the mask stays active until the end, even when it can't be seen any more.
        return new Sequence(this)
            .At(0.5f, ZoomOut(1))
            .At(0.6f, FadeAway(blackMask, 1, staysTouchable: true))
            .At(0.65f, cloud01.Transform.TweenScale(7, 1)).At(1, FadeAway(cloud01, 1.1f))
            .At(0.85f, cloud02.Transform.TweenScale(7, 1)).At(1.2f, FadeAway(cloud02, 1.1f))
            .Then(() => titleNameBg.SetActive(true))
            .Then(titleSubName.Transform.TweenScale(1, TitleSeconds)).With(titleSubName.TweenAlpha(1, TitleSeconds))
            .Then(titleName.Transform.TweenScale(1, TitleSeconds)).With(titleName.TweenAlpha(1, TitleSeconds))
            .Then(Land);

        static Tween FadeAway(AlphaGroup veil, float seconds, bool staysTouchable = false) =>
            veil.TweenAlpha(0, seconds).OnComplete(() => veil.Owner.SetActive(staysTouchable));
    }

    private void SkipOpening() => opening?.Complete();

    private void Land()
    {
        blackMask.Owner.SetActive(false);
        beacons.Owner.SetActive(true);
        beacons.ShowAm();
        isShowMapAm = false;
        isPreShowOpenAreanEffect = Navigation.OpenAreanId != 0;
        initItemListData();
        ResoucesManage.ReadAhead(PrefabPaths.UNIT_STANDBY_UI_PATH);
        if (isPreShowOpenAreanEffect) newAreaEffect = StartRoutine(ShowOpenAreanEffect());
    }

    // While another view covers the map, this routine stands still.
    private IEnumerable<Wait> ShowOpenAreanEffect()
    {
        inputBlock.SetActive(true);
        yield return Wait.Seconds(0.2f);
        while (IsBoxShown)
        {
            yield return Wait.Until(() => !IsBoxShown);

            // Another box may follow the closed one.
            yield return Wait.UnscaledSeconds(0.05f);
        }

        isShowOpenAreanEffect = true;
        isPreShowOpenAreanEffect = false;
        var district = districts.Find(each => each.chapterData.chapterIndex == Navigation.OpenAreanId);
        if (district is null)
        {
            EndNewAreaEffect();
            yield break;
        }

        yield return Wait.UnscaledSeconds(0.5f);
        yield return Wait.For(newArea.Announce("mapNewArea", district.chapterData.name, district.NearPicture));

        // The new district listens to this event. It shows how it opens, and then calls EndNewAreaEffect.
        EngineEventManager.Post(EngineEventType.ArenaAmStart, new Action(EndNewAreaEffect));
    }

    private void StopNewAreaEffect()
    {
        newAreaEffect?.Stop();
        if (isShowOpenAreanEffect) EndNewAreaEffect();
    }

    private void EndNewAreaEffect()
    {
        inputBlock.SetActive(false);
        Navigation.OpenAreanId = 0;
        isShowOpenAreanEffect = false;

        // Tells the tutorial that the map has come to rest.
        TryShowOpenArenaEffect();
    }

    private void SetArenaItem(EngineEvent e)
    {
        switch (e.eventParams)
        {
            case object[] and [MChapter chapter, bool isLocked]:
                LightOf(chapter.chapterIndex).Show(PositionOf(chapter), isLocked);
                break;

            // Only the stall sends no chapter.
            case object[] and [bool isLocked]:
                LightOf(StallArea).Show(Gaybar.Place, isLocked);
                break;
        }
    }

    private void HideArenaItem() => arena.ForEach(light => light.PutOut());

    private void InitWarrImgAm()
    {
        foreach (var ring in warrImgs)
        {
            ring.Transform.TweenScale(1.5f, RingSeconds).Looped();
            ring.TweenAlpha(0, RingSeconds).Eased(Ease.InOutQuint).Looped();
        }
    }

    private void ResetEffectValue()
    {
        foreach (var veil in (AlphaGroup[])[cloud01, cloud02, blackMask])
        {
            veil.Alpha = 1;
            veil.Transform.LocalScale = Vector3.One;
            veil.Owner.SetActive(true);
        }

        foreach (var title in (AlphaGroup[])[titleName, titleSubName])
        {
            title.Alpha = 0;
            title.Transform.LocalScale = new Vector3(3);
        }

        titleNameBg.SetActive(false);
        beacons.Owner.SetActive(false);
        inputBlock.SetActive(false);
        newArea.Owner.SetActive(false);
        stallGift.Owner.SetActive(false);
        Gaybar.Owner.SetActive(false);

        HideArenaItem();
        Gaybar.Deselect();
        questSelectPanel.PutAway();
        ShowButtons(isNear: false);
        StopTheCity();
        itemContainer.LocalScale = Vector3.One;
        itemContainer.LocalPosition = itemContainerDefaultPos;
    }
}
