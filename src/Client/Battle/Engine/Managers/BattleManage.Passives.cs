namespace Yorunami.Client;

// Passive skills give their buffs at the start of each wave. A unit that is revived during a wave gets them with the next one.
public abstract partial class BattleManage
{
    public bool IsTriggerPassiveSkill(MPassiveSkill passiveSkill, bool isLeader) => passiveSkill.eSkillTriggerType switch
    {
        ESkillTriggerType.LEADER => isLeader,
        ESkillTriggerType.STORY => this is StoryBattleManage,
        ESkillTriggerType.ARENA => this is ArenaBattleManage,
        ESkillTriggerType.PVP => this is PVPBattleManage,
        _ => true,
    };

    private void InitPassiveSkill(List<UnitLogic> friendList, List<UnitLogic> enemyList)
    {
        // The clients of a live match get different seeds here. That does no harm, because in a live match each buff has its own
        // random generator.
        GameRandom.InitBattleCalculateRandom(SeedFromClock());
        LayPassiveSkills(friendList.FindAll(unit => !unit.IsDead));
        LayPassiveSkills(enemyList.FindAll(unit => !unit.IsDead));
        ShowPassiveSkillBuff();
    }

    // The context has no action yet, so this shows only the buffs that were just laid.
    private void ShowPassiveSkillBuff() => ShowBattleContext();

    private void LayPassiveSkills(List<UnitLogic> side)
    {
        foreach (var unit in side)
        {
            foreach (var skill in unit.UnitSkillList())
            {
                if (skill.mSkillData is not MPassiveSkill record) continue;
                if (!IsTriggerPassiveSkill(record, unit.unitData.isLeader)) continue;

                var targets = record.eSkillTriggerType == ESkillTriggerType.LEADER ? side : [unit];
                targets.ForEach(target => new PassiveSkillLogic(skill).SpellTo(attacker: null, new BattleUnitStatus(target)));
            }
        }
    }
}
