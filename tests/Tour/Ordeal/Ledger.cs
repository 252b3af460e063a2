using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>Books of its own inside the server: what each player was given and has paid since they were opened.</summary>
internal sealed class Ledger : Feature
{
    private readonly Database database;

    public Ledger(Economy economy, Database database)
    {
        this.database = database;
        economy.Booked += Book;
    }

    public override IEnumerable<Migration> Migrations =>
        [new("ledger-1", "CREATE TABLE ledger (player INTEGER, currency TEXT, amount INTEGER, PRIMARY KEY (player, currency))")];

    public void Open(Player player)
    {
        foreach (var (currency, owned) in PurseOf(player))
            database.Execute("INSERT OR REPLACE INTO ledger VALUES ($1, $2, $3)", player.Id, $"{currency}", owned);
    }

    public List<string> Audit(Player player) =>
    [
        .. from each in PurseOf(player)
           let booked = database.First<long>(
               "SELECT amount FROM ledger WHERE player = $1 AND currency = $2", player.Id, $"{each.Currency}")
           where booked != each.Owned
           select $"{player.Name} has {each.Owned} {each.Currency}, but was given {booked} more than was taken",
    ];

    private static (GiftKind Currency, int Owned)[] PurseOf(Player player) =>
    [
        (GiftKind.Gold, player.Gold), (GiftKind.FreeCrystals, player.Crystals), (GiftKind.GachaPoints, player.GachaPoints),
        (GiftKind.Medals, player.Medals), (GiftKind.FestivalCoins, player.FestivalCoins),
    ];

    private void Book(Player player, GiftKind kind, int amount) => database.Execute(
        "UPDATE ledger SET amount = amount + $3 WHERE player = $1 AND currency = $2",
        player.Id, $"{(kind is GiftKind.PaidCrystals or GiftKind.BonusCrystals ? GiftKind.FreeCrystals : kind)}", amount);
}
