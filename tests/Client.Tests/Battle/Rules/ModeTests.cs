using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>Each mode from its start reply to its result, on the game's own tables.</summary>
public sealed class ModeTests : BattleTest
{
    private const int RaidBoss = 700001;

    private static List<UserUnitData> Rivals(int level) => BattleSetUp.TeamOf(2, level, [BattleSetUp.Chirin, BattleSetUp.Hokuto]);

    [Theory]
    [InlineData(110101)]
    [InlineData(110110)]
    [InlineData(120105)]
    [InlineData(130101)]
    public void A_quest_is_fought_through_its_waves_and_every_kill_and_box_is_booked(int questId)
    {
        Assert.True(BattleSetUp.Quest(questId, BattleSetUp.StartingTeam(level: 70)));
        var waves = Data.questData.stageDataList;
        Open();

        Assert.True(Battle.Play());

        Assert.Equal(waves.Sum(wave => wave.enemyDrops.Count), Data.battleKillEnemys.Count);
        Assert.Equal(waves.Select(wave => wave.treasureBoxData).OfType<TreasureBoxData>(),
            Data.battleDropData.treasureBoxDataList);
        Assert.Equal(Data.battleDropData.treasureBoxDataList.Count, Battle.Hud.BoxCount);
    }

    [Fact]
    public void A_wave_numbers_its_enemies_then_its_sub_bosses_then_its_boss()
    {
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
    public void A_reply_that_lacks_its_enemies_sets_no_battle_up()
    {
        var wave = Wave(1, enemies: 1);
        wave.Remove("enemys");

        Assert.Throws<KeyNotFoundException>(() => Data.NPCDecode(QuestOf(wave), BattleSetUp.StartingTeam(), []));

        Assert.Null(Data.enemys);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_support_unit_takes_the_place_that_the_team_kept_for_it_and_leads_from_the_first(bool isFirst)
    {
        var lent = BattleSetUp.TeamOf(2, 9, [BattleSetUp.Chirin])[0];
        var own = BattleSetUp.StartingTeam()[0];
        List<UserUnitData?> places = isFirst ? [null, lent, own] : [null, own, lent];
        var quest = new JsonObject
        {
            ["questId"] = 110101,
            ["friendUnit"] = new JsonObject { ["unit"] = JsonNode.Parse(lent.Encode()), ["equipments"] = new JsonArray() },
        };

        Data.NPCDecode(quest, places, []);

        var place = isFirst ? 0 : 1;
        var fighter = Data.friends[place];
        Assert.NotSame(lent, fighter);
        Assert.Equal((place, 9, 2, isFirst), (fighter.pos, fighter.lv, fighter.playerId, fighter.isLeader));
        Assert.NotEqual(isFirst, own.isLeader);
    }

    [Fact]
    public void An_enemy_that_no_table_has_is_left_out()
    {
        var wave = Wave(1, enemies: 2);
        wave["enemys"]![0]!["mEnemyId"] = 1;
        Data.NPCDecode(QuestOf(wave), BattleSetUp.StartingTeam(), []);

        Open();

        Assert.Single(Enemies);
        Assert.True(Battle.Play());
        Assert.Equal(1, Host.Errors.RemoveAll(error => error.ToString()!.Contains("Unknown unit")));
    }

    [Fact]
    public void A_raid_boss_starts_with_what_others_left_of_it()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 500, BattleSetUp.StartingTeam(level: 70));
        Open();
        Assert.Equal((500, 500), (Enemy.hp, ViewOf(Enemy).ShownHp));

        Assert.True(Battle.Play());

        Assert.Equal(500, boss.hitHp);
        Assert.Equal(new BattleEnding(BattleEndingKind.RaidResult, IsWin: true), Ending);
    }

    [Fact]
    public void What_a_raid_boss_heals_is_on_its_bar_and_not_in_the_damage()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 5000, BattleSetUp.StartingTeam());
        Open();
        Queue.heroPause = Queue.monsterPause = true;

        Act(Hero, Rows.Blow(20), Enemy);
        var dealt = boss.hitHp;
        Act(Enemy, Rows.Healing(0.5f), Enemy);
        Assert.InRange(boss.hitHp, 1, dealt - 1);
        Assert.Equal((Enemy.hp, 5000), (ViewOf(Enemy).ShownHp, Enemy.hp + boss.hitHp));

        Act(Enemy, Rows.Healing(50), Enemy);
        Assert.Equal(0, boss.hitHp);
    }

    [Fact]
    public void A_raid_boss_that_rises_again_takes_its_new_HP_off_the_damage()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 5000, BattleSetUp.StartingTeam());
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        Enemy.unitData.maxHp = 10000;
        Lay(Rows.Buff(EBuffTargetType.ResurrectionBuffLogic, 20, works: 1), Enemy);

        Manager.UnitAddHP(Enemy, -5000);
        Assert.Equal(5000, boss.hitHp);

        Battle.Until(() => !Enemy.IsDead, seconds: 5);
        Assert.Equal((2000, 3000), (Enemy.hp, boss.hitHp));
    }

    [Fact]
    public void A_raid_ends_with_its_time_which_needs_no_HUD_and_runs_neither_behind_the_menu_nor_faster_at_speed()
    {
        var boss = BattleSetUp.Raid(RaidBoss, hpLeft: 60000, BattleSetUp.StartingTeam());
        Open();
        Heroes.ForEach(hero => hero.debugInvincible = true);
        Manager.GameSpeedUp(2);
        Battle.Hud.Menu.Open();
        Host.Run(30);
        Battle.Hud.Menu.Close();

        Battle.Hud.Enabled = false;
        Host.Run(60.5);
        Assert.Equal(60, RaidBossManager.GetInstance().nowTimer);

        Assert.False(Battle.Play());
        Assert.Equal(60000 - Enemy.hp, boss.hitHp);
        Assert.Equal(new BattleEnding(BattleEndingKind.RaidResult, IsWin: false, IsTimeOver: true), Ending);
    }

    [Fact]
    public void The_arenas_bonus_time_is_counted_and_stopped_apart_from_the_waves()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 5));
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        var arena = ArenaManager.GetInstance();
        (arena.nowTimer, arena.nowBonusTimer) = (40, 10);

        Battle.Hud.ShowArenaBattleUI(() => Assert.Fail("The time ran out."), isBonus: true);
        Battle.Hud.PauseArenaTimer(isBonus: false);
        Host.Run(3.5);
        Battle.Hud.PauseArenaTimer(isBonus: true);
        Host.Run(10);

        Assert.Equal((40, 7), (arena.nowTimer, arena.nowBonusTimer));
    }

    [Fact]
    public void The_arena_scores_the_HP_and_the_time_that_were_left_whatever_the_reply_resets()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(level: 10), Rivals(level: 5));
        Open();

        Assert.True(Battle.Play());

        var arena = ArenaManager.GetInstance();
        var left = arena.nowTimer;
        Assert.InRange(left, 1, 95);
        Assert.Equal(Battle.HpLeft, arena.battleClearData.selfSurplusHp * 100 / arena.battleClearData.selfMaxHp);
        Assert.True(Battle.Hud.Get<ArenaBattleEndApi>()!.launch);

        arena.nowTimer = 99;
        EngineEventManager.Post(EngineEventType.ARENA_BATTLE_END_EVENT);
        Assert.Equal((left, BattleEndingKind.ArenaResult), (arena.nowTimer, Ending?.Kind));
    }

    [Fact]
    public void The_arenas_time_out_is_a_defeat_and_holds_no_later_battle_up()
    {
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 1));
        Open();
        Queue.heroPause = Queue.monsterPause = true;

        Assert.False(Battle.Play());
        Assert.Equal(3, ArenaManager.GetInstance().resultType);
        Battle.Dispose();

        BattleSetUp.Quest(110101, BattleSetUp.StartingTeam(level: 20));
        Open();
        Assert.True(Battle.Play());
    }

    [Fact]
    public void In_the_arena_the_skill_of_the_opponents_leader_acts()
    {
        var cheer = Rows.Passive(ESkillTriggerType.LEADER, Rows.Buff(EBuffTargetType.AttackBuffLogic, 10));
        BattleSetUp.Arena(BattleSetUp.StartingTeam(), Rivals(level: 1));
        Data.enemys!.ForEach(unit => unit.skills = [Rows.Blow(), cheer]);
        Open();

        Assert.Equal([Enemy], Enemies.Where(unit => unit.unitData.isLeader));
        Assert.All(Enemies, unit => Assert.Single(unit.GetAllBuffs()));
    }

    [Fact]
    public void In_a_guided_battle_a_buff_of_even_chances_sometimes_takes_hold_and_sometimes_not()
    {
        BattleSetUp.FirstBattle();
        Open();
        Queue.heroPause = Queue.monsterPause = true;
        const int Tries = 12;

        for (var i = 0; i < Tries; i++)
            Act(Hero, Rows.Skill(0, ESkillType.DEBUFF, buffRate: 50, buffs: Rows.Buff(EBuffTargetType.HitBuffLogic, 1)), Enemy);
        Assert.InRange(Enemy.GetAllBuffs().Count, 1, Tries - 1);
    }

    [Fact]
    public void In_the_first_battle_two_heroes_join_in_the_second_wave()
    {
        BattleSetUp.FirstBattle();
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto, BattleSetUp.Chirin]);
        Open();
        var views = Manager.friendTroops.GetHeros();
        Assert.Single(Heroes);
        Assert.Equal([true, false, false], views.Select(view => view.HasEntered));

        TutorialBattleManage.HideHero([]);
        Battle.Until(() => Data.stageDataOfIndex == 1 && !Manager.gamePause);
        Assert.Equal(3, Heroes.Count(hero => !hero.IsDead));
        Assert.All(views, view => Assert.True(view is { HasEntered: true, HasFallen: false }));
        Assert.Equal(Enemies[^1], Manager.battleContext.defaultDefenderTagert);

        Assert.True(Battle.Play());
        Assert.All(Shown, item => Assert.Equal(123, item.randomSeed));
        Assert.All(Shown.Where(item => item.attacker is MonsterLogic), item => Assert.Equal([Hero], item.defenders));
    }

    [Fact]
    public void A_guide_allows_one_touch_where_it_points_even_during_its_pause()
    {
        BattleSetUp.FirstBattle();
        Open();
        var tutorial = TutorialBattleManage.Inst!;
        var markers = HeroSelectedManage.GetInstance();

        HeadlessBattle.Touch(Heroes[1]);
        Assert.Equal(ViewOf(Hero), markers.Friend);

        tutorial.pause = true;
        tutorial.canSelectUnit.Add("Hero_1");
        HeadlessBattle.Touch(Heroes[1]);
        Assert.Equal(ViewOf(Heroes[1]), markers.Friend);
        Assert.True(tutorial is { pause: true, canSelectUnit: [] });
    }

    [Fact]
    public void A_hidden_hero_costs_the_others_no_slot()
    {
        BattleSetUp.FirstBattle();
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto]);
        Open();
        Manager.SetAutomatic(EBattleOperationMode.MANUAL_MODE);
        Queue.monsterPause = true;
        Host.Run(BarSeconds + 1);

        var first = Queue.GetContextHero();
        Manager.ShowNextAttaker();

        Assert.Equal(Heroes.ToHashSet(), [first!, Queue.GetContextHero()!]);
    }
}
