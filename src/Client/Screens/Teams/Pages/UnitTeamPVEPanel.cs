namespace Yorunami.Client;

/// <summary>The teams of one type, whichever, page by page. It knows what has changed; keeping that is its screen's work.</summary>
public sealed class UnitTeamPVEPanel : TeamPager
{
    [Wired] public List<UnitTeamItem> unitTeamItemList = [];
    public int type = TeamData.Quest;

    // The text of the members leaves out the gaps, and so misses a unit that has only changed its place.
    private List<int> loadedPlaces = [];

    public string teamMemberIdStr { get; private set; } = "";
    public int DefaultIndex { get; private set; }
    public override IReadOnlyList<TeamPage> Pages => unitTeamItemList;
    public UnitTeamItem nowUnitGroupItem => unitTeamItemList[nowPageIndex];

    private static UnitTeamManager Store => UnitTeamManager.GetInstance();

    private IEnumerable<int> Places => Pages.SelectMany(page => page.UnitSlots).Select(slot => slot.unitId);

    /// <summary>Loads the teams and shows the default one.</summary>
    public void SetTeamMemberList(List<UserUnitTeamData> teams)
    {
        ClearAll();
        LoadMembers(teams);
        SetCombSkillList(type switch
        {
            TeamData.Quest => Store.unitTeamCombinedSkillList,
            TeamData.Pvp => Store.unitTeamCombinedSkillPVPList,
            TeamData.Arena => Store.unitTeamCombinedSkillArenaList,
            _ => [],
        });
        TakeSnapshot(teams);
        Place(DefaultIndex);
    }

    /// <summary>From now on, a change is what differs from these teams.</summary>
    public void TakeSnapshot(List<UserUnitTeamData> teams)
    {
        teamMemberList = teams;
        var withPage = teams.FindAll(saved => saved.team.number >= 0 && saved.team.number < maxPageIndex);
        DefaultIndex = withPage.FindLast(saved => saved.team.isDefault == 1)?.team.number ?? 0;
        teamMemberIdStr = string.Concat(withPage.Select(saved =>
            TextOf(saved.details.OfType<TeamMemberData>().Select(member => member.unitId), saved.team.unionSkill)));
        loadedPlaces = [.. Places];
    }

    public string GetNowTeamMemberIdStr() => string.Concat(
        from number in NumbersInUse()
        let page = unitTeamItemList[number]
        select TextOf(page.GetDataList().Select(unit => unit.unitId), UnionSkillText.Encode(page.GetSaveSkillList())));

    /// <summary>Showing another page than the default one is a change too, and so is a save that was never confirmed.</summary>
    public bool dataIsChange()
    {
        var now = GetNowTeamMemberIdStr();
        EngineLog.QuietWarning($"teamMemberIdStr = {teamMemberIdStr}");
        EngineLog.QuietWarning($"GetNowTeamMemberIdStr = {now}");
        return now != teamMemberIdStr || nowPageIndex != DefaultIndex || !Places.SequenceEqual(loadedPlaces)
            || Store.Draft.Has(type);
    }

    /// <summary>The records to save, with the shown page as the default; none without a change.</summary>
    public List<UserUnitTeamData> GetNowTeamMemberListData() => dataIsChange() ? [.. NumbersInUse().Select(RecordOf)] : [];

    public Dictionary<int, List<UnionSkillData?>> GetSaveSkillList() =>
        unitTeamItemList.Index().ToDictionary(page => page.Index, page => page.Item.GetSaveSkillList());

    public bool skillIsFull(bool isFriend) => nowUnitGroupItem.skillIsFull(isFriend);

    public void ClearUnitData(UserUnitData unit) => ClearUnitDataOfId(unit.unitId);

    /// <summary>Takes the unit, and the union skills that need it, off the shown page.</summary>
    public void ClearUnitDataOfId(int unitId) => Dismiss(nowUnitGroupItem, unitId);

    public void ClearFromAllPages(int unitId) => unitTeamItemList.ForEach(page => Dismiss(page, unitId));

    /// <summary>Shows the units as they are now, and lets go of those that the player, or a friend, no longer has.</summary>
    public void RefreshUnits()
    {
        var store = DataManage.GetInstance();
        foreach (var page in unitTeamItemList)
        {
            foreach (var (place, unit) in page.GetTeamMemberListData().Index())
            {
                if (unit is null) continue;
                var present = unit.listType == UnitOrigin.Own
                    ? store.GetUserUnitData(unit.unitId)
                    : store.GetFriendUnitData(unit.unitId);
                if (present is not null) page.SetUnitDataOfIndex(present, place);
                else Dismiss(page, unit.unitId);
            }
            page.RefreshSkills();
        }
    }

    public void ClearAll()
    {
        unitTeamItemList.ForEach(page => page.ClearAll());
        teamMemberIdStr = "";
    }

    protected override void OnStarted()
    {
        if (maxPageIndex > 1) GotoPage(nowPageIndex);
    }

    private static void Dismiss(UnitTeamItem page, int unitId)
    {
        page.ClearUnitOfId(unitId);
        page.ClearCombinedSkillOfUnitId(unitId);
    }

    private static string TextOf(IEnumerable<int> unitIds, string skills) =>
        $"{string.Concat(unitIds.Select(id => $"{id},"))}{skills},";

    private UserUnitTeamData RecordOf(int number)
    {
        var record = RecordOf(number, unitTeamItemList[number].GetSaveSkillList());
        (record.team.type, record.team.isDefault) = (type, number == nowPageIndex ? 1 : 0);
        return record;
    }
}
