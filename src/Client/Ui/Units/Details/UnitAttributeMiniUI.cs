namespace Yorunami.Client;

/// <summary>
/// The popup with the facts about a unit, which opens when the player holds down the unit's icon. How much it shows depends on
/// whose unit it is.
/// </summary>
public sealed class UnitAttributeMiniUI : PopupView, IUnitView
{
    [Wired] public UnitItem unitItem = null!;
    [Wired] public Text nameTxt = null!, leaderNameTxt = null!, leaderDesTxt = null!;
    [Wired] public ElementIcon unitElement = null!, leaderElement = null!;
    [Wired] public UnitAttributeList levelCont = null!;
    [Wired] public UnitAttributeShowList attributePanel = null!;
    [Wired] public UnitAttributeSkillBar skillBar = null!;
    [Wired] public UnitTurntable turntable = null!;
    [Wired] public TabBar tabs = null!;

    /// <summary>The panel with the unit's discs. It is hidden if they aren't known.</summary>
    [Wired] public SceneObject myPanel = null!;

    /// <summary>The button that opens the screen where the player changes the discs. Only their own units have it.</summary>
    [Wired] public SceneObject ChangePanelBtn = null!;

    [Wired] public SceneObject noLeaderSkill = null!;

    public UserUnitData? data { get; set; }

    /// <summary>
    /// Whether the player still has the unit. If it was sold or used up while another screen was open, the popup can't open the
    /// screen with its details.
    /// </summary>
    public bool isOpenAttributeUI { get; private set; } = true;

    // Whether the popup lies over the screen with a unit's details. It can't open that screen then, since there is only one.
    private bool IsOverDetailScreen => Owner.Parent?.Name == Path.GetFileName(PrefabPaths.UNIT_ATTRIBUTE_UI_PATE);

    public static void OpenFor(UserUnitData unit) =>
        InstantiateController.Open<UnitAttributeMiniUI>(PrefabPaths.UNIT_ATTRIBUTE_MINIUI_PATH)?.SetData(unit);

    public void SetData(UserUnitData unit)
    {
        data = unit;
        ShowData(unit);
    }

    public void ShowData(UserUnitData unit)
    {
        ClearAll();
        isOpenAttributeUI = true;
        unitItem.SetUnitData(unit);
        nameTxt.Value = unit.name;
        attributePanel.SetData(unit);
        RefreshDiscShow(unit);
        levelCont.SetData(unit);
        ShowPartsFor(unit.listType);
        unitElement.Show(unit.elementalType);
    }

    public void ShowAttribute() => attributePanel.ShowAttribute();

    public override void Open()
    {
        base.Open();
        UiSound.Dialog();
    }

    public override void ShowAndRefresh()
    {
        base.ShowAndRefresh();
        CheckUnitState();
    }

    /// <summary>Called by the button for more details.</summary>
    public void OnUnitYLEvent() => OpenDetails((screen, unit) => screen.ShowClosely(unit));

    protected override void OnAwake()
    {
        isChildPanel = true;
        base.OnAwake();
    }

    // This waits until the popup has faded out, so that it doesn't fade out empty. If another screen only covers the popup, it
    // keeps its unit.
    protected override void OnMoveOutComplete()
    {
        if (IsClosed) ClearAll();
    }

    private static bool AreDetailsKnown(int origin) => origin is UnitOrigin.Own or UnitOrigin.Preview or UnitOrigin.ArenaRanking;

    private void OnEditBtnEvent() => OpenDetails((screen, unit) => screen.ShowDiscs(unit));

    private void OnEmptySlotEvent()
    {
        if (ChangePanelBtn.ActiveSelf) OnEditBtnEvent();
    }

    private void OpenDetails(Action<IUnitView, UserUnitData> show)
    {
        if (!isOpenAttributeUI || data is null)
        {
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("benmolinyibeifangsheng"), Close);
            return;
        }

        if (InstantiateController.Open(PrefabPaths.UNIT_ATTRIBUTE_UI_PATE) is IUnitView screen) show(screen, data);
        UiSound.Tap();
    }

    private void ClearAll()
    {
        unitItem.Clear();
        nameTxt.Value = "";
        attributePanel.ClearAll();
        ShowSkill(null);
        tabs.Select(0);
    }

    private void RefreshDiscShow(UserUnitData unit)
    {
        var areDetailsKnown = AreDetailsKnown(unit.listType);
        if (areDetailsKnown) turntable.Show(unit);
        var areSkillsKnown = areDetailsKnown || unit.listType is UnitOrigin.Friend or UnitOrigin.Display;
        if (areSkillsKnown) ShowSkill(unit);
    }

    private void ShowSkill(UserUnitData? unit)
    {
        skillBar.SetUnitData(unit);
        var leading = unit?.mUnitData?.LeaderSkill;
        leaderNameTxt.Value = leading?.name ?? "";
        leaderDesTxt.Value = SkillCaption.SummaryOf(leading);
        leaderElement.Show(leading?.mElementalType ?? EElementalType.unknown);

        // Without an icon, the skill's name takes its place in the row.
        leaderElement.Owner.SetActive(leaderElement.Sprite != null);
        noLeaderSkill.SetActive(leading is null);
    }

    private void ShowPartsFor(int origin)
    {
        myPanel.SetActive(AreDetailsKnown(origin));
        levelCont.expBanner?.SetActive(AreDetailsKnown(origin));
        ChangePanelBtn.SetActive(origin == UnitOrigin.Own && !IsOverDetailScreen);
    }

    // The unit is looked up again, since each reply of the server replaces the player's units by new objects.
    private void CheckUnitState()
    {
        if (data is not { listType: UnitOrigin.Own }) return;
        if (DataManage.GetInstance().GetUserUnitData(data.unitId) is { } owned) SetData(owned);
        else isOpenAttributeUI = false;
    }
}
