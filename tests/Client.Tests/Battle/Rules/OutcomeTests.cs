/*
 * Plays small battles up to the point where they are won, lost, given up or carried on, and checks
 * the result together with the state left behind. Each test sets its sides up with Start, forces
 * deeds with Act or puts them in line with LineUp, and lets time pass through Battle.Until,
 * Host.Run or Host.StepFrames. The sums rest on plain units with 1000 HP and an attack of 100, so
 * Blow(20) takes 2000 and fells whoever it hits. Changes to the tables go through the change
 * callback of Start.
 */
using Kind = Yorunami.Client.EBuffTargetType;

namespace Yorunami.Client.Tests;

public sealed class OutcomeTests : BattleTest
{
    [Fact]
    public void BetweenWavesTheLivingRecoverAndTheDeadStayDead()
    {
        Start(heroes: 2, waves: 2, change: () =>
        {
            // The odd maximum shows the rounding: 1001 - 901 leaves 100, and 30 percent of 1001 is
            // 300.3, which counts as 301 and makes the 401 expected below.
            Data.friends[0].maxHp = 1001;
            Data.friends[0].skills!.Add(Rows.Skill(wait: 60000));
            Data.questData.hpRecoveryScale = 30;
            Data.questData.skillsCD = 50;
        });
        var skill = Hero.UnitSkillList()[1];
        skill.SetUse((MActiveSkill)skill.mSkillData);
        Hero.AddHP(-901);
        Heroes[1].AddHP(-PlainHp);
        // Healing a dead hero by 1 must not bring him back, neither now nor when the next wave
        // begins.
        Heroes[1].AddHP(1);

        Act(Hero, Rows.Blow(20), Enemy);
        Battle.Until(() => Data.stageDataOfIndex == 1 && !Manager.gamePause);

        Assert.Equal((401, true), (Hero.hp, Heroes[1].IsDead));
        // Of the wait of 60000 at most 10 is left once skillsCD has taken off 50, so nowCDTime
        // counts in thousands of the table's unit.
        Assert.InRange(skill.nowCDTime, 0, 10);
        Assert.Equal("Monster_1", Enemy.unitUIName);

        Assert.True(Battle.Play());
        Assert.Equal([1, 2], Data.allMembers);
        Assert.Equal([2], Data.deadMembers);
        Assert.Equal(new BattleEnding(BattleEndingKind.QuestResult, IsWin: true), Ending);
    }

    [Fact]
    public void AWaveIsSettledWhenItsLastBlowHasBeenSeenAndNobodyActsAfterIt()
    {
        var numbers = new List<(BattleHero, int)>();
        Start(heroes: 3, enemies: 2, equip: scene => scene.Add<NumberCanvas>().Numbers = numbers);
        // Fills the union bar, so that the refusal below can't come from a lack of points.
        Manager.FriendUnion!.AddCombinationSkillValue(100);
        Act(Hero, Rows.Blow(20), Enemies[0]);
        LineUp(Hero, Rows.Blow(20), Enemies[1]);
        LineUp(Heroes[1], Rows.Healing(), Hero);
        Host.StepFrames(2);
        Assert.False(Manager.SelectCombinationSkill(Manager.FriendUnion.unionSkillDatas[0]!.skillData!.mUnionSkillId));

        Battle.Until(() => Queue.isGameOver);

        // The queue may call the game over only after both blows have shown their numbers. The
        // healing that was lined up behind them would add a third entry if it were still carried
        // out.
        Assert.Equal([(ViewOf(Enemies[0]), -2000), (ViewOf(Enemies[1]), -2000)], numbers);
        Assert.True(Battle.Until(() => Battle.IsWon is not null).IsWon);
        Assert.Equal(2, Shown.Count);
    }

    [Fact]
    public void TheBattleGoesOnWhileTheLastHeroWaitsToRise()
    {
        Start(heroes: 2);
        Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), Heroes[1]);

        // The range of 99 lets one blow fell both heroes, so for a while nobody on their side
        // stands and only the waiting resurrection keeps the battle open.
        Act(Enemy, Rows.Blow(20, range: 99), [.. Heroes]);
        Host.Run(5);

        Assert.Null(Battle.IsWon);
        Assert.Equal((200, false), (Heroes[1].hp, Queue.isGameOver));

        // The resurrection works once and is used up by now, so the same blow is final this time.
        Act(Enemy, Rows.Blow(20), Heroes[1]);
        Assert.False(Battle.Until(() => Battle.IsWon is not null).IsWon);
    }

    [Fact]
    public void AResurrectionThatFailsItsRollEndsTheBattle()
    {
        Start();
        Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, rate: 0), Hero);

        Act(Enemy, Rows.Blow(20), Hero);

        Assert.False(Battle.Until(() => Battle.IsWon is not null, seconds: 5).IsWon);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenBothSidesFallOnlyAHeroWhoRisesWins(bool rises)
    {
        Start();
        // The enemy throws back 100 percent of the 2000 it takes, which fells the attacker with
        // the same blow.
        Lay(Rows.Buff(Kind.ReboundDamageBuffLogic, 100, EComputingTimeType.Get_Hurt), Enemy);
        if (rises) Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), Hero);
        Act(Hero, Rows.Blow(20), Enemy);

        Assert.Equal(rises, Battle.Until(() => Battle.IsWon is not null, seconds: 10).IsWon);
    }

    [Fact]
    public void AnEnemyThatFallsWithTheLastHeroKeepsItsResurrection()
    {
        Start();
        Lay(Rows.Buff(Kind.ReboundDamageBuffLogic, 100, EComputingTimeType.Get_Hurt), Enemy);
        Lay(Rows.Buff(Kind.ResurrectionBuffLogic, 20, works: 1), Enemy);

        Act(Hero, Rows.Blow(20), Enemy);

        Assert.False(Battle.Until(() => Battle.IsWon is not null, seconds: 10).IsWon);
        // The enemy still rises with 20 percent of 1000 HP, although the battle is already lost
        // for the heroes.
        Assert.Equal(200, Enemy.hp);
    }

    [Fact]
    public void APaidRevivalGoesOnInTheSameWaveAtTheChosenSpeed()
    {
        // With an attack of 1, the forced blow needs the factor 2000 to fell both heroes, while
        // the enemy's own blows after the revival stay weak enough for the heroes to win.
        Start(heroes: 2, change: () => Data.enemys![0].attack = 1);
        Manager.GameSpeedUp(2);
        Act(Enemy, Rows.Blow(2000, range: 99), [.. Heroes]);
        Battle.Until(() => Battle.IsWon is not null);
        // The clock runs at normal speed while the defeat panel is offered. The chosen speed of 2
        // must come back with the revival.
        Assert.Equal((BattleEndingKind.DefeatPanel, 1), (Ending?.Kind, Clock.Scale));

        Manager.ResurrectionAllFriends();

        Assert.Equal(2, Clock.Scale);
        Assert.All(Heroes, hero => Assert.Equal(PlainHp, hero.hp));
        Assert.NotNull(SkillManager.GetInstance().Shown);
        Battle.Until(() => Battle.IsWon == true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoRisesHasNoPassiveSkillsUntilTheNextWave(bool isPaidFor)
    {
        Start(heroes: 2, waves: 2, change: () =>
        {
            Data.friends[0].skills!.Add(Rows.Passive(ESkillTriggerType.LEADER, Rows.Buff(Kind.AttackBuffLogic, 20)));
            Data.friends[1].skills!.Add(Rows.Passive(ESkillTriggerType.ALL, Rows.Buff(Kind.SpeedBuffLogic, 50)));
        });
        (int, int)[] Stats() => [.. Heroes.Select(hero => (hero.unitData.totalAttack, hero.unitData.totalSpeed))];
        Host.Run(0.1);
        // The LEADER passive lifts the attack of both heroes from 100 to 120, while the ALL
        // passive lifts only its owner's speed from 100 to 150.
        Assert.Equal([(120, 100), (120, 150)], Stats());

        Act(Enemy, Rows.Blow(20), Heroes[1]);
        if (isPaidFor)
        {
            Act(Enemy, Rows.Blow(20), Hero);
            Battle.Until(() => Battle.IsWon is not null);
            Manager.ResurrectionAllFriends();
        }
        else
        {
            Act(Hero, Rows.Raising(), Heroes[1]);
        }

        Host.Run(0.1);
        // Whoever has risen is back at the plain 100. After a paid revival that is both heroes,
        // otherwise only the second, and the first keeps the 120 from his own leader skill.
        Assert.Equal([(isPaidFor ? 100 : 120, 100), (100, 100)], Stats());

        Act(Hero, Rows.Blow(20), Enemy);
        Battle.Until(() => Data.stageDataOfIndex == 1 && !Manager.gamePause);
        Host.Run(0.1);
        Assert.Equal([(120, 100), (120, 150)], Stats());
    }

    [Theory]
    [InlineData(2, 0.0)]
    [InlineData(2, 1.0)]
    [InlineData(2, 2.0)]
    [InlineData(2, 3.5)]
    [InlineData(1, 0.0)]
    [InlineData(1, 1.0)]
    [InlineData(1, 2.0)]
    public void GivingUpIsADefeatWithoutTheOfferUntilTheLastWavesLastBlow(int waves, double secondsAfterTheBlow)
    {
        // With two waves the blow ends only the first, so quitting loses at each of these moments.
        // With one wave the blow has already decided the battle, even when the player quits at
        // once.
        Start(waves: waves);
        Act(Hero, Rows.Blow(20), Enemy);
        Host.Run(secondsAfterTheBlow);

        Battle.Hud.Menu.Open();
        Battle.Hud.Menu.Quit();

        Assert.Equal(waves == 1, Battle.Until(() => Battle.IsWon is not null, seconds: 10).IsWon);
        Assert.Equal(BattleEndingKind.QuestResult, Ending?.Kind);
    }

    [Fact]
    public void ABattleThatGoesTakesItsOwnListenersAndLeavesTheOthers()
    {
        EngineEventManager.GetInstance().AddEventListener("server_close", _ => { });
        Start();
        // The names are gathered while the units still exist, because they are needed after the
        // battle has been disposed of.
        var touches = Heroes.Concat(Enemies).Select(BattleManage.TouchEventOf).ToList();
        Manager.GamePause(true);

        Battle.Dispose();

        // Post tells whether anybody listened. The listener that was added before the battle must
        // still answer, while the battle's own names find nobody.
        Assert.True(EngineEventManager.Post("server_close"));
        Assert.All([.. touches, EngineEventType.BATTLE_UNIT_DIE, EngineEventType.BATTLE_HIDE_SKILLBAR],
            name => Assert.False(EngineEventManager.Post(name)));
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void AStageThatFailsChangesNothing()
    {
        Start(waves: 2, equip: scene => scene.Add<BadStage>().Owner.Add<SilentCanvas>());

        Act(Hero, Rows.Skill(buffs: Rows.Buff(Kind.LuckBuffLogic)), Enemy);
        // The logic must have gone its full way despite the stage: 100 damage shown, one buff laid
        // and the union bar moved.
        Assert.Equal((900, 1, 2), (ViewOf(Enemy).ShownHp, Enemy.GetBuffCount(), Manager.FriendUnion!.combinationSkillBar));

        // From here the battle plays itself. The hero can't fall, so it surely reaches the end of
        // both waves with one kill in each.
        Hero.debugInvincible = true;
        Queue.heroPause = false;
        Assert.True(Battle.Play());
        Assert.Equal(2, Data.battleKillEnemys.Count);
        Host.Errors.RemoveAll(error => error.ToString()!.Contains(nameof(BadStage)));
    }

    [Fact]
    public void AnActionEndsWhenItsAttackersViewIsDestroyed()
    {
        Start(heroes: 2);
        LineUp(Heroes[1], Rows.Blow(), Enemy);
        Host.StepFrames(2);

        // Two frames have let the action begin, so its attacker loses its view in the middle of
        // it. The manager must get through the next frames without being switched off.
        ViewOf(Heroes[1]).Owner.Destroy();
        Host.StepFrames(2);

        Assert.True(Manager.Enabled);
    }

    private sealed class NumberCanvas : SilentCanvas
    {
        public List<(BattleHero, int)> Numbers { get; set; } = [];

        /// <summary>
        /// Keeps the number instead of drawing it. The list belongs to the test, which can so read
        /// the order in which the numbers were shown.
        /// </summary>
        public override void ShowHpChange(BattleHero unit, HpChange change) => Numbers.Add((unit, change.Amount));
    }
}
