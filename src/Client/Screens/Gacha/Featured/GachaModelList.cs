namespace Yorunami.Client;

/// <summary>The featured units of the current gacha: a page each, and beside them the details of the one in front.</summary>
public sealed class GachaModelList : Component
{
    private const float LightSeconds = 0.4f, SecondsAPage = 0.35f;

    [Wired] public Button leftBtn = null!, rightBtn = null!;
    [Wired] public SceneObject ModelCont = null!, nameCont = null!, skillCont = null!, discBtn = null!, DiscTips = null!;
    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public UnitAttributeSkillBar skills = null!;
    [Wired] public Text phyleTxt = null!, typeTxt = null!, waitTxt = null!;
    [Wired] public GameImage phyleIcon = null!, typeIcon = null!, modelBanner = null!;
    [Wired] public List<UnitTurntable> turntables = [];

    /// <summary>They take the colour of the element.</summary>
    [Wired] public List<Graphic> lights = [];

    [Wired] public UIScrollView uiScrollView = null!;
    [Wired] public ToggleGroup triggerCont = null!;
    [Wired] public UITimer uiTimer = null!;

    private readonly List<GachaModelItem> modelItemList = [];
    private readonly List<Toggle> toggleBtnList = [];
    private List<MUnit?> unitList = [];

    public MGacha? gachaData { get; private set; }
    public int nowPageIndex { get; private set; }
    public MUnit? nowUnit { get; private set; }

    /// <summary>None in the place of what is no unit's id.</summary>
    public static List<MUnit?> UnitsOf(MGacha? gacha) =>
    [
        .. (gacha?.mIdRepresentatives.Split(',') ?? [])
            .Select(id => int.TryParse(id, out var number) ? MasterDataManage.GetMasterData<MUnit>(number) : null),
    ];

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
        // Clearing ends a turn of the pages, which then shows the unit in front: that must be the new gacha's.
        (unitList, nowPageIndex) = (UnitsOf(gachaData), 0);
        uiScrollView.ClearAll();
        initToggleBtn(unitList.Count);
        InitModel();
        InitNowUnit();
        uiTimer.RePlay();
    }

    public void PlayRotation()
    {
        modelItemList.ForEach(page => page.wheel.Play());
        uiTimer.RePlay();
    }

    public void StopRotation(bool isReset)
    {
        if (isReset) modelItemList[uiScrollView.GetNowPageIndex()].wheel.ResetAngle();
        modelItemList.ForEach(page => page.wheel.Pause());
        uiTimer.Pause();
    }

    public void RePlayRotation()
    {
        modelItemList.ForEach(page => page.wheel.RePlay());
        uiTimer.RePlay();
    }

    /// <summary>Turns one page towards that one.</summary>
    public void ChangeModelPage(int page)
    {
        if (page == uiScrollView.GetNowPageIndex()) return;
        if (page == (uiScrollView.GetNowPageIndex() + 1) % unitList.Count) uiScrollView.rightBtnEvent();
        else uiScrollView.leftBtnEvent();
    }

    protected override void OnCreated()
    {
        uiTimer.StepEvent = NextModelEvent;
        (uiScrollView.DownFun, uiScrollView.UpFun) = (OnMouseDownEvent, OnMouseUpEvent);
        (uiScrollView.MoveStartFun, uiScrollView.MoveEndFun) = (OnStartDragEvent, OnMoveCompleteEvent);
    }

    private void initToggleBtn(int count)
    {
        toggleBtnList.ForEach(toggle => toggle.Owner.DestroyNow());
        toggleBtnList.Clear();
        leftBtn.Owner.SetActive(count > 1);
        rightBtn.Owner.SetActive(count > 1);
        for (var i = 0; count > 1 && i < count; i++)
        {
            toggleBtnList.Add(ResoucesManage.LoadPrefab<Toggle>(PrefabPaths.MYPAGE_TOGGLE_BTN_PATH, triggerCont.Owner)!);
            toggleBtnList[i].Group = triggerCont;
        }
    }

    private void InitModel()
    {
        modelItemList.ForEach(page => page.Owner.DestroyNow());
        modelItemList.Clear();
        foreach (var unit in unitList)
        {
            var page = ResoucesManage.LoadPrefab<GachaModelItem>(PrefabPaths.GACHA_MODEL_ITEM_PATH, ModelCont)!;
            page.SetData(unit, (GachaCurrencyType)gachaData!.priceType, modelItemList.Count * SecondsAPage);
            modelItemList.Add(page);
        }
        uiScrollView.SetDataList(modelItemList);
        modelItemList.ForEach(page => page.FadeAtSides());
    }

    private void InitNowUnit()
    {
        toggleBtnList.ElementAtOrDefault(nowPageIndex)?.IsOn = true;
        nowUnit = unitList.ElementAtOrDefault(nowPageIndex);
        if (nowUnit is not { } unit) return;
        var preview = UserUnitData.Preview(unit.id);
        nameplate.Show(preview);
        UnitStars.Show(
            nameplate.stars.plain, nameplate.stars.evolved, unit.StarLevel, isEvolved: unit.mUnitIdAfterEvolution <= 0);
        skills.SetUnitData(preview);
        waitTxt.Value = unit.skillC is MActiveSkill song ? LanguageManager.Get("jinengcdxmiao", MathF.Round(song.waitTime)) : "";
        turntables.ForEach(turntable => turntable.ShowForm(unit.id));
        (phyleTxt.Value, typeTxt.Value) = (unit.mUnitAttributeData?.name ?? "", unit.mUnitTypeData?.name ?? "");
        UIIconFactory.GetUnitPhyleIconOfRace(unit.id, phyleIcon);
        UIIconFactory.GetUnitTypeIconOfType(unit.id, typeIcon);
        lights.ForEach(light => light.TweenColor(unit.mElementalType.Tones.Light.WithAlpha(light.Alpha), LightSeconds));

        var sale = gachaData!.bannerDir.GetValueOrDefault($"{unit.id}");
        modelBanner.Owner.SetActive(sale is not null);
        if (sale is not null) UIIconFactory.GetIconOfPath(UIIconFactory.GACHA_BANNER_ATLAS, sale, modelBanner);
    }

    // The pages wait while something about a unit is held down to be read.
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
        uiScrollView.ChangePageIndex(nowPageIndex - 1);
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
        foreach (var part in (ReadOnlySpan<SceneObject>)[nameCont, skillCont, discBtn]) part.SetActive(shown);
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }
}
