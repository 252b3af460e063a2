/*
 * Checks who acts, with which skill and on whom, in manual, semi-automatic and automatic mode. A
 * test calls Start, sets a mode if it needs one, and steers through SkillBar and
 * HeadlessBattle.Touch as a player would. While Queue.heroPause or monsterPause is set, that side
 * takes no turns of its own, so tests lay buffs and line up actions first and then release it.
 * NextAction gives the next action, and Shown collects those played. Choices that involve chance
 * are repeated until each permitted outcome should have appeared.
 */
using static Yorunami.Client.EBattleOperationMode;
using Kind = Yorunami.Client.EBuffTargetType;

namespace Yorunami.Client.Tests;

public sealed class ChoiceTests : BattleTest
{
    /// <summary>
    /// Asks for the instance at each use, so a test doesn't hold on to one from before Start.
    /// </summary>
    private static SkillManager SkillBar => SkillManager.GetInstance();

    [Fact]
    public void InAutomaticModeHeroesUseTheirSkillsButNoneThatCools()
    {
        Start(change: () =>
        {
            Data.friends[0].skills!.Add(Rows.Skill(wait: 20000));
            // The enemy must outlive 60 actions, or the battle would end before the count is
            // reached.
            Data.enemys![0].maxHp = 100000;
        });
        Manager.SetAutomatic(AUTOMATIC_MODE);
        Queue.heroPause = false;

        Battle.Until(() => Shown.Count == 60);

        // A bar and a show take over 6 s, so two blows at least lie between two uses of the skill.
        var used = string.Concat(Shown.Select(item => item.attackerUseSkill.skillData.skillIndex));
        Assert.True(used.Count(skill => skill == '1') >= 5, used);
        // The pattern finds 11 and 101, that is, two uses with fewer than two plain blows between
        // them.
        Assert.DoesNotMatch("10?1", used);
    }

    /// <summary>
    /// Two battles of three rounds with two bosses give 12 choices, written as one string of skill
    /// positions. FORCE 2 gives the skill to the first two choices of the whole run, and CYCLE 3 to
    /// every third, so the count goes on across bosses and battles. LIMIT 1 leaves the first choice
    /// open and rules the skill out afterwards.
    /// </summary>
    [Theory]
    [InlineData(ESkillActionType.FORCE, -1, "^1{12}$")]
    [InlineData(ESkillActionType.FORCE, 2, "^110{10}$")]
    [InlineData(ESkillActionType.LIMIT, 1, "^[01]0{11}$")]
    [InlineData(ESkillActionType.CYCLE, 3, "^(001){4}$")]
    [InlineData(ESkillActionType.CYCLE, 0, "^0{12}$")]
    [InlineData(ESkillActionType.BOOST, 100000000, "^1{12}$")]
    public void AllBossesOfARunShareTheCountsOfTheirSkillsRules(ESkillActionType use, int value, string choices)
    {
        // Made once, outside the loop, so that both battles use the same record and thus the same
        // count.
        var shared = Rows.Skill(use: use, useValue: value);
        var chosen = "";
        for (var battle = 0; battle < 2; battle++)
        {
            Start(enemies: 2, change: () => Data.enemys!.ForEach(enemy => enemy.skills!.Add(shared)));
            foreach (var boss in Enumerable.Repeat(Enemies, 3).SelectMany(bosses => bosses))
            {
                BattleLogic.RandomSkillBoss(boss);
                chosen += boss.currentSkill!.skillData.skillIndex;
            }

            Battle.Dispose();
        }

        Assert.Matches(choices, chosen);
    }

    /// <summary>
    /// The limit is strict: 500 of 1000 HP is not below 50 per cent, while 490 is. Forty draws give
    /// a permitted healing ample chance to appear, and the maximum shows whether it ever did.
    /// </summary>
    [Theory]
    [InlineData(500, 0)]
    [InlineData(490, 1)]
    public void AHealingIsOnlyChosenWhenItsConditionHolds(int hp, int mostAdvancedChoice)
    {
        Start(enemies: 2, change: () =>
            Data.enemys![0].skills!.Add(Rows.Skill(type: ESkillType.RESTORE, target: ESkillTargetType.FRIEND, belowHp: 50)));
        Enemies[1].AddHP(hp - PlainHp);

        var chosen = Enumerable.Range(0, 40).Select(_ =>
        {
            BattleLogic.RandomSkillNormal(Enemy);
            return Enemy.currentSkill!.skillData.skillIndex;
        });

        Assert.Equal(mostAdvancedChoice, chosen.Max());
    }

    /// <summary>
    /// At 110 HP the third enemy is not yet weak enough to matter, so the water hero picks the fire
    /// enemy. At 100 HP the third comes first.
    /// </summary>
    [Theory]
    [InlineData(110, 1)]
    [InlineData(100, 2)]
    public void ABlowPrefersTheNearlyDeadAndThenTheWeakElement(int hpOfThird, int preferred)
    {
        Start(enemies: 3, change: () =>
        {
            Data.friends[0].elementalType = EElementalType.water;
            Data.enemys![1].elementalType = EElementalType.fire;
        });
        Enemies[2].AddHP(hpOfThird - PlainHp);

        Assert.Equal(Enemies[preferred], BattleLogic.GetTargetSingleAttack(Hero.GetSkill(0)!, Enemies));
    }

    /// <summary>
    /// The marked enemy must come first in the list. The other is left open, so the test only
    /// requires that it differs. Six blows take at most 600 HP, so nobody falls in between.
    /// </summary>
    [Fact]
    public void ASkillForTwoHitsTheMarkedEnemyAndOneOther()
    {
        Start(enemies: 4, change: () => Data.friends[0].skills = [Rows.Blow(range: 2)]);
        HeadlessBattle.Touch(Enemies[2]);
        Queue.heroPause = false;

        for (var blow = 0; blow < 6; blow++)
        {
            var hit = NextAction().defenders;
            Assert.Equal((Enemies[2], 2), (hit[0], hit.Count));
            Assert.NotEqual(hit[0], hit[1]);
        }
    }

    /// <summary>
    /// The hero's second skill would reach every enemy and the player marks the other one, yet the
    /// taunter must be the single target of two actions in a row.
    /// </summary>
    [Theory]
    [InlineData(MANUAL_MODE)]
    [InlineData(SEMI_AUTOMATIC)]
    [InlineData(AUTOMATIC_MODE)]
    public void ATauntedHeroStrikesTheTaunterWhereverThePlayerAims(EBattleOperationMode mode)
    {
        Start(enemies: 2, change: () => Data.friends[0].skills!.Add(Rows.Blow(range: 99)));
        Manager.SetAutomatic(mode);
        HeadlessBattle.Touch(Enemies[0]);
        Lay(Rows.Buff(Kind.ProvocationBuffLogic, isDebuff: true), Hero, caster: Enemies[1]);
        Queue.heroPause = false;

        Assert.Equal([Enemies[1]], NextAction().defenders);
        Assert.Equal([Enemies[1]], NextAction().defenders);
    }

    /// <summary>
    /// The taunt either has no caster or one that falls before the enemy's turn. The enemy must
    /// then strike the hero who still stands.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATauntWithoutALivingTaunterLeavesTheChoiceOfTarget(bool hadTaunter)
    {
        Start(heroes: 2);
        Lay(Rows.Buff(Kind.ProvocationBuffLogic, isDebuff: true), Enemy, caster: hadTaunter ? Heroes[1] : null);
        Heroes[1].AddHP(-PlainHp);
        Queue.monsterPause = false;

        Assert.Equal([Hero], NextAction().defenders);
    }

    /// <summary>
    /// The healing is already in line when the seal comes, so the skill and its target must both be
    /// replaced when the action's turn arrives. The plain blow takes 100 HP.
    /// </summary>
    [Fact]
    public void AHealingThatIsSealedInLineBecomesABlowAtAnEnemy()
    {
        Start(heroes: 2);
        LineUp(Hero, Rows.Healing(), Heroes[1]);
        Lay(Rows.Buff(Kind.SealBuffLogic, isDebuff: true), Hero);

        NextAction();

        Assert.Equal((PlainHp, 900), (Heroes[1].hp, Enemy.hp));
    }

    [Fact]
    public void AHealingWhoseTargetFellGoesToAnotherFriend()
    {
        Start(heroes: 2);
        LineUp(Hero, Rows.Healing(), Heroes[1]);
        Heroes[1].AddHP(-PlainHp);

        // The healer is the only friend left alive, so it heals itself.
        Assert.Equal([Hero], NextAction().defenders);
    }

    /// <summary>
    /// Both blows are lined up for the first enemy. The first goes to the touched one and kills it
    /// with 2000 damage; the marker then passes to the third enemy, and the next blow follows it
    /// there.
    /// </summary>
    [Fact]
    public void InSemiAutomaticModeAWaitingBlowFollowsTheDefaultTargetAndThenTheMarker()
    {
        Start(enemies: 3);
        LineUp(Hero, Rows.Blow(20), Enemies[0]);
        HeadlessBattle.Touch(Enemies[1]);

        Assert.Equal([Enemies[1]], NextAction().defenders);
        Assert.Equal([Enemies[2]], Act(Hero, Rows.Blow(), Enemies[0]).defenders);
        Assert.Equal(ViewOf(Enemies[2]), HeroSelectedManage.GetInstance().Enemy);
    }

    [Fact]
    public void AHeroWithAReservedResurrectionWaitsBehindAFullBarUntilSomebodyFalls()
    {
        Start(heroes: 2, change: () =>
        {
            Data.friends[0].skills!.Add(Rows.Raising());
            // So slow a hero takes no turn during the test, which would otherwise fill Shown.
            Data.friends[1].speed = 1;
        });
        SkillBar.useSkill(1, SkillIconType.Skill, Hero);
        Queue.heroPause = false;

        Host.Run(2 * BarSeconds);
        Assert.Empty(Shown);
        Assert.True(Hero.IsEnergyFull);

        Heroes[1].AddHP(-PlainHp);
        // The hero needs no new order: the reserved skill starts as soon as it has a target, and
        // brings the fallen one back with 50 per cent of its HP and a running bar.
        NextAction();
        Assert.Equal((500, false), (Heroes[1].hp, ViewOf(Heroes[1]).HasFallen));
        Assert.True(Heroes[1].speedTime > 0);
    }

    /// <summary>
    /// The mode changes while the hero is down, so its reserved skill can't be set at that moment
    /// and must be there after the revival.
    /// </summary>
    [Fact]
    public void WhoWasDownWhenTheModeChangedHasAReservedSkillOnceItIsUpAgain()
    {
        Start();
        Manager.SetAutomatic(MANUAL_MODE);
        Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), Hero);
        Act(Enemy, Rows.Blow(20), Hero);
        Assert.True(Hero.IsDead);
        Manager.SetAutomatic(SEMI_AUTOMATIC);

        Host.Run(5);
        HeadlessBattle.Touch(Hero);

        Assert.Equal((Hero, 0), (SkillBar.Shown!.unitLogic, SkillBar.ReservedIndex));
    }

    /// <summary>
    /// The forced blow uses skill 0 and must leave the reservation of skill 1 in place for the turn
    /// after it.
    /// </summary>
    [Theory]
    [InlineData(Kind.ProvocationBuffLogic, EComputingTimeType.SkillComplete, 5000)]
    [InlineData(Kind.CounterAttckBuffLogic, EComputingTimeType.Get_Hurt, 1)]
    public void WhatThePlayerReservedOutlastsABlowThatABuffForces(Kind fate, EComputingTimeType moment, int lasts)
    {
        Start(change: () => Data.friends[0].skills!.Add(Rows.Blow(2)));
        SkillBar.useSkill(1, SkillIconType.Skill, Hero);
        Lay(Rows.Buff(fate, moment: moment, lasts: lasts), Hero, caster: Enemy);
        // The small blow sets off the counterattack in the second case and hardly matters in the
        // first.
        Act(Enemy, Rows.Blow(0.1f), Hero);
        Queue.heroPause = false;

        Assert.Equal(0, NextAction().attackerUseSkill.skillData.skillIndex);
        Assert.Equal(1, SkillBar.ReservedIndex);
        Assert.Equal(1, NextAction().attackerUseSkill.skillData.skillIndex);
    }

    /// <summary>
    /// The hero with another playerId is passed over by the selection, also when touched and when
    /// the player's own heroes have fallen. Left alone, it must still act and use both of its
    /// skills.
    /// </summary>
    [Theory]
    [InlineData(SEMI_AUTOMATIC)]
    [InlineData(MANUAL_MODE)]
    public void AFriendsUnitChoosesForItselfAndIsNeverLed(EBattleOperationMode mode)
    {
        Start(heroes: 3, change: () =>
        {
            Data.friends[0].playerId = 2;
            Data.friends[0].skills!.Add(Rows.Skill(wait: 60000));
        });
        Manager.SetAutomatic(mode);
        Assert.Equal(mode == SEMI_AUTOMATIC ? Heroes[1] : null, SkillBar.Shown?.unitLogic);

        HeadlessBattle.Touch(Heroes[1]);
        HeadlessBattle.Touch(Hero);
        Assert.Equal(Heroes[1], SkillBar.Shown!.unitLogic);
        Act(Enemy, Rows.Blow(20), Heroes[1]);
        Host.Run(1);
        Assert.Equal(Heroes[2], SkillBar.Shown?.unitLogic);
        Act(Enemy, Rows.Blow(20), Heroes[2]);
        Host.Run(1);
        Assert.Null(SkillBar.Shown);

        Queue.heroPause = false;
        // The second skill can't be used again for 60 s, so eight actions are sure to need the
        // plain blow too.
        Battle.Until(() => Shown.Count(action => action.attacker == Hero) == 8, seconds: 90);
        Assert.Equal([0, 1], Shown.Where(action => action.attacker == Hero).Select(Position).Distinct().Order());

        static int Position(BattleItem action) => action.attackerUseSkill.skillData.skillIndex;
    }

    /// <summary>
    /// In manual mode the choice of a skill only marks the possible targets; a touch on one of them
    /// starts it. Afterwards the selection moves to the other hero, and the healing can't be chosen
    /// while it cools.
    /// </summary>
    [Fact]
    public void ByHandAHealingWaitsForATouchAndCanBeTakenBack()
    {
        Start(heroes: 2, change: () => Data.friends[0].skills!.Add(Rows.Healing(wait: 60000)));
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);

        SkillBar.useSkill(1, SkillIconType.Skill, Hero);
        Assert.All(Heroes, hero => Assert.True(ViewOf(hero).isTarget));
        SkillBar.CancelSelSkill();
        Assert.All(Heroes, hero => Assert.False(ViewOf(hero).isTarget));

        SkillBar.useSkill(1, SkillIconType.Skill, Hero);
        HeadlessBattle.Touch(Heroes[1]);
        Assert.Equal([Heroes[1]], NextAction().defenders);
        Assert.Equal(Heroes[1], SkillBar.Shown!.unitLogic);
        Assert.False(SkillManager.CanChoose(Hero.UnitSkillList()[1]));
    }

    /// <summary>
    /// The targets are already marked when the second hero falls, so its mark has to be taken back
    /// at that point.
    /// </summary>
    [Fact]
    public void ByHandAHeroThatFallsIsNoTargetAnyMore()
    {
        Start(heroes: 3, change: () => Data.friends[0].skills!.Add(Rows.Healing()));
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);
        SkillBar.useSkill(1, SkillIconType.Skill, Hero);

        Act(Enemy, Rows.Blow(100), Heroes[1]);
        Host.Run(2);

        Assert.Equal([true, false, true], Heroes.Select(hero => ViewOf(hero).isTarget));
    }

    /// <summary>
    /// The taunt makes the touched hero strike without a choice of skill. The queue must then turn
    /// to the next hero and not keep waiting for this one.
    /// </summary>
    [Fact]
    public void ATouchedHeroThatStrikesByItselfIsNotWaitedForAgain()
    {
        Start(heroes: 2);
        Manager.SetAutomatic(MANUAL_MODE);
        Lay(Rows.Buff(Kind.ProvocationBuffLogic, isDebuff: true), Hero, caster: Enemy);
        HeadlessBattle.Touch(Hero);
        Queue.heroPause = false;

        Assert.Equal(Hero, NextAction().attacker);
        Assert.Equal(Heroes[1], Queue.GetContextHero());
    }

    [Fact]
    public void ATouchedHeroShowsItsOwnSkillsAlsoWhenATauntHasChosenForIt()
    {
        Start(heroes: 2);
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);
        Lay(Rows.Buff(Kind.ProvocationBuffLogic, moment: EComputingTimeType.SkillComplete), Heroes[1], caster: Enemy);
        // Casts the taunt directly, so that a choice has been made for this hero before it is
        // touched.
        Heroes[1].GetAllBuffs()[0].PublicCast(null);

        HeadlessBattle.Touch(Heroes[1]);

        // An index of -1 means that no skill is selected.
        Assert.Equal((Heroes[1], -1), (SkillBar.Shown!.unitLogic, SkillBar.SelectedIndex));
    }

    /// <summary>
    /// The player is in the middle of choosing a target when the buff takes the turn away. Both the
    /// choosing state and the mark on the hero must go, or the player would be asked for a target
    /// that no longer counts.
    /// </summary>
    [Theory]
    [InlineData(Kind.StunLogic)]
    [InlineData(Kind.IceBuffLogic)]
    [InlineData(Kind.CounterAttckBuffLogic)]
    [InlineData(Kind.ProvocationBuffLogic)]
    public void NoTargetIsOfferedAnyMoreOnceABuffHasTakenTheChoiceAway(Kind fate)
    {
        Start(change: () => Data.friends[0].skills!.Add(Rows.Healing()));
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);
        SkillBar.useSkill(1, SkillIconType.Skill, Hero);

        // A counterattack is triggered by being hit, so its buff must act at Get_Hurt; the others
        // take hold by time.
        var moment = fate == Kind.CounterAttckBuffLogic ? EComputingTimeType.Get_Hurt : EComputingTimeType.SkillComplete;
        Lay(Rows.Buff(fate, moment: moment), Hero, caster: Enemy);
        Act(Enemy, Rows.Blow(), Hero);
        Host.Run(2);

        Assert.Equal((false, false), (Manager.IsChoosingTarget, ViewOf(Hero).isTarget));
    }

    /// <summary>
    /// Digits are the priorities already in the list and * is the new skill, which goes in by
    /// rising priority. An equal priority doesn't add an entry: lots decide whether the old or the
    /// new one stays, hence "3*" or "37". An empty list stays empty.
    /// </summary>
    [Theory]
    [InlineData("", 5, "")]
    [InlineData("37", 1, "*37")]
    [InlineData("37", 5, "3*7")]
    [InlineData("37", 9, "37*")]
    [InlineData("37", 7, "3* 37")]
    public void ASkillIsSortedInByItsPriorityAndDrawsLotsWithAnEqual(string before, int priority, string outcomes)
    {
        var record = Rows.Skill(priority: priority);
        var item = new SkillData(record, 0, EElementalType.unknown);

        var seen = Enumerable.Range(0, 60).Select(_ =>
        {
            var list = before.Select(digit => new SkillData(Rows.Skill(priority: digit - '0'), 0, default)).ToList();
            BattleLogic.RandomSkillOrder(list, record, item);
            return string.Concat(list.Select(skill => skill == item ? "*" : $"{((MActiveSkill)skill.mSkillData).priority}"));
        });

        // Ordinal order puts * before the digits, which is the order in which the outcomes are
        // written.
        Assert.Equal(outcomes.Split(' '), seen.Distinct().Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// The first hero no longer counts as ready, so the selection goes to the second. Going
    /// backwards from there skips the first and wraps round to the third.
    /// </summary>
    [Fact]
    public void TheSelectionCanGoToTheHeroesWhoseBarsAreFull()
    {
        Start(heroes: 3);
        Host.Run(0.5);
        Queue.SetUnitStatusWait(Hero);

        Assert.True(Manager.SeledtedNextEnergyFullUnit());
        Assert.Equal(Heroes[1], SkillBar.Shown!.unitLogic);
        Assert.Equal(Heroes[2], Manager.friendTroops.GetNextDefaultTargetOfEnergyFull(forward: false)!.mUnitLogic);

        Heroes.ForEach(Queue.SetUnitStatusWait);
        Assert.False(Manager.SeledtedNextEnergyFullUnit());
        Assert.Null(Manager.friendTroops.GetNextDefaultTargetOfEnergyFull(forward: true));
    }

    [Fact]
    public void ASkillThatIsMarkedOnTheBarTakesTheMarkFromTheOthers()
    {
        Start(change: () => Data.friends[0].skills!.Add(Rows.Blow(2)));

        Hero.SetBespeak(Hero.UnitSkillList()[1], true);

        Assert.Equal([false, true], Hero.UnitSkillList().Select(skill => skill.isBespeak));
    }

    /// <summary>
    /// The weight is set on the unit's own skill after Start, so it takes effect without a change
    /// to the record.
    /// </summary>
    [Fact]
    public void AnEnemysSkillOfWeight0IsNeverDrawn()
    {
        Start(change: () => Data.enemys![0].skills!.Add(Rows.Blow(2)));
        Enemy.UnitSkillList()[1].rate = 0;

        Assert.All(Enumerable.Range(0, 40), _ =>
        {
            BattleLogic.RandomSkillNormal(Enemy);
            Assert.Equal(0, Enemy.currentSkill!.skillData.skillIndex);
        });
    }

    /// <summary>
    /// Both heroes are waiting for orders when the mode changes, and must then strike without any.
    /// The touch comes before their blows, so both hit the marked enemy; the second touch clears
    /// the default target.
    /// </summary>
    [Fact]
    public void ReadyHeroesActWhenManualModeIsLeftAndASecondTouchReleasesTheFocus()
    {
        Start(heroes: 2, enemies: 2);
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);

        Manager.SetAutomatic(AUTOMATIC_MODE);
        HeadlessBattle.Touch(Enemies[1]);
        Host.Run(3);
        HeadlessBattle.Touch(Enemies[1]);

        Assert.Equal([(Heroes[1], Enemies[1]), (Hero, Enemies[1])], Shown.Select(item => (item.attacker, item.defenders[0])));
        Assert.Null(Manager.battleContext.defaultDefenderTagert);
    }

    /// <summary>
    /// One point short of the cost, the skill is refused; with the exact cost it runs and leaves 0.
    /// It goes ahead of the enemy's action, which was lined up before it. Its damage is 100 for
    /// each member, times the skill's factor.
    /// </summary>
    [Fact]
    public void AUnionSkillIsPaidForRunsFirstAndAddsUpItsMembers()
    {
        Start(heroes: 3);
        var union = Manager.FriendUnion!;
        var entry = union.unionSkillDatas[0]!;
        var record = entry.skillData!.unitSkill!;
        union.AddCombinationSkillValue(record.costPoint - 1);
        Assert.False(Manager.SelectCombinationSkill(record.id));

        union.AddCombinationSkillValue(1);
        LineUp(Enemy, Rows.Blow(), Hero);
        SkillBar.useSkill(record.id, SkillIconType.Combined, null);

        Assert.Equal(union, NextAction().attacker);
        Assert.Equal(PlainHp - (int)(100 * entry.GetUnitIds().Count * record.skillFactor), Enemy.hp);
        Assert.Equal((0, 1, false), (SkillBar.UnionEnergy, Battle.Hud.fitSkillNum, SkillBar.isWaitUse));
    }

    [Fact]
    public void OnTrialAUnionSkillIsFreeAndLeavesItsCardOpen()
    {
        Start(heroes: 3);
        var union = Manager.FriendUnion!;
        SkillBar.IsDebug(true);

        SkillBar.useSkill(union.unionSkillDatas[0]!.skillData!.mUnionSkillId, SkillIconType.Combined, null);
        // Read before the action runs, as it is the state right after the use that counts.
        var isWaiting = SkillBar.isWaitUse;
        var attacker = NextAction().attacker;
        // Switched off before the comparison, so that a failed one doesn't leave the trial mode
        // on.
        SkillBar.IsDebug(false);

        Assert.Equal((false, union, 100), (isWaiting, attacker, union.combinationSkillBar));
    }

    /// <summary>
    /// The poison of 100 per cent kills the member and the other buffs only disable it. Either way
    /// no action starts, the bar keeps its 100 points and nothing is left waiting.
    /// </summary>
    [Theory]
    [InlineData(Kind.PoisonBuffLogic)]
    [InlineData(Kind.BanCombinationSkillBuffLogic)]
    [InlineData(Kind.SealBuffLogic)]
    [InlineData(Kind.StunLogic)]
    public void AUnionSkillFailsWithoutCostWhenAMemberIsOut(Kind affliction)
    {
        Start(heroes: 3);
        var union = Manager.FriendUnion!;
        var entry = union.unionSkillDatas[0]!;
        union.AddCombinationSkillValue(100);
        Lay(Rows.Buff(affliction, 100, isDebuff: true), union.GetUnitLogics(entry.GetUnitIds())[0]);
        // Gives the buff time for its first cast, before which the member is still fit.
        Host.Run(0.1);

        SkillBar.useSkill(entry.skillData!.mUnionSkillId, SkillIconType.Combined, null);
        Host.Run(0.1);

        Assert.Empty(Shown);
        Assert.Equal((100, false, false), (union.combinationSkillBar, SkillBar.isWaitUse, Manager.isCombination));
    }
}
