namespace Yorunami.Client;

/// <summary>Shows the teams of one type page by page: the quest teams, the PVP teams or the arena team.</summary>
public sealed class UnitTeamPVEPanel : TeamPager
{
    [Wired] public List<UnitTeamItem> unitTeamItemList = [];
    public int type = TeamData.Quest;

    /// <summary>
    /// The unit ids and union skills of all teams at the last call of <see cref="TakeSnapshot"/>, as a text. If
    /// <see cref="GetNowTeamMemberIdStr"/> returns another text, the player has changed a team.
    /// </summary>
    public string teamMemberIdStr { get; private set; } = "";

    // The unit ids in all slots at the same moment. Unlike teamMemberIdStr, this has the empty slots too, and so tells when a
    // unit has only moved to an empty slot.
    private List<int> snapshotIds = [];

    /// <summary>The number of the default team, whose page is shown first.</summary>
    public int DefaultIndex { get; private set; }
    public override IReadOnlyList<TeamPage> Pages => unitTeamItemList;
    public UnitTeamItem nowUnitGroupItem => unitTeamItemList[nowPageIndex];

    private static UnitTeamManager Teams => UnitTeamManager.GetInstance();

    private IEnumerable<int> IdsBySlot => Pages.SelectMany(page => page.UnitSlots).Select(slot => slot.unitId);

    public void SetTeamMemberList(List<UserUnitTeamData> teams)
    {
        ClearAll();
        LoadMembers(teams);
        SetCombSkillList(type switch
        {
            TeamData.Quest => Teams.unitTeamCombinedSkillList,
            TeamData.Pvp => Teams.unitTeamCombinedSkillPVPList,
            TeamData.Arena => Teams.unitTeamCombinedSkillArenaList,
            _ => [],
        });
        TakeSnapshot(teams);
        ShowAtOnce(DefaultIndex);
    }

    public void TakeSnapshot(List<UserUnitTeamData> teams)
    {
        teamMemberList = teams;
        var withPage = teams.FindAll(saved => saved.team.number >= 0 && saved.team.number < maxPageIndex);
        DefaultIndex = withPage.FindLast(saved => saved.team.isDefault == 1)?.team.number ?? 0;
        teamMemberIdStr = string.Concat(withPage.Select(TextOf));
        snapshotIds = [.. IdsBySlot];
    }

    public string GetNowTeamMemberIdStr() => string.Concat(
        from number in NumbersInUse()
        let page = unitTeamItemList[number]
        select TextOf(page.GetDataList().Select(unit => unit.unitId), UnionSkillText.Encode(page.GetSaveSkillList())));

    /// <summary>
    /// Whether there is something to save: the player has changed a team, the shown team isn't the default team yet, or the
    /// server hasn't confirmed earlier edits.
    /// </summary>
    public bool dataIsChange()
    {
        var now = GetNowTeamMemberIdStr();
        EngineLog.QuietWarning($"teamMemberIdStr = {teamMemberIdStr}");
        EngineLog.QuietWarning($"GetNowTeamMemberIdStr = {now}");

        var hasChanged = now != teamMemberIdStr || !IdsBySlot.SequenceEqual(snapshotIds);
        return hasChanged || nowPageIndex != DefaultIndex || Teams.Draft.HasEdits(type);
    }

    /// <summary>The teams to save. The shown team becomes the default team. If nothing has changed, the list is empty.</summary>
    public List<UserUnitTeamData> GetNowTeamMemberListData() => dataIsChange() ? [.. NumbersInUse().Select(RecordOf)] : [];

    public Dictionary<int, List<UnionSkillData?>> GetSaveSkillList() =>
        unitTeamItemList.Index().ToDictionary(page => page.Index, page => page.Item.GetSaveSkillList());

    public bool skillIsFull(bool isFriend) => nowUnitGroupItem.skillIsFull(isFriend);

    public void ClearUnitData(UserUnitData unit) => ClearUnitDataOfId(unit.unitId);

    public void ClearUnitDataOfId(int unitId) => Dismiss(nowUnitGroupItem, unitId);

    public void ClearFromAllPages(int unitId) => unitTeamItemList.ForEach(page => Dismiss(page, unitId));

    /// <summary>Shows the units as they are now, and removes the units that the player or the friend no longer has.</summary>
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
        // Posts the event that tells which page is shown, as every turn of the pages does. A single page is never turned.
        if (maxPageIndex > 1) GotoPage(nowPageIndex);
    }

    private static void Dismiss(UnitTeamItem page, int unitId)
    {
        page.ClearUnitOfId(unitId);
        page.ClearCombinedSkillOfUnitId(unitId);
    }

    private static string TextOf(UserUnitTeamData saved)
    {
        var members = saved.details.OfType<TeamMemberData>();
        return TextOf(members.Select(member => member.unitId), saved.team.unionSkill);
    }

    private static string TextOf(IEnumerable<int> unitIds, string skills) =>
        $"{string.Concat(unitIds.Select(id => $"{id},"))}{skills},";

    private UserUnitTeamData RecordOf(int number)
    {
        var record = TeamOnPage(number, unitTeamItemList[number].GetSaveSkillList());
        record.team.type = type;
        record.team.isDefault = number == nowPageIndex ? 1 : 0;
        return record;
    }
}
