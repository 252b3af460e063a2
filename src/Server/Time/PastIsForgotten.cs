namespace Yorunami.Server;

/// <summary>Deletes the rows of long past days, weeks and months, once a week.</summary>
[Stored("past-forgotten")]
internal sealed class PastIsForgotten(StoredPeriods periods) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromDays(7);

    public override void Run(Appointment appointment) => periods.ForgetPast();

    public override long? NextAfter(Appointment appointment) => GameCalendar.EndOf(Period.EventWeek, appointment.Due);
}
