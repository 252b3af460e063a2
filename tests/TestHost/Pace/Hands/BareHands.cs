using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Plays without a client, by sending the requests that it would send. Only the battles of quests and raids are really played,
/// without a picture.
/// </summary>
/// <param name="host">The host that runs the battles. The battle's tables have to be loaded in it.</param>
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
        var reply = Start(quest, string.Join(',', band.Select(member => member.unitId)));
        BattleSetUp.Quest(reply.Answer["quest"]!, band);
        var (isWon, fitSkillNum) = PlayTheBattle();

        var isSpecial = quest.Kind == QuestKind.Dungeon;
        var path = (isSpecial, isWon) switch
        {
            (true, true) => ApiPaths.BATTLE_VICTORY_SPECIAL,
            (true, false) => ApiPaths.BATTLE_DEFEAT_SPECIAL,
            (false, true) => ApiPaths.BATTLE_VICTORY_NPC,
            (false, false) => ApiPaths.BATTLE_DEFEAT_NPC,
        };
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

    /// <summary>
    /// Reports an arena fight that isn't played. Three in four are won, as many as when the same player plays by taps.
    /// </summary>
    public void FightInTheArena()
    {
        Ask(ApiPaths.ARENA_START_BATTLE);
        Wait(habits.ArenaFight);
        arenaFights++;
        Ask(ApiPaths.ARENA_BATTLE_END, new { battleResult = arenaFights % 4 == 0 ? Lost : Won });
    }

    private Reply Ask(string path, object? parameters = null) => client.Demand(path, parameters);

    private Reply Start(Quest quest, string units) => quest.Kind == QuestKind.Dungeon
        ? Ask(ApiPaths.BATTLE_START_SPECIAL,
            new { questId = quest.Id, units, dungeonType = server.Get<QuestTables>().Dungeons[quest.Group].Kind })
        : Ask(ApiPaths.BATTLE_START_NPC, new { questId = quest.Id, units, difficulty = (int)quest.Kind });

    private (bool IsWon, int UnionSkills) PlayTheBattle()
    {
        // The seeds of actions are taken from the clock, so the battle's clock has to be the server's.
        host.StartDate += server.Now.UtcDateTime - host.UtcNow;
        using var battle = new HeadlessBattle(host);
        battle.Begin().Manager.GameSpeedUp(habits.BattleSpeed);
        var isWon = battle.Play();
        Wait(TimeSpan.FromSeconds(Math.Round(battle.Seconds)));
        return (isWon, battle.Hud.fitSkillNum);
    }
}
