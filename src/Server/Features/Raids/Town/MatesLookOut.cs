namespace Yorunami.Server;

/// <summary>
/// A townsperson finds a boss if the guild of a connected person has none, so that the person is never without one for long.
/// They also see to it that the next fever is cheered in the guild's chat. The deed's subject is the person.
/// </summary>
[Stored("raid-look-out")]
internal sealed class MatesLookOut(
    RaidMates mates, MateFinds finds, Bosses bosses, Guilds guilds, Sessions sessions, Agenda agenda, Dice dice) : Deed
{
    public override void Run(Appointment appointment)
    {
        if (!IsStillNeeded(appointment)) return;

        var guild = guilds.GuildIdOf((int)appointment.Subject);
        if (!RaidWeek.IsFever(appointment.Due))
            agenda.BookOnce<FeverIsCheered>(RaidWeek.FeverAt(appointment.Due).Start, subject: guild);
        if (bosses.Present(guild).Count > 0) return;

        var awake = mates.AwakeIn(guild);
        if (awake.Count > 0) finds.FindAndCall(dice.Pick(awake).Id);
    }

    public override long? NextAfter(Appointment appointment) =>
        IsStillNeeded(appointment) ? mates.SomeMinutesAfter(appointment.Due) : null;

    private bool IsStillNeeded(Appointment appointment) =>
        sessions.IsConnected((int)appointment.Subject) && guilds.GuildIdOf((int)appointment.Subject) != 0;
}
