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

    public int unitNum => showType == UnitTeamItemType.PVP ? 3 : 4;
    public override IReadOnlyList<UnitItem> UnitSlots => PVEUnitItemList[..unitNum];
    public override IReadOnlyList<UnitCombinedSkillItem> SkillSlots => skillItemList;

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

    /// <summary>The slots in order, without those whose skill needs a unit that isn't the player's.</summary>
    public List<UnionSkillData?> GetSaveSkillList() =>
        GetSkillList().FindAll(skill => skill?.userUnitList.TrueForAll(IsOwn) ?? true);

    public bool skillIsFull(bool isFriend) =>
        skillItemList[isFriend ? FriendSlot.. : ..FriendSlot].TrueForAll(slot => !slot.isNullData);

    public void ClearCombinedSkillOfUnit(UserUnitData unit) => ClearCombinedSkillOfUnitId(unit.unitId);

    public void ClearCombinedSkillOfUnitId(int unitId) => skillItemList.ForEach(slot => slot.ClearDataOfUnitId(unitId));

    /// <summary>Shows the union skills with the members as they are now.</summary>
    public void RefreshSkills()
    {
        foreach (var slot in skillItemList)
        {
            if (slot.data is not { } skill) continue;
            skill.InitUnitListOfList(GetDataList());
            slot.SetData(skill.InPresentForms());
        }
    }

    public override void ClearAll()
    {
        base.ClearAll();
        ClearAllSkill();
    }

    protected override UnitCombinedSkillItem? SlotFor(UnionSkillData skill) =>
        skill.isFriend ? skillItemList[FriendSlot] : skillItemList[..FriendSlot].Find(slot => slot.isNullData);

    protected override void FollowMembers()
    {
        CountUnitNum();
        base.FollowMembers();
        RefreshSkillItemState();
    }

    private static bool IsOwn(UserUnitData? unit) => unit?.listType == UnitOrigin.Own;
}
