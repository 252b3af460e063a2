namespace Yorunami.Server;

/// <summary>
/// Schedules a match for each visit of a townsperson. With fewer matches, most townspeople would show a win rate of 0 % for days.
/// </summary>
internal sealed class ClubNights(Agenda agenda, Dice dice, GameClock clock) : Feature, ITownLife
{
    private const int LatestStartMinutes = 20;

    public void OnTownspersonLogin(Townsperson visitor)
    {
        if (!visitor.IsOfficial)
            agenda.Book<ClubMatch>(clock.After(TimeSpan.FromMinutes(dice.Between(1, LatestStartMinutes))), visitor.Id);
    }
}
