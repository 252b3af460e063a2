namespace Yorunami.Server;

/// <summary>A townsperson applies to a person's new guild.</summary>
[Stored("guild-suit")]
internal sealed class NewGuildApplication(
    Town town, Guilds guilds, GuildApplications applications, PlayerStore players, Agenda agenda, GameClock clock) : Deed
{
    private static readonly TimeSpan UntilSecondThoughts = TimeSpan.FromMinutes(2);

    public override void Run(Appointment appointment)
    {
        var guild = guilds.Get((int)appointment.Subject);
        var wavers = town.Find(appointment.Who)?.Habit == Habit.Withdraws;
        if (applications.GuildAppliedTo(appointment.Who) != 0) return;

        // In an open guild there would be no application to take back.
        if (wavers && guild.IsOpen) return;

        applications.Apply(players.Get(appointment.Who), guild.Id);
        if (wavers) agenda.Book<GuildSecondThoughts>(clock.After(UntilSecondThoughts), appointment.Who, guild.Id);
    }
}
