namespace Yorunami.Client;

/// <summary>Shows a unit's skills: the leader skill, two of its own, and the first two that come from discs.</summary>
public sealed class UnitAttributeSkillBar : Component
{
    [Wired] public SkillItem leaderSkill = null!, skill00 = null!, skill01 = null!;
    public SkillItem? skill02, skill03;

    public UserUnitData? data { get; private set; }

    private IEnumerable<SkillItem> Slots => new[] { leaderSkill, skill00, skill01, skill02, skill03 }.OfType<SkillItem>();

    public void SetUnitData(UserUnitData? unit)
    {
        data = unit;
        Fill(unit);
        if (unit is not null) initSkillCD(unit);
    }

    public void SetUnitDataByIndexPanel(UserUnitData? unit) => SetUnitData(unit);

    public void updateSkill() => SetUnitData(data);

    public void ClearAll() => Fill(null);

    public SkillItem? getSkillItemById(int skillId) => Slots.FirstOrDefault(slot => slot.data?.id == skillId);

    public void showSkillEffectNewStudy(int skillId) => getSkillItemById(skillId)?.showNewSkillEffect();

    public void showSkillEffectStrengthen(int skillId) => getSkillItemById(skillId)?.showSkillStrengthenEffect();

    /// <summary>Darkens the unit's own skills, except the only one that discs can strengthen.</summary>
    public void setSkillMask(int strengthenedSkillId)
    {
        foreach (var slot in (SkillItem[])[leaderSkill, skill00, skill01])
            slot.PassiveSkillMask.Enabled = slot.data is { } skill && skill.id != strengthenedSkillId;
    }

    public void clearSelect()
    {
        // The first slot has the leader skill, which is never highlighted.
        foreach (var slot in Slots.Skip(1)) slot.selectBlue.Enabled = false;
    }

    public void showSkillSelect(int skillId)
    {
        clearSelect();
        getSkillItemById(skillId)?.selectBlue.Enabled = true;
    }

    protected override void OnCreated() => ClearAll();

    private static void Fill(SkillItem? slot, MSkillData? skill, string kindKey)
    {
        if (slot == null) return;
        slot.SetData(skill);

        // SetData has darkened a passive skill. That is meant for battles, where the player can't use it.
        slot.PassiveSkillMask.Enabled = false;
        slot.Get<SkillCaption>()?.Show(skill, kindKey);
    }

    private void Fill(UserUnitData? unit)
    {
        var master = unit?.mUnitData;
        List<MSkillData> taught = [.. (unit?.GetDiscs() ?? []).Select(disc => disc.skill).OfType<MSkillData>()];

        // Skill A has the first place, even if it isn't a leader skill but an ordinary passive one.
        var isPlainPassive = master is { skillA: not null, LeaderSkill: null };
        Fill(leaderSkill, master?.skillA, isPlainPassive ? "skillKindPassive" : "skillKindLeader");
        Fill(skill00, master?.skillB, "skillKindAttack");
        Fill(skill01, master?.skillC, "skillKindOwn");
        Fill(skill02, taught.ElementAtOrDefault(0), "fuwen");
        Fill(skill03, taught.ElementAtOrDefault(1), "fuwen");
    }

    private void initSkillCD(UserUnitData unit)
    {
        unit.RefreshSkill(unit.GetDiscs());
        List<SkillData> skills = [.. unit.skills.Select((skill, place) => new SkillData(skill, place, unit.elementalType))];
        DiscLogic.StrengthenSkills(unit, skills);

        // No battle runs here, so the whole cool-down is still left.
        foreach (var slot in Slots)
        {
            if (skills.Find(skill => skill.mSkillData == slot.data) is { } skill)
                slot.SetSkillCD(now: skill.maxCDTime, max: skill.maxCDTime);
        }
    }
}
