namespace Yorunami.TestHost;

/// <summary>
/// Leads the heroes of a semi-automatic battle in one <see cref="PlayStyle"/>, with the taps that a player can make.
/// </summary>
public sealed class StyledPlayer(PlayStyle style)
{
    private const int Song = 1;

    // For how many seconds a hero whose turn has come may stand idle to wait for a better skill.
    private const float Patience = 1;

    /// <summary>
    /// Chooses the heroes' next skills and, in the attentive style, their target. Has to be called in each frame.
    /// </summary>
    public void Lead(HeadlessBattle battle)
    {
        if (battle.Manager is not { gamePause: false, Queue.isGameOver: false }) return;
        foreach (var hero in battle.Heroes)
        {
            if (!hero.IsDead && hero.UnitSkillList()[ChoiceOf(battle, hero)] is { isBespeak: false } skill)
                SkillManager.GetInstance().useSkill(skill.skillIndex, SkillIconType.Skill, hero);
        }

        if (style == PlayStyle.Attentive) Aim(battle);
    }

    private int ChoiceOf(HeadlessBattle battle, UnitLogic hero)
    {
        if (style == PlayStyle.SongsAlone && !IsLoneHealer(battle, hero)) return Song;
        if (style != PlayStyle.Attentive) return hero.defaultSkillIndex;

        var worthwhile = hero.UnitSkillList().FindIndex(skill => IsWorthIt(hero, skill));
        return worthwhile >= 0 ? worthwhile : hero.defaultSkillIndex;
    }

    // The last living hero would heal itself for ever.
    private static bool IsLoneHealer(HeadlessBattle battle, UnitLogic hero) =>
        hero.UnitSkillList()[Song].skillType != ESkillType.ATTACK
        && battle.Heroes.TrueForAll(other => other == hero || other.IsDead);

    private static bool IsWorthIt(UnitLogic hero, SkillData skill) =>
        skill is { isOrdinaryAttack: false, isDisable: false, nowCDTime: <= Patience, mSkillData: MActiveSkill record }
        && BattleLogic.CheckSkillCondition(hero, record);

    private static void Aim(HeadlessBattle battle)
    {
        var next = battle.Heroes.Where(hero => !hero.IsDead).MaxBy(hero => hero.GetEnergy());
        if (next?.currentSkill is not { } skill) return;

        var target = battle.Enemies.Where(enemy => !enemy.IsDead)
            .MinBy(enemy => (BattleLogic.ElementStatus(next, skill.skillData, enemy), enemy.hp));
        if (target is not null && target != battle.Manager.battleContext.LivingDefaultTarget) HeadlessBattle.Touch(target);
    }
}
