namespace Yorunami.Client;

/// <summary>One team's unit slots and union slots. It holds nothing beyond what they show.</summary>
public abstract class TeamPage : Component
{
    public const int skillNum = 3;

    /// <summary>Those in use.</summary>
    public abstract IReadOnlyList<UnitItem> UnitSlots { get; }

    public abstract IReadOnlyList<UnitCombinedSkillItem> SkillSlots { get; }

    /// <summary>By places; none for an empty one, and for one that another player's unit has.</summary>
    public virtual List<int?> MembersToSave =>
        [.. GetTeamMemberListData().Select(unit => unit?.listType == UnitOrigin.Own ? unit.unitId : (int?)null)];

    public bool isFull() => UnitSlots.All(slot => !slot.IsNullData);

    /// <summary>None for an empty slot.</summary>
    public List<UserUnitData?> GetTeamMemberListData() => [.. UnitSlots.Select(slot => slot.data)];

    public List<UserUnitData> GetDataList() => [.. GetTeamMemberListData().OfType<UserUnitData>()];

    /// <summary>None for an empty slot.</summary>
    public List<UnionSkillData?> GetSkillList() => [.. SkillSlots.Select(slot => slot.data)];

    /// <summary>Into the first empty slot, if there is one.</summary>
    public virtual void SetUnitData(UserUnitData unit) => SetUnitDataOfIndex(unit, GetTeamMemberListData().IndexOf(null));

    /// <summary>A slot that the page doesn't have is ignored.</summary>
    public void SetUnitDataOfIndex(UserUnitData? unit, int index)
    {
        UnitSlots.ElementAtOrDefault(index)?.SetUnitData(unit);
        FollowMembers();
    }

    /// <inheritdoc cref="SetUnitDataOfIndex"/>
    public void SetSkillDataOfIndex(UnionSkillData? skill, int index) => SkillSlots.ElementAtOrDefault(index)?.SetData(skill);

    /// <summary>Nothing happens when the page has the skill already, or no room for it.</summary>
    public void SetSkillData(UnionSkillData skill)
    {
        if (!SkillSlots.Any(slot => slot.IsThisData(skill))) SlotFor(skill)?.SetData(skill);
    }

    public void ClearUnitData(UserUnitData unit) => ClearUnitOfId(unit.unitId);

    public virtual void ClearUnitOfId(int unitId)
    {
        foreach (var slot in UnitSlots) slot.ClearOfId(unitId);
        foreach (var slot in SkillSlots) slot.ClearDataofUnitId(unitId);
        FollowMembers();
    }

    public void ClearSkillData(UnionSkillData? skill)
    {
        foreach (var slot in SkillSlots) slot.ClearData(skill);
    }

    public void ClearAllSkill()
    {
        foreach (var slot in SkillSlots) slot.ClearAll();
    }

    public virtual void ClearAll()
    {
        foreach (var slot in UnitSlots) slot.SetUnitData(null);
        FollowMembers();
    }

    protected abstract UnitCombinedSkillItem? SlotFor(UnionSkillData skill);

    public abstract void ShowLeaderSkill(UserUnitData? unit);

    /// <summary>Shows what depends on who is in the team.</summary>
    protected virtual void FollowMembers()
    {
        var leader = TeamLeader.Of(GetTeamMemberListData());
        foreach (var slot in UnitSlots) slot.Get<TeamPlace>()?.MarkLeader(leader is not null && slot.data == leader);
        ShowLeaderSkill(leader);
    }

    protected override void OnStarted() => FollowMembers();
}
