using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Sends the requests themselves, without a client. Quests and raid fights are played, silently.</summary>
/// <param name="host">With the battle's tables loaded.</param>
internal sealed class BareHands(TestServer server, Habits habits, HeadlessHost host) : IHands
{
    private const int Won = 1, Lost = 2;

    private BareClient client = new(server);
    private int arenaFights;

    public int PlayerId => client.PlayerId;

    private Player Me => server.Read(PlayerId, player => player);

    public void Register(string name) => client.Join(name, skipsTutorial: false);

    public void ComeBack(DateTimeOffset time)
    {
        var before = client;
        before.Dispose();
        server.Now = time;
        client = new BareClient(server);
        client.LogIn(before.PlayerId, before.AccountCode);
    }

    public void StampTheCards()
    {
        Ask(ApiPaths.LOGIN_BONUS_BEGIN);
        Ask(ApiPaths.LOGIN_BONUS_SPECIAL);
    }

    public void Wait(TimeSpan time) => server.Now += time;

    public void Do(Wish wish) => Ask(wish.Path, wish.Parameters);

    public bool Fight(Quest quest)
    {
        var band = BattleSetUp.BandOf(Me);
        BattleSetUp.Quest(Start(quest, string.Join(',', band.Select(member => member.unitId))).Answer["quest"]!, band);
        var (isWon, fitSkillNum) = PlayTheBattle();

        var path = quest.Kind == QuestKind.Dungeon
            ? isWon ? ApiPaths.BATTLE_VICTORY_SPECIAL : ApiPaths.BATTLE_DEFEAT_SPECIAL
            : isWon ? ApiPaths.BATTLE_VICTORY_NPC : ApiPaths.BATTLE_DEFEAT_NPC;
        var kills = BattleData.GetInstance().battleKillEnemys.Select(kill => $"{kill.stepPageIndex}:{kill.killIndex}");
        Ask(path, new { killDetail = string.Join(',', kills), fitSkillNum });
        Wait(habits.AroundABattle);
        return isWon;
    }

    public void Fight(Boss boss)
    {
        Ask(ApiPaths.RaidEventFight, new { foundRecordId = boss.Id });
        var fought = BattleSetUp.Raid(boss.Kind, boss.Hp, BattleSetUp.BandOf(Me));
        var path = PlayTheBattle().IsWon ? ApiPaths.RaidVictory : ApiPaths.RaidDefeat;
        Ask(path, new { foundRecordId = boss.Id, damageAmount = fought.hitHp });
        Wait(habits.AroundABattle);
    }

    /// <summary>It is not played: three in four are won, as they are when the same player taps.</summary>
    public void FightInTheArena()
    {
        Ask(ApiPaths.ARENA_START_BATTLE);
        Wait(habits.ArenaFight);
        Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult = ++arenaFights % 4 == 0 ? Lost : Won });
    }

    private Reply Ask(string path, object? parameters = null) => client.Demand(path, parameters);

    private Reply Start(Quest quest, string units) => quest.Kind == QuestKind.Dungeon
        ? Ask(ApiPaths.BATTLE_START_SPECIAL,
            new { questId = quest.Id, units, dungeonType = server.Get<QuestTables>().Dungeons[quest.Group].Kind })
        : Ask(ApiPaths.BATTLE_START_NPC, new { questId = quest.Id, units, difficulty = (int)quest.Kind });

    private (bool IsWon, int UnionSkills) PlayTheBattle()
    {
        // The seeds of actions are taken from the clock.
        host.StartDate += server.Now.UtcDateTime - host.UtcNow;
        using var battle = new HeadlessBattle(host);
        battle.Begin().Manager.GameSpeedUp(habits.BattleSpeed);
        var isWon = battle.Play();
        Wait(TimeSpan.FromSeconds(Math.Round(battle.Seconds)));
        return (isWon, battle.Hud.fitSkillNum);
    }
}
