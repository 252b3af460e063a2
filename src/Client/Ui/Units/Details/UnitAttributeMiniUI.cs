namespace Yorunami.Client;

/// <summary>Any unit at a glance, over whatever screen shows its icon. Its origin decides how much is told.</summary>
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

    /// <summary>What only units with a known turntable have, and what only the player's own have.</summary>
    [Wired] public SceneObject myPanel = null!, ChangePanelBtn = null!;

    [Wired] public SceneObject noLeaderSkill = null!;

    public UserUnitData? data { get; set; }

    /// <summary>False once the unit has been sold or used up under a screen that lay on top.</summary>
    public bool isOpenAttributeUI { get; private set; } = true;

    // A screen exists only once, so it can't be opened a second time on top.
    private bool IsOverDetailScreen => Owner.Parent?.Name == Path.GetFileName(PrefabPaths.UNIT_ATTRIBUTE_UI_PATE);

    /// <summary>While the popup is up already, nothing happens.</summary>
    public static void OpenFor(UserUnitData unit) =>
        InstantiateController.Open<UnitAttributeMiniUI>(PrefabPaths.UNIT_ATTRIBUTE_MINIUI_PATH)?.SetData(unit);

    public void SetData(UserUnitData unit) => ShowData(data = unit);

    public void ShowData(UserUnitData unit)
    {
        ClearAll();
        isOpenAttributeUI = true;
        unitItem.SetUnitData(unit);
        nameTxt.Value = unit.name;
        attributePanel.SetData(unit);
        RefreshDiscShow(unit);
        levelCont.SetData(unit);
        SetIsMySelf(unit.listType);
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

    public void OnUnitYLEvent() => OpenDetails((screen, unit) => screen.ShowClosely(unit));

    protected override void OnAwake()
    {
        isChildPanel = true;
        base.OnAwake();
    }

    // Emptied only now, or it would go blank while it fades.
    protected override void OnMoveOutComplete()
    {
        if (IsClosed) ClearAll();
    }

    private static bool HasTurntable(int origin) => origin is UnitOrigin.Own or UnitOrigin.Preview or UnitOrigin.ArenaRanking;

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
        if (HasTurntable(unit.listType)) turntable.Show(unit);
        if (HasTurntable(unit.listType) || unit.listType is UnitOrigin.Friend or UnitOrigin.Display) ShowSkill(unit);
    }

    private void ShowSkill(UserUnitData? unit)
    {
        skillBar.SetUnitData(unit);
        var leading = unit?.mUnitData?.LeaderSkill;
        (leaderNameTxt.Value, leaderDesTxt.Value) = (leading?.name ?? "", SkillCaption.SummaryOf(leading));
        leaderElement.Show(leading?.mElementalType ?? EElementalType.unknown);
        leaderElement.Owner.SetActive(leaderElement.Enabled);
        noLeaderSkill.SetActive(leading is null);
    }

    private void SetIsMySelf(int origin)
    {
        myPanel.SetActive(HasTurntable(origin));
        levelCont.expBanner?.SetActive(HasTurntable(origin));
        ChangePanelBtn.SetActive(origin == UnitOrigin.Own && !IsOverDetailScreen);
    }

    // Replies replace the owned records, so the unit is looked up anew.
    private void CheckUnitState()
    {
        if (data is not { listType: UnitOrigin.Own }) return;
        if (DataManage.GetInstance().GetUserUnitData(data.unitId) is { } owned) SetData(owned);
        else isOpenAttributeUI = false;
    }
}
