namespace Yorunami.Client;

/// <summary>
/// The featured units of the current gacha. Each has a page of its own, and the details of the unit in front stand beside it.
/// </summary>
public sealed class GachaModelList : Component
{
    private const float SecondsToChangeColour = 0.4f, SecondsBetweenFigures = 0.35f;

    [Wired] public Button leftBtn = null!, rightBtn = null!;
    [Wired] public SceneObject ModelCont = null!, nameCont = null!, skillCont = null!, discBtn = null!, DiscTips = null!;
    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public UnitAttributeSkillBar skills = null!;
    [Wired] public Text phyleTxt = null!, typeTxt = null!, waitTxt = null!;
    [Wired] public GameImage phyleIcon = null!, typeIcon = null!, modelBanner = null!;
    [Wired] public List<UnitTurntable> turntables = [];
    [Wired] public List<Graphic> lights = [];

    [Wired] public UIScrollView uiScrollView = null!;
    [Wired] public ToggleGroup triggerCont = null!;

    /// <summary>Turns to the next page after some seconds.</summary>
    [Wired] public UITimer uiTimer = null!;

    private readonly List<GachaModelItem> modelItemList = [];
    private readonly List<Toggle> toggleBtnList = [];
    private List<MUnit?> unitList = [];

    public MGacha? gachaData { get; private set; }
    public int nowPageIndex { get; private set; }
    public MUnit? nowUnit { get; private set; }

    /// <summary>If an id belongs to no unit, null stands in its place.</summary>
    public static List<MUnit?> UnitsOf(MGacha? gacha) =>
        gacha is null ? [] : [.. gacha.mIdRepresentatives.Split(',').Select(UnitOf)];

    public void RefreshData()
    {
        var current = GachaManager.GetInstance().gachaData;
        Owner.SetActive(current is not null);
        if (current == gachaData) return;
        gachaData = current;
        InitData();
    }

    public void InitData()
    {
        // ClearAll may call OnMoveCompleteEvent, which already needs the new list.
        unitList = UnitsOf(gachaData);
        nowPageIndex = 0;
        uiScrollView.ClearAll();
        initToggleBtn(unitList.Count);
        InitModel();
        InitNowUnit();
        uiTimer.RePlay();
    }

    /// <summary>
    /// Lets the pages change by themselves again, and the ornaments behind the units turn on from where they are.
    /// </summary>
    public void PlayRotation()
    {
        modelItemList.ForEach(page => page.wheel.Play());
        uiTimer.RePlay();
    }

    /// <param name="isReset">Whether the ornaments of the present page also go back to their first position.</param>
    public void StopRotation(bool isReset)
    {
        if (isReset) modelItemList[uiScrollView.GetNowPageIndex()].wheel.ResetAngle();
        modelItemList.ForEach(page => page.wheel.Pause());
        uiTimer.Pause();
    }

    /// <summary>
    /// Lets the pages change by themselves again, and the ornaments behind the units turn from their first position.
    /// </summary>
    public void RePlayRotation()
    {
        modelItemList.ForEach(page => page.wheel.RePlay());
        uiTimer.RePlay();
    }

    /// <summary>
    /// Turns one page forward or back, whichever leads to the given page. A gacha features up to three units, so one step is
    /// always enough.
    /// </summary>
    public void ChangeModelPage(int page)
    {
        var present = uiScrollView.GetNowPageIndex();
        if (page == present) return;

        var next = (present + 1) % unitList.Count;
        if (page == next) uiScrollView.rightBtnEvent();
        else uiScrollView.leftBtnEvent();
    }

    protected override void OnCreated()
    {
        uiTimer.StepEvent = NextModelEvent;
        uiScrollView.DownFun = OnMouseDownEvent;
        uiScrollView.UpFun = OnMouseUpEvent;
        uiScrollView.MoveStartFun = OnStartDragEvent;
        uiScrollView.MoveEndFun = OnMoveCompleteEvent;
    }

    private static MUnit? UnitOf(string id) =>
        int.TryParse(id, out var number) ? MasterDataManage.GetMasterData<MUnit>(number) : null;

    private void initToggleBtn(int count)
    {
        toggleBtnList.ForEach(toggle => toggle.Owner.DestroyNow());
        toggleBtnList.Clear();
        leftBtn.Owner.SetActive(count > 1);
        rightBtn.Owner.SetActive(count > 1);
        if (count <= 1) return;

        for (var i = 0; i < count; i++)
        {
            var toggle = ResoucesManage.LoadPrefab<Toggle>(PrefabPaths.MYPAGE_TOGGLE_BTN_PATH, triggerCont.Owner)!;
            toggle.Group = triggerCont;
            toggleBtnList.Add(toggle);
        }
    }

    private void InitModel()
    {
        modelItemList.ForEach(page => page.Owner.DestroyNow());
        modelItemList.Clear();
        foreach (var unit in unitList)
        {
            var page = ResoucesManage.LoadPrefab<GachaModelItem>(PrefabPaths.GACHA_MODEL_ITEM_PATH, ModelCont)!;
            page.SetData(unit, (GachaCurrencyType)gachaData!.priceType, modelItemList.Count * SecondsBetweenFigures);
            modelItemList.Add(page);
        }
        uiScrollView.SetDataList(modelItemList);

        // The pages are drawn before their first late frame, in which they would fade by themselves.
        modelItemList.ForEach(page => page.FadeAtSides());
    }

    private void InitNowUnit()
    {
        toggleBtnList.ElementAtOrDefault(nowPageIndex)?.IsOn = true;
        nowUnit = unitList.ElementAtOrDefault(nowPageIndex);
        if (nowUnit is not { } unit) return;

        var preview = UserUnitData.Preview(unit.id);
        nameplate.Show(preview);

        // A form that can't evolve any further counts as evolved.
        UnitStars.Show(
            nameplate.stars.plain, nameplate.stars.evolved, unit.StarLevel, isEvolved: unit.mUnitIdAfterEvolution <= 0);
        skills.SetUnitData(preview);
        var wait = (unit.skillC as MActiveSkill)?.waitTime;
        waitTxt.Value = wait is { } seconds ? LanguageManager.Get("jinengcdxmiao", MathF.Round(seconds)) : "";
        turntables.ForEach(turntable => turntable.ShowForm(unit.id));
        phyleTxt.Value = unit.mUnitAttributeData?.name ?? "";
        typeTxt.Value = unit.mUnitTypeData?.name ?? "";
        UIIconFactory.GetUnitPhyleIconOfRace(unit.id, phyleIcon);
        UIIconFactory.GetUnitTypeIconOfType(unit.id, typeIcon);
        var colour = unit.mElementalType.Tones.Light;
        lights.ForEach(light => light.TweenColor(colour.WithAlpha(light.Alpha), SecondsToChangeColour));

        // If this gacha draws the unit more often, a picture says so.
        var banner = gachaData!.bannerDir.GetValueOrDefault($"{unit.id}");
        modelBanner.Owner.SetActive(banner is not null);
        if (banner is not null) UIIconFactory.GetIconOfPath(UIIconFactory.GACHA_BANNER_ATLAS, banner, modelBanner);
    }

    // While the player holds down a detail of the unit to read it, the pages don't turn.
    private void StopModelTableChangeEvent()
    {
        StopRotation(isReset: false);
        EngineEventManager.Post(EngineEventType.GACHA_STOP_TABLE_CHANGE_EVENT);
    }

    private void PlayModelTableChangeEvent()
    {
        PlayRotation();
        EngineEventManager.Post(EngineEventType.GACHA_PLAY_TABLE_CHANGE_EVENT);
    }

    private void NextModelEvent()
    {
        DiscTips.SetActive(false);
        uiScrollView.ShowNextPage();
    }

    private void OnMouseDownEvent() => StopRotation(isReset: false);

    private void OnMouseUpEvent() => PlayRotation();

    private void OnStartDragEvent()
    {
        ShowDetails(false);
        StopRotation(isReset: true);
    }

    private void OnMoveCompleteEvent()
    {
        nowPageIndex = uiScrollView.GetNowPageIndex();
        InitNowUnit();
        RePlayRotation();
        EngineEventManager.Post(EngineEventType.GACHA_MODEL_CHANGE_PAGE_END);
        ShowDetails(true);
    }

    private void ShowDetails(bool shown)
    {
        nameCont.SetActive(shown);
        skillCont.SetActive(shown);
        discBtn.SetActive(shown);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }
}
