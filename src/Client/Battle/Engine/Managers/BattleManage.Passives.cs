namespace Yorunami.Client;

// Passive skills lay their buffs when a wave is set up, and only then: who rises later has none until the next.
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
        GameRandom.InitBattleCalculateRandom(SeedFromClock());
        LayPassiveSkills(friendList.FindAll(unit => !unit.IsDead));
        LayPassiveSkills(enemyList.FindAll(unit => !unit.IsDead));
        ShowPassiveSkillBuff();
    }

    // A new wave has no action; what the buffs have filed is shown in its first frame.
    private void ShowPassiveSkillBuff() => ShowBattleContext();

    // A leader's skill reaches its whole side, any other only its owner.
    private void LayPassiveSkills(List<UnitLogic> side)
    {
        foreach (var unit in side)
        {
            foreach (var skill in unit.UnitSkillList())
            {
                if (skill.mSkillData is not MPassiveSkill record || !IsTriggerPassiveSkill(record, unit.unitData.isLeader)) continue;
                var targets = record.eSkillTriggerType == ESkillTriggerType.LEADER ? side : [unit];
                targets.ForEach(target => new PassiveSkillLogic(skill).SpellTo(null, new BattleUnitStatus(target)));
            }
        }
    }
}
