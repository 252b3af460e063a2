namespace Yorunami.Client;

/// <summary>
/// Shows teams page by page. Page 0 has the team with the number 0, and so on. Edits change the page that is shown.
/// </summary>
public abstract class TeamPager : Component
{
    [Wired] public UIScrollView uiScrollView = null!;

    /// <summary>Covers the pages while they slide, so that nothing on them can be touched.</summary>
    [Wired] public SceneObject shield = null!;

    public Text? pageNumTxt;
    public List<Toggle> toggleTabList = [];

    public Signal<UserUnitData> MemberTapped { get; } = new();
    public Signal<UnitCombinedSkillItem> UnionSlotTapped { get; } = new();

    /// <summary>
    /// The teams that were loaded onto the pages. After an edit, <see cref="UnitTeamPVEPanel.TakeSnapshot"/> puts the edited
    /// teams here instead.
    /// </summary>
    public List<UserUnitTeamData> teamMemberList { get; protected set; } = [];

    public int nowPageIndex { get; private set; }

    /// <summary>How many pages there are.</summary>
    public int maxPageIndex => Pages.Count;

    public abstract IReadOnlyList<TeamPage> Pages { get; }

    protected TeamPage Shown => Pages[nowPageIndex];

    public int GetNowPateIndex() => nowPageIndex;

    public UserUnitTeamData? GetTeamData(int index) => teamMemberList.Find(saved => saved.team.number == index);

    public List<UserUnitData> GetNowPageData() => Shown.GetDataList();

    public List<UnionSkillData?> GetNowPageSkillList() => Shown.GetSkillList();

    public bool nowTeamIsFull() => Shown.isFull();

    public void SetUnitData(UserUnitData unit) => Shown.SetUnitData(unit);

    public void SetCombinedSkillList(UnionSkillData skill) => Shown.SetSkillData(skill);

    public void ClearCombinedSkillList(UnionSkillData? skill) => Shown.ClearSkillData(skill);

    public void SetCombSkillList(Dictionary<int, List<UnionSkillData?>> skillsByTeam)
    {
        foreach (var (number, skills) in skillsByTeam)
        {
            foreach (var (slot, skill) in skills.Index())
            {
                if (Pages.ElementAtOrDefault(number) is { } page) page.SetSkillDataOfIndex(skill, slot);
                else EngineLog.Warning($"<color=#00ff00ff>合体技记录有误,超出索引:</color>:{number}");
            }
        }
    }

    public void GotoPage(int index)
    {
        EngineLog.QuietWarning($"到第几页:{index}");
        ShowAtOnce(index);
        OnMoveCompleteEvent();
    }

    public void InitChildItem() => uiScrollView.SetDataList([.. Pages]);

    /// <summary>Announces which page is shown now. In spite of the name, a slide calls this when it begins.</summary>
    public void OnMoveCompleteEvent()
    {
        FollowShownPage();
        EngineEventManager.Post(EngineEventType.UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST, GetNowPageData());
    }

    /// <summary>Shows a page without a slide, and without an event.</summary>
    protected void ShowAtOnce(int index)
    {
        // This only stops a slide that is under way.
        uiScrollView.ClearAll();
        InitChildItem();
        uiScrollView.SetNowPageIndex(index);
        FollowShownPage();
    }

    protected void LoadMembers(List<UserUnitTeamData> teams)
    {
        teamMemberList = teams;
        foreach (var saved in teams)
        {
            foreach (var member in saved.details.OfType<TeamMemberData>())
            {
                var unit = DataManage.GetInstance().GetUserUnitData(member.unitId);
                Pages.ElementAtOrDefault(saved.team.number)?.SetUnitDataOfIndex(unit, member.position);
            }
        }
    }

    protected IEnumerable<int> NumbersInUse() =>
        from number in Enumerable.Range(0, Pages.Count)
        where Pages[number].GetDataList().Count > 0 || GetTeamData(number) is not null
        select number;

    protected UserUnitTeamData TeamOnPage(int number, IEnumerable<UnionSkillData?> skills)
    {
        var known = GetTeamData(number)?.team ?? new();
        var members = Pages[number].MembersToSave;
        return new()
        {
            team = known with
            {
                number = number,
                leaderUnitId = members.Find(id => id is not null) ?? known.leaderUnitId,
                unionSkill = UnionSkillText.Encode(skills),
            },
            details =
            [
                .. members.Select((id, place) => id is null ? null : new TeamMemberData { unitId = id.Value, position = place }),
            ],
        };
    }

    protected override void OnCreated()
    {
        foreach (var slot in Pages.SelectMany(page => page.UnitSlots)) slot.Tapped.Add(MemberTapped.Invoke);
        foreach (var slot in Pages.SelectMany(page => page.SkillSlots)) slot.Tapped.Add(UnionSlotTapped.Invoke);
        uiScrollView.MoveStartFun = BeginTurn;
        uiScrollView.MoveEndFun = () => shield.SetActive(false);
        foreach (var (index, tab) in toggleTabList.Index()) tab.Changed.Add(isOn => ChooseTab(index, isOn));
    }

    // The next page counts as the shown one as soon as it begins to slide in. So no edit can go to the page that slides out.
    private void BeginTurn()
    {
        shield.SetActive(true);
        OnMoveCompleteEvent();
    }

    private void ChooseTab(int index, bool isOn)
    {
        if (!isOn) return;
        UiSound.Swipe();
        GotoPage(index);
    }

    private void FollowShownPage()
    {
        nowPageIndex = uiScrollView.GetNowPageIndex();
        foreach (var (index, tab) in toggleTabList.Index()) tab.SetSilently(index == nowPageIndex);
        if (maxPageIndex > 1) pageNumTxt?.Value = $"{nowPageIndex + 1}/{maxPageIndex}";
    }
}
