/*
 * Puts effects and passive skills on fighters in a real battle and observes what happens to hp and
 * actions. Each test opens a SkillTrial, in which the main hero and the main enemy begin at half
 * their hp, so that both loss and healing can show. Some tests direct single blows or skills by
 * hand. Others lift the pause of one side and let time pass, so that the fighters choose their
 * actions themselves. What depends on chance is repeated or checked against a range.
 */
namespace Yorunami.Content.Tests;

/// <summary>
/// Effects that only show when somebody acts, such as sleep or a shield. They must do at the right moment what their texts say.
/// </summary>
public sealed class EffectPromiseTests : WorldBattleTest
{
    private static readonly int[] Band = [BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin];

    [Theory]
    [InlineData("シールド", false, 0)]
    [InlineData("無敵", false, 0)]
    [InlineData("フォルテ", true, 1.5)]
    public void ItChangesEveryBlowWhileItLasts(string effect, bool onAttacker, double factor)
    {
        using var trial = new SkillTrial(Host, Band);
        // The plain blow is the measure, so it has to be struck before the effect is laid.
        var plain = trial.Strike(trial.Enemy, trial.Hero);
        SkillTrial.Lay(effect, onAttacker ? trial.Enemy : trial.Hero);

        Assert.Equal(plain * factor, trial.Strike(trial.Enemy, trial.Hero), tolerance: 1);
        // The second blow shows that the effect isn't used up by the first. The tolerance allows
        // for rounding, such as 1.5 × 33 = 49.5.
        Assert.Equal(plain * factor, trial.Strike(trial.Enemy, trial.Hero), tolerance: 1);
        trial.Pass(15);
        Assert.Equal(plain, trial.Strike(trial.Enemy, trial.Hero));
    }

    [Theory]
    [InlineData("睡眠", 8)]
    [InlineData("気絶", 8)]
    [InlineData("凍結", 5)]
    public void ItKeepsItsCarrierFromActingUntilItEnds(string effect, int seconds)
    {
        using var trial = new SkillTrial(Host, Band);
        trial.Pass(6);
        SkillTrial.Lay(effect, trial.Enemy);
        // Brings the speed of the other enemies down to 1, for instance 100 + (1 - 100), so that
        // their turns don't hold up the one that is watched.
        foreach (var other in trial.Battle.Enemies.Skip(1)) other.AddSpeed(1 - other.unitData.speed);
        trial.Battle.Manager.Queue!.monsterPause = false;

        // Stops just short of the end: for 8 seconds, nothing may happen in the first 7.8. After
        // that the enemy has 10 seconds to act, which shows that the effect was what held it.
        trial.Pass(seconds - 0.2);
        Assert.DoesNotContain(trial.Actions, action => action.attacker == trial.Enemy);
        trial.Battle.Until(() => trial.Actions.Any(action => action.attacker == trial.Enemy), seconds: 10);
    }

    [Theory]
    [InlineData("ミュート")]
    [InlineData("挑発")]
    public void ItLeavesOnlyTheOrdinaryAttack(string effect)
    {
        // A single fight could show the ordinary attack by chance, so eight new ones are fought.
        for (var attempt = 0; attempt < 8; attempt++)
        {
            using var trial = new SkillTrial(Host, Band);
            // Not the first enemy, which the trial treats as its main one. So a hit on this one
            // shows that the taunt chose the target.
            var taunter = trial.Battle.Enemies[2];
            trial.Pass(6);
            SkillTrial.Lay(effect, trial.Hero, taunter);
            trial.Battle.Manager.Queue!.heroPause = false;
            trial.Pass(7);

            // First throws if the hero hasn't acted in these seconds, so a hero that does nothing
            // at all fails too.
            var action = trial.Actions.First(each => each.attacker == trial.Hero);
            Assert.True(action.attackerUseSkill.skillData.isOrdinaryAttack);
            if (effect == "挑発") Assert.Equal([taunter], action.defenders);
        }
    }

    [Fact]
    public void AMutedEnemyFallsBackOnItsFirstSkill()
    {
        for (var attempt = 0; attempt < 8; attempt++)
        {
            using var trial = new SkillTrial(Host, Band);
            trial.Pass(6);
            SkillTrial.Lay("ミュート", trial.Enemy);
            foreach (var other in trial.Battle.Enemies.Skip(1)) other.AddSpeed(1 - other.unitData.speed);
            trial.Battle.Manager.Queue!.monsterPause = false;
            trial.Pass(7);

            // For an enemy the test looks at the place of the skill: 0 is the first one.
            Assert.Equal(0, trial.Actions.First(each => each.attacker == trial.Enemy).attackerUseSkill.skillData.skillIndex);
        }
    }

    [Fact]
    public void ABlowWakesASleeper()
    {
        using var trial = new SkillTrial(Host, Band);
        SkillTrial.Lay("睡眠", trial.Enemy);
        // The blow comes from the other side and no time passes, so the sleep can't simply have
        // run out.
        trial.Strike(trial.Hero, trial.Enemy);
        Assert.False(SkillTrial.Carries(trial.Enemy, "睡眠"));
    }

    [Fact]
    public void HealingFailsUnderItsBanAndUnionSkillsOutOfRange()
    {
        using var trial = new SkillTrial(Host, Band);
        SkillTrial.Lay("回復不可", trial.Hero);
        SkillTrial.Lay("圏外", trial.Hero);

        trial.Use(trial.Battle.Heroes[1], Skill<MActiveSkill>("焼きたて一本"), trial.Hero);
        // The hero had room for healing, so hp that stay at half show that the ban worked.
        Assert.Equal(SkillTrial.MaxHp / 2, trial.Hero.hp);

        trial.Battle.Manager.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        trial.Battle.FireUnionSkill();
        trial.Pass(4);
        // The one action is the failed healing. A union skill that had gone off would be a second
        // one.
        Assert.Single(trial.Actions);
    }

    /// <summary>
    /// The rows check each other: the same passive skill refuses one effect and lets another
    /// through, and the same skill lands under one passive skill but not under the other.
    /// </summary>
    [Theory]
    [InlineData("湯冷め知らず", "つめた〜い", "凍結", false)]
    [InlineData("湯冷め知らず", "五分まって", "速度DOWN", true)]
    [InlineData("屋根の見張り", "五分まって", "速度DOWN", false)]
    [InlineData("眠らないレジ", "よい子の放送", "睡眠", false)]
    public void AnImmunityRefusesWhatItNames(string passive, string skill, string effect, bool lands)
    {
        using var trial = new SkillTrial(Host, Band, Skill<MPassiveSkill>(passive));
        // An effect may miss by chance. Where it should land, one success in 20 tries is enough,
        // and where it is refused, all 20 have to fail.
        Assert.Equal(lands, Enumerable.Range(0, 20).Any(_ =>
        {
            trial.Use(trial.Enemy, Skill<MActiveSkill>(skill), trial.Hero);
            return SkillTrial.Carries(trial.Hero, effect);
        }));
    }

    [Theory]
    [InlineData("焼きたて一本", "深煎りブレンド", "攻撃UP", "20")]
    [InlineData("屋根の下", "二十四時間営業", "シールド", "15")]
    public void OfTwoEffectsOfAKindTheStrongerStays(string strong, string weak, string effect, string value)
    {
        // Both orders are needed. If the later effect simply replaced the earlier one, or the
        // earlier one blocked the later, one of the two orders would still pass.
        foreach (var skills in new[] { new[] { strong, weak }, [weak, strong] })
        {
            using var trial = new SkillTrial(Host, Band);
            foreach (var skill in skills) trial.Use(trial.Battle.Heroes[1], Skill<MActiveSkill>(skill), trial.Hero);
            var carried = trial.Hero.GetAllBuffs().Where(buff => buff.mAttachBuff.name == effect);
            Assert.Equal([value], carried.Select(buff => buff.mAttachBuff.value));
        }
    }

    /// <summary>
    /// If an effect that is laid again took the place of the first one, the wait for its first action would begin anew.
    /// </summary>
    [Theory]
    [InlineData("毒")]
    [InlineData("やけど")]
    [InlineData("自動回復")]
    public void LaidThriceItDoesThreeTimesAsMuch(string effect)
    {
        var once = ChangeOfHp(layings: 1);
        // Without this, an effect that does nothing would pass, as 3 × 0 is 0.
        Assert.NotEqual(0, once);
        Assert.Equal(3 * once, ChangeOfHp(layings: 3));

        int ChangeOfHp(int layings)
        {
            using var trial = new SkillTrial(Host, Band);
            var before = trial.Hero.hp;
            for (var laid = 0; laid < layings; laid++)
            {
                SkillTrial.Lay(effect, trial.Hero);
                // The layings are 4 seconds apart, so each meets the one before while it still
                // runs.
                trial.Pass(4);
            }

            // Long enough for the last laying to run out, so that whole effects are compared.
            trial.Pass(45);
            return trial.Hero.hp - before;
        }
    }

    [Theory]
    [InlineData("頑丈第一", 1)]
    [InlineData("コンティニュー", SkillTrial.MaxHp * 30 / 100)]
    public void ItSavesItsOwnerOnceAWave(string passive, int hpLeft)
    {
        using var trial = new SkillTrial(Host, Band, Skill<MPassiveSkill>(passive));
        // This blow isn't deadly and must not use up the rescue.
        trial.Strike(trial.Enemy, trial.Hero);
        // From here on each blow is far above the hero's hp.
        trial.Enemy.AddAttack(10 * SkillTrial.MaxHp);
        // The first deadly blow leaves what the passive skill promises, the second kills, since no
        // new wave has begun. The six seconds give the rescue time to happen before the hp are
        // read.
        foreach (var expected in new[] { hpLeft, 0 })
        {
            trial.Strike(trial.Enemy, trial.Hero);
            trial.Pass(6);
            Assert.Equal(expected, trial.Hero.hp);
        }
    }

    [Fact]
    public void HowlingGivesBackItsShareOfABlow()
    {
        using var trial = new SkillTrial(Host, Band, Skill<MPassiveSkill>("どんでん返し"));
        var taken = trial.Strike(trial.Enemy, trial.Hero);
        // The enemy began at half its hp, so the difference is what came back to it: a fifth of
        // what Strike returned, give or take the rounding.
        Assert.Equal(taken * 0.2, trial.Enemy.hp - SkillTrial.MaxHp / 2, tolerance: 0.5);
    }

    [Fact]
    public void ACounterAnswersAboutFourBlowsInTen()
    {
        using var trial = new SkillTrial(Host, Band, Skill<MPassiveSkill>("むかい風"));
        for (var blow = 0; blow < 100; blow++) trial.Strike(trial.Enemy, trial.Hero);
        // At a chance of 40%, 100 blows bring about 40 answers with a spread of about 5, so the
        // bounds lie some three spreads away on both sides.
        Assert.InRange(trial.Actions.Count(action => action.attacker == trial.Hero), 25, 55);
    }

    /// <summary>
    /// Takes the first skill with the name in the table of the given kind, and throws if there is
    /// none.
    /// </summary>
    private static T Skill<T>(string name) where T : MSkillData => MasterDataManage.All<T>().First(skill => skill.name == name);
}
