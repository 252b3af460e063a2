namespace Yorunami.Client;

/// <summary>Shows teams page by page, each with its first three units.</summary>
public sealed class UnitGroup : TeamPager
{
    [Wired] public List<UnitGroupItem> groupItemList = [];

    public override IReadOnlyList<TeamPage> Pages => groupItemList;
    public UnitGroupItem nowUnitGroupItem => groupItemList[nowPageIndex];

    /// <summary>
    /// Puts the teams on the pages, which must be empty before. The union skills are always those of the quest teams, so a screen
    /// with other teams has to replace them afterwards.
    /// </summary>
    public void SetTeamMemberList(List<UserUnitTeamData> teams)
    {
        LoadMembers(teams);
        ShowAtOnce(nowPageIndex);
        SetCombSkillList(UnitTeamManager.GetInstance().unitTeamCombinedSkillList);
    }

    /// <summary>All teams as they are to be saved.</summary>
    public List<UserUnitTeamData> GetNowTeamMemberListData() => [.. NumbersInUse().Select(RecordOf)];

    public Dictionary<int, List<UnionSkillData?>> GetSkillList() =>
        groupItemList.Index().ToDictionary(page => page.Index, page => page.Item.GetSkillList());

    public void ClearUnitData(UserUnitData unit) => Shown.ClearUnitData(unit);

    public void ClearAllCombinedSkill() => Shown.ClearAllSkill();

    // A quest team's fourth member has no slot here. It stays in the team, unless it was put into one of the three.
    private UserUnitTeamData RecordOf(int number)
    {
        var page = groupItemList[number];
        var shownIds = page.UnitSlots.Select(slot => slot.unitId).ToList();
        var unseen = GetTeamData(number)?.details
            .FindAll(member => member?.position >= shownIds.Count && !shownIds.Contains(member.unitId));
        var saved = TeamOnPage(number, page.GetSkillList());
        saved.details.AddRange(unseen ?? []);

        // The team of a page that was empty when the teams were loaded has no type yet.
        if (saved.team.type == 0) saved.team.type = TeamData.Quest;
        return saved;
    }
}
