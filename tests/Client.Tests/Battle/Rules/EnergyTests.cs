/*
 * Checks how energy bars fill, when a full bar leads to an action, and how buffs and stuns are
 * counted by full bars or by time. The tests steer the battle through the queue's heroPause and
 * the manager's mode, then run the host for a set time and look at Shown, the actions that were
 * carried out. Many durations depend on the starting bars: the fastest unit begins full and the
 * others begin with the same elapsed time, so units of equal speed are all ready at once.
 */
using static Yorunami.Client.EBattleOperationMode;
using Kind = Yorunami.Client.EBuffTargetType;

namespace Yorunami.Client.Tests;

public sealed class EnergyTests : BattleTest
{
    /// <summary>
    /// A speed of 100 fills the bar in 5 seconds, and the steps are 0.02 seconds long: 5.1 / 0.02 =
    /// 255. At 120 it takes 4.17 + 0.1 seconds, or 213.3 steps, rounded up to 214. A speed of 0 has
    /// no fill time, which leaves the 5 steps of the tenth.
    /// </summary>
    [Theory]
    [InlineData(100, 255)]
    [InlineData(120, 214)]
    [InlineData(0, 5)]
    public void ABarIsFullAfterItsFillTimeAndATenthOfASecond(int speed, int steps)
    {
        Start(change: () => Data.friends[0].speed = speed);
        Queue.SetUnitStatusWait(Hero);
        var before = Clock.FixedStepCount;

        Battle.Until(() => Hero.IsEnergyFull);

        Assert.Equal(steps, Clock.FixedStepCount - before);
        Assert.Equal(1, Hero.GetEnergy());
    }

    [Fact]
    public void AUnitThatIsCalledBackKeepsItsBarAndActsOnce()
    {
        Start();
        Battle.Until(() => Hero.status == UnitLogicActionStatus.Attack);

        BattleQueueManage.CancelUnitBattle(Hero);
        Assert.Equal(UnitLogicActionStatus.Wait, Hero.status);
        Queue.heroPause = false;
        // Half a bar's time is too short to fill an emptied bar, so an action here proves that the
        // bar was kept, and Assert.Single that the cancelled attack did not run as well.
        Host.Run(BarSeconds / 2);

        Assert.Equal(Hero, Assert.Single(Shown).attacker);
    }

    [Theory]
    [InlineData(true, 990)]
    [InlineData(false, 980)]
    public void ABuffOfTheFullBarThatHasStruckCanBePassedOver(bool onlyNewBuffs, int hp)
    {
        Start();
        Lay(Rows.Buff(Kind.PoisonBuffLogic, 1, EComputingTimeType.AP_Max, isDebuff: true), Hero);
        // The first call makes the poison strike once, 1000 to 990. Only then does the flag
        // matter: true passes over a buff that has struck, false lets it strike again.
        Hero.CalculateUnitApFullBuffs(onlyNewBuffs: true);

        Hero.CalculateUnitApFullBuffs(onlyNewBuffs);

        Assert.Equal(hp, Hero.hp);
    }

    [Fact]
    public void TheFastestUnitStartsWithAFullBar()
    {
        Start(change: () => Data.enemys![0].speed = 125);

        // The enemy needs 5000 / 1.25 = 4000 ms and has them all, while the hero has the same 4000
        // of its 5000.
        Assert.Equal([4000, 4000], new[] { Hero.speedTime, Enemy.speedTime });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABarThatStaysFullCountsOneTurn(bool isHeld)
    {
        Start(change: () => Data.friends[0].skills!.Add(Rows.Skill(wait: 60000)));
        Lay(Rows.Buff(Kind.PoisonBuffLogic, 1, EComputingTimeType.AP_Max, isDebuff: true), Hero);
        var cooling = Hero.UnitSkillList()[1];
        // The chosen skill cools down for a minute, so the hero has a full bar and cannot act
        // during the 20 seconds below. Counting a turn for each bar's length would make the poison
        // strike several times.
        cooling.SetUse((MActiveSkill)cooling.mSkillData);
        Manager.SelectSkill(1, Hero);
        Queue.heroPause = isHeld;

        Host.Run(20);

        Assert.Empty(Shown);
        Assert.Equal(990, Hero.hp);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 1)]
    public void AStunCostsAsManyBarsAsItLasts(int turns, int every)
    {
        Start();
        Lay(Rows.Buff(Kind.StunLogic, moment: EComputingTimeType.AP_Max, lasts: turns, every: every, isDebuff: true), Hero);
        Queue.heroPause = false;

        // The bar is full from the start, so the first turn of the stun is spent at once, and the
        // unit is free one bar after the last.
        Host.Run(turns * BarSeconds);
        Assert.Empty(Shown);

        Host.Run(0.5);
        Assert.Single(Shown);
    }

    [Fact]
    public void AHeldUnitsStunEndsToo()
    {
        Start();
        Lay(Rows.Buff(Kind.StunLogic, moment: EComputingTimeType.AP_Max, lasts: 2, isDebuff: true), Enemy);

        // The second turn is counted when one more bar's time has passed, hence a single
        // BarSeconds for a stun of two.
        Host.Run(BarSeconds + 0.5);

        Assert.Empty(Enemy.GetAllBuffs());
    }

    [Fact]
    public void TimeBehindAPauseAgesTheBuffsOnlyWhenItRan()
    {
        Start();
        Lay(Rows.Buff(Kind.AttackBuffLogic, 20, lasts: 3000), Hero);

        // Ten seconds behind the menu do not count against the buff's 3000 ms, whereas the three
        // seconds under gamePause do. The short runs afterwards let the battle update its buffs
        // before they are counted.
        Battle.Hud.Menu.Open();
        Host.Run(10);
        Battle.Hud.Menu.Close();
        Host.Run(0.1);
        Assert.Equal(1, Hero.GetBuffCount());

        Manager.gamePause = true;
        Host.Run(3);
        Manager.gamePause = false;
        Host.Run(0.1);
        Assert.Equal(0, Hero.GetBuffCount());
    }

    [Fact]
    public void AFriendsUnitActsByItselfInManualMode()
    {
        // Another player's id is what sets this hero apart from the user's own, which waits to be
        // offered.
        Start(heroes: 2, change: () => Data.friends[1].playerId = 77);
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;

        Host.Run(2);

        Assert.Equal(Heroes[1], Assert.Single(Shown).attacker);
        Assert.Equal(Hero, Queue.GetContextHero());
        Assert.Equal(0, Manager.FriendUnion!.combinationSkillBar);
    }

    [Theory]
    [InlineData(Kind.PoisonBuffLogic)]
    [InlineData(Kind.StunLogic)]
    [InlineData(Kind.IceBuffLogic)]
    public void WhenTheOfferedHeroDropsOutTheNextIsOffered(Kind fate)
    {
        Start(heroes: 2);
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;
        Host.Run(0.5);
        Assert.Equal(Hero, SkillManager.GetInstance().Shown!.unitLogic);

        // Each fate takes the hero out in its own way; the poison of 100 percent kills it. Queue
        // and skill display must both move on.
        Lay(Rows.Buff(fate, 100, isDebuff: true), Hero);
        Host.Run(0.2);

        Assert.Equal(Heroes[1], Queue.GetContextHero());
        Assert.Equal(Heroes[1], SkillManager.GetInstance().Shown!.unitLogic);
    }

    [Fact]
    public void AHeroTappedBeforeItIsReadyIsOfferedBeforeOneThatWasReadyEarlier()
    {
        // At a speed of 80 the bar takes 6.25 seconds and starts with 5 of them, so it is full
        // after about 1.25 seconds: not at the first check at 0.5, but by the second at 2.
        Start(heroes: 2, change: () => Data.friends[1].speed = 80);
        Manager.SetAutomatic(MANUAL_MODE);
        Queue.heroPause = false;

        HeadlessBattle.Touch(Heroes[1]);
        Host.Run(0.5);
        // The other hero is ready by now, yet the tap holds the offer back for the one that was
        // touched.
        Assert.Null(Queue.GetContextHero());

        Host.Run(1.5);
        Assert.Equal(Heroes[1], Queue.GetContextHero());
    }

    [Fact]
    public void NothingIsAllocatedWhileNobodyActs()
    {
        Start(heroes: 3, enemies: 3);
        Lay(Rows.Buff(Kind.AttackBuffLogic, 20), Hero);
        Host.Run(1);
        // This empties the bar, so that the measured time includes a bar that is filling and not
        // only full ones at rest.
        Queue.SetUnitStatusWait(Hero);

        // The runtime itself allocates a few bytes on this thread now and then, so the best of three runs counts.
        var leastBytes = Enumerable.Range(0, 3).Min(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Host.Run(4);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Assert.Equal(0, leastBytes);
    }
}
