namespace Yorunami.Server;

/// <summary>A townsperson says a line in the guild about a member, the subject. The note is the line's topic.</summary>
[Stored("guild-remark")]
internal sealed class GuildRemark(Town town, Talk talk, Guilds guilds, Cards cards, Chat chat) : Deed
{
    public const string Welcome = "welcome", Joined = "joined", HandsOver = "hands-over", Trial = "trial", Closes = "closes";

    public override void Run(Appointment appointment)
    {
        var member = cards.Get((int)appointment.Subject);
        if (town.Find(appointment.Who) is { } speaker && guilds.GuildIdOf(speaker.Id) == guilds.GuildIdOf(member.Id)
            && talk.Line(TalkKind.Event, appointment.Note, speaker, new TalkWords(Player: member.Name)) is { } line)
        {
            chat.SayInGuild(speaker.Id, line);
        }
    }
}
