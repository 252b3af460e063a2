namespace Yorunami.Client;

// The descent through the clouds, the light of the districts, and the opening of a new one.
public sealed partial class MapWorldQuestScript
{
    /// <summary>The night stall's place among the chapter indices.</summary>
    public const int StallArea = 8;

    private const float TitleSeconds = 0.3f, BeaconSeconds = 2;

    /// <summary>By chapter index, the number of its light.</summary>
    private static readonly int[] arenaSwitchMap = [0, 6, 7, 1, 4, 8, 5, 3, 2];
    private static readonly PerHost<bool> ViewAll = new();

    [Wired] public AlphaGroup cloud01 = null!, cloud02 = null!, blackMask = null!, titleName = null!, titleSubName = null!;
    [Wired] public SceneObject mapNameTitle = null!, titleNameBg = null!, inputBlock = null!;
    [Wired] public MapBeacon beacons = null!;
    [Wired] public List<AreaLight> arena = [];
    [Wired] public List<Image> warrImgs = [];
    [Wired] public NewAreaBanner newArea = null!;

    private Sequence? opening;
    private Routine? newAreaEffect;

    /// <summary>The next opening shows the whole city, also when a chapter is chosen.</summary>
    public static ref bool isViewAll => ref ViewAll.Value;

    public bool isShowMapAm { get; private set; }
    public bool isPreShowOpenAreanEffect { get; private set; }
    public bool isShowOpenAreanEffect { get; private set; }

    private static bool IsBoxShown => MessageBoxManage.GetInstance().showData is not null;

    public AreaLight LightOf(int chapterIndex) => arena[arenaSwitchMap[chapterIndex] - 1];

    private void ShowMap()
    {
        stageBtn.Interactable = false;
        ShowReach(darkChapter: Navigation.OpenAreanId);
        opening = Descend();
        if (Navigation.currentSelectChapterId == 0 || Navigation.OpenAreanId != 0 || isViewAll)
        {
            isViewAll = false;
            return;
        }

        opening.Complete();
        if (Navigation.isOpenQuestPanel)
            districts.Find(district => district.chapterData.id == Navigation.currentSelectChapterId)?.ItemClickHandle();
    }

    private Sequence Descend()
    {
        isShowMapAm = true;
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
        (isShowMapAm, isPreShowOpenAreanEffect) = (false, Navigation.OpenAreanId != 0);
        initItemListData();
        ResoucesManage.ReadAhead(PrefabPaths.UNIT_STANDBY_UI_PATH);
        if (isPreShowOpenAreanEffect) newAreaEffect = StartRoutine(ShowOpenAreanEffect());
    }

    // It rests while another view covers the map.
    private IEnumerable<Wait> ShowOpenAreanEffect()
    {
        inputBlock.SetActive(true);
        yield return Wait.Seconds(0.2f);
        while (IsBoxShown)
        {
            yield return Wait.Until(() => !IsBoxShown);
            yield return Wait.UnscaledSeconds(0.05f);
        }

        (isShowOpenAreanEffect, isPreShowOpenAreanEffect) = (true, false);
        if (districts.Find(each => each.chapterData.chapterIndex == Navigation.OpenAreanId) is not { } district)
        {
            EndNewAreaEffect();
            yield break;
        }

        yield return Wait.UnscaledSeconds(0.5f);
        yield return Wait.For(newArea.Announce("mapNewArea", district.chapterData.name, district.NearPicture));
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
        (Navigation.OpenAreanId, isShowOpenAreanEffect) = (0, false);
        TryShowOpenArenaEffect();
    }

    private void SetArenaItem(EngineEvent e)
    {
        switch (e.eventParams)
        {
            case object[] and [MChapter chapter, bool isLocked]:
                LightOf(chapter.chapterIndex).Show(PlaceOf(chapter), isLocked);
                break;
            case object[] and [bool isLocked]: LightOf(StallArea).Show(Gaybar.Place, isLocked); break;
        }
    }

    private void HideArenaItem() => arena.ForEach(light => light.PutOut());

    private void InitWarrImgAm()
    {
        foreach (var beacon in warrImgs)
        {
            beacon.Transform.TweenScale(1.5f, BeaconSeconds).Looped();
            beacon.TweenAlpha(0, BeaconSeconds).Eased(Ease.InOutQuint).Looped();
        }
    }

    private void ResetEffectValue()
    {
        foreach (var veil in (AlphaGroup[])[cloud01, cloud02, blackMask])
        {
            (veil.Alpha, veil.Transform.LocalScale) = (1, Vector3.One);
            veil.Owner.SetActive(true);
        }

        foreach (var title in (AlphaGroup[])[titleName, titleSubName])
            (title.Alpha, title.Transform.LocalScale) = (0, new Vector3(3));
        foreach (var part in (SceneObject[])[titleNameBg, beacons.Owner, inputBlock, newArea.Owner, stallGift.Owner, Gaybar.Owner])
            part.SetActive(false);
        HideArenaItem();
        Gaybar.Release();
        questSelectPanel.PutAway();
        ShowNearView(false);
        StopTheCity();
        (itemContainer.LocalScale, itemContainer.LocalPosition) = (Vector3.One, itemContainerDefaultPos);
    }
}
