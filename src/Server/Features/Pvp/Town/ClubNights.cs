namespace Yorunami.Server;

/// <summary>A visiting townsperson plays at the club. With fewer matches, most would show a win rate of 0 % for days.</summary>
internal sealed class ClubNights(Agenda agenda, Dice dice, GameClock clock) : Feature, ITownLife
{
    private const int LatestStartMinutes = 20;

    public void OnVisit(Townsperson visitor)
    {
        if (!visitor.IsOfficial)
            agenda.Book<ClubMatch>(clock.After(TimeSpan.FromMinutes(dice.Between(1, LatestStartMinutes))), visitor.Id);
    }
}
