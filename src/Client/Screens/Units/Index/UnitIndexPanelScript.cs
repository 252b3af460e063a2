namespace Yorunami.Client;

/// <summary>
/// The encyclopedia. It shows all units of the game by element, each at its top level, also those that the player never had.
/// </summary>
public sealed class UnitIndexPanelScript : ScreenView
{
    private const string Music = "02_UNIT_ZUKAN";
    private const int Elements = 5;

    // The list of units has no sort order with this index, so it keeps the order in which it gets the units.
    private const int UnsortedIndex = 5;

    private const float PixelsAboveEvolvedForm = 205;

    [Wired] public SceneObject chat = null!;
    [Wired] public UnitList unitList = null!;
    [Wired] public TabBar tabs = null!;
    [Wired] public UnitStage stage = null!;
    [Wired] public UnitNameplate nameplate = null!;
    [Wired] public UnitIndexPage sheet = null!;

    public UserUnitData? data { get; private set; }

    /// <summary>The units of each element, from fire on.</summary>
    public List<List<MUnit>> unitClassList => field ??= unitClassFunction(MasterDataManage.GetMasterDataList<MUnit>() ?? []);

    public int selectedIndex => tabs.Current;

    public static List<List<MUnit>> unitClassFunction(IEnumerable<MUnit> units)
    {
        // A form that the encyclopedia shows has its own id as its atlas id. For any other form, the atlas id is 0.
        var entries = units.Where(unit => unit.id == unit.mUnitAtlasId).ToLookup(unit => unit.mElementalId);
        return [.. Enumerable.Range(1, Elements).Select(element => EvolvableFirst(entries[element]))];
    }

    public void closeHandle() => Close();

    public void NextUnitItemClick()
    {
        UiSound.Select();
        var evolvedId = data?.mUnitData?.mUnitIdAfterEvolution;
        if (unitClassList[selectedIndex].Find(unit => unit.id == evolvedId) is not { } evolved) return;
        var preview = AtItsBest(evolved);
        Select(preview);
        unitList.GotoItemPos(preview, offset: -PixelsAboveEvolvedForm);
    }

    // The tab bar plays a sound only when the tab changes. A press on the present tab gets its sound here.
    protected override void OnAwake()
    {
        foreach (var tab in tabs.Owner.GetAllInTree<Toggle>(includeInactive: true))
        {
            tab.Owner.Add<PointerSignals>().Pressed.Add(() =>
            {
                if (tab.IsOn) UiSound.Select();
            });
        }
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        UiSound.Play(Music);

        // Select only marks the tab. It doesn't list its units.
        tabs.Select(0);
        createItemList(0);
    }

    protected override void OnClosed() => SoundControll.GetInstance().DeleteFromPlayinglist(Music);

    private static List<MUnit> EvolvableFirst(IEnumerable<MUnit> units) =>
        [.. units.OrderBy(unit => unit.mUnitIdAfterEvolution == 0).ThenBy(unit => unit.StarLevel)
            .ThenBy(unit => unit.mUnitBaseId)];

    private static UserUnitData AtItsBest(MUnit master) => UserUnitData.Preview(master.id, master.MaxLevel);

    private void btn_ClickHandle(int index) => createItemList(index);

    private void createItemList(int index)
    {
        var previews = unitClassList[index].ConvertAll(AtItsBest);
        unitList.SetUnitList(previews, UnsortedIndex);
        unitList.ScrollToStart();
        if (previews.Count > 0) Select(previews[0]);
    }

    private void gridItemClickHandle(UserUnitData unit) => HandleAndPost(unit, EngineEventType.UNIT_INDEX_SELECTED_ITEM, Select);

    private void Select(UserUnitData unit)
    {
        data = unit;
        unitList.SetOneClick(unit);
        nameplate.Show(unit);
        sheet.Show(unit);
        stage.Show(unit);
    }
}
