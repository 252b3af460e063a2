namespace Yorunami.Server;

/// <summary>After each start: whoever is missing moves in, and each has a visit ahead.</summary>
[Stored("town-opening")]
internal sealed class TownOpening(
    Town town, Newcomers newcomers, Visit visit, Cards cards, Agenda agenda, Transactions transactions, Features features) : Deed
{
    public override void Run(Appointment appointment)
    {
        foreach (var who in town.All)
        {
            if (cards.Find(who.Id) is null) newcomers.MoveIn(who);
            if (visit.NextAfter(appointment with { Who = who.Id }) is { } due) agenda.BookOnce<Visit>(due, who.Id);
        }

        // The features may ask for their cards.
        transactions.SaveAndGoOn();
        foreach (var feature in features.With<ITownLife>()) feature.OnTownOpened();
    }
}
