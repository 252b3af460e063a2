namespace Yorunami.Server;

/// <summary>Sends the rewards of a ranking when its week ends, and those of earlier weeks that are still unpaid.</summary>
internal abstract class PayDay(UnpaidWeeks unpaid, string board, Period period) : Deed
{
    public override void Run(Appointment appointment) => unpaid.Take(board, period).ForEach(Reward);

    public override long? NextAfter(Appointment appointment) => GameCalendar.EndOf(period, appointment.Due);

    protected abstract void Reward(long week);
}
