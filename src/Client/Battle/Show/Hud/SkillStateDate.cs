namespace Yorunami.Client;

/// <summary>What the skill bar shows of a unit.</summary>
public sealed record SkillStateDate(UnitLogic unitLogic, List<SkillData> skillList, bool isMaxEnergy);
