namespace Yorunami.Server;

internal sealed class GachaTables(GameTables tables, CoreTables core)
{
    public Dictionary<int, Gacha> Gachas => field ??= tables.ById("Master/m_gacha", Gacha.Read);

    public ILookup<(int Currency, int Stars), (int MasterId, int Weight)> Decks => field ??= ReadDecks();

    private ILookup<(int Currency, int Stars), (int MasterId, int Weight)> ReadDecks()
    {
        // All gachas with the same currency share a deck, so the column m_gacha_id holds the currency.
        var entries = tables.Rows(
            "Master/m_gacha_deck", row => (Currency: row.Int("m_gacha_id"), Id: row.Int("m_id"), Weight: row.Int("appearance")));
        return entries.ToLookup(
            entry => (entry.Currency, core.Forms[entry.Id].Rarity.Stars), entry => (entry.Id, entry.Weight));
    }
}
