namespace Yorunami.Client;

public sealed partial class WorldMapItemButtonScript
{
    public const float arrowYTop = -101, arrowYDown = -110.2f;

    private const float PicturePixelsBelowPlace = 68;
    private const float PlainScale = 0.88f, NextScale = 1.02f;

    // From near, the picture is 2.02 times as large. The whole place, with the picture, is already enlarged by iconsize1. So the
    // picture itself is enlarged only by the rest.
    private const float NearScale = 2.02f / MapWorldQuestScript.iconsize1;
    private const float TallestPicture = 292, TallestNearPicture = 262;

    [Wired] public GameImage mapItemImage = null!;
    [Wired] public Text titleTxt = null!, lockedName = null!, number = null!;
    [Wired] public Text calloutNumber = null!, calloutName = null!, nextQuest = null!;
    [Wired] public Image lockIcon = null!;
    [Wired] public AreaSelectTarget selectTarget = null!;

    /// <summary>All that is written above the district: its name, its marks and the callout.</summary>
    [Wired] public SceneObject topGo = null!;
    [Wired] public SceneObject lockedPlate = null!, plate = null!, rings = null!;
    [Wired] public SceneObject clearImageGo = null!, newImageGo = null!, hardImageGo = null!;
    [Wired] public AlphaGroup arrowGo = null!, newLightImageGo = null!, hardLightImageGo = null!;
    [Wired] public Transform callout = null!, tail = null!;
    [Wired] public Template roofsTemplate = null!;

    private readonly List<Tween> loops = [];

    // The roofs on which the bosses of all districts stand. Only the roof of this district is active. Null while the district
    // isn't shown from near.
    private SceneObject? roofs;
    private bool isSignHidden;

    public Sprite? NearPicture =>
        ResoucesManage.LoadSprite($"Game/{UIIconFactory.CHAPTER_ICON_ATLAS}/{chapterData.imageResourceName}-near");

    private bool IsShownFromNear => roofs != null;

    private bool StoryGoesOnHere => IsReached && Standing.NextQuest is not null;

    // Two of the callouts would cover buttons at the lower edge of the screen.
    private Vector2 CalloutShift => chapterData.chapterIndex switch { 4 => new(0, 38), 6 => new(-78, 0), _ => default };

    public void StartArrowEffect()
    {
        CloseArrowEffect();
        loops.Add(arrowGo.Transform.TweenLocalY(arrowYDown, 0.4f));
        var light = hardLightImageGo.Owner.ActiveSelf ? hardLightImageGo : newLightImageGo;
        loops.Add(light.TweenAlpha(0, 0.8f));
        loops.ForEach(loop => loop.Eased(Ease.Linear).Looped(backAndForth: true));
    }

    public void CloseArrowEffect()
    {
        loops.ForEach(loop => loop.Kill());
        loops.Clear();
        arrowGo.Transform.LocalPosition = new Vector3(0, arrowYTop, 0);
        newLightImageGo.Alpha = hardLightImageGo.Alpha = 1;
    }

    /// <summary>
    /// If the story goes on in this district, draws it over its neighbours, so that they don't cover its sign. The district of
    /// chapter 1 stays the first object, because the tutorial finds it by that.
    /// </summary>
    public void ComeForwardIfNext()
    {
        if (StoryGoesOnHere && chapterData.chapterIndex > 1) Owner.BringToFront();
    }

    public override void HideSign()
    {
        CloseArrowEffect();
        topGo.SetActive(false);
        isSignHidden = true;
    }

    private void ShowNames()
    {
        titleTxt.Value = lockedName.Value = calloutName.Value = chapterData.name;
        number.Value = calloutNumber.Value = $"{chapterData.chapterIndex}";
        nextQuest.Value = Standing.NextQuest is { } next ? QuestCaption.Of(next).Title : "";
        topGo.SetActive(chapterData.name != "");

        // This moves the callout for good, and is called only once for each object. The callout's tail is moved back sideways, so
        // that it still points at the district.
        callout.AnchoredPosition += CalloutShift;
        tail.AnchoredPosition -= CalloutShift with { Y = 0 };
    }

    private void ShowState()
    {
        // NORMAL is the last chapter of a cleared story. Only its hard quests are left, and until they are cleared, the chapter
        // is marked as new.
        var state = Standing.State;
        var isNew = state is ChapterStatusType.NEW or ChapterStatusType.NORMAL;
        ShowPicture();
        lockedPlate.SetActive(false);
        plate.SetActive(!StoryGoesOnHere);
        rings.SetActive(StoryGoesOnHere);
        arrowGo.Owner.SetActive(StoryGoesOnHere);

        // A district that is open, and in which the story doesn't go on, is cleared.
        clearImageGo.SetActive(!StoryGoesOnHere);
        newImageGo.SetActive(isNew);
        newLightImageGo.Owner.SetActive(isNew || StoryGoesOnHere);
        hardImageGo.SetActive(state == ChapterStatusType.HARD);
        hardLightImageGo.Owner.SetActive(state == ChapterStatusType.HARD);
        StartArrowEffect();
    }

    private void ShowPicture()
    {
        var isNear = IsShownFromNear;
        var farLook = IsReached ? "" : "-dark";
        mapItemImage.ResetSprite(UIIconFactory.CHAPTER_ICON_ATLAS, chapterData.imageResourceName + (isNear ? "-near" : farLook));
        if (!isNear) mapItemImage.SetNativeSize();

        var picture = mapItemImage.Transform;
        picture.Pivot = new Vector2(0.5f, PicturePixelsBelowPlace / picture.Height);
        picture.LocalPosition = Vector3.Zero;
        var farScale = StoryGoesOnHere ? NextScale : PlainScale;
        var scale = isNear ? NearScale : farScale;
        var tallest = isNear ? TallestNearPicture : TallestPicture;
        var shrinkageIfTooTall = Math.Min(1, tallest / picture.Height);
        picture.LocalScale = new Vector3(scale * shrinkageIfTooTall);
    }

    private void ShowFromNear(bool isNear)
    {
        if (roofs != null) roofs.Destroy();
        roofs = isNear ? roofsTemplate.Copy(topGo.Parent) : null;
        if (roofs != null)
        {
            // The roofs aren't enlarged together with the place.
            roofs.Transform.LocalScale = new Vector3(1 / MapWorldQuestScript.iconsize1);

            roofs.Children.ElementAtOrDefault(chapterData.chapterIndex - 1)?.SetActive(true);
            var boss = MasterDataManage.GetMasterData<MEnemy>(Standing.Quests.LastOrDefault()?.mEnemyIdBoss ?? 0);
            roofs.GetInTree<FigureStand>()?.Show(boss?.structureData);

            // When the map zooms out, it creates all districts anew, in their usual order.
            Owner.BringToFront();
        }

        topGo.SetActive(!isNear && !isSignHidden && chapterData.name != "");
        rings.SetActive(!isNear && StoryGoesOnHere);
        ShowPicture();
    }

    private IEnumerable<Wait> DropIn()
    {
        const float DropSeconds = 0.25f;
        mapItemImage.Transform.TweenScale(mapItemImage.Transform.LocalScale * 1.3f, DropSeconds).From().Eased(Ease.InQuad)
            .OnComplete(() => UiSound.Play(SoundUtilName.STAMP));
        yield return Wait.For(arrowGo.TweenAlpha(0, AreaLight.SwellSeconds).From());
    }
}
