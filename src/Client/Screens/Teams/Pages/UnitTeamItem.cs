namespace Yorunami.Client;

/// <summary>
/// A page with one team. Its last union slot is for a skill with a friend's unit, and is open only while such a unit is in the
/// team.
/// </summary>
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
            if (OwnedHost is not { } host) return members;

            // The member who made room for a friend's unit is saved in the place of that unit. If the friend's unit has already
            // left, the member gets the first free place.
            var guestsPlace = GetTeamMemberListData().FindIndex(unit => unit is not null && !IsOwn(unit));
            var place = guestsPlace >= 0 ? guestsPlace : members.IndexOf(null);
            if (place >= 0) members[place] = host.UnitId;
            return members;
        }
    }

    // The member whose place the friend's unit has taken, unless the player no longer owns that member.
    private GuestRoom.Leaver? OwnedHost
    {
        get
        {
            var isOwned = DataManage.GetInstance().GetUserUnitData(room.Host?.UnitId ?? 0) is not null;
            return isOwned ? room.Host : null;
        }
    }

    /// <summary>Shows as many unit slots as a team of this type has, and hides the others.</summary>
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

    public void RefreshSkillItemState()
    {
        var isClosed = GetDataList().TrueForAll(IsOwn);
        skillItemList[FriendSlot].SetState(isClosed);
    }

    public override void SetUnitData(UserUnitData unit)
    {
        if (isFull()) return;

        var returningSkills = room.Enter(unit);
        base.SetUnitData(unit);

        var members = GetDataList().ConvertAll(member => member.unitId);
        foreach (var (slot, skill) in returningSkills)
        {
            var isPossible = skill.GetUnitIds().TrueForAll(members.Contains);
            if (isPossible && skillItemList[slot].isNullData) SetSkillDataOfIndex(AsNow(skill), slot);
        }
    }

    public override void ClearUnitOfId(int unitId)
    {
        // This comes first, because afterwards the page no longer has the unit and its union skills.
        if (GetDataList().Find(unit => unit.unitId == unitId) is { } leaver) room.Leave(leaver, SkillsWith(unitId));
        base.ClearUnitOfId(unitId);
    }

    /// <summary>
    /// The union skills to save, in the order of their slots. An empty slot is null, and a skill with a friend's unit is left
    /// out.
    /// </summary>
    public List<UnionSkillData?> GetSaveSkillList()
    {
        var skills = GetSkillList();
        var members = MembersToSave;

        // The skills that left the page with the host are saved too.
        foreach (var (slot, skill) in OwnedHost?.Skills ?? [])
        {
            if (skill.GetUnitIds().TrueForAll(id => members.Contains(id))) skills[slot] = skill;
        }

        return skills.FindAll(skill => skill is null || skill.userUnitList.TrueForAll(IsOwn));
    }

    /// <summary>
    /// Whether all slots for own union skills are taken. With <paramref name="isFriend"/>: whether the slot for a friend's union
    /// skill is taken.
    /// </summary>
    public bool skillIsFull(bool isFriend)
    {
        var slots = isFriend ? skillItemList[FriendSlot..] : skillItemList[..FriendSlot];
        return slots.TrueForAll(slot => !slot.isNullData);
    }

    public void ClearCombinedSkillOfUnit(UserUnitData unit) => ClearCombinedSkillOfUnitId(unit.unitId);

    public void ClearCombinedSkillOfUnitId(int unitId) => skillItemList.ForEach(slot => slot.ClearDataOfUnitId(unitId));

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

    // The skill with the members as they are on the page now: one of them may have evolved.
    private UnionSkillData AsNow(UnionSkillData skill)
    {
        skill.InitUnitListOfList(GetDataList());
        return skill.InPresentForms();
    }

    private static bool IsOwn(UserUnitData? unit) => unit?.listType == UnitOrigin.Own;
}
