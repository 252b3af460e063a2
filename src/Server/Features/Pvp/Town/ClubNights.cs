namespace Yorunami.Server;

/// <summary>Now and then a visiting townsperson plays at the club.</summary>
internal sealed class ClubNights(Agenda agenda, Dice dice, GameClock clock) : Feature, ITownLife
{
    private const int VisitsANight = 3, LatestStartMinutes = 20;

    public void OnVisit(Townsperson visitor)
    {
        if (!visitor.IsOfficial && dice.OneIn(VisitsANight))
            agenda.Book<ClubMatch>(clock.After(TimeSpan.FromMinutes(dice.Between(1, LatestStartMinutes))), visitor.Id);
    }
}
