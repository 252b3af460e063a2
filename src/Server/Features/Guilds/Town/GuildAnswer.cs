/*
 * Lets a guild's master, the deed's doer, accept or refuse the applicant who is its subject.
 */
namespace Yorunami.Server;

[Stored("guild-answer")]
internal sealed class GuildAnswer(
    Guilds guilds, GuildApplications applications, TownGuilds townGuilds, Cards cards) : Deed
{
    private const int ChoosyRank = 30;

    public override void Run(Appointment appointment)
    {
        var masterId = appointment.Who;
        var applicant = cards.Get((int)appointment.Subject);
        var guild = guilds.Get(guilds.GuildIdOf(masterId));
        // At rank 29 a choosy guild refuses, at 30 it accepts if it has room.
        var isTooWeak = townGuilds.HabitOf(guild) == GuildHabit.Choosy && applicant.Rank < ChoosyRank;
        if (guild.IsFull || isTooWeak) applications.Refuse(masterId, guild.Id, applicant.Id);
        else applications.Accept(masterId, guild.Id, applicant.Id);
    }
}
