namespace Yorunami.Server;

/// <summary>
/// The table of all players' cards. Lists of players are made from it, without loading the players' documents. A card is written
/// anew when its player's document is saved, at the end of the request or deed.
/// </summary>
internal sealed class Cards(Database database)
{
    /// <summary>Makes the table. In its column main_master_id is the id of the main unit's form.</summary>
    public static Migration Table { get; } = new("cards-1", """
        CREATE TABLE cards (
            id INTEGER PRIMARY KEY, name TEXT NOT NULL, gender INTEGER NOT NULL, icon_url TEXT NOT NULL, rank INTEGER NOT NULL,
            motto TEXT NOT NULL, last_login INTEGER NOT NULL, main_unit_id INTEGER NOT NULL, main_master_id INTEGER NOT NULL,
            main_level INTEGER NOT NULL, is_main_evolved INTEGER NOT NULL, team_level INTEGER NOT NULL);
        CREATE INDEX cards_by_name ON cards (name);
        """);

    public Card? Find(int playerId) => database.First<Card>("SELECT * FROM cards WHERE id = $1", playerId);

    public Card? FindByName(string name) => database.First<Card>("SELECT * FROM cards WHERE name = $1", name);

    public Card Get(int playerId) => Find(playerId) ?? throw new Refusal(ApiInfoCode.BadRequest);

    public void Write(Card card) => database.Execute(
        "REPLACE INTO cards VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11, $12)",
        card.Id, card.Name, card.Gender, card.IconUrl, card.Rank, card.Motto, card.LastLogin,
        card.MainUnitId, card.MainFormId, card.MainLevel, card.IsMainEvolved, card.TeamLevel);

    public void Remove(int playerId) => database.Execute("DELETE FROM cards WHERE id = $1", playerId);
}
