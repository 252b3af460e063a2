/*
 * Checks how a blow, a heal or a laid buff changes the HP and buffs of its targets, and which
 * random rolls decide it. A test calls Start first, whose change callback edits the unit data the
 * battle is built on, and then either lets Act carry one action through or queues it with LineUp.
 * LineUp hands back the waiting action, so a test can set its seed, step a few frames or kill a
 * target before the hit. The expected numbers rest on plain units of 1000 HP whose plain blow
 * takes 100.
 */
using static Yorunami.Client.BattleResultItemType;
using static Yorunami.Client.EElementalType;

namespace Yorunami.Client.Tests;

public sealed class DamageTests : BattleTest
{
    /// <summary>
    /// The rows fit one product that is cut to a whole number only at the end: 1000 attack against
    /// 100 guard gives 740.74, a strong element makes it 1111.1 and a critical hit on top 1666.7.
    /// Cutting early would give 1110 in the last row. The third row halves twice, for the miss and
    /// the weak element, and shows no CRIT despite a luck of 100.
    /// </summary>
    [Theory]
    [InlineData(100, 0, fire, fire, -740, new[] { HP })]
    [InlineData(100, 100, water, fire, -1666, new[] { CRIT, STRIKE, HP })]
    [InlineData(-1, 100, fire, water, -185, new[] { MISS, WEAK_ATTACK, HP })]
    [InlineData(100, 0, dark, light, -1111, new[] { STRIKE, HP })]
    public void ABlowIsAttackTimesHitTimesElementTimesGuard(
        int hit, int luck, EElementalType element, EElementalType against, int damage, BattleResultItemType[] shown)
    {
        Start(change: () =>
        {
            var hero = Data.friends[0];
            var enemy = Data.enemys![0];
            hero.attack = 1000;
            hero.hit = hit;
            hero.luck = luck;
            hero.elementalType = element;
            enemy.maxHp = 5000;
            enemy.guard = 100;
            enemy.elementalType = against;
        });

        var results = Act(Hero, Rows.Blow(), Enemy).GetBattleResultItems(Enemy)!;

        Assert.Equal(5000 + damage, Enemy.hp);
        Assert.Equal(shown, results.Select(result => result.battleResultItemType));
        Assert.Equal((5000, damage), (results[^1].OldValue, results[^1].value));
    }

    [Fact]
    public void ABlowOfOneWhoseStrengthIsMoreThanGoneHealsNobody()
    {
        // The enemy is wounded first, so that a negative blow would show as a rise above 500 HP
        // instead of being hidden by a full bar.
        Start();
        Enemy.AddHP(-500);
        Lay(Rows.Buff(EBuffTargetType.AttackBuffLogic, 150, isDebuff: true), Hero);

        Act(Hero, Rows.Blow(), Enemy);

        Assert.Equal(PlainHp - 500, Enemy.hp);
    }

    [Fact]
    public void RollsFollowTheSeedDefenderByDefenderAndAMissRollsNoCritical()
    {
        // Both rates sit right beside the rolls: 92 misses a hit rate of 91, and 12 is within a
        // luck of 13. If the miss also rolled for a critical, it would use up the 25, and the
        // second enemy would meet the 99 and be missed too.
        Start(enemies: 3, change: () =>
        {
            Data.friends[0].hit = 91;
            Data.friends[0].luck = 13;
        });

        // With the seed 0, the rolls are 92 for the first enemy (a miss), 25 and 99 for the second (a hit), and 15 and 12 for the
        // third (a critical hit).
        LineUp(Hero, Rows.Blow(range: 99), [.. Enemies]).randomSeed = 0;
        NextAction();

        Assert.Equal([950, 900, 850], Enemies.Select(enemy => enemy.hp));
    }

    [Fact]
    public void HPChangesAtOnceWhileTheBarAndTheBuffsWaitForTheHit()
    {
        Start();
        LineUp(Hero, Rows.Skill(buffs: Rows.Buff(EBuffTargetType.AttackBuffLogic, 20)), Enemy);

        // Two frames start the action but do not reach its hit, so the logic already holds 900
        // while the view still shows the full bar.
        Host.StepFrames(2);
        Assert.Equal((900, PlainHp, 0), (Enemy.hp, ViewOf(Enemy).ShownHp, Enemy.GetBuffCount()));

        Host.Run(1.3);
        Assert.Equal((900, 1), (ViewOf(Enemy).ShownHp, Enemy.GetBuffCount()));
    }

    [Theory]
    [InlineData(false, 750)]
    [InlineData(true, 500)]
    public void HealingIgnoresGuardAndLuckUnlessItIsBanned(bool isBanned, int hp)
    {
        // Either value would change the outcome if it counted: a critical heal would restore 375
        // rather than 250, and the guard would lessen it.
        Start(heroes: 2, change: () =>
        {
            Data.friends[0].luck = 100;
            Data.friends[1].guard = 500;
        });
        Heroes[1].AddHP(-500);
        if (isBanned) Lay(Rows.Buff(EBuffTargetType.BanReplyHPBuffLogic), Heroes[1]);
        Act(Hero, Rows.Healing(2.5f), Heroes[1]);

        Assert.Equal(hp, Heroes[1].hp);
    }

    [Fact]
    public void ThoseWhoFellWhileAnActionWaitedAreNeitherHitNorHealedNorBookedAgain()
    {
        Start(heroes: 2, enemies: 3);
        LineUp(Enemy, Rows.Blow(20), Heroes[1]);
        var healing = LineUp(Hero, Rows.Skill(type: ESkillType.RESTORE, target: ESkillTargetType.FRIEND, range: 99), [.. Heroes]);
        var sweep = LineUp(Hero, Rows.Blow(range: 99), [.. Enemies]);
        // This death is booked here, while the sweep still has the enemy among its defenders. A
        // second booking by the sweep would make two entries.
        Manager.UnitAddHP(Enemies[1], -PlainHp);

        Battle.Until(() => Shown.Count == 3);

        Assert.Equal([Hero], healing.defenders);
        Assert.Equal(0, Heroes[1].hp);
        Assert.Null(sweep.GetBattleResultItems(Enemies[1]));
        Assert.Equal([new BattleKillEnemyData(1, 2, 60001)], Data.battleKillEnemys);
    }

    [Fact]
    public void AnEnemyThatDiesOfPoisonIsBooked()
    {
        Start(enemies: 2);
        Lay(Rows.Buff(EBuffTargetType.PoisonBuffLogic, 100, isDebuff: true), Enemies[1]);

        Host.Run(0.1);

        // The kill index counts from one, so the enemy at position 1 is booked as 2.
        Assert.Equal(2, Assert.Single(Data.battleKillEnemys).killIndex);
    }

    [Fact]
    public void WhetherABuffIsLaidDependsOnTheActionsSeedAlone()
    {
        // The HP is large enough for the same enemies to outlast all sixteen uses of the skill.
        Start(enemies: 3, change: () => Data.enemys!.ForEach(enemy => enemy.maxHp = 100000));
        var skill = Rows.Skill(range: 99, buffRate: 50, buffs: Rows.Buff(EBuffTargetType.LuckBuffLogic));

        string Laid(int seed, int drawsBeforeTheHit)
        {
            LineUp(Hero, skill, [.. Enemies]).randomSeed = seed;
            Host.StepFrames(2);
            // These draws move the shared generator on between the start of the action and its
            // hit. The result may not depend on them.
            Enumerable.Range(0, drawsBeforeTheHit).ToList().ForEach(_ => GameRandom.GetBattleCalculateRandom().Next(0, 100));
            Battle.Until(() => Manager.Enabled);
            var laid = string.Concat(Enemies.Select(enemy => enemy.GetBuffCount()));
            // Leftover buffs would be counted into the next seed's string.
            Enemies.ForEach(enemy => enemy.RemoveAllBuff(isForce: true));
            return laid;
        }

        var undisturbed = Enumerable.Range(1, 8).Select(seed => Laid(seed, 0)).ToList();

        Assert.Equal(undisturbed, Enumerable.Range(1, 8).Select(seed => Laid(seed, seed)));
        // Without this, a buff that is laid every time or not at all would pass the comparison
        // above.
        Assert.True(undisturbed.Distinct().Count() > 1);
    }

    [Fact]
    public void AChildSkillForTheUserStaysWithTheUser()
    {
        Start(heroes: 2);
        var child = Rows.Child(ESkillTargetType.ONESELF, Rows.Buff(EBuffTargetType.SpeedBuffLogic, 10));

        Act(Hero, Rows.Skill(type: ESkillType.RESTORE, target: ESkillTargetType.FRIEND, child: child), Heroes[1]);

        Assert.Equal([1, 0], Heroes.Select(hero => hero.GetBuffCount()));
    }
}
