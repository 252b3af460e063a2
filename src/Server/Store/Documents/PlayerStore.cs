namespace Yorunami.Server;

/// <summary>
/// Loads and saves players, each of whom is one JSON document. Every player who was found or added during a request is saved at
/// its end, if anything about them has changed. So a new property of <see cref="Player"/> needs nothing here.
/// </summary>
internal sealed class PlayerStore(Database database, Cards cards, GameClock clock, ILogger log)
{
    // Lower ids belong to the enemies of a battle, and the tutorial's own units lie just under 100,000.
    private const int FirstUnitId = 100001;

    private readonly Dictionary<int, Player> loaded = [];

    // Each loaded player, with what the store has of this player: the document, and the card with the few facts that lists show.
    // For a new player, both are null.
    private readonly Queue<(Player Player, string? Stored, Card? Card)> toSave = [];

    public Player? Find(int id)
    {
        if (loaded.TryGetValue(id, out var known)) return known;
        if (database.Scalar("SELECT state FROM players WHERE id = $1", id) is not string state) return null;

        return Track(PlayerDocument.Read(state), state);
    }

    public Player Get(int id) => Find(id) ?? throw new Refusal(ApiInfoCode.BadRequest);

    public Player? FindByName(string name) => FindBy("SELECT id FROM players WHERE name = $1", name);

    public Player? FindBySns(SnsLink link) => FindBy("SELECT id FROM players WHERE sns = $1", link.Digest);

    public Player Add(string name) => Add(Next("player", Player.FirstPersonId), name);

    /// <summary>Townspeople have fixed ids, and persons get the next free one.</summary>
    public Player Add(int id, string name) => Track(new Player { Id = id, Name = name }, stored: null);

    public void Remove(Player player)
    {
        loaded.Remove(player.Id);
        database.Execute("DELETE FROM players WHERE id = $1", player.Id);
        cards.Remove(player.Id);
    }

    /// <summary>Unit ids are unique over all players: a battle between two tells units apart by id alone.</summary>
    public int NewUnitId() => Next("unit", FirstUnitId);

    public int NewDiscId() => Next("disc", 1);

    public int NewTeamId() => Next("team", 1);

    /// <summary>
    /// Saves the changed players. They stay loaded until <see cref="ForgetLoaded"/>, because the reply is written from them, but
    /// later changes to them are not saved.
    /// </summary>
    public List<DocumentChange> SaveLoaded()
    {
        List<DocumentChange> changes = [];
        while (toSave.TryDequeue(out var entry))
        {
            var (player, stored, card) = entry;
            var wasRemoved = !loaded.ContainsKey(player.Id);
            if (wasRemoved) continue;

            var state = PlayerDocument.Write(player);
            if (state == stored) continue;

            Save(player, state, card);
            foreach (var place in player.UnreadableStates)
                log.LogError("A state of player {Id} can't be read. It lies in their document as {Place}", player.Id, place);
            changes.Add(new DocumentChange(player.Id, stored, state));
        }

        return changes;
    }

    public void ForgetLoaded()
    {
        loaded.Clear();
        toSave.Clear();
    }

    private Player Track(Player player, string? stored)
    {
        player.LoadedAt(clock.Now);
        toSave.Enqueue((player, stored, stored is null ? null : Card.Of(player)));
        loaded[player.Id] = player;
        return player;
    }

    // The name, the SNS account and the card are written only if they have changed. Each of them would make the commit longer.
    private void Save(Player player, string state, Card? storedCard)
    {
        database.Execute(
            "INSERT INTO players (id, state) VALUES ($1, $2) ON CONFLICT (id) DO UPDATE SET state = $2", player.Id, state);
        database.Execute(
            "UPDATE players SET (name, sns) = ($2, $3) WHERE id = $1 AND (name, sns) IS NOT ($2, $3)",
            player.Id, player.Name, player.Account.Sns?.Digest);

        var card = Card.Of(player);
        if (card != storedCard) cards.Write(card);
    }

    private Player? FindBy(string sql, string value) => database.Scalar(sql, value) is long id ? Find((int)id) : null;

    private int Next(string counter, int first) => database.First<int>(
        "INSERT INTO counters VALUES ($1, $2) ON CONFLICT (name) DO UPDATE SET last = last + 1 RETURNING last", counter, first);
}
