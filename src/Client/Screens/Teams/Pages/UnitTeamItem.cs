namespace Yorunami.Client;

/// <summary>A team page. Its last union slot is the friend's, and is open only while a friend's unit is in the team.</summary>
public sealed class UnitTeamItem : TeamPage
{
    private const int FriendSlot = skillNum - 1;

    [Wired] public List<UnitItem> PVEUnitItemList = [];
    [Wired] public List<UnitCombinedSkillItem> skillItemList = [];
    [Wired] public Text leaderSkillDescTxt = null!;
    public Text? leaderSkillTitleTxt;
    public UnitTeamItemType showType;

    private readonly GuestRoom room = new();

    public int unitNum => showType == UnitTeamItemType.PVP ? 3 : 4;
    public override IReadOnlyList<UnitItem> UnitSlots => PVEUnitItemList[..unitNum];
    public override IReadOnlyList<UnitCombinedSkillItem> SkillSlots => skillItemList;

    public override List<int?> MembersToSave
    {
        get
        {
            var members = base.MembersToSave;
            if (Host is not { } host) return members;
            var guestsPlace = GetTeamMemberListData().FindIndex(unit => unit is not null && !IsOwn(unit));
            var place = guestsPlace >= 0 ? guestsPlace : members.IndexOf(null);
            if (place >= 0) members[place] = host.UnitId;
            return members;
        }
    }

    private GuestRoom.Leaver? Host => DataManage.GetInstance().GetUserUnitData(room.Host?.UnitId ?? 0) is null ? null : room.Host;

    public void CountUnitNum()
    {
        foreach (var (index, slot) in PVEUnitItemList.Index()) slot.Owner.SetActive(index < unitNum);
    }

    public override void ShowLeaderSkill(UserUnitData? unit)
    {
        var skill = unit?.mUnitData?.LeaderSkill;
        leaderSkillTitleTxt?.Value = skill?.name ?? "";
        leaderSkillTitleTxt?.Owner.SetActive(skill is not null);
        leaderSkillDescTxt.Value = unit is not null && skill is null
            ? $"<color=#FFFFFFFF>{LanguageManager.Get("meiyouleaderjineng")}</color>"
            : SkillCaption.SummaryOf(skill);
    }

    public void RefreshSkillItemState() => skillItemList[FriendSlot].SetState(GetDataList().TrueForAll(IsOwn));

    public override void SetUnitData(UserUnitData unit)
    {
        var skills = isFull() ? [] : room.Enter(unit);
        base.SetUnitData(unit);
        var members = GetDataList().ConvertAll(member => member.unitId);
        foreach (var (slot, skill) in skills)
            if (skillItemList[slot].isNullData && skill.GetUnitIds().TrueForAll(members.Contains)) SetSkillDataOfIndex(AsNow(skill), slot);
    }

    public override void ClearUnitOfId(int unitId)
    {
        if (GetDataList().Find(unit => unit.unitId == unitId) is { } leaver) room.Leave(leaver, SkillsWith(unitId));
        base.ClearUnitOfId(unitId);
    }

    /// <summary>The slots in order, without those whose skill needs a unit that isn't the player's.</summary>
    public List<UnionSkillData?> GetSaveSkillList()
    {
        var (skills, members) = (GetSkillList(), MembersToSave);
        foreach (var (slot, skill) in Host?.Skills ?? [])
            if (skill.GetUnitIds().TrueForAll(id => members.Contains(id))) skills[slot] = skill;
        return skills.FindAll(skill => skill?.userUnitList.TrueForAll(IsOwn) ?? true);
    }

    public bool skillIsFull(bool isFriend) =>
        skillItemList[isFriend ? FriendSlot.. : ..FriendSlot].TrueForAll(slot => !slot.isNullData);

    public void ClearCombinedSkillOfUnit(UserUnitData unit) => ClearCombinedSkillOfUnitId(unit.unitId);

    public void ClearCombinedSkillOfUnitId(int unitId) => skillItemList.ForEach(slot => slot.ClearDataOfUnitId(unitId));

    /// <summary>Shows the union skills with the members as they are now.</summary>
    public void RefreshSkills()
    {
        foreach (var slot in skillItemList)
        {
            if (slot.data is { } skill) slot.SetData(AsNow(skill));
        }
    }

    public override void ClearAll()
    {
        base.ClearAll();
        ClearAllSkill();
        room.Clear();
    }

    protected override UnitCombinedSkillItem? SlotFor(UnionSkillData skill) =>
        skill.isFriend ? skillItemList[FriendSlot] : skillItemList[..FriendSlot].Find(slot => slot.isNullData);

    protected override void FollowMembers()
    {
        CountUnitNum();
        base.FollowMembers();
        RefreshSkillItemState();
    }

    private List<(int Slot, UnionSkillData Skill)> SkillsWith(int unitId) =>
    [
        .. from slot in GetSkillList().Index()
           where slot.Item?.GetUnitIds().Contains(unitId) == true
           select (slot.Index, slot.Item),
    ];

    private UnionSkillData AsNow(UnionSkillData skill)
    {
        skill.InitUnitListOfList(GetDataList());
        return skill.InPresentForms();
    }

    private static bool IsOwn(UserUnitData? unit) => unit?.listType == UnitOrigin.Own;
}
