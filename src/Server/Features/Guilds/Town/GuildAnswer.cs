namespace Yorunami.Server;

/// <summary>A master of the town answers an applicant, the subject.</summary>
[Stored("guild-answer")]
internal sealed class GuildAnswer(
    Guilds guilds, GuildApplications applications, TownGuilds townGuilds, Cards cards) : Deed
{
    private const int ChoosyRank = 30;

    public override void Run(Appointment appointment)
    {
        var (masterId, applicant) = (appointment.Who, cards.Get((int)appointment.Subject));
        var guild = guilds.Get(guilds.GuildIdOf(masterId));
        if (guild.IsFull || (townGuilds.HabitOf(guild) == GuildHabit.Choosy && applicant.Rank < ChoosyRank))
        {
            applications.Refuse(masterId, guild.Id, applicant.Id);
        }
        else
        {
            applications.Accept(masterId, guild.Id, applicant.Id);
        }
    }
}
