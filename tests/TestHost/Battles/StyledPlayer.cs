namespace Yorunami.TestHost;

/// <summary>Leads the heroes of a semi-automatic battle in one <see cref="PlayStyle"/>, by the taps that a player has.</summary>
public sealed class StyledPlayer(PlayStyle style)
{
    private const int Song = 1;

    /// <summary>Seconds that a hero whose bar is full may stand idle for a better skill.</summary>
    private const float Patience = 1;

    /// <summary>Call it each frame.</summary>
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

    private int ChoiceOf(HeadlessBattle battle, UnitLogic hero) => style switch
    {
        PlayStyle.SongsAlone when !IsLoneHealer(battle, hero) => Song,
        PlayStyle.Attentive when hero.UnitSkillList().FindIndex(skill => IsWorthIt(hero, skill)) is >= 0 and var place => place,
        _ => hero.defaultSkillIndex,
    };

    // Left alone, it would heal itself for ever.
    private static bool IsLoneHealer(HeadlessBattle battle, UnitLogic hero) =>
        hero.UnitSkillList()[Song].skillType != ESkillType.ATTACK && battle.Heroes.TrueForAll(other => other == hero || other.IsDead);

    private static bool IsWorthIt(UnitLogic hero, SkillData skill) =>
        skill is { isOrdinaryAttack: false, isDisable: false, nowCDTime: <= Patience, mSkillData: MActiveSkill record }
        && BattleLogic.CheckSkillCondition(hero, record);

    private static void Aim(HeadlessBattle battle)
    {
        if (battle.Heroes.Where(hero => !hero.IsDead).MaxBy(hero => hero.GetEnergy()) is not { currentSkill: { } skill } next) return;
        var target = battle.Enemies.Where(enemy => !enemy.IsDead)
            .MinBy(enemy => (BattleLogic.ElementStatus(next, skill.skillData, enemy), enemy.hp));
        if (target is not null && target != battle.Manager.battleContext.LivingDefaultTarget) HeadlessBattle.Touch(target);
    }
}
