namespace Yorunami.Server;

/// <summary>
/// Opens the town after each start of the server. Townspeople who have no document yet get one, and everybody has a visit booked.
/// </summary>
[Stored("town-opening")]
internal sealed class TownOpening(
    Town town, Newcomers newcomers, Visit visit, Cards cards, Agenda agenda, Transactions transactions, Features features) : Deed
{
    public override void Run(Appointment appointment)
    {
        foreach (var who in town.All)
        {
            if (cards.Find(who.Id) is null) newcomers.MoveIn(who);

            // The opening is due at the city's founding, so each townsperson's next visit is their first one.
            var firstVisit = visit.NextAfter(appointment with { Who = who.Id });
            if (firstVisit is not null) agenda.BookOnce<Visit>(firstVisit.Value, who.Id);
        }

        // The documents are saved first, because the features may ask for the newcomers' cards.
        transactions.SaveAndGoOn();
        foreach (var feature in features.With<ITownLife>()) feature.OnTownOpened();
    }
}
