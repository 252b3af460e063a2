/*
 * Carries what SkillManager.Show puts on the bar; isMaxEnergy only gives IsEnergyFull its first
 * value.
 */
namespace Yorunami.Client;

public sealed record SkillStateDate(UnitLogic unitLogic, List<SkillData> skillList, bool isMaxEnergy);
