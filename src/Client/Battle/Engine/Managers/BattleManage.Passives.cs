namespace Yorunami.Client;

// Passive skills lay their buffs when a wave is set up, and again on a unit that rises in it.
public abstract partial class BattleManage
{
    // Whom the passive skills have reached in this wave.
    private readonly List<(SkillData Skill, UnitLogic Unit)> reachedByPassives = [];

    /// <summary>
    /// A unit has risen without its buffs: it gets those of the wave's passive skills back, and a leader who was down when the
    /// wave began leads from now on.
    /// </summary>
    public void RestorePassiveSkills(UnitLogic risen)
    {
        var side = battleContext.Side(risen.IsFriendSide);
        var inForce = side.FindAll(unit => !unit.IsDead || reachedByPassives.Exists(reached => reached.Unit == unit));
        reachedByPassives.RemoveAll(reached => reached.Unit == risen);
        LayPassiveSkills(inForce);
    }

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
        reachedByPassives.Clear();
        friendList.Concat(enemyList).ToList().ForEach(unit => unit.SpentBuffs.Clear());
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
                if (skill.mSkillData is MPassiveSkill record && IsTriggerPassiveSkill(record, unit.unitData.isLeader))
                    LayPassiveSkill(skill, record.eSkillTriggerType == ESkillTriggerType.LEADER ? side : [unit]);
            }
        }
    }

    private void LayPassiveSkill(SkillData skill, List<UnitLogic> targets)
    {
        foreach (var target in targets.Where(target => !target.IsDead && !reachedByPassives.Contains((skill, target))))
        {
            reachedByPassives.Add((skill, target));
            new PassiveSkillLogic(skill).SpellTo(null, new BattleUnitStatus(target));
        }
    }
}
