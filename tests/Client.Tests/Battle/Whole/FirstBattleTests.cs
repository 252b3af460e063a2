/*
 * Acts out the guide's lessons by pausing queues, touching units, using skills and changing unit
 * values, then checks who strikes whom. The three Teach methods must run in order: they share the
 * battle's queue, its list of shown blows and its units, and the later two begin by waiting for a
 * new wave. NextBlowOf is their common way to wait for a result, and Explain lets time pass with
 * the tutorial paused, as if the player were reading.
 */
namespace Yorunami.Client.Tests;

/// <summary>
/// Plays the first battle as its guide leads through it, with the game's own tables. The guide waits for certain blows and kills.
/// If other numbers in the tables prevented these, a new player would be stuck.
/// </summary>
public sealed class FirstBattleTests : BattleTest
{
    private static TutorialBattleManage Tutorial => TutorialBattleManage.Inst!;

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 5)]
    [InlineData(3, 12)]
    public void TheGuidedBlowsKillWhatTheGuideWaitsFor(int seed, int secondsOfReading)
    {
        Chance.Seed(seed);
        BattleSetUp.FirstBattle();
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto, BattleSetUp.Chirin]);
        GlobalManager.GetInstance().isCameraEffectOpenDebug = false;
        Open();
        TutorialBattleManage.HideHero([]);

        TeachBlowAndSkill(secondsOfReading);
        TeachHealingAndAiming(secondsOfReading);
        TeachUnionSkill(secondsOfReading);

        Assert.True(Battle.Until(() => Battle.IsWon is not null, seconds: 15).IsWon);
        Assert.All(Heroes, hero => Assert.False(hero.IsDead));
    }

    private void TeachBlowAndSkill(int reading)
    {
        // The speed taken here is given back at the end of the method, and so is the luck, but
        // this class leaves attack at 40 until TeachUnionSkill raises it.
        Hero.AddSpeed(-20);
        // A blow already shown also ends this wait. Attack 5 must leave the enemy alive, because
        // the lesson needs it to strike back and then to die by the skill.
        Battle.Until(() => Hero.status == UnitLogicActionStatus.LineUpAttack || Shown.Count > 0);
        Hero.unitData.attack = 5;
        Battle.Until(() => Shown.Count > 0);
        Assert.Equal((Hero, false), (Shown[0].attacker, Enemy.IsDead));

        Queue.monsterPause = true;
        Hero.unitData.attack = 40;
        Battle.Until(() => Enemy.status == UnitLogicActionStatus.Attack);
        Explain(reading);
        Queue.monsterPause = false;
        Assert.Equal(Enemy, NextBlow().attacker);
        Host.Run(2);
        Explain(reading);

        SkillManager.GetInstance().useSkill(1, SkillIconType.Skill, Hero);
        var luck = Hero.unitData.luck;
        Hero.unitData.luck = 100;
        var skill = NextBlow();
        Assert.Equal((Hero, 1, true), (skill.attacker, skill.attackerUseSkill.skillData.skillIndex, Enemy.IsDead));
        Hero.AddSpeed(20);
        Hero.unitData.luck = luck;
    }

    private void TeachHealingAndAiming(int reading)
    {
        AwaitNextWave();
        // The enemies start at nine tenths of maxSpeedTime while the heroes' queue is paused. Each
        // of the next three blows must hit Hero alone, which leaves damage for the healing lesson.
        Enemies.ForEach(enemy => enemy.InitEnergy(enemy.maxSpeedTime * 0.9f));
        Hero.AddSpeed(-60);
        Queue.heroPause = true;
        Assert.All([NextBlow(), NextBlow(), NextBlow()], blow => Assert.Equal([Hero], blow.defenders));
        Queue.heroPause = false;
        Explain(reading);

        Touch(Heroes[1]);
        SkillManager.GetInstance().useSkill(1, SkillIconType.Skill, Heroes[1]);
        var hurt = Hero.hp;
        Assert.Equal([Hero], NextBlowOf(Heroes[1]).defenders);
        Assert.True(Hero.hp > hurt);
        Host.Run(3);
        Explain(reading);

        Assert.False(Enemies[1].IsDead);
        Touch(Enemies[1]);
        Heroes[2].unitData.luck = 100;
        Heroes[1].unitData.luck = 0;
        var aimed = NextBlowOf(Heroes[2]);
        Assert.Equal((Enemies[1], true), (aimed.defenders[0], aimed.battleTurnStatus!.battleAttackerStatus.isCrit));
        Heroes[2].unitData.luck = 0;
        Explain(reading);
    }

    private void TeachUnionSkill(int reading)
    {
        AwaitNextWave();
        var union = Manager.FriendUnion!;
        // Adds only the difference, so a bar at 12 gets 17 and stands at 29 whatever the earlier
        // lessons have earned.
        union.AddCombinationSkillValue(29 - union.combinationSkillBar);
        Explain(reading);

        Hero.InitEnergy(Hero.maxSpeedTime * 0.9f);
        Touch(Hero);
        SkillManager.GetInstance().useSkill(0, SkillIconType.Ordinary, Hero);
        NextBlowOf(Hero);
        Explain(reading);
        // The enemy has to survive the ordinary blow, or the union skill would have nothing left
        // to kill.
        Assert.False(Enemy.IsDead);

        Hero.unitData.attack = 1000;
        Tutorial.globleApAdd = false;
        Battle.FireUnionSkill();
        NextBlowOf(union);
        Assert.True(Enemy.IsDead);
    }

    private void Explain(int seconds)
    {
        Tutorial.pause = true;
        Host.Run(seconds);
        Tutorial.pause = false;
    }

    /// <summary>
    /// A new wave is known by a new Queue object. Call this before the queue is replaced, or it
    /// waits for the wave after.
    /// </summary>
    private void AwaitNextWave()
    {
        var last = Queue;
        Battle.Until(() => !ReferenceEquals(Queue, last), seconds: 120);
    }

    private static void Touch(UnitLogic unit)
    {
        Tutorial.canSelectUnit.Add(unit.unitUIName);
        HeadlessBattle.Touch(unit);
    }

    private BattleItem NextBlow() => NextBlowOf(null);

    /// <summary>
    /// The count is taken at the call, so blows shown earlier never match. Only the newest blow is
    /// compared with the attacker, and null accepts any.
    /// </summary>
    private BattleItem NextBlowOf(UnitLogic? attacker)
    {
        var before = Shown.Count;
        Battle.Until(() => Shown.Count > before && (attacker is null || Shown[^1].attacker == attacker), seconds: 20);
        return Shown[^1];
    }
}
