using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// A feature of the test inside the server. It counts what each player is given and pays, to be compared with their purse.
/// </summary>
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

    /// <summary>Begins to count a player's money, with what they have now.</summary>
    public void Open(Player player)
    {
        foreach (var (currency, owned) in PurseOf(player))
            database.Execute("INSERT OR REPLACE INTO ledger VALUES ($1, $2, $3)", player.Id, $"{currency}", owned);
    }

    /// <summary>The currencies of which the player has more or less than was counted.</summary>
    public List<string> Audit(Player player)
    {
        List<string> faults = [];
        foreach (var (currency, owned) in PurseOf(player))
        {
            var booked = database.First<long>(
                "SELECT amount FROM ledger WHERE player = $1 AND currency = $2", player.Id, $"{currency}");
            if (booked != owned)
                faults.Add($"{player.Name} has {owned} {currency}, but was given {booked} more than was taken");
        }

        return faults;
    }

    private static (GiftKind Currency, int Owned)[] PurseOf(Player player) =>
    [
        (GiftKind.Gold, player.Gold), (GiftKind.FreeCrystals, player.Crystals), (GiftKind.GachaPoints, player.GachaPoints),
        (GiftKind.Medals, player.Medals), (GiftKind.FestivalCoins, player.FestivalCoins),
    ];

    private void Book(Player player, GiftKind kind, int amount)
    {
        // A purse has one sum for all crystals, wherever they come from.
        var currency = kind is GiftKind.PaidCrystals or GiftKind.BonusCrystals ? GiftKind.FreeCrystals : kind;
        database.Execute(
            "UPDATE ledger SET amount = amount + $3 WHERE player = $1 AND currency = $2", player.Id, $"{currency}", amount);
    }
}
