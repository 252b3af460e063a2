namespace Yorunami.Server;

/// <summary>Once a week.</summary>
[Stored("past-forgotten")]
internal sealed class PastIsForgotten(StoredPeriods periods) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromDays(7);

    public override void Run(Appointment appointment) => periods.ForgetPast();

    public override long? NextAfter(Appointment appointment) => GameCalendar.EndOf(Period.EventWeek, appointment.Due);
}
