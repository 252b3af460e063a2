namespace Yorunami.Client;

/// <summary>A unit and its skills, as the skill bar shows them.</summary>
public sealed record SkillStateDate(UnitLogic unitLogic, List<SkillData> skillList, bool isMaxEnergy);
