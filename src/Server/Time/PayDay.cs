namespace Yorunami.Server;

/// <summary>Pays for all weeks of a ranking that are over and have yet to be paid for.</summary>
internal abstract class PayDay(UnpaidWeeks unpaid, string board, Period period) : Deed
{
    public override void Run(Appointment appointment) => unpaid.Take(board, period).ForEach(Reward);

    public override long? NextAfter(Appointment appointment) => GameCalendar.EndOf(period, appointment.Due);

    protected abstract void Reward(long week);
}
