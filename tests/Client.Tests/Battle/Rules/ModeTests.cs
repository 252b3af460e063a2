/*
 * Builds battles as quests, raids, arena fights and the guided first battle, and checks what each
 * books at its end. BattleSetUp or Data.NPCDecode fills the shared Data first, Open then makes the
 * battle from it, and Battle.Play runs it to the end and returns whether it was won. Raid, arena
 * and guide keep their state in singletons (RaidBossManager, ArenaManager, TutorialBattleManage),
 * which the tests read and change directly. Where a test sets both heroPause and monsterPause,
 * neither side acts by itself, so only the queued actions or the clock change anything.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>
/// Tests each mode of battle from the server's reply to its start up to its result, with the game's own tables.
/// </summary>
public sealed class ModeTests : BattleTest
{
    private const int RaidBoss = 700001;

    /// <summary>
    /// The team belongs to player 2, which makes its units those of another player, and has two
    /// members with the first as leader.
    /// </summary>
    private static List<UserUnitData> Rivals(int level) => BattleSetUp.TeamOf(2, level, [BattleSetUp.Chirin, BattleSetUp.Hokuto]);

    [Theory]
    [InlineData(110101)]
    [InlineData(110110)]
    [InlineData(120105)]
    [InlineData(130101)]
    public void AQuestIsFoughtThroughItsWavesAndEveryKillAndBoxIsBooked(int questId)
    {
        Assert.True(BattleSetUp.Quest(questId, BattleSetUp.StartingTeam(level: 70)));
        var waves = Data.questData.stageDataList;
        Open();

        Assert.True(Battle.Play());

        Assert.Equal(waves.Sum(wave => wave.enemyDrops.Count), Data.battleKillEnemys.Count);
        // A wave may have no treasure box; OfType drops those nulls, so only real boxes are
        // compared, in wave order.
        Assert.Equal(waves.Select(wave => wave.treasureBoxData).OfType<TreasureBoxData>(),
            Data.battleDropData.treasureBoxDataList);
        Assert.Equal(Data.battleDropData.treasureBoxDataList.Count, Battle.Hud.BoxCount);
    }

    [Fact]
    public void AWaveNumbersItsEnemiesThenItsSubBossesThenItsBoss()
    {
        // The unit ids repeat, as 201 belongs both to the plain enemy and to the second sub-boss.
        // The kill is therefore told apart by position: index 2 in the list is booked as 3. Of the
        // three sub-bosses, only the middle one, at position 2, carries the flag.
        var wave = Wave(2, enemies: 1);
        wave["subBosses"] = new JsonArray(EnemyAt(0), EnemyAt(1), EnemyAt(2));
        wave["boss"] = JsonNode.Parse("""{"mEnemyId":60004,"dropGold":0,"killExp":0,"isGreatBoss":0,"isShowWarning":1}""");

        Data.NPCDecode(QuestOf(wave), BattleSetUp.StartingTeam(), []);
        Data.UnitDrop(Data.enemys![2]);

        Assert.Equal([201, 200, 201, 202, 0], Data.enemys.Select(enemy => enemy.unitId));
        Assert.Equal([2], Data.enemys.Where(enemy => enemy.isSubBoss).Select(enemy => enemy.pos));
        Assert.True(Data is { isBossBattle: true, isSubBossBattle: true });
        Assert.Equal(3, Assert.Single(Data.battleKillEnemys).killIndex);
    }

    [Fact]
    public void AReplyThatLacksItsEnemiesSetsNoBattleUp()
    {
        var wave = Wave(1, enemies: 1);
        wave.Remove("enemys");

        // The failure must come before Data.enemys is filled, or a half-read reply would leave a
        // battle behind that could be opened.
        Assert.Throws<KeyNotFoundException>(() => Data.NPCDecode(QuestOf(wave), BattleSetUp.StartingTeam(), []));

        Assert.Null(Data.enemys);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASupportUnitTakesThePlaceThatTheTeamKeptForItAndLeadsFromTheFirst(bool isFirst)
    {
        var lent = BattleSetUp.TeamOf(2, 9, [BattleSetUp.Chirin])[0];
        var own = BattleSetUp.StartingTeam()[0];
        // The leading null is an empty place and takes no position, so the lent unit at index 1
        // stands at position 0 and at index 2 at position 1.
        List<UserUnitData?> places = isFirst ? [null, lent, own] : [null, own, lent];
        var quest = new JsonObject
        {
            ["questId"] = 110101,
            ["friendUnit"] = new JsonObject { ["unit"] = JsonNode.Parse(lent.Encode()), ["equipments"] = new JsonArray() },
        };

        Data.NPCDecode(quest, places, []);

        var place = isFirst ? 0 : 1;
        var fighter = Data.friends[place];
        // The fighter is decoded from the reply's friendUnit; the lent unit in the team only marks
        // where it goes.
        Assert.NotSame(lent, fighter);
        Assert.Equal((place, 9, 2, isFirst), (fighter.pos, fighter.lv, fighter.playerId, fighter.isLeader));
        // Exactly one of the two leads: the lent unit when it comes first, otherwise the user's
        // own.
        Assert.NotEqual(isFirst, own.isLeader);
    }

    [Fact]
    public void AnEnemyThatNoTableHasIsLeftOut()
    {
        var wave = Wave(1, enemies: 2);
        wave["enemys"]![0]!["mEnemyId"] = 1;
        Data.NPCDecode(QuestOf(wave), BattleSetUp.StartingTeam(), []);

        Open();

        Assert.Single(Enemies);
        Assert.True(Battle.Play());
        // RemoveAll both counts the expected error and takes it out, so that other errors stay in
        // the list.
        Assert.Equal(1, Host.Errors.RemoveAll(error => error.ToString()!.Contains("Unknown unit")));
    }

    [Fact]
    public void ARaidBossStartsWithWhatOthersLeftOfIt()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 500, BattleSetUp.StartingTeam(level: 70));
        Open();
        Assert.Equal((500, 500), (Enemy.hp, ViewOf(Enemy).ShownHp));

        Assert.True(Battle.Play());

        // The damage counts from the 500 HP that the boss started with, not from its maximum.
        Assert.Equal(500, boss.hitHp);
        Assert.Equal(new BattleEnding(BattleEndingKind.RaidResult, IsWin: true), Ending);
    }

    [Fact]
    public void WhatARaidBossHealsIsOnItsBarAndNotInTheDamage()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 5000, BattleSetUp.StartingTeam());
        Open();
        // With both sides held, the three actions below are the only source of damage and healing.
        Queue.heroPause = Queue.monsterPause = true;

        Act(Hero, Rows.Blow(20), Enemy);
        var dealt = boss.hitHp;
        Act(Enemy, Rows.Healing(0.5f), Enemy);
        Assert.InRange(boss.hitHp, 1, dealt - 1);
        // The rule behind the raid's result: the boss's HP and the booked damage add up to the
        // 5000 it started with.
        Assert.Equal((Enemy.hp, 5000), (ViewOf(Enemy).ShownHp, Enemy.hp + boss.hitHp));

        // This heals more than was ever dealt; the damage stops at zero and does not turn
        // negative.
        Act(Enemy, Rows.Healing(50), Enemy);
        Assert.Equal(0, boss.hitHp);
    }

    [Fact]
    public void ARaidBossThatRisesAgainTakesItsNewHPOffTheDamage()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 5000, BattleSetUp.StartingTeam());
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        // The buff restores 20 percent of the maximum, so 10000 gives 2000 HP. The damage falls
        // from 5000 to 3000, which keeps the sum at 5000.
        Enemy.unitData.maxHp = 10000;
        Lay(Rows.Buff(EBuffTargetType.ResurrectionBuffLogic, 20, works: 1), Enemy);

        Manager.UnitAddHP(Enemy, -5000);
        Assert.Equal(5000, boss.hitHp);

        Battle.Until(() => !Enemy.IsDead, seconds: 5);
        Assert.Equal((2000, 3000), (Enemy.hp, boss.hitHp));
    }

    [Fact]
    public void ARaidEndsWithItsTimeWhichNeedsNoHUDAndRunsNeitherBehindTheMenuNorFasterAtSpeed()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 60000, BattleSetUp.StartingTeam());
        Open();
        // Heroes that cannot fall keep a defeat from ending the raid before its time does.
        Heroes.ForEach(hero => hero.debugInvincible = true);
        Manager.GameSpeedUp(2);
        Battle.Hud.Menu.Open();
        Host.Run(30);
        Battle.Hud.Menu.Close();

        Battle.Hud.Enabled = false;
        // Only these seconds may move the timer. Had the half minute behind the menu counted, or
        // the doubled speed applied, it would not stand at 60.
        Host.Run(60.5);
        Assert.Equal(60, RaidBossManager.GetInstance().nowTimer);

        Assert.False(Battle.Play());
        Assert.Equal(60000 - Enemy.hp, boss.hitHp);
        Assert.Equal(new BattleEnding(BattleEndingKind.RaidResult, IsWin: false, IsTimeOver: true), Ending);
    }

    [Fact]
    public void TheArenasBonusTimeIsCountedAndStoppedApartFromTheWaves()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 5));
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        var arena = ArenaManager.GetInstance();
        arena.nowTimer = 40;
        arena.nowBonusTimer = 10;

        Battle.Hud.ShowArenaBattleUI(() => Assert.Fail("The time ran out."), isBonus: true);
        // Stopping the timer of the waves must leave the bonus running: 3.5 seconds take three
        // whole seconds off the 10, while the 40 stays.
        Battle.Hud.PauseArenaTimer(isBonus: false);
        Host.Run(3.5);
        Battle.Hud.PauseArenaTimer(isBonus: true);
        // Ten more seconds would use up the remaining 7 and call the failing callback if the bonus
        // timer were not stopped.
        Host.Run(10);

        Assert.Equal((40, 7), (arena.nowTimer, arena.nowBonusTimer));
    }

    [Fact]
    public void TheArenaScoresTheHPAndTheTimeThatWereLeftWhateverTheReplyResets()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(level: 10), Rivals(level: 5));
        Open();

        Assert.True(Battle.Play());

        var arena = ArenaManager.GetInstance();
        var left = arena.nowTimer;
        Assert.InRange(left, 1, 95);
        Assert.Equal(Battle.HpLeft, arena.battleClearData.selfSurplusHp * 100 / arena.battleClearData.selfMaxHp);
        Assert.True(Battle.Hud.Get<ArenaBattleEndApi>()!.launch);

        // The 99 stands for a value that a reply has written over the timer. The end event must
        // bring back the time recorded at the victory, or the result would show the wrong one.
        arena.nowTimer = 99;
        EngineEventManager.Post(EngineEventType.ARENA_BATTLE_END_EVENT);
        Assert.Equal((left, BattleEndingKind.ArenaResult), (arena.nowTimer, Ending?.Kind));
    }

    [Fact]
    public void TheArenasTimeOutIsADefeatAndHoldsNoLaterBattleUp()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 1));
        Open();
        // Nobody acts, so only the clock can end this battle.
        Queue.heroPause = Queue.monsterPause = true;

        Assert.False(Battle.Play());
        Assert.Equal(3, ArenaManager.GetInstance().resultType);
        Battle.Dispose();

        // A second battle in the same process shows that the time-out leaves nothing in the shared
        // managers that would block a quest from opening or being won.
        BattleSetUp.Quest(110101, BattleSetUp.StartingTeam(level: 20));
        Open();
        Assert.True(Battle.Play());
    }

    [Fact]
    public void InTheArenaTheSkillOfTheOpponentsLeaderActs()
    {
        var cheer = Rows.Passive(ESkillTriggerType.LEADER, Rows.Buff(EBuffTargetType.AttackBuffLogic, 10));
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 1));
        // Both rivals carry the passive skill, but only the leader's may act, so each unit has one
        // buff. If both acted, each would have two.
        Data.enemys!.ForEach(unit => unit.skills = [Rows.Blow(), cheer]);
        Open();

        Assert.Equal([Enemy], Enemies.Where(unit => unit.unitData.isLeader));
        Assert.All(Enemies, unit => Assert.Single(unit.GetAllBuffs()));
    }

    [Fact]
    public void InAGuidedBattleABuffOfEvenChancesSometimesTakesHoldAndSometimesNot()
    {
        BattleSetUp.FirstBattle();
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        const int Tries = 12;

        for (var i = 0; i < Tries; i++)
            Act(Hero, Rows.Skill(0, ESkillType.DEBUFF, buffRate: 50, buffs: Rows.Buff(EBuffTargetType.HitBuffLogic, 1)), Enemy);
        // Actions of the first battle carry the fixed seed 123, as the next test asserts. If that
        // seed alone decided, all twelve tries would end alike, with 0 or 12 buffs; this range
        // rules out both.
        Assert.InRange(Enemy.GetAllBuffs().Count, 1, Tries - 1);
    }

    [Fact]
    public void InTheFirstBattleTwoHeroesJoinInTheSecondWave()
    {
        BattleSetUp.FirstBattle();
        // Heroes have to be hidden before Open, since the battle then starts without them. Their
        // views exist already but have not entered.
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto, BattleSetUp.Chirin]);
        Open();
        var views = Manager.friendTroops.GetHeros();
        Assert.Single(Heroes);
        Assert.Equal([true, false, false], views.Select(view => view.HasEntered));

        TutorialBattleManage.HideHero([]);
        // The wave index counts from zero, so 1 is the second wave, and the end of the pause means
        // that the heroes have finished joining.
        Battle.Until(() => Data.stageDataOfIndex == 1 && !Manager.gamePause);
        Assert.Equal(3, Heroes.Count(hero => !hero.IsDead));
        Assert.All(views, view => Assert.True(view is { HasEntered: true, HasFallen: false }));
        Assert.Equal(Enemies[^1], Manager.battleContext.defaultDefenderTagert);

        Assert.True(Battle.Play());
        Assert.All(Shown, item => Assert.Equal(123, item.randomSeed));
        // Even with three heroes on the field, the monsters attack only the first one.
        Assert.All(Shown.Where(item => item.attacker is MonsterLogic), item => Assert.Equal([Hero], item.defenders));
    }

    [Fact]
    public void AGuideAllowsOneTouchWhereItPointsEvenDuringItsPause()
    {
        BattleSetUp.FirstBattle();
        Open();
        var tutorial = TutorialBattleManage.Inst!;
        var markers = HeroSelectedManage.GetInstance();

        // The guide has not named this hero yet, so the touch is ignored and the marker stays
        // where it was.
        HeadlessBattle.Touch(Heroes[1]);
        Assert.Equal(ViewOf(Hero), markers.Friend);

        tutorial.pause = true;
        // The name allows a single touch: it is used up by the next one, which leaves the list
        // empty, and the pause goes on.
        tutorial.canSelectUnit.Add("Hero_1");
        HeadlessBattle.Touch(Heroes[1]);
        Assert.Equal(ViewOf(Heroes[1]), markers.Friend);
        Assert.True(tutorial is { pause: true, canSelectUnit: [] });
    }

    [Fact]
    public void AHiddenHeroCostsTheOthersNoSlot()
    {
        BattleSetUp.FirstBattle();
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto]);
        Open();
        Manager.SetAutomatic(EBattleOperationMode.MANUAL_MODE);
        Queue.monsterPause = true;
        // A full bar and a second more make both remaining heroes ready, so the order of the
        // offers does not matter.
        Host.Run(BarSeconds + 1);

        var first = Queue.GetContextHero();
        Manager.ShowNextAttaker();

        // Two offers in a row must cover both heroes. An empty slot left by the hidden one would
        // show up as a null or as the same hero twice.
        Assert.Equal(Heroes.ToHashSet(), [first!, Queue.GetContextHero()!]);
    }
}
