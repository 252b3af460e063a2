/*
 * Checks what buffs do to HP, attack, speed, shield and skills in a headless battle. A test calls
 * Start, whose change callback edits the teams' data, and puts buffs from Rows on a unit with Lay.
 * It then moves time with Host.Run or plays a blow with Act or LineUp, and compares the units and
 * what their views show. The expected figures rest on units with 1000 HP and 100 attack, so
 * Blow(5) takes 500 HP and a 20 per cent attack buff gives 120.
 */
using static Yorunami.Client.EComputingTimeType;
using Kind = Yorunami.Client.EBuffTargetType;

namespace Yorunami.Client.Tests;

public sealed class BuffTests : BattleTest
{
    /// <summary>
    /// A poison of 1 per cent takes 10 HP a cast, so three casts leave 970. The first cast falls
    /// one step after the start at 1000 ms, but the later ones keep to 2000 and 3000 ms and don't
    /// inherit that delay.
    /// </summary>
    [Fact]
    public void ATimedBuffStartsRepeatsAndEndsOnWholeSteps()
    {
        Start();
        Lay(Rows.Buff(Kind.PoisonBuffLogic, 1, start: 1000, every: 1000, lasts: 3000, isDebuff: true), Enemy);
        var casts = new List<int>();

        // 200 steps of 20 ms make 4 s, one more than the buff lasts, so a cast after its end would
        // be noticed.
        for (var step = 1; step <= 200; step++)
        {
            var before = Enemy.hp;
            // The tiny surplus keeps rounding from leaving the clock just short of a whole step.
            Host.Step(Clock.FixedStep + 1e-9);
            if (Enemy.hp < before) casts.Add(step * 20);
        }

        Assert.Equal([1020, 2000, 3000], casts);
        Assert.Equal((970, 0), (Enemy.hp, ViewOf(Enemy).ShownBuffs.Count));
    }

    /// <summary>
    /// The times count turns here, because the buff acts at Attack_End. However often it was cast
    /// within the three blows, its end must bring attack back to exactly 100, neither above nor
    /// below.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2)]
    [InlineData(1, 1, 1)]
    [InlineData(3, 0, 9999)]
    public void AStatBuffTakesBackWhatItGaveOnce(int lasts, int every, int works)
    {
        Start();
        Lay(Rows.Buff(Kind.AttackBuffLogic, 20, Attack_End, lasts, every, works), Hero);

        // A blow of factor 0.1 takes only 10 HP, so the enemy outlives all three.
        for (var blow = 0; blow < 3; blow++) Act(Hero, Rows.Blow(0.1f), Enemy);
        Assert.Empty(Hero.GetAllBuffs());
        Assert.Equal(100, Hero.unitData.totalAttack);
    }

    /// <summary>
    /// The new buff's rule lists the old id twice. Taking the old 20 off twice would give 130
    /// instead of 150.
    /// </summary>
    [Fact]
    public void ABuffThatARuleNamesTwiceIsReplacedOnce()
    {
        Start();
        var old = Rows.Buff(Kind.AttackBuffLogic, 20);
        Lay(old, Hero);
        Host.Run(0.1);

        // The quotes keep the two ids in one column of the comma-separated row.
        Lay(Rows.Buff(Kind.AttackBuffLogic, 50, rules: $"0,0,0,0,1,\"{old.id},{old.id}\",0,0"), Hero);
        Host.Run(0.1);

        Assert.Equal(150, Hero.unitData.totalAttack);
    }

    /// <summary>
    /// The weaker buff of 15 per cent must win because its rule names the stronger one: attack is
    /// 115, not 130, and the shield is 150, not 300. Two buffs remain, one of each kind.
    /// </summary>
    [Fact]
    public void ANewEffectThrowsOutWhatItsRulesNameAlsoSomethingStronger()
    {
        Start();

        foreach (var kind in new[] { Kind.AttackBuffLogic, Kind.ShieldBuffLogic })
        {
            var strong = Rows.Buff(kind, 30);
            Lay(strong, Hero);
            Host.Run(0.1);
            Lay(Rows.Buff(kind, 15, rules: $"0,0,0,0,1,{strong.id},0,0"), Hero);
            Host.Run(0.1);
        }

        Assert.Equal((115, 150, 2), (Hero.unitData.totalAttack, Hero.shield, Hero.GetBuffCount()));
    }

    /// <summary>
    /// The second laying adds its 1000 ms to the first buff, which gives an executeValue of 2000,
    /// but attack stays at 120 and doesn't reach 140. The same buff's rejection rule keeps the
    /// speed debuff off.
    /// </summary>
    [Fact]
    public void ACarriedBuffRefusesDebuffsAndOneThatStacksOnlyLastsLonger()
    {
        Start();
        var stacking = Rows.Buff(Kind.AttackBuffLogic, 20, lasts: 1000, rules: "0,0,0,1,0,0,4,2");

        Lay(stacking, Hero);
        Lay(stacking, Hero);
        Lay(Rows.Buff(Kind.SpeedBuffLogic, 50, isDebuff: true), Hero);
        // This is longer than one laying lasts and shorter than two, so the buff is only still
        // there if the times were added.
        Host.Run(1.5);

        Assert.Equal((120, 100), (Hero.unitData.totalAttack, Hero.unitData.totalSpeed));
        Assert.Equal(2000, Assert.Single(Hero.GetAllBuffs()).executeValue);
    }

    /// <summary>
    /// The first number of a condition is 1 for "must hold" and 2 for "must not hold"; the second
    /// chooses between a carried buff (1) and the element (3). The last case requires that the buff
    /// itself is absent, so it blocks its own cast. The icon is shown in every case.
    /// </summary>
    [Theory]
    [InlineData("1,3,1", EElementalType.fire, 120)]
    [InlineData("1,3,1", EElementalType.wind, 100)]
    [InlineData("2,3,1", EElementalType.fire, 100)]
    [InlineData("1,1,88", EElementalType.fire, 100)]
    [InlineData("2,1,88", EElementalType.fire, 120)]
    [InlineData("2,1,{id}", EElementalType.fire, 100)]
    public void AConditionDecidesWhetherAShownBuffCasts(string condition, EElementalType element, int attack)
    {
        Start(change: () => Data.friends[0].elementalType = element);

        Lay(Rows.Buff(Kind.AttackBuffLogic, 20, rules: condition + ",0,0,0,0,0"), Hero);
        Host.Run(0.1);

        Assert.Equal((attack, 1), (Hero.unitData.totalAttack, ViewOf(Hero).ShownBuffs.Count));
    }

    /// <summary>
    /// A rebound of 30 per cent returns 150 of 500 damage, so the attacker keeps 850. Morale leaves
    /// 1 HP after a blow of 1000. A shield of 300 swallows a blow of 200 whole and lets 200 of 500
    /// through. The bomb costs the attacker 100, and the outbreak changes nothing when its holder
    /// is the one hit.
    /// </summary>
    [Theory]
    [InlineData(Kind.InvincibleBuffLogic, 0, 5, 1000, 1000)]
    [InlineData(Kind.ReboundDamageBuffLogic, 30, 5, 500, 850)]
    [InlineData(Kind.MoraleBuffLogic, 0, 10, 1, 1000)]
    [InlineData(Kind.MoraleBuffLogic, 0, 5, 500, 1000)]
    [InlineData(Kind.ShieldBuffLogic, 30, 2, 1000, 1000)]
    [InlineData(Kind.ShieldBuffLogic, 30, 5, 800, 1000)]
    [InlineData(Kind.BombBuffLogic, 10, 5, 500, 900)]
    [InlineData(Kind.OutbreakBuffLogic, 150, 5, 500, 1000)]
    public void WhenTheHolderIsHit(Kind kind, int percent, float factor, int holderHp, int attackerHp)
    {
        Start();
        Lay(Rows.Buff(kind, percent, Get_Hurt), Hero);

        Act(Enemy, Rows.Blow(factor), Hero);

        Assert.Equal((holderHp, attackerHp), (Hero.hp, Enemy.hp));
        // The views keep HP of their own, which must agree with the rules' figures.
        Assert.Equal((holderHp, attackerHp), (ViewOf(Hero).ShownHp, ViewOf(Enemy).ShownHp));
    }

    /// <summary>
    /// The refused healing counts as the buff's single use, so the buff is gone although HP stays
    /// at 500.
    /// </summary>
    [Fact]
    public void TheInvincibleAreNotHealedEitherAndThatTooUsesTheBuffUp()
    {
        Start(heroes: 2);
        Hero.AddHP(-500);
        Lay(Rows.Buff(Kind.InvincibleBuffLogic, 0, Get_Hurt, works: 1), Hero);

        Act(Heroes[1], Rows.Healing(), Hero);

        Assert.Equal((500, 0), (Hero.hp, Hero.GetBuffCount()));
    }

    /// <summary>
    /// These buffs act when their holder is hit, so they must stay quiet when it strikes. Only the
    /// outbreak changes the blow, from 500 to 750 damage.
    /// </summary>
    [Theory]
    [InlineData(Kind.InvincibleBuffLogic, 500)]
    [InlineData(Kind.ReboundDamageBuffLogic, 500)]
    [InlineData(Kind.MoraleBuffLogic, 500)]
    [InlineData(Kind.ShieldBuffLogic, 500)]
    [InlineData(Kind.BombBuffLogic, 500)]
    [InlineData(Kind.CounterAttckBuffLogic, 500)]
    [InlineData(Kind.OutbreakBuffLogic, 250)]
    public void WhenTheHolderStrikes(Kind kind, int enemyHp)
    {
        Start();
        // With 100 HP left, the hero would not survive a rebound or an answering blow of the usual
        // size, so a wrong one can't go unnoticed.
        Hero.AddHP(-900);
        Lay(Rows.Buff(kind, 150, Get_Hurt), Hero);

        Act(Hero, Rows.Blow(5), Enemy);
        Host.Run(2);

        Assert.Equal((100, enemyHp), (Hero.hp, Enemy.hp));
    }

    /// <summary>
    /// The shield starts at 300. The first blow takes 200 of it; the second, of 250, uses up the
    /// last 100 and takes 150 HP, which leaves 850.
    /// </summary>
    [Fact]
    public void AShieldThatIsUsedUpGoesWithItsIcon()
    {
        Start();
        Lay(Rows.Buff(Kind.ShieldBuffLogic, 30, Attack_Hit), Hero);

        Act(Enemy, Rows.Blow(2), Hero);
        Assert.Equal((100, 1), (Hero.shield, ViewOf(Hero).ShownBuffs.Count));

        Act(Enemy, Rows.Blow(2.5f), Hero);
        Assert.Equal((850, 0, 0), (Hero.hp, Hero.GetBuffCount(), ViewOf(Hero).ShownBuffs.Count));
    }

    /// <summary>
    /// The bomb counts as a gain and the speed buff as a debuff, so either partial cleansing leaves
    /// one of them and full HP. Only the removal of everything makes the bomb go off, for 100 HP.
    /// </summary>
    [Theory]
    [InlineData(Kind.RemoveAllGainBuffLogic, 1000, 1)]
    [InlineData(Kind.RemoveAllNegativeBuffLogic, 1000, 1)]
    [InlineData(Kind.RemoveAllBuffLogic, 900, 0)]
    public void CleansingTakesItsKindOffAndOnlyAResetSetsABombOff(Kind kind, int hp, int left)
    {
        Start();
        Lay(Rows.Buff(Kind.BombBuffLogic, 10), Hero);
        Lay(Rows.Buff(Kind.SpeedBuffLogic, 10, isDebuff: true), Hero);

        Lay(Rows.Buff(kind, lasts: 1, every: 0), Hero);

        Assert.Equal((hp, left), (Hero.hp, Hero.GetBuffCount()));
    }

    /// <summary>
    /// The seal is cast anew every 100 ms. However many casts there were, its single end must free
    /// the skill again.
    /// </summary>
    [Fact]
    public void ASealThatWasCastOftenLeavesNoSkillSealed()
    {
        Start(change: () => Data.friends[0].skills!.Add(Rows.Blow(2)));
        Lay(Rows.Buff(Kind.SealBuffLogic, lasts: 1000, every: 100, isDebuff: true), Hero);

        Host.Run(0.5);
        Assert.True(Hero.UnitSkillList()[1].isDisable);

        Host.Run(0.6);
        Assert.DoesNotContain(Hero.UnitSkillList(), skill => skill.isDisable);
    }

    /// <summary>
    /// The bar is emptied first, so that a value still near 0 after 3 s proves that sleep stopped
    /// it.
    /// </summary>
    [Fact]
    public void DamageWakesASleeperWhoseBarHasStoodStill()
    {
        Start();
        Hero.ClearEnergy();
        Lay(Rows.Buff(Kind.SleepBuffLogic, moment: Get_Hurt, isDebuff: true), Hero);
        Host.Run(3);
        Assert.InRange(Hero.speedTime, 0, 40);

        Act(Enemy, Rows.Blow(), Hero);

        Assert.Equal(UnitLogicActionStatus.Wait, Hero.status);
        Assert.Empty(Hero.GetAllBuffs());
    }

    /// <summary>
    /// The answer goes ahead of the hero's own turn, and its isClearEnergy is false, so the hero
    /// still gets that turn afterwards.
    /// </summary>
    [Fact]
    public void ACounterAttackComesFirstAndNeitherCostsNorGivesATurn()
    {
        Start();
        Lay(Rows.Buff(Kind.CounterAttckBuffLogic, moment: Get_Hurt), Hero);
        LineUp(Enemy, Rows.Blow(), Hero);
        Queue.heroPause = false;

        Host.Run(BarSeconds);

        Assert.Equal([(Enemy, true), (Hero, false), (Hero, true)], Shown.Select(item => (item.attacker, item.isClearEnergy)));
    }

    /// <summary>
    /// With a rebound of 50 per cent, members at full HP prove that no damage came back to them.
    /// </summary>
    [Fact]
    public void AUnionSkillTakesNoRebound()
    {
        Start(heroes: 3);
        Lay(Rows.Buff(Kind.ReboundDamageBuffLogic, 50, Get_Hurt), Enemy);
        Manager.FriendUnion!.AddCombinationSkillValue(100);

        Battle.FireUnionSkill();
        var action = NextAction();

        Assert.IsType<CombinationHeroLogic>(action.attacker);
        Assert.True(Enemy.hp < PlainHp);
        Assert.All(Heroes, hero => Assert.Equal((PlainHp, false), (hero.hp, hero.IsDead)));
    }

    [Fact]
    public void ACounterAttackOnAUnionSkillHurtsOnlyItsFirstMember()
    {
        Start(heroes: 3);
        Lay(Rows.Buff(Kind.CounterAttckBuffLogic, moment: Get_Hurt), Enemy);
        Manager.FriendUnion!.AddCombinationSkillValue(100);

        Battle.FireUnionSkill();
        // If another kind of attacker came first, the list would be empty and members[0] would
        // fail the test.
        var members = NextAction().attacker is CombinationHeroLogic union ? union.unitLogicList! : [];
        var answer = NextAction();

        Assert.True(answer.IsCounterAttack);
        Assert.Equal([members[0]], answer.defenders);
        Assert.Equal([members[0]], Heroes.FindAll(hero => hero.hp < PlainHp));
        Assert.DoesNotContain(Heroes, hero => hero.IsDead);
    }

    /// <summary>
    /// A leader's passive reaches both heroes, but only from the first seat. ALL and STORY reach
    /// just the owner, and ARENA does nothing in this battle. The values are read in the second
    /// wave, where 120 instead of 140 shows that the first wave's gain did not add up.
    /// </summary>
    [Theory]
    [InlineData(ESkillTriggerType.LEADER, 0, new[] { 120, 120 })]
    [InlineData(ESkillTriggerType.LEADER, 1, new[] { 100, 100 })]
    [InlineData(ESkillTriggerType.ALL, 0, new[] { 120, 100 })]
    [InlineData(ESkillTriggerType.STORY, 1, new[] { 100, 120 })]
    [InlineData(ESkillTriggerType.ARENA, 1, new[] { 100, 100 })]
    public void PassiveSkillsAreLaidAnewInEachWave(ESkillTriggerType trigger, int owner, int[] attacks)
    {
        var passive = Rows.Passive(trigger, Rows.Buff(Kind.AttackBuffLogic, 20));
        Start(heroes: 2, waves: 2, change: () => Data.friends[owner].skills!.Add(passive));
        var firstWave = Queue;

        Act(Hero, Rows.Blow(20), Enemy);
        // A new wave brings a new queue object, so a changed reference tells that the wave has
        // begun.
        Battle.Until(() => !ReferenceEquals(Queue, firstWave));
        Host.Run(0.1);

        Assert.Equal(attacks, Heroes.Select(hero => hero.unitData.totalAttack));
    }

    /// <summary>
    /// The order of the list must follow the moments array, whatever order the buffs were laid in;
    /// the lasting buff was laid first and still comes last. SkillComplete is missing from the
    /// array because its buff is not kept.
    /// </summary>
    [Fact]
    public void BuffsThatActAtOnceComeFirstInTheOrderOfTheirMomentsAndAreClearedApart()
    {
        Start();
        EComputingTimeType[] moments = [AP_Max, Attack_Start, Attack_Hit, Attack_End, Get_Hurt, Battle_After, Battle_Before];
        var lasting = Rows.Buff(Kind.AttackBuffLogic, moment: Battle_Before);
        Lay(lasting, Hero);
        foreach (var moment in Enum.GetValues<EComputingTimeType>())
            Lay(Rows.Buff(Kind.AttackBuffLogic, moment: moment, lasts: 1, every: 0), Hero);
        Assert.Equal([.. moments, Battle_Before], Hero.GetAllBuffs().Select(buff => buff.Moment));
        Assert.Equal((2, 1), (Hero.GetBattleBeforeBuffs().Count, Hero.GetBattleAfterBuffs().Count));

        Hero.ClearApMaxBuff();
        Hero.ClearBattleBeforeBuff();
        Hero.ClearBattleAfterBuff();

        // The range 1..5 leaves out AP_Max, Battle_After and Battle_Before, whose passing buffs
        // were cleared. The lasting Battle_Before buff must survive that clearing.
        Assert.Equal([.. moments[1..5], Battle_Before], Hero.GetAllBuffs().Select(buff => buff.Moment));
        Assert.Same(Hero.GetBuffOfMId(lasting.id), Assert.Single(Hero.GetBattleBeforeBuffs()));
    }

    /// <summary>
    /// Both the skill's rate and the buff's own must succeed. The effect then stays on the enemy
    /// without an entry in its list of buffs.
    /// </summary>
    [Theory]
    [InlineData(100, 100, 120)]
    [InlineData(0, 100, 100)]
    [InlineData(100, 0, 100)]
    public void ASkillCanCastItsBuffsWithoutLayingThem(int skillRate, int castRate, int attack)
    {
        Start();
        var skill = Rows.Skill(buffRate: skillRate, buffs: Rows.Buff(Kind.AttackBuffLogic, 20, rate: castRate));
        var action = LineUp(Hero, skill, Enemy);
        var turn = new BattleTurnStatus(Manager.battleContext, action, Enemy);

        action.attackerUseSkill.PublicCast(turn, turn.battleDefenderStatus);

        Assert.Equal((attack, 0), (Enemy.unitData.totalAttack, Enemy.GetAllBuffs().Count));
    }

    /// <summary>
    /// The same buff must find its holder both as attacker and as defender of a turn. After Unstall
    /// the gain is taken back, and a further cast must not give it again.
    /// </summary>
    [Fact]
    public void ABuffKnowsItsHoldersSideOfAPairAndCastsNoMoreAfterItsEnd()
    {
        Start();
        Lay(Rows.Buff(Kind.AttackBuffLogic, 20, Battle_After), Hero);
        var buff = Hero.GetAllBuffs()[0];
        var striking = new BattleTurnStatus(Manager.battleContext, LineUp(Hero, Rows.Blow(), Enemy), Enemy);
        var struck = new BattleTurnStatus(Manager.battleContext, LineUp(Enemy, Rows.Blow(), Hero), Hero);
        Assert.All([striking, struck], turn => Assert.Same(Hero, buff.GetBattleUnitStatus(turn).unitLogic));

        buff.PublicCast(striking);
        Assert.Equal(120, Hero.unitData.totalAttack);

        buff.Unstall(null);
        buff.PublicCast(striking);
        Assert.Equal(100, Hero.unitData.totalAttack);
    }

    /// <summary>
    /// A raised maximum lifts HP with it, while a lowered one leaves HP at 1000, which is then
    /// above the maximum of 950.
    /// </summary>
    [Theory]
    [InlineData(50, 1050, 1050)]
    [InlineData(-50, 950, 1000)]
    public void AHigherMaximumBringsItsHpAndALowerOneTakesNone(int change, int maximum, int hp)
    {
        Start();

        Hero.AddMaxHP(change);

        Assert.Equal((maximum, hp), (Hero.maxHP, Hero.hp));
    }
}
