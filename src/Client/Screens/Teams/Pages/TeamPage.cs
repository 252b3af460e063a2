namespace Yorunami.Client;

/// <summary>
/// A page that shows one team, with slots for its units and for its union skills. What lies in the slots is the team.
/// </summary>
public abstract class TeamPage : Component
{
    public const int skillNum = 3;

    /// <summary>The unit slots that the team can use.</summary>
    public abstract IReadOnlyList<UnitItem> UnitSlots { get; }

    public abstract IReadOnlyList<UnitCombinedSkillItem> SkillSlots { get; }

    /// <summary>
    /// The ids of the units to save, by their slots. An id is null if the slot is empty or has another player's unit.
    /// </summary>
    public virtual List<int?> MembersToSave =>
        [.. GetTeamMemberListData().Select(unit => unit?.listType == UnitOrigin.Own ? unit.unitId : (int?)null)];

    public bool isFull() => UnitSlots.All(slot => !slot.IsNullData);

    public List<UserUnitData?> GetTeamMemberListData() => [.. UnitSlots.Select(slot => slot.data)];

    public List<UserUnitData> GetDataList() => [.. GetTeamMemberListData().OfType<UserUnitData>()];

    public List<UnionSkillData?> GetSkillList() => [.. SkillSlots.Select(slot => slot.data)];

    /// <summary>Puts the unit into the first empty slot, if there is one.</summary>
    public virtual void SetUnitData(UserUnitData unit) => SetUnitDataOfIndex(unit, GetTeamMemberListData().IndexOf(null));

    public void SetUnitDataOfIndex(UserUnitData? unit, int index)
    {
        UnitSlots.ElementAtOrDefault(index)?.SetUnitData(unit);
        FollowMembers();
    }

    public void SetSkillDataOfIndex(UnionSkillData? skill, int index) => SkillSlots.ElementAtOrDefault(index)?.SetData(skill);

    public void SetSkillData(UnionSkillData skill)
    {
        if (!SkillSlots.Any(slot => slot.IsThisData(skill))) SlotFor(skill)?.SetData(skill);
    }

    public void ClearUnitData(UserUnitData unit) => ClearUnitOfId(unit.unitId);

    public virtual void ClearUnitOfId(int unitId)
    {
        foreach (var slot in UnitSlots) slot.ClearOfId(unitId);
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

    /// <summary>Empties the unit slots. Only a <see cref="UnitTeamItem"/> also empties the slots for union skills.</summary>
    public virtual void ClearAll()
    {
        foreach (var slot in UnitSlots) slot.SetUnitData(null);
        FollowMembers();
    }

    /// <summary>The slot into which the union skill can go, or null if there is none.</summary>
    protected abstract UnitCombinedSkillItem? SlotFor(UnionSkillData skill);

    public abstract void ShowLeaderSkill(UserUnitData? unit);

    /// <summary>Updates what depends on the members of the team, such as the leader skill.</summary>
    protected virtual void FollowMembers()
    {
        var leader = TeamLeader.Of(GetTeamMemberListData());
        foreach (var slot in UnitSlots) slot.Get<TeamPlace>()?.MarkLeader(leader is not null && slot.data == leader);
        ShowLeaderSkill(leader);
    }

    protected override void OnStarted() => FollowMembers();
}
