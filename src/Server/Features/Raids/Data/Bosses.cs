using System.Text.Json;

namespace Yorunami.Server;

/// <summary>
/// Stores raid bosses and what players have done to them. Queries for bosses only return those of the present week.
/// </summary>
internal sealed class Bosses(Database database, GameClock clock) : Feature
{
    private const string FromRewardingBosses = """
        FROM blows JOIN bosses ON bosses.id = boss
        WHERE week = $1 AND player = $2 AND NOT is_collected AND killer <> 0 AND (reported > 0 OR finder = player)
        """;

    // When a boss is calmed, "ends" becomes the present time. So this finds calmed bosses, and those that have fled.
    private const string FromPastBosses = """
        FROM bosses WHERE week = $1 AND guild = $2 AND ends <= $3
            AND (finder = $4 OR (is_called AND kind NOT IN (SELECT value FROM json_each($5))))
        """;

    // A row of "blows" is what one player has done to one boss. The records Boss and Contribution explain the columns.
    public override IEnumerable<Migration> Migrations =>
    [
        new("raids-1", """
            CREATE TABLE bosses (
                id INTEGER PRIMARY KEY AUTOINCREMENT, guild INTEGER NOT NULL, finder INTEGER NOT NULL, kind INTEGER NOT NULL,
                hp INTEGER NOT NULL, found INTEGER NOT NULL, ends INTEGER NOT NULL, is_called INTEGER NOT NULL,
                killer INTEGER NOT NULL, spared_until INTEGER NOT NULL);
            CREATE INDEX bosses_by_guild ON bosses (guild, ends);
            CREATE INDEX bosses_by_finder ON bosses (finder, ends);
            CREATE TABLE blows (
                boss INTEGER, player INTEGER, begun INTEGER NOT NULL DEFAULT 0, reported INTEGER NOT NULL DEFAULT 0,
                damage INTEGER NOT NULL DEFAULT 0, is_collected INTEGER NOT NULL DEFAULT 0,
                fights_until INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (boss, player)) WITHOUT ROWID;
            CREATE INDEX blows_by_player ON blows (player, is_collected);
            """),
        new("raids-2", """
            ALTER TABLE bosses ADD COLUMN week INTEGER NOT NULL DEFAULT 0;
            CREATE TRIGGER blows_go_with_their_boss AFTER DELETE ON bosses BEGIN DELETE FROM blows WHERE boss = old.id; END;
            """, FillWeeks),
        new("raids-3", "ALTER TABLE bosses ADD COLUMN rate INTEGER NOT NULL DEFAULT 1"),
    ];

    public override IEnumerable<PeriodRows> RowsByPeriod => [new("bosses", "week", Period.EventWeek)];

    private long Week => RaidWeek.NumberOf(clock.Now);

    // When a clock that was ahead is set back, the server moves back all stored times that lie in the future. But the end of a
    // boss that is still there is rightly in the future. So the ends of all bosses that aren't calmed are computed anew.
    public override void OnClockSetBack() =>
        database.Execute("UPDATE bosses SET ends = found + $1 WHERE killer = 0", RaidWeek.BossStay);

    public Boss? Find(int id) => database.First<Boss>("SELECT * FROM bosses WHERE week = $1 AND id = $2", Week, id);

    public bool AnyFoundBy(int playerId) =>
        database.Exists("SELECT 1 FROM bosses WHERE week = $1 AND finder = $2", Week, playerId);

    public List<Boss> Present(int guildId) => database.Rows<Boss>(
        "SELECT * FROM bosses WHERE week = $1 AND guild = $2 AND ends > $3 AND killer = 0 ORDER BY id", Week, guildId, clock.Now);

    /// <summary>The calmed bosses of any guild for which a player can still collect a reward, the latest first.</summary>
    public List<Boss> WaitingFor(int playerId, int skip, int take) => database.Rows<Boss>(
        $"SELECT bosses.* {FromRewardingBosses} ORDER BY ends DESC, id DESC LIMIT $3 OFFSET $4", Week, playerId, take, skip);

    public int CountWaitingFor(int playerId) => database.First<int>($"SELECT count(*) {FromRewardingBosses}", Week, playerId);

    /// <summary>A guild's bosses that have fled or were calmed, as far as the viewer may see them, the latest first.</summary>
    public List<Boss> PastOf(int guildId, int viewerId, List<int> hiddenKinds, int skip, int take) => database.Rows<Boss>(
        $"SELECT * {FromPastBosses} ORDER BY ends DESC, id DESC LIMIT $6 OFFSET $7",
        Week, guildId, clock.Now, viewerId, JsonSerializer.Serialize(hiddenKinds), take, skip);

    public int CountPastOf(int guildId, int viewerId, List<int> hiddenKinds) => database.First<int>(
        $"SELECT count(*) {FromPastBosses}", Week, guildId, clock.Now, viewerId, JsonSerializer.Serialize(hiddenKinds));

    public Contribution ContributionOf(Boss boss, int playerId) => database.First<Contribution>(
        "SELECT begun, reported, damage, is_collected FROM blows WHERE boss = $1 AND player = $2", boss.Id, playerId)
        ?? Contribution.None;

    /// <summary>The ids of all players who have fought a boss, and of its finder.</summary>
    public List<int> FightersOf(Boss boss) => database.Rows<int>("SELECT player FROM blows WHERE boss = $1", boss.Id);

    public bool IsBeingFought(Boss boss) =>
        database.Exists("SELECT 1 FROM blows WHERE boss = $1 AND fights_until > $2", boss.Id, clock.Now);

    public List<int> ScorersOf(int guildId, long week) => database.Rows<int>(
        """
        SELECT DISTINCT player FROM bosses JOIN blows ON bosses.id = boss
        WHERE week = $1 AND guild = $2 AND (reported > 0 OR finder = player)
        """,
        week, guildId);

    public Boss Add(int guildId, int finderId, BossKind kind)
    {
        var boss = database.First<Boss>(
            """
            INSERT INTO bosses (guild, finder, kind, hp, found, ends, week, is_called, killer, spared_until)
            VALUES ($1, $2, $3, $4, $5, $6, $7, FALSE, 0, 0) RETURNING *
            """,
            guildId, finderId, kind.Id, kind.Hp, clock.Now, clock.Now + RaidWeek.BossStay, Week)!;
        database.Execute("INSERT INTO blows (boss, player) VALUES ($1, $2)", boss.Id, finderId);
        return boss;
    }

    public Boss Store(Boss boss)
    {
        database.Execute(
            "UPDATE bosses SET hp = $2, ends = $3, is_called = $4, killer = $5, spared_until = $6, rate = $7 WHERE id = $1",
            boss.Id, boss.Hp, boss.Ends, boss.IsCalled, boss.Killer, boss.SparedUntil, boss.Rate);
        return boss;
    }

    public void NoteBegun(Boss boss, int playerId, long until) => database.Execute(
        """
        INSERT INTO blows (boss, player, begun, fights_until) VALUES ($1, $2, 1, $3)
        ON CONFLICT DO UPDATE SET begun = begun + 1, fights_until = $3
        """,
        boss.Id, playerId, until);

    public void NoteReported(Boss boss, int playerId, int damage) => database.Execute(
        "UPDATE blows SET reported = reported + 1, damage = damage + $3, fights_until = 0 WHERE boss = $1 AND player = $2",
        boss.Id, playerId, damage);

    /// <summary>The fight still counts as begun.</summary>
    public void NoteGivenUp(int bossId, int playerId) =>
        database.Execute("UPDATE blows SET fights_until = 0 WHERE boss = $1 AND player = $2", bossId, playerId);

    public void NoteCalledOff(int bossId, int playerId) =>
        database.Execute(
            "UPDATE blows SET begun = begun - 1, fights_until = 0 WHERE boss = $1 AND player = $2", bossId, playerId);

    public void NoteCollected(Boss boss, int playerId) =>
        database.Execute("UPDATE blows SET is_collected = 1 WHERE boss = $1 AND player = $2", boss.Id, playerId);

    private void FillWeeks()
    {
        foreach (var (id, found) in database.Rows<(int, long)>("SELECT id, found FROM bosses"))
            database.Execute("UPDATE bosses SET week = $2 WHERE id = $1", id, RaidWeek.NumberOf(found));
    }
}
