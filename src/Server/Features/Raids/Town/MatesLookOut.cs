namespace Yorunami.Server;

/// <summary>While a person, the subject, is connected, the guild's monitors are never dark for long.</summary>
[Stored("raid-look-out")]
internal sealed class MatesLookOut(
    RaidMates mates, MateFinds finds, Bosses bosses, Guilds guilds, Sessions sessions, Agenda agenda, Dice dice) : Deed
{
    public override void Run(Appointment appointment)
    {
        var guild = guilds.GuildIdOf((int)appointment.Subject);
        if (!IsDue(appointment)) return;
        if (!RaidWeek.IsFever(appointment.Due))
            agenda.BookOnce<FeverIsCheered>(RaidWeek.FeverAt(appointment.Due).Start, subject: guild);
        if (bosses.Present(guild).Count == 0 && mates.AwakeIn(guild) is { Count: > 0 } awake)
            finds.FindAndCall(dice.Pick(awake).Id);
    }

    public override long? NextAfter(Appointment appointment) => IsDue(appointment) ? mates.LookAfter(appointment.Due) : null;

    private bool IsDue(Appointment appointment) =>
        sessions.IsConnected((int)appointment.Subject) && guilds.GuildIdOf((int)appointment.Subject) != 0;
}
