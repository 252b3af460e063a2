namespace Yorunami.Server;

/// <summary>Brings the store up to date at the start: the server's own tables first, then each feature's.</summary>
internal sealed class Migrations(
    Database database, PlayerStore players, Cards cards, StatesByPeriod states, Features features)
{
    // "IF NOT EXISTS", because the first versions of the game made these tables without a migration. Only they used the column
    // lead_code.
    private static readonly Migration Players = new("players-1", """
        CREATE TABLE IF NOT EXISTS players (
            id INTEGER PRIMARY KEY, state TEXT NOT NULL, name TEXT UNIQUE, sns TEXT UNIQUE, lead_code TEXT UNIQUE);
        CREATE TABLE IF NOT EXISTS counters (name TEXT PRIMARY KEY, last INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS replies (
            slot INTEGER PRIMARY KEY, number INTEGER NOT NULL, request TEXT NOT NULL, sealed_model TEXT NOT NULL);
        """);

    /// <exception cref="ServerTroubleException">The store is from a newer game. It is left as it is.</exception>
    public void Run()
    {
        List<Migration> known =
        [
            Players, Cards.Table with { Then = WriteCards }, Scores.Table, City.Table, Agenda.Table, states.Migration,
            .. features.All.SelectMany(feature => feature.Migrations),
        ];
        var tables = database.Rows<string>("SELECT name FROM sqlite_schema WHERE type = 'table'");
        var done = tables.Contains("migrations") ? database.Rows<string>("SELECT name FROM migrations") : [];

        // The table "migrations" also names all properties of documents that the store was ever saved with.
        var unknown = done.Except(known.Select(migration => migration.Name)).Except(DocumentProperties.Known).FirstOrDefault();
        if (unknown is not null)
        {
            throw new ServerTroubleException(
                ServerTrouble.NewerStore, $"The store was saved by a newer game: this one does not know \"{unknown}\".");
        }

        var pending = known.FindAll(migration => !done.Contains(migration.Name));

        var newProperties = DocumentProperties.Current.Keys.Except(done).ToList();
        List<string> added = [.. pending.Select(migration => migration.Name), .. newProperties];
        var isNewStore = tables.Count == 0;
        if (added.Count > 0 && !isNewStore) database.CopyTo($"{database.FilePath}.before-{added[0]}");

        pending.ForEach(Apply);
        using var transaction = database.Begin();
        newProperties.ForEach(Note);
        transaction.Commit();
    }

    private void Apply(Migration migration)
    {
        using var transaction = database.Begin();
        database.Execute("CREATE TABLE IF NOT EXISTS migrations (name TEXT PRIMARY KEY)");
        Note(migration.Name);
        database.Execute(migration.Sql);
        if (migration.Then is { } then)
        {
            then();
            players.SaveLoaded();

            // A loaded player is saved only once. So the next migration has to load the players anew.
            players.ForgetLoaded();
        }

        transaction.Commit();
    }

    private void Note(string name) => database.Execute("INSERT INTO migrations VALUES ($1)", name);

    private void WriteCards() =>
        database.Rows<string>("SELECT state FROM players").ForEach(state => cards.Write(Card.Of(PlayerDocument.Read(state))));
}
