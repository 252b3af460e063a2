namespace Yorunami.Server;

/// <summary>
/// A townsperson has a match against others. Nobody would see it, so it isn't played, and chance decides who wins. Such matches
/// give the camps members and points.
/// </summary>
[Stored("club-match")]
internal sealed class ClubMatch(Camps camps, PvpRecords records, PlayerStore players, Dice dice) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromDays(7);

    public override void Run(Appointment appointment)
    {
        var player = players.Get(appointment.Who);
        if (camps.Of(player.Id) == Camp.None) camps.Choose(player, dice.OneIn(2) ? Camp.Red : Camp.White);
        records.Record(player, dice.OneIn(2) ? MatchResult.Won : MatchResult.Lost);
    }
}
